namespace Tessaron.AllianceBoost;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>The colours of a block of the alliance board: of its body, its shade, and the line round its words.</summary>
readonly record struct FruitLook(Color Body, Color Shade, Color Outline)
{
    public static readonly FruitLook
        Locked = new(Palette.Read("stone-glint"), Palette.Read("stone"), new ByteColor(37, 34, 40)),
        UnLockedS = new(Palette.Read("gold"), Palette.Read("gold-shade"), new ByteColor(96, 37, 0)),
        UnLockedM = new(Palette.Read("red"), Palette.Read("red-shade"), new ByteColor(101, 0, 9)),
        UnLockedL = new(Palette.Read("violet"), Palette.Read("violet-shade"), new ByteColor(79, 7, 86));

    public static FruitLook Of(AllianceSize size) => size switch
    {
        AllianceSize.L => UnLockedL,
        AllianceSize.M => UnLockedM,
        _ => UnLockedS,
    };

    public static FruitLook Lerp(FruitLook a, FruitLook b, float share) =>
        new(Color.Lerp(a.Body, b.Body, share), Color.Lerp(a.Shade, b.Shade, share), Color.Lerp(a.Outline, b.Outline, share));
}
