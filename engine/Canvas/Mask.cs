namespace Tessaron.Engine;

/// <summary>
/// Cuts everything below its object to a shape: that of the picture on the object, or its rectangle where there is none.
/// Inside another mask a picture's shape counts alone, but nothing leaves the outer one's rectangle.
/// </summary>
public sealed class Mask : Component
{
    /// <summary>Gives the shape in place of its own object, for masks that are placed apart from what they cut.</summary>
    public CanvasRect? Shape;

    /// <summary>Whether the picture that gives the shape is seen itself.</summary>
    public bool ShowsShape = true;

    internal CanvasRect Source => Shape.Alive() ?? (CanvasRect)Object.Place.Watcher!;

    /// <summary>The widget that is only there to give the shape.</summary>
    internal Widget? HiddenWidget => ShowsShape ? null : Source.Get<Image>();

    /// <param name="outer">What cuts the object of the mask.</param>
    /// <param name="toWindow">From the source's measure to -1..1.</param>
    internal Clip Cut(in Clip outer, in Affine toWindow, float pixelsPerUnit)
    {
        var rect = Source.Rect;
        var picture = Source.Get<Image>()?.GetShape(pixelsPerUnit);
        if (picture == null && toWindow is { XY: 0, YX: 0 })
            return outer.To(rect, toWindow);
        var shape = (picture ?? new(CanvasAtlas.Current.White, default)) with { Pivot = default, PixelsPerUnit = 1 };
        return outer.To(shape, toWindow * new Affine(rect.Width / shape.Part.Width, 0, 0, rect.Height / shape.Part.Height, rect.X, rect.Y));
    }
}
