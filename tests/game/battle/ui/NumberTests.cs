/*
 * Checks how numbers are written and how the gold display counts. The first test sets one value
 * for each kind of number and compares the text. The second gives the gold display a function to
 * read, then follows its count through a halt of the battle and down again after spending.
 */
namespace Tessaron.Tests;

using Tessaron.Battle.UI;
using Tessaron.Define.Battle;
using Tessaron.Engine;

[Collection("game")]
public sealed class NumberTests : IDisposable
{
    readonly StartedBattle battle = new();

    public void Dispose() => battle.Dispose();

    /// <summary>
    /// With Colon the last two digits stand behind the mark and the rest before it, filled up to
    /// two digits: 507 gives 05:07 and 12345 gives 123:45. A negative number shows nothing.
    /// </summary>
    [Theory]
    [InlineData(0, NumberKind.None, "0")]
    [InlineData(-5, NumberKind.None, "")]
    [InlineData(999, NumberKind.Comma, "999")]
    [InlineData(1234567, NumberKind.Comma, "1,234,567")]
    [InlineData(0, NumberKind.Colon, "00:00")]
    [InlineData(507, NumberKind.Colon, "05:07")]
    [InlineData(12345, NumberKind.Colon, "123:45")]
    [InlineData(30, NumberKind.Level, "Lv30")]
    public void Each_kind_has_its_marks(int value, NumberKind kind, string expected)
    {
        var number = new SceneObject("Number", battle.Game.Canvas.Root).Add<Number>();
        number.SetNumber(value, NumberStandard.Center, kind);
        Assert.Equal(expected, number.ToString());
    }

    [Fact]
    public void Gold_is_counted_within_a_second_and_waits_while_the_battle_stands()
    {
        var gold = Template.Find("battle/hud/Status").Create(battle.Game.Canvas.Root).Get<GoldNumber>()!;
        var shown = gold.Object.Find("Wealth/Gold")!.Get<Number>()!;
        int owned = 1000, raised = 0;
        // The display keeps the function and not the value, so changing owned later is enough to
        // start a new count.
        gold.GettingGold.SetReference(() => owned);
        gold.IncreaseCallback += () => raised++;
        gold.Initialize();
        // Half a second, so about half of the 1000 is shown. The ten frames while the battle
        // stands must add nothing.
        battle.Run(25);
        Assert.InRange(shown.NowNumber, 450, 550);
        battle.Hub.Time.GameStop(battle.Hub.Object);
        battle.Run(10);
        Assert.InRange(shown.NowNumber, 450, 550);
        battle.Hub.Time.ResetTimeScale(battle.Hub.Object);
        // With the 25 frames from before this is just over a second of running time, enough for
        // the whole sum.
        battle.Run(26);
        Assert.Equal(("1,000", raised), (shown.ToString(), raised));
        int before = raised;
        owned = 400;
        // Counting down takes as long as counting up, but doesn't call IncreaseCallback.
        battle.Run(52);
        Assert.Equal((400, before), (shown.NowNumber, raised));
    }
}
