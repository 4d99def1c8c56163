namespace Tessaron.Define;

/// <summary>The player's language.</summary>
public enum LocalizeType { None, Japanese, English, Korean, TraditionalChinese, SimplifiedChinese }
