/*
 * Spreads condition effects over a unit's collider, whose bounds give their number and the
 * rectangle to draw from, while its outline refuses points beside the body.
 */
namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Engine;

/// <summary>The conditions of a hero or an enemy: they show inside its body.</summary>
public sealed class UnitConditionManager : ConditionManager
{
    readonly EffectPlaces places = new();
    readonly Func<Vector2, bool> isInBody;
    PolygonCollider? effectArea;

    public UnitConditionManager() => isInBody = place => effectArea!.Contains(effectArea.Position + place);

    protected override int EffectCount => effectArea is { } area ? EffectPlaces.CountFor(area.Bounds.Size) : 1;

    protected override Vector2 GetEffectPoint()
    {
        if (effectArea is not { } area)
            return Vector2.Zero;
        // Taken relative to the collider, as isInBody adds its position again; the scale is
        // divided out because SetEffect multiplies by the figure's.
        var bounds = area.Bounds.Moved(-area.Position);
        return places.Next(bounds.Min, bounds.Max, isInBody) / area.Object.Place.Scale;
    }

    public void SetArea(PolygonCollider effectArea) => this.effectArea = effectArea;
}
