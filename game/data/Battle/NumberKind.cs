namespace Tessaron.Define.Battle;

/// <summary>What a number carries beside its digits.</summary>
public enum NumberKind { None, Level, Comma, Colon }
