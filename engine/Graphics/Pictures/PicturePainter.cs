/*
 * Walks a tree of PictureNode depth first, so later siblings lie over earlier ones. Draw sets up a
 * node's transform and clip, DrawInside draws its own shape and then calls Draw for the children,
 * and DrawShape fills before it outlines. One paint serves all shapes: each step sets what it
 * needs and must leave no shader behind.
 */
namespace Tessaron.Engine;

using SkiaSharp;

/// <summary>Draws the shapes of pictures onto a canvas.</summary>
readonly struct PicturePainter(SKCanvas canvas) : IDisposable
{
    readonly SKPaint paint = new() { IsAntialias = true };

    public void Draw(PictureNode node)
    {
        if (node.Opacity == 0)
            return;
        int before = canvas.Save();
        canvas.Concat(node.Transform);
        if (node.Clip != null)
            canvas.ClipPath(node.Clip, SKClipOperation.Intersect, antialias: true);
        DrawInside(node);
        // Also closes the layer that DrawInside may have opened, which a single Restore would
        // leave open.
        canvas.RestoreToCount(before);
    }

    public void Dispose() => paint.Dispose();

    /// <summary>A group, or an outline over its filling, turns transparent as one: it needs a layer of its own.</summary>
    void DrawInside(PictureNode node)
    {
        bool isLayered = node.Opacity < 1 && (!node.IsShape || (!node.Style.Fill.IsNone && node.Style.HasStroke));
        if (isLayered)
        {
            using var layer = new SKPaint { Color = SKColors.Black.WithAlpha(Byte(node.Opacity)) };
            canvas.SaveLayer(layer);
        }
        // Inside a layer the shape is drawn at full strength, since the layer applies the opacity:
        // at 0.5, using it twice would leave a quarter.
        if (node.Path != null)
            DrawShape(node.Path, node.Style, isLayered ? 1 : node.Opacity);
        foreach (var child in node.Children)
            Draw(child);
    }

    void DrawShape(SKPath path, in PictureStyle style, float opacity)
    {
        paint.Style = SKPaintStyle.Fill;
        DrawPath(path, style.Fill, opacity);
        if (!style.HasStroke)
            return;
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = style.StrokeWidth;
        paint.StrokeJoin = style.Join;
        paint.StrokeCap = style.Cap;
        DrawPath(path, style.Stroke, opacity);
    }

    void DrawPath(SKPath path, PicturePaint with, float opacity)
    {
        if (with.IsNone)
            return;
        if (with.Gradient == null)
        {
            paint.Color = with.Color.WithAlpha(Byte(opacity));
            canvas.DrawPath(path, paint);
            return;
        }
        using var shader = with.Gradient.Over(path.TightBounds);
        paint.Shader = shader;
        paint.Color = SKColors.Black.WithAlpha(Byte(opacity));
        canvas.DrawPath(path, paint);
        // The paint is used again and the shader is disposed here, so the next plain colour must
        // not find it.
        paint.Shader = null;
    }

    static byte Byte(float share) => (byte)MathF.Round(share * 255);
}
