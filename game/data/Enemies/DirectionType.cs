namespace Tessaron.Define.Battle;

/// <summary>Where an enemy looks while it shoots.</summary>
public enum DirectionType { FiringDirection, TargetDirection, NoneChangeDirection }
