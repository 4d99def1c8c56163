/*
 * Holds the shared colours as static fields, most in groups: weapon kinds, attributes, buttons,
 * leagues and rarities. The first groups are ByteColor, the later ones Color, filled from a
 * ByteColor through its conversion. GetAttributeColor, GetRarityTextColor and GetPvpClassColor in
 * the same class pick from these fields, so a change here shows wherever those methods are used.
 * The two lists of shot colours at the end are read by place, counted from 0: the one by
 * background has 30 entries and the one by stage colour has 6. Moving or removing an entry there
 * changes the colour of every number after it.
 */
namespace Tessaron.Define;

using Tessaron.Engine;

/// <summary>The colours that many screens share.</summary>
public static partial class ColorDefine
{
    /// <summary>
    /// One colour for each kind of weapon, down to Shield. Some values turn up again under other
    /// names, as Bomb does in Fire and Boomerang in Dark. The fields aren't tied to each other, so
    /// changing one leaves its twin as it was.
    /// </summary>
    public static readonly ByteColor Sword = new(0, 212, 255);
    public static readonly ByteColor LargeSword = new(46, 230, 138);
    public static readonly ByteColor Bomb = new(255, 42, 0);
    public static readonly ByteColor Cane = new(119, 204, 0);
    public static readonly ByteColor Magic = new(255, 76, 136);
    public static readonly ByteColor Bow = new(255, 119, 51);
    public static readonly ByteColor Spear = new(230, 191, 0);
    public static readonly ByteColor Boomerang = new(255, 51, 255);
    public static readonly ByteColor Shield = new(179, 179, 179);
    /// <summary>
    /// Also the answer of GetAttributeColor for an attribute outside the five that it names, so it
    /// colours more than weapons.
    /// </summary>
    public static readonly ByteColor Nothing = new(204, 204, 204);

    /// <summary>
    /// GetAttributeColor returns these five, one for each attribute, and converts them to Color on
    /// the way out.
    /// </summary>
    public static readonly ByteColor Fire = new(255, 42, 0);
    public static readonly ByteColor Tree = new(153, 229, 0);
    public static readonly ByteColor Water = new(0, 213, 255);
    public static readonly ByteColor Light = new(242, 242, 24);
    public static readonly ByteColor Dark = new(255, 51, 255);

    /// <summary>
    /// Dark shades for the attributes, set apart from the bright ones above. Tree and Light share
    /// one value, as do Water and Dark, so this colour alone can't tell the two of a pair from each
    /// other.
    /// </summary>
    public static readonly ByteColor FireType = new(77, 0, 0);
    public static readonly ByteColor TreeType = new(0, 51, 9);
    public static readonly ByteColor WaterType = new(0, 38, 77);
    public static readonly ByteColor LightType = new(0, 51, 9);
    public static readonly ByteColor DarkType = new(0, 38, 77);
    public static readonly ByteColor OtherType = new(15, 20, 77);

    /// <summary>
    /// Bright versions for the attributes: each has at least one channel at the full 255. Unlike in
    /// the dark group, all six values differ.
    /// </summary>
    public static readonly ByteColor FireMatch = new(255, 68, 0);
    public static readonly ByteColor TreeMatch = new(78, 255, 98);
    public static readonly ByteColor WaterMatch = new(0, 255, 255);
    public static readonly ByteColor LightMatch = new(255, 255, 0);
    public static readonly ByteColor DarkMatch = new(255, 0, 255);
    /// <summary>
    /// White, for the case without an attribute.
    /// </summary>
    public static readonly ByteColor NoneMatch = new(255, 255, 255);

