namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Engine;

/// <summary>The conditions of something without a body: they show inside a rectangle.</summary>
public sealed class AreaConditionManager : ConditionManager
{
    readonly EffectPlaces places = new();
    Rect effectArea;

    protected override int EffectCount => EffectPlaces.CountFor(effectArea.Size);

    protected override Vector2 GetEffectPoint() => places.Next(effectArea.Min, effectArea.Max);

    /// <summary>Seen from the figure's position.</summary>
    public void SetArea(Rect effectArea) => this.effectArea = effectArea;
}
