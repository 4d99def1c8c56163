namespace Tessaron.Engine;

using SkiaSharp;

/// <summary>A gradient whose measures run from 0 to 1 over the box of the shape that it fills.</summary>
sealed class PictureGradient
{
    readonly List<SKColor> colors = [];
    readonly List<float> offsets = [];
    SKColor[]? finishedColors;
    float[]? finishedOffsets;

    /// <summary>Null for a radial one.</summary>
    public (SKPoint From, SKPoint To)? Line { get; init; }

    public SKPoint Center { get; init; }
    public float Radius { get; init; }

    public void AddStop(float offset, SKColor color)
    {
        colors.Add(color);
        offsets.Add(offset);
    }

    /// <summary>The same one in other colours.</summary>
    public PictureGradient With(Func<SKColor, SKColor> change)
    {
        var gradient = new PictureGradient { Line = Line, Center = Center, Radius = Radius };
        foreach (var (color, offset) in colors.Zip(offsets))
            gradient.AddStop(offset, change(color));
        return gradient;
    }

    /// <param name="box">The shape without its outline.</param>
    public SKShader Over(SKRect box)
    {
        finishedColors ??= [.. colors];
        finishedOffsets ??= [.. offsets];
        var place = new SKMatrix(box.Width, 0, box.Left, 0, box.Height, box.Top, 0, 0, 1);
        return Line is { } line
            ? SKShader.CreateLinearGradient(line.From, line.To, finishedColors, finishedOffsets, SKShaderTileMode.Clamp, place)
            : SKShader.CreateRadialGradient(Center, Radius, finishedColors, finishedOffsets, SKShaderTileMode.Clamp, place);
    }
}