    public static readonly ByteColor PunitiveForceFire = new(255, 69, 69);
    /// <summary>
    /// The buttons' colours start here. This grey of 127 is a different value from the 128 of
    /// NotEnoughToExchangeButton, so a comparison of colours tells them apart.
    /// </summary>
    public static readonly ByteColor DefaultButton = new(127, 127, 127);
    /// <summary>
    /// No is the teal one and Yes the dark red one, which is easy to swap by mistake.
    /// </summary>
    public static readonly ByteColor NoButton = new(0, 153, 153);
    public static readonly ByteColor YesButton = new(153, 0, 50);
    public static readonly ByteColor LossButton = new(153, 0, 38);
    /// <summary>
    /// The three states of a choice: orange for the chosen one, grey for the others, black for a
    /// closed one.
    /// </summary>
    public static readonly ByteColor ChosenButton = new(255, 125, 0);
    public static readonly ByteColor OtherChoiceButton = new(100, 100, 100);
    public static readonly ByteColor ClosedChoiceButton = new(0, 0, 0);
    public static readonly ByteColor NextPageButton = new(19, 229, 0);
    public static readonly ByteColor AcceptAllButton = new(255, 51, 170);
    /// <summary>
    /// The second colour is a darker version of the first, for an item that is already in use.
    /// </summary>
    public static readonly ByteColor UseItemButton = new(255, 0, 127);
    public static readonly ByteColor UsingItemButton = new(153, 15, 73);
    /// <summary>
    /// These two belong together: red while the exchange can be made, grey when the player has too
    /// little for it.
    /// </summary>
    public static readonly ByteColor ExchangeButton = new(255, 64, 64);
    public static readonly ByteColor NotEnoughToExchangeButton = new(128, 128, 128);
    public static readonly ByteColor SingleGachaButton = new(255, 149, 0);
    public static readonly ByteColor MultiGachaButton = new(242, 48, 129);
    public static readonly ByteColor HalfPriceGachaButton = new(158, 48, 242);
    public static readonly ByteColor PvpStartButton = new(255, 54, 14);

    /// <summary>
    /// From here on the fields are Color. The conversion from ByteColor runs once, when the class
    /// is initialised, and not at each use.
    /// </summary>
    public static readonly Color OrangeColor = new ByteColor(255, 106, 0);

    /// <summary>
    /// GetPvpClassColor gives this one as both top and bottom, which makes a plain white name. It
    /// is also the answer for each league that the method doesn't list.
    /// </summary>
    public static readonly Color BeginnerColor = new ByteColor(255, 255, 255);
    /// <summary>
    /// The leagues come in pairs of top and bottom, which GetPvpClassColor returns together. The
    /// Gold pair serves Gold1 to Gold3 and the Platinum pair Platinum1 to Platinum3, so a change
    /// reaches all three steps of such a league.
    /// </summary>
    public static readonly Color BronzeTopColor = new ByteColor(255, 202, 128);
    public static readonly Color BronzeBottomColor = new ByteColor(204, 82, 20);
    public static readonly Color SilverTopColor = new ByteColor(229, 229, 229);
    public static readonly Color SilverBottomColor = new ByteColor(178, 178, 178);
    public static readonly Color GoldTopColor = new ByteColor(255, 255, 153);
    public static readonly Color GoldBottomColor = new ByteColor(229, 172, 0);
    public static readonly Color PlatinumTopColor = new ByteColor(255, 246, 204);
    public static readonly Color PlatinumBottomColor = new ByteColor(207, 152, 217);
    public static readonly Color DiamondTopColor = new ByteColor(229, 255, 255);
    public static readonly Color DiamondBottomColor = new ByteColor(0, 213, 255);
    public static readonly Color RainbowTopColor = new ByteColor(255, 255, 128);
    public static readonly Color RainbowBottomColor = new ByteColor(51, 255, 221);
    public static readonly Color GodTopColor = new ByteColor(255, 212, 0);
    public static readonly Color GodBottomColor = new ByteColor(255, 102, 153);

    /// <summary>
    /// White and red for an amount that suffices and one that doesn't.
    /// </summary>
    public static readonly Color EnoughColor = new ByteColor(255, 255, 255);
    public static readonly Color NotEnoughColor = new ByteColor(255, 0, 0);

