namespace Tessaron.Engine;

using SkiaSharp;

/// <summary>A picture in memory: premultiplied RGBA bytes, rows from the top.</summary>
public sealed class PixelImage(int width, int height)
{
    public int Width { get; } = width;
    public int Height { get; } = height;
    public byte[] Pixels { get; } = new byte[width * height * 4];

    SKImageInfo Info => new(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul);

    /// <summary>Decodes PNG, JPEG or WebP; null when the bytes are none of these.</summary>
    public static PixelImage? Decode(ReadOnlySpan<byte> file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec == null)
            return null;
        var image = new PixelImage(codec.Info.Width, codec.Info.Height);
        return image.Access(pixels => codec.GetPixels(image.Info, pixels)) == SKCodecResult.Success ? image : null;
    }

    public byte[] EncodePng() => Access(pixels =>
    {
        using var image = SKImage.FromPixels(Info, pixels);
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    });

    /// <summary>Lets Skia draw into the pixels.</summary>
    internal void Draw(Action<SKCanvas> draw) => Access(pixels =>
    {
        using var surface = SKSurface.Create(Info, pixels, Width * 4);
        draw(surface.Canvas);
        return true;
    });

    unsafe T Access<T>(Func<IntPtr, T> work)
    {
        fixed (byte* pixels = Pixels)
            return work((IntPtr)pixels);
    }
}
