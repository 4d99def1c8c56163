/*
 * Packs random images into a page until Skyline finds no more room, marking each pixel to catch
 * overlaps, and then checks how full the page is.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

public class SkylineTests
{
    [Fact]
    public void Images_of_all_sizes_fill_a_page_without_overlaps()
    {
        const int side = 512;
        var skyline = new Skyline(side, side);
        bool[] taken = new bool[side * side];
        // The fixed seed gives the same sizes in each run, so a failure can be repeated.
        var random = new Random(3);
        while (true)
        {
            int width = random.Next(2, 60), height = random.Next(2, 60);
            // Take returns null when the image fits nowhere, which ends the loop.
            if (skyline.Take(width, height) is not var (left, top))
                break;
            for (int y = top; y < top + height; y++)
                for (int x = left; x < left + width; x++)
                {
                    Assert.False(taken[y * side + x], $"{x}, {y} belongs to two images");
                    taken[y * side + x] = true;
                }
        }
        Assert.InRange(taken.Count(one => one) / (float)taken.Length, 0.75f, 1);
        Assert.Null(new Skyline(side, side).Take(side + 1, 1));
        Assert.Equal((0, 0), new Skyline(side, side).Take(side, side));
    }
}
