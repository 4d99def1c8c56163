namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Lies on the ground below a unit, smaller and paler the higher that is.</summary>
public sealed class GroundShadow : Component
{
    const float Strength = 0.35f, Thickness = 0.12f;

    /// <summary>Some figures can be hit only in a narrow part, yet their feet stand wider.</summary>
    const float SmallestWidth = 0.72f;

    /// <summary>From here on nothing is left of it.</summary>
    const float LargestHeight = 3;

    /// <summary>Where the ray starts above the feet, which may have sunk in a little.</summary>
    const float Lift = 0.2f;

    [Field] BaseSoldierUnit unit;
    [Field] SpriteRenderer picture;

    protected override void OnCreated() => Object.Place.MovesInSteps = true;

    protected override void OnStep()
    {
        var start = unit.Position + new Vector2(0, Lift);
        bool isSeen = Physics.Raycast(start, -Vector2.UnitY, LargestHeight, Layer.GroundPlatformLayerMask, out var ground);
        picture.Enabled = isSeen;
        if (!isSeen)
            return;
        float nearness = 1 - Math.Max(ground.Distance - Lift, 0) / LargestHeight;
        Object.Place.Position = ground.Point - new Vector2(0, Thickness / 4);
        Object.Place.LocalRotation = MathF.Atan2(-ground.Normal.X, ground.Normal.Y) * 180 / MathF.PI * MathF.Sign(Object.Place.Scale.X);
        picture.Size = new Vector2(Math.Max(unit.BodyWidth, SmallestWidth) * nearness, Thickness) / Vector2.Abs(Object.Place.Scale);
        picture.Color = Color.White.WithAlpha(Strength * nearness);
    }
}
