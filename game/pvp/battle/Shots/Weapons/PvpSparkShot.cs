namespace Tessaron.Pvp;

using Tessaron.Battle.BattleUnit;

/// <summary>A spark that leaps past its own side.</summary>
public sealed class PvpSparkShot : SparkShot, IPvpAttackObject;
