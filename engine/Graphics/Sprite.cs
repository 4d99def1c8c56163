namespace Tessaron.Engine;

using System.Numerics;

/// <summary>A light view on a part of a texture.</summary>
/// <param name="Part">In pixels from the upper left corner of the texture.</param>
/// <param name="Pivot">The point that lies on the object's position: 0, 0 is the lower left corner, 1, 1 the upper right one.</param>
public readonly record struct Sprite(Texture Texture, Rect Part, Vector2 Pivot, float PixelsPerUnit = Sprite.UsualPixels)
{
    const float UsualPixels = 100;

    /// <summary>The whole texture.</summary>
    public Sprite(Texture texture, Vector2 pivot) : this(texture, new(0, 0, texture.Width, texture.Height), pivot)
    {
        Drawing = texture.Drawing;
        if (Drawing != null)
            PixelsPerUnit = UsualPixels * texture.Width / Drawing.View.Width;
    }

    /// <summary>Its part in shares of the texture.</summary>
    internal Rect Shares => new(Part.X / Texture.Width, Part.Y / Texture.Height, Part.Width / Texture.Width, Part.Height / Texture.Height);

    /// <summary>The drawing from which the whole texture was made, if there is one: canvases draw it anew for the size at which they show it.</summary>
    public Picture? Drawing { get; init; }

    /// <summary>The same in other colours, for canvases only. Without a dye, or a drawing, it stays as it is.</summary>
    public Sprite In(Dye? dye) => dye != null && Drawing != null ? this with { Drawing = Picture.Load(Drawing.Name, dye: dye) } : this;

    /// <summary>Its place around the pivot in world units, y upwards.</summary>
    public Rect Bounds
    {
        get
        {
            var size = Part.Size / PixelsPerUnit;
            return new(-Pivot.X * size.X, -Pivot.Y * size.Y, size.X, size.Y);
        }
    }
}
