namespace Tessaron.Tests;

using System.Runtime.InteropServices;
using Tessaron.Engine;

public class PackedImageTests
{
    /// <summary>The last is wider than a band of rows has pixels.</summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(300, 211)]
    [InlineData(20_000, 3)]
    public void Every_pixel_comes_back(int width, int height)
    {
        var image = new PixelImage(width, height);
        var pixels = MemoryMarshal.Cast<byte, uint>(image.Pixels.AsSpan());
        var random = new Random(7);
        // Runs of one colour and stretches of many, of all lengths, that also pass over the ends of rows.
        for (int start = 0; start < pixels.Length;)
        {
            var run = pixels[start..Math.Min(pixels.Length, start + 1 + random.Next(random.Next(2) * 700 + 4))];
            run.Fill((uint)random.Next());
            start += run.Length;
        }
        Assert.Equal(image.Pixels, new PackedImage(image).Unpack().Pixels);
    }
}
