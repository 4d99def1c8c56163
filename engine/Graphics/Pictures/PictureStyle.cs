namespace Tessaron.Engine;

using SkiaSharp;

/// <summary>The looks that a shape inherits from the groups around it.</summary>
readonly record struct PictureStyle(PicturePaint Fill, PicturePaint Stroke, float StrokeWidth, SKStrokeJoin Join, SKStrokeCap Cap)
{
    public static readonly PictureStyle Default = new(PicturePaint.Black, PicturePaint.None, 1, SKStrokeJoin.Miter, SKStrokeCap.Butt);

    public bool HasStroke => !Stroke.IsNone && StrokeWidth > 0;

    /// <summary>How far the outline reaches beyond the path at most; mitred corners reach furthest.</summary>
    public float Reach => HasStroke ? StrokeWidth / 2 * (Join == SKStrokeJoin.Miter ? 4 : 1) : 0;
}
