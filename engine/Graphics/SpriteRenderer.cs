namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Shows a picture in the world.</summary>
public class SpriteRenderer : Renderer
{
    public Sprite? Sprite { get; set; }
    public Color Color { get; set; } = Color.White;

    /// <summary>Stretches the picture round its pivot to this size in world units; the picture's own size when null.</summary>
    public Vector2? Size { get; set; }

    /// <summary>Shifts the picture inside its frame, in shares of its size; one whose texture wraps comes in again from the other side.</summary>
    public Vector2 TextureOffset { get; set; }

    /// <summary>The share of the picture that fills the frame: below 1 it is cropped and not stretched.</summary>
    public Vector2 TextureScale { get; set; } = Vector2.One;

    protected internal override void Draw(SpriteBatch batch) => Draw(batch, Object.Place.Drawn, Effects);

    internal void Draw(SpriteBatch batch, in Affine place, Effects effects)
    {
        if (Sprite is not { } sprite)
            return;
        var size = Size ?? sprite.Bounds.Size;
        var shape = Rect.FromCorners(-sprite.Pivot * size, (Vector2.One - sprite.Pivot) * size);
        batch.Draw(sprite.Texture, FindPart(sprite.Part), shape, place, Color * Object.Place.Tint, effects);
    }

    /// <summary>Offsets count from the lower left corner, texture places from the upper one.</summary>
    Rect FindPart(Rect whole)
    {
        var size = whole.Size * TextureScale;
        float left = whole.X + Fraction(TextureOffset.X) * whole.Width;
        float bottom = whole.Top - Fraction(TextureOffset.Y) * whole.Height;
        return new(left, bottom - size.Y, size.X, size.Y);
    }

    /// <summary>Whole turns change nothing, but large numbers would make the picture tremble.</summary>
    static float Fraction(float share) => share - MathF.Floor(share);
}
