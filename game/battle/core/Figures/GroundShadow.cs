namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Lies on the ground below a unit's picture and bends with it, as far as it reaches; smaller and paler the higher the unit is.</summary>
public sealed class GroundShadow : Renderer
{
    const float Strength = 0.35f, Thickness = 0.12f;

    /// <summary>The share of it that lies below the surface.</summary>
    const float Sunk = 0.75f;

    /// <summary>From here on nothing is left of it.</summary>
    const float LargestHeight = 3;

    public Sprite? Sprite { get; set; }

    [Field] Footing footing;

    protected override void Draw(SpriteBatch batch)
    {
        if (Sprite is not { } sprite || !footing.IsSeen || footing.Ground is not { } ground)
            return;
        var feet = footing.Object.Place.Drawn.Origin;
        float nearness = 1 - Math.Clamp(feet.Y - ground.Middle.Y, 0, LargestHeight) / LargestHeight, half = footing.Width / 2 * nearness;
        float left = Math.Max(ground.Left.X, feet.X - half), right = Math.Min(ground.Right.X, feet.X + half);
        if (left >= right)
            return;
        float middle = Math.Clamp(ground.Middle.X, left, right), share = (middle - left) / (right - left);
        var (color, part) = (Color.White.WithAlpha(Strength * nearness), sprite.Part);
        DrawPart(left, middle, part with { Width = part.Width * share });
        DrawPart(middle, right, part with { X = part.X + part.Width * share, Width = part.Width * (1 - share) });

        void DrawPart(float from, float to, Rect piece)
        {
            float height = ground.HeightAt(from);
            var place = new Affine(to - from, ground.HeightAt(to) - height, 0, Thickness, from, height - Thickness * Sunk);
            if (to > from)
                batch.Draw(sprite.Texture, piece, new(0, 0, 1, 1), place, color);
        }
    }
}
