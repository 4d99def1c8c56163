/*
 * Checks the outlines that give map chips their solid shape, in pixels of a chip 64 wide and high.
 * ChangeNormalPoints holds the solid parts, ChangePlatformPoints the thin strips. Some outlines
 * are compared point by point as text, and the last test goes through both tables for counts,
 * limits and repeated sets.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Engine;
using static Tessaron.Define.Define.MapTipDefine;

public class MapTipDefineTests
{
    /// <summary>
    /// 00501 and 00503 are mirrored triangles. 00602 rises from 0 to 32 and 00603 from 32 to 64, so
    /// side by side they make one slope over two chips.
    /// </summary>
    [Theory]
    [InlineData("00501", "0 0, 64 64, 64 0")]
    [InlineData("00503", "0 0, 0 64, 64 0")]
    [InlineData("00602", "0 0, 64 32, 64 0")]
    [InlineData("00603", "0 0, 0 32, 64 64, 64 0")]
    [InlineData("00807", "0 64, 64 64, 64 0")]
    [InlineData("01102", "64 35, 29 0, 0 0, 0 5, 59 64, 64 64")]
    public void Slopes_ceilings_and_boughs_are_solid_in_part(string chip, string outline) =>
        Assert.Equal(outline, Text(ChangeNormalPoints[chip]));

    /// <summary>
    /// 00101 begins at 11 and 00103 stops at 53, leaving one end open. On slopes the strip follows
    /// the diagonal of the solid shape.
    /// </summary>
    [Theory]
    [InlineData("00102", "0 63, 0 64, 64 64, 64 63")]
    [InlineData("00101", "11 63, 11 64, 64 64, 64 63")]
    [InlineData("00103", "0 63, 0 64, 53 64, 53 63")]
    [InlineData("00501", "1 0, 0 0, 64 64, 64 63")]
    [InlineData("00503", "0 63, 0 64, 64 0, 63 0")]
    [InlineData("00602", "2 0, 0 0, 64 32, 64 31")]
    public void Platforms_are_one_pixel_thick(string chip, string outline) =>
        Assert.Equal(outline, Text(ChangePlatformPoints[chip]));

    [Fact]
    public void Every_outline_can_be_built_and_the_sets_that_belong_together_agree()
    {
        // Adding or removing a chip means changing these counts as well.
        Assert.Equal((164, 452), (ChangeNormalPoints.Count, ChangePlatformPoints.Count));
        Assert.Equal(187, ChangePlatformPoints.Values.Count(outline => Text(outline) == "0 63, 0 64, 64 64, 64 63"));
        foreach (var (chip, outline) in ChangeNormalPoints.Concat(ChangePlatformPoints))
        {
            Assert.NotEmpty(TileShape.FromPixels(outline, 64).Outline);
            // Clamping leaves a point unchanged just when both coordinates lie between 0 and 64.
            Assert.All(outline, point => Assert.True(point == Vector2.Clamp(point, Vector2.Zero, new(64)), chip));
        }
        // The first three digits of a key name the set, the rest the chip: 00501 must equal 02201.
        // Whoever changes an outline in one set has to change its twin.
        foreach (var (first, repeated) in new[] { (5, 22), (6, 32), (8, 43), (9, 53) })
            foreach (var (chip, outline) in ChangeNormalPoints.Where(row => row.Key.StartsWith($"{first:000}")))
                Assert.Equal(outline, ChangeNormalPoints[$"{repeated:000}{chip[3..]}"]);
    }

    /// <summary>
    /// The text keeps the order of the points, so the same shape begun at another corner counts as
    /// different.
    /// </summary>
    static string Text(Vector2[] outline) => string.Join(", ", outline.Select(point => $"{point.X} {point.Y}"));
}
