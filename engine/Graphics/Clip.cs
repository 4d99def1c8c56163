namespace Tessaron.Engine;

using System.Numerics;

/// <summary>The part of the window in which drawing is seen: a rectangle, and inside it where a picture isn't clear.</summary>
public readonly record struct Clip
{
    /// <summary>Measured from -1 to 1 on both axes of the window.</summary>
    public static readonly Clip None = new() { Area = new(-1, -1, 2, 2) };

    /// <summary>From -1 to 1 on both axes of the window.</summary>
    public required Rect Area { get; init; }

    /// <summary>Its alpha cuts what is drawn; null where the rectangle is enough.</summary>
    public Texture? Mask { get; init; }

    /// <summary>The picture's part of its texture, in shares from the upper left corner.</summary>
    public Rect MaskPart { get; init; }

    /// <summary>From -1..1 of the window to 0..1 of the picture, y downwards.</summary>
    public Affine ToMask { get; init; }

    /// <summary>So much more is seen on each side.</summary>
    /// <param name="margin">From 0 to 2 for the whole window.</param>
    public Clip Widen(Vector2 margin) =>
        this with { Area = new(Area.X - margin.X, Area.Y - margin.Y, Area.Width + 2 * margin.X, Area.Height + 2 * margin.Y) };

    /// <summary>Only what lies in the rectangle is still seen; one that is turned counts with all that it covers.</summary>
    /// <param name="toWindow">From the rectangle's measure to -1..1.</param>
    public Clip To(Rect shape, in Affine toWindow) => this with { Area = Area.Intersect(toWindow.Cover(shape)) };

    /// <summary>Only what lies under the picture is still seen. It takes the place of another picture.</summary>
    public Clip To(in Sprite picture, in Affine toWindow)
    {
        var bounds = picture.Bounds;
        var texture = picture.Texture;
        // The picture's rows count from its top.
        var fromUnit = toWindow * new Affine(bounds.Width, 0, 0, -bounds.Height, bounds.X, bounds.Top);
        return To(bounds, toWindow) with
        {
            Mask = texture,
            MaskPart = new(
                picture.Part.X / texture.Width, picture.Part.Y / texture.Height,
                picture.Part.Width / texture.Width, picture.Part.Height / texture.Height),
            ToMask = fromUnit.Inverse(),
        };
    }
}
