/*
 * Pins how colors are read from hexadecimal text and computed from hue, saturation and value, with
 * no player files involved.
 */
namespace Tessaron.Tests;

using Tessaron.Define;
using Tessaron.Engine;

public class ColorDefineTests
{
    /// <summary>
    /// Four digits are doubled one by one: 0F08 reads as 00 FF 00 88. Six digits leave alpha at 1.
    /// </summary>
    [Theory]
    [InlineData("FF0000", 1, 0, 0, 1)]
    [InlineData("0F08", 0, 1, 0, 0x88 / 255f)]
    [InlineData("zz", 0, 0, 0, 0)]
    [InlineData("", 0, 0, 0, 0)]
    public void Reads_colors_of_tables(string text, float r, float g, float b, float a) =>
        Assert.Equal(new Color(r, g, b, a), ColorDefine.ConvertColor(text));

    /// <summary>
    /// Halving the saturation lifts the lowest channel from 0 to 0.5.
    /// </summary>
    [Theory]
    [InlineData(0, 100, 1, 0, 0)]
    [InlineData(60, 100, 1, 1, 0)]
    [InlineData(120, 100, 0, 1, 0)]
    [InlineData(240, 100, 0, 0, 1)]
    [InlineData(360, 100, 1, 0, 0)]
    [InlineData(300, 50, 1, 0.5f, 1)]
    public void Turns_hues_into_colors(float hue, float saturation, float r, float g, float b) =>
        Assert.Equal(new Color(r, g, b, 0.5f), ColorDefine.HSVToRGB(hue, saturation, 100, 50));
}
