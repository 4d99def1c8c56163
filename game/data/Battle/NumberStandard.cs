namespace Tessaron.Define.Battle;

/// <summary>The side of its room on which a number stands.</summary>
public enum NumberStandard { Center, Left, Right }
