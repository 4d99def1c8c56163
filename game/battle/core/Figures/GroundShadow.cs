namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Lies on the ground below a unit as far as that reaches, smaller and paler the higher the unit is.</summary>
public sealed class GroundShadow : Component
{
    const float Strength = 0.35f, Thickness = 0.12f;

    /// <summary>From here on nothing is left of it.</summary>
    const float LargestHeight = 3;

    [Field] Footing footing;
    [Field] SpriteRenderer picture;

    protected override void OnAfterFrame()
    {
        picture.Enabled = footing.Ground != null;
        if (footing.Ground is not { } ground)
            return;
        var unit = footing.Object.Place;
        var feet = unit.Drawn.Origin + footing.Shift;
        float nearness = 1 - Math.Clamp(feet.Y - ground.Middle.Y, 0, LargestHeight) / LargestHeight;
        float half = footing.Width / 2 * nearness, left = Math.Max(ground.Left.X, feet.X - half), right = Math.Min(ground.Right.X, feet.X + half);
        float middle = (left + right) / 2;
        Object.Place.LocalPosition = unit.Drawn.Inverse().Apply(new(middle, ground.HeightAt(middle) - Thickness / 4));
        Object.Place.LocalRotation = (MathF.Atan(ground.Slope) * 180 / MathF.PI - unit.Rotation) * MathF.Sign(unit.Scale.X);
        picture.Size = new Vector2(Math.Max(right - left, 0) * MathF.Sqrt(1 + ground.Slope * ground.Slope), Thickness) / Vector2.Abs(Object.Place.Scale);
        picture.Color = Color.White.WithAlpha(Strength * nearness);
    }
}