    /// <summary>
    /// The rarities come in threes of top, bottom and frame, which GetRarityTextColor returns
    /// together. This set is its fallback for rarities that it doesn't list. Top and bottom are
    /// equal here, so the letters show no gradient; to change the plain colour, change both.
    /// </summary>
    public static readonly Color NormalTopColor = new ByteColor(255, 255, 255);
    public static readonly Color NormalBottomColor = new ByteColor(255, 255, 255);
    public static readonly Color NormalFrameColor = new ByteColor(15, 20, 77);
    /// <summary>
    /// Equal top and bottom again, and the same frame as Normal: only the pale yellow of the
    /// letters sets Rare apart.
    /// </summary>
    public static readonly Color RareTopColor = new ByteColor(255, 255, 178);
    public static readonly Color RareBottomColor = new ByteColor(255, 255, 178);
    public static readonly Color RareFrameColor = new ByteColor(15, 20, 77);
    public static readonly Color SuperRareTopColor = new ByteColor(255, 212, 0);
    public static readonly Color SuperRareBottomColor = new ByteColor(255, 212, 0);
    public static readonly Color SuperRareFrameColor = new ByteColor(51, 25, 0);
    /// <summary>
    /// The top is the gold of SuperRare. The darker bottom and the frame make the difference.
    /// </summary>
    public static readonly Color UltraRareTopColor = new ByteColor(255, 212, 0);
    public static readonly Color UltraRareBottomColor = new ByteColor(255, 140, 0);
    public static readonly Color UltraRareFrameColor = new ByteColor(25, 15, 77);
    /// <summary>
    /// Turns the gradient round: white on top, with the gold that SuperRare and UltraRare have on
    /// top now at the bottom.
    /// </summary>
    public static readonly Color LegendaryTopColor = new ByteColor(255, 255, 255);
    public static readonly Color LegendaryBottomColor = new ByteColor(255, 212, 0);
    public static readonly Color LegendaryFrameColor = new ByteColor(85, 0, 128);

    /// <summary>What enemies shoot, by the number of the background.</summary>
    public static readonly IReadOnlyList<Color> BackgroundEnemyShotColorList =
    [
        new ByteColor(0, 0, 0), new ByteColor(255, 45, 26), new ByteColor(26, 178, 255), new ByteColor(255, 26, 255), new ByteColor(255, 255, 26),
        new ByteColor(26, 255, 45), new ByteColor(102, 255, 26), new ByteColor(51, 136, 255), new ByteColor(255, 26, 255), new ByteColor(255, 45, 26),
        new ByteColor(255, 255, 51), new ByteColor(255, 51, 255), new ByteColor(85, 255, 51), new ByteColor(26, 255, 255), new ByteColor(255, 255, 51),
        new ByteColor(255, 45, 26), new ByteColor(255, 45, 26), new ByteColor(85, 255, 51), new ByteColor(255, 51, 255), new ByteColor(255, 217, 26),
        new ByteColor(26, 217, 255), new ByteColor(51, 255, 85), new ByteColor(255, 45, 26), new ByteColor(26, 255, 255), new ByteColor(243, 115, 255),
        new ByteColor(255, 198, 26), new ByteColor(255, 45, 26), new ByteColor(26, 255, 140), new ByteColor(255, 255, 26), new ByteColor(255, 26, 255),
    ];

    /// <summary>What enemies shoot, by the colour that the stage chooses.</summary>
    public static readonly IReadOnlyList<Color> EnemyShotColorList =
    [
        new ByteColor(255, 45, 26), new ByteColor(26, 217, 255), new ByteColor(255, 198, 23), new ByteColor(85, 255, 51), new ByteColor(255, 51, 255),
        new ByteColor(0, 0, 0, 0),
    ];
}
