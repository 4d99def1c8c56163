namespace Tessaron.Pvp;

using Tessaron.Battle.BattleUnit;

/// <summary>What a cane of one side casts.</summary>
public sealed class PvpMagicBulletObject : MagicBulletObject, IPvpAttackObject;
