namespace Tessaron.Engine;

using SkiaSharp;

/// <summary>What a shape is filled or outlined with: nothing, a colour or a gradient.</summary>
readonly record struct PicturePaint(SKColor Color, PictureGradient? Gradient = null)
{
    public static readonly PicturePaint None = default;
    public static readonly PicturePaint Black = new(SKColors.Black);

    public bool IsNone => Color.Alpha == 0 && Gradient == null;
}
