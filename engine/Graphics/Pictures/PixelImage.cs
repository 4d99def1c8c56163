namespace Tessaron.Engine;

using System.Numerics;
using SkiaSharp;

/// <summary>A picture in memory: premultiplied RGBA bytes, rows from the top.</summary>
public sealed class PixelImage(int width, int height)
{
    byte[]? pixels;

    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>Asked for the first time, they are clear.</summary>
    public byte[] Pixels => pixels ??= new byte[Width * Height * 4];

    /// <summary>Whether nobody has drawn on it yet: then it takes no memory.</summary>
    public bool IsBlank => pixels == null;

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

    /// <summary>Puts a drawing over what is there.</summary>
    /// <param name="middle">Of its view, in pixels from the upper left corner.</param>
    /// <param name="scale">Pixels a unit.</param>
    /// <param name="angle">Degrees by which it is turned to the left.</param>
    public void Paint(Picture picture, Vector2 middle, float scale, float angle = 0, bool isMirrored = false) => Draw(canvas =>
    {
        canvas.Translate(middle.X, middle.Y);
        canvas.Scale(isMirrored ? -scale : scale, scale);
        canvas.RotateDegrees(-angle);
        canvas.Translate(-picture.View.X - picture.View.Width / 2, -picture.View.Y - picture.View.Height / 2);
        using var painter = new PicturePainter(canvas);
        painter.Draw(picture.Root);
    });

    /// <summary>The parts that aren't clear, in shares from the upper left corner: in each row of cells those that follow each other. Null when that is nearly all.</summary>
    internal Rect[]? FindArt()
    {
        // Smaller ones would cost more corners than they save pixels.
        const int cell = 32;
        var parts = new List<Rect>();
        for (int top = 0; top < Height; top += cell)
            for (int left = 0; left < Width; left += cell)
            {
                int start = left;
                while (left < Width && !IsClear(left, top, cell))
                    left += cell;
                if (left > start)
                    parts.Add(new(start / (float)Width, top / (float)Height, (Math.Min(left, Width) - start) / (float)Width, (Math.Min(top + cell, Height) - top) / (float)Height));
            }
        return parts.Sum(static part => part.Width * part.Height) < 0.9f ? [.. parts] : null;
    }

    /// <summary>Lets Skia draw into the pixels.</summary>
    internal void Draw(Action<SKCanvas> draw) => Access(pixels =>
    {
        using var surface = SKSurface.Create(Info, pixels, Width * 4);
        draw(surface.Canvas);
        return true;
    });

    /// <summary>This picture stretched to other pixels, but for the ends outside its middle.</summary>
    internal PixelImage Stretch(int width, int height, SKRectI middle)
    {
        var stretched = new PixelImage(width, height);
        Access(pixels =>
        {
            using var image = SKImage.FromPixels(Info, pixels);
            stretched.Draw(canvas => canvas.DrawImageNinePatch(image, middle, new(0, 0, width, height), SKFilterMode.Linear));
            return true;
        });
        return stretched;
    }

    /// <summary>Lets the outermost pixels repeat those of the opposite edge, as if the picture went on there.</summary>
    internal void WrapBorder(Pattern pattern)
    {
        static int Wrap(int place, int length) => (place + length - 3) % (length - 2) + 1;
        for (int y = 0; y < Height; y++)
            for (int x = 0; x < Width; x++)
                if (x == 0 || y == 0 || x == Width - 1 || y == Height - 1)
                    Pixels.AsSpan(((pattern == Pattern.Everywhere ? Wrap(y, Height) : y) * Width + Wrap(x, Width)) * 4, 4)
                        .CopyTo(Pixels.AsSpan((y * Width + x) * 4));
    }

    /// <summary>Also just outside the cell, from where smoothed pixels take their colour.</summary>
    bool IsClear(int left, int top, int cell)
    {
        const int margin = 4;
        int from = Math.Max(0, left - margin), to = Math.Min(Width, left + cell + margin);
        for (int y = Math.Max(0, top - margin); y < Math.Min(Height, top + cell + margin); y++)
            if (Pixels.AsSpan((y * Width + from) * 4, (to - from) * 4).ContainsAnyExcept((byte)0))
                return false;
        return true;
    }

    unsafe T Access<T>(Func<IntPtr, T> work)
    {
        fixed (byte* pixels = Pixels)
            return work((IntPtr)pixels);
    }
}
