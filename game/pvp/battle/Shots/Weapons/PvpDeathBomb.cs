namespace Tessaron.Pvp;

using Tessaron.Battle.BattleUnit;

/// <summary>The blast that an enemy leaves for those of its kind.</summary>
public sealed class PvpDeathBomb : DeathBomb, IPvpAttackObject;
