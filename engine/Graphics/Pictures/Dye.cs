namespace Tessaron.Engine;

using SkiaSharp;

/// <summary>Paints a picture in other colours, as if it had been drawn so: some ramps of the palette pass into another one, tone by tone.</summary>
/// <param name="Ramps">Their names, with blanks between them.</param>
/// <param name="IsDeep">Each becomes one tone darker.</param>
public sealed record Dye(string Ramps, string Into, bool IsDeep = false)
{
    /// <summary>What each tone becomes. White and ink belong to several ramps, and stay.</summary>
    internal Dictionary<SKColor, SKColor> ReadTones()
    {
        var ink = Palette.Read("ink");
        Color[] into = [.. Palette.TonesOf(Into).Skip(IsDeep ? 1 : 0), ink];
        return Ramps.Split(' ').SelectMany(ramp => Palette.TonesOf(ramp).Zip(into)).Where(change => change.First != Color.White && change.First != ink)
            .ToDictionary(change => Pixel(change.First), change => Pixel(change.Second));
    }

    static SKColor Pixel(Color color) => new(Byte(color.R), Byte(color.G), Byte(color.B));

    static byte Byte(float share) => (byte)MathF.Round(share * 255);
}
