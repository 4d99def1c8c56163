namespace Tessaron.Pvp;

using Tessaron.Battle.BattleUnit;

/// <summary>An arrow of one side.</summary>
public sealed class PvpArrowObject : ArrowObject, IPvpAttackObject;
