namespace Tessaron.Util;

/// <summary>Two pieces of music can play at once.</summary>
public enum BgmType { Main, Sub }
