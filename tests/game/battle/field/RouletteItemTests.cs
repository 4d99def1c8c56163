/*
 * Checks what a roulette slot shows once SetItem has filled it, either from an item pattern or
 * with a lent scene object. xUnit builds the class anew for each case, so each one starts with a
 * fresh battle and a slot created under its canvas. Shown turns the two possible number places
 * into one text for comparison, and Dispose ends the battle.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.UI;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using static Tessaron.Battle.LuckGoddessRoulette;

[Collection("game")]
public sealed class RouletteItemTests : IDisposable
{
    readonly StartedBattle battle = new();
    readonly RouletteItem slot;

    public RouletteItemTests() => slot = Template.Find("battle/field/WheelSlot").Create(battle.Game.Canvas.Root).Get<RouletteItem>()!;

    public void Dispose() => battle.Dispose();

    /// <summary>The digits below the picture, those on it, or nothing.</summary>
    string Shown =>
        slot.Object.Find("Number")! is { IsActive: true } below ? $"below {below.Get<Number>()!.NowNumber}"
        : slot.Object.Find("Center")! is { IsActive: true } center ? $"on it {center.Get<Label>()!.Text}" : "";

    [Theory]
    [InlineData(ItemType.Gem, 300, "below 300")]
    [InlineData(ItemType.Material, 2, "below 2")]
    [InlineData(ItemType.Material, 1, "")]
    public void A_single_thing_has_no_number(ItemType type, int quantity, string expected)
    {
        // A quantity of 1 leaves Shown empty, yet Amount must still be 1: hiding the number does
        // not lose it.
        slot.SetItem(new ItemPatternData(type, 4, quantity), RouletteState.Item, DropRare.Rare);
        Assert.Equal((expected, quantity, DropRare.Rare), (Shown, slot.Amount, slot.DropRare));
    }

    [Theory]
    [InlineData(1000, false, "below 1000")]
    [InlineData(120, true, "on it 120")]
    [InlineData(0, false, "")]
    public void What_is_lent_stands_in_the_place_of_the_picture(float amount, bool isCenter, string expected)
    {
        var marker = new SceneObject("Marker") { IsActiveSelf = false };
        // The marker starts inactive and without a parent, so both must come from SetItem.
        slot.SetItem(RouletteState.Gold1000, marker, amount, isCenter);
        Assert.Equal((expected, true, false), (Shown, marker.IsActive, slot.Object.Find("Picture")!.Get<Image>()!.Enabled));
        Assert.Equal("Picture", marker.Parent!.Name);
    }
}
