namespace Tessaron.Engine;

using System.Runtime.InteropServices;

/// <summary>
/// A picture that waits to be shown, in a fiftieth of its memory: drawn art is mostly runs of one colour.
/// It is packed in bands of rows, so that unpacking needs room for one of them only and takes less time than handing it to the device.
/// </summary>
public sealed class PackedImage
{
    /// <summary>Of a band, unless a single row has more.</summary>
    const int UsualPixels = 1 << 14;

    /// <summary>Shorter runs are kept as they are.</summary>
    const int ShortestRun = 3;

    readonly uint[][] bands;
    readonly int rows;

    public PackedImage(PixelImage image)
    {
        (Width, Height) = (image.Width, image.Height);
        rows = Math.Clamp(UsualPixels / Width, 1, Height);
        bands = new uint[(Height + rows - 1) / rows][];
        var pixels = MemoryMarshal.Cast<byte, uint>(image.Pixels);
        var packed = new List<uint>();
        for (int band = 0; band < bands.Length; band++)
        {
            packed.Clear();
            Pack(pixels.Slice(band * rows * Width, RowsOf(band) * Width), packed);
            bands[band] = [.. packed];
        }
    }

    public delegate void BandTaker(int top, int height, ReadOnlySpan<byte> pixels);

    public int Width { get; }
    public int Height { get; }

    /// <summary>Gives its pixels from the top, some rows at a time; they are valid during the call.</summary>
    public void Unpack(BandTaker take)
    {
        var pixels = new uint[rows * Width];
        for (int band = 0; band < bands.Length; band++)
        {
            Unpack(bands[band], pixels);
            take(band * rows, RowsOf(band), MemoryMarshal.AsBytes(pixels.AsSpan(0, RowsOf(band) * Width)));
        }
    }

    public PixelImage Unpack()
    {
        var image = new PixelImage(Width, Height);
        Unpack((top, _, pixels) => pixels.CopyTo(image.Pixels.AsSpan(top * Width * 4)));
        return image;
    }

    int RowsOf(int band) => Math.Min(rows, Height - band * rows);

    /// <summary>Each run begins with twice its length: the odd ones, one more, are followed by all their pixels, the others by their colour.</summary>
    static void Pack(ReadOnlySpan<uint> pixels, List<uint> packed)
    {
        while (!pixels.IsEmpty)
        {
            int length = RunAt(pixels);
            if (length >= ShortestRun)
            {
                packed.AddRange([(uint)length << 1, pixels[0]]);
                pixels = pixels[length..];
                continue;
            }
            while (length < pixels.Length && RunAt(pixels[length..]) is var next and < ShortestRun)
                length += next;
            packed.Add((uint)length << 1 | 1);
            packed.AddRange(pixels[..length]);
            pixels = pixels[length..];
        }
    }

    static int RunAt(ReadOnlySpan<uint> pixels) => pixels.IndexOfAnyExcept(pixels[0]) is >= 0 and var end ? end : pixels.Length;

    static void Unpack(ReadOnlySpan<uint> packed, Span<uint> pixels)
    {
        while (!packed.IsEmpty)
        {
            int length = (int)(packed[0] >> 1);
            bool isRun = (packed[0] & 1) == 0;
            if (isRun)
                pixels[..length].Fill(packed[1]);
            else
                packed.Slice(1, length).CopyTo(pixels);
            packed = packed[(isRun ? 2 : 1 + length)..];
            pixels = pixels[length..];
        }
    }
}
