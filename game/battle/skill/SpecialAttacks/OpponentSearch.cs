namespace Tessaron.Battle.SpecialAttack;

using System.Numerics;
using Tessaron.Define.Battle;

/// <summary>Finds the nearest unit of a side within the owner's distance times a rate, if there is one.</summary>
public delegate ISoldierUnit? OpponentSearch(Vector2 position, AttackerType targetType, float rangeRate, ReadOnlySpan<ISoldierUnit?> ignoreList);
