namespace Tessaron.Battle.UI;

using System.Numerics;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A number that waits to be shown over a unit.</summary>
/// <param name="StartDamage">It counts from here to the other one.</param>
/// <param name="MoveAmount">How far it rises, in world units.</param>
public readonly record struct DamageNotationData(
    int StartDamage, int EndDamage, ValueSign ValueSign, float Scale, Vector2 StartPosition, Vector2 MoveAmount, Color Color, bool IsMiss = false);
