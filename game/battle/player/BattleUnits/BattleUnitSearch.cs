namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define.Battle;

/// <summary>Finds the next victim of something that flies: the nearest unit of its target side within a range, but for one.</summary>
public delegate ISoldierUnit? BattleUnitSearch(Vector2 position, float range, AttackerType targetType, ISoldierUnit? ignoreUnit);
