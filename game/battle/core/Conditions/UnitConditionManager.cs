namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Engine;

/// <summary>The conditions of a hero or an enemy: they show inside its body.</summary>
// To come: the points inside the body.
public sealed class UnitConditionManager : ConditionManager
{
    PolygonCollider? effectArea;

    protected override int EffectCount => 1;

    protected override Vector2 GetEffectPoint() => Vector2.Zero;

    public void SetArea(PolygonCollider effectArea) => this.effectArea = effectArea;
}
