namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Define.Battle;

/// <summary>Finds the nearest unit of a side within a distance, if there is one.</summary>
public delegate ISoldierUnit? UnitSearch(Vector2 position, float distance, AttackerType targetType, ReadOnlySpan<ISoldierUnit?> ignoreList);
