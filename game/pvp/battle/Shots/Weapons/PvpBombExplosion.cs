namespace Tessaron.Pvp;

using Tessaron.Battle.BattleUnit;

/// <summary>The blast of one side's bomb.</summary>
public sealed class PvpBombExplosion : BombExplosion, IPvpAttackObject;
