/*
 * Makes colours from hue, saturation and value or from the digits of a web colour, and picks
 * colours of the palette by attribute, rarity or league. The choosing methods are plain switches
 * over the fields in the other half of the class. Each has a fallback, so a value that a switch
 * doesn't list still gets a colour instead of an exception.
 */
namespace Tessaron.Define;

using Tessaron.Engine;

public static partial class ColorDefine
{
    /// <summary>Hue in degrees, all else in percent.</summary>
    public static Color HSVToRGB(float h, float s, float v, float a)
    {
        // The colour wheel has six parts of 60 degrees, so a hue of 120 becomes 2. Percents become
        // fractions of 1.
        float sixth = h / 60, saturation = s / 100, value = v / 100;
        // The shifts 5, 3 and 1 turn the same curve for red, green and blue. Hue 120 with full
        // saturation and value gives 0, 1 and 0, which is green.
        return new(Channel(5), Channel(3), Channel(1), a / 100);

        float Channel(int shift)
        {
            // The remainder wraps hues past a full turn: 480 gives the same places as 120. For
            // green at hue 120 the place is 5, the smaller of 5 and -1 is clamped to 0, and
            // nothing is taken from the value. For red the place is 1, which takes all of it.
            float place = (shift + sixth) % 6;
            return value * (1 - saturation * Math.Clamp(MathF.Min(place, 4 - place), 0, 1));
        }
    }

    /// <summary>Reads a colour of a web page, without its "#"; clear where there is none.</summary>
    public static Color ConvertColor(string hexadecimalText) => TryConvertColor(hexadecimalText, out var color) ? color : Color.Clear;

    /// <summary>
    /// Tells a text that is no colour apart from one that is really clear, which ConvertColor
    /// can't.
    /// </summary>
    public static bool TryConvertColor(string hexadecimalText, out Color color)
    {
        // Short forms double each digit: "f80" becomes "ff8800", and "f80c" becomes "ff8800cc".
        // Other lengths go on unchanged, for the parser to judge.
        string digits = hexadecimalText.Length is 3 or 4
            ? string.Concat(hexadecimalText.SelectMany(digit => new[] { digit, digit }))
            : hexadecimalText;
        // The "#" is added here, so a text that already has one ends up with two.
        return Color.TryParse("#" + digits, out color);
    }

    /// <summary>
    /// The three colours belong to one text and should be used together.
    /// </summary>
    public static (Color Top, Color Bottom, Color Frame) GetRarityTextColor(Rarity rarity) => rarity switch
    {
        Rarity.Rare => (RareTopColor, RareBottomColor, RareFrameColor),
        Rarity.SuperRare => (SuperRareTopColor, SuperRareBottomColor, SuperRareFrameColor),
        Rarity.UltraRare => (UltraRareTopColor, UltraRareBottomColor, UltraRareFrameColor),
        Rarity.Legendary => (LegendaryTopColor, LegendaryBottomColor, LegendaryFrameColor),
        _ => (NormalTopColor, NormalBottomColor, NormalFrameColor),
    };

    public static Color GetAttributeColor(Attribute attribute) => attribute switch
    {
        Attribute.Fire => Fire,
        Attribute.Tree => Tree,
        Attribute.Water => Water,
        Attribute.Light => Light,
        Attribute.Dark => Dark,
        _ => Nothing,
    };

    /// <summary>Behind the icon of a weapon.</summary>
    public static ByteColor GetTypeMatchColor(Rarity rarity) => rarity switch
    {
        Rarity.Rare => new(121, 200, 255),
        Rarity.SuperRare => new(255, 224, 160),
        Rarity.UltraRare or Rarity.Legendary => new(248, 162, 255),
        _ => new(239, 239, 239),
    };

    /// <summary>For the name of a league.</summary>
    public static (Color Top, Color Bottom) GetPvpClassColor(PvpClass pvpClass) => pvpClass switch
    {
        PvpClass.Bronze => (BronzeTopColor, BronzeBottomColor),
        PvpClass.Silver => (SilverTopColor, SilverBottomColor),
        PvpClass.Gold3 or PvpClass.Gold2 or PvpClass.Gold1 => (GoldTopColor, GoldBottomColor),
        PvpClass.Platinum3 or PvpClass.Platinum2 or PvpClass.Platinum1 => (PlatinumTopColor, PlatinumBottomColor),
        PvpClass.Diamond => (DiamondTopColor, DiamondBottomColor),
        PvpClass.Rainbow => (RainbowTopColor, RainbowBottomColor),
        PvpClass.God => (GodTopColor, GodBottomColor),
        _ => (BeginnerColor, BeginnerColor),
    };
}
