/*
 * Checks two pieces of the battle display against a started battle: the row of floor signs and the
 * board of special rules. Each test creates a template below the game's canvas, initializes its
 * component with made-up data and reads back which child objects are active. The rules tests also
 * let frames pass, because the board appears and leaves over time. xUnit builds the class anew for
 * each case, so a case gets its own battle and Dispose ends it.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.Stage;
using Tessaron.Battle.UI;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

[Collection("game")]
public sealed class FloorWayTests : IDisposable
{
    readonly StartedBattle battle = new();

    public void Dispose() => battle.Dispose();

    /// <summary>
    /// A line is expected after each sign that has a floor behind it. On floor 1 of 7 the fifth
    /// sign still has a line leading on, which gives five lines, while floor 7 of 7 has one sign
    /// and none.
    /// </summary>
    [Theory]
    [InlineData(1, 2, "NB", 1)]
    [InlineData(1, 7, "NNNNN", 5)]
    [InlineData(5, 7, "NAB", 2)]
    [InlineData(7, 7, "B", 0)]
    public void Shows_this_floor_and_up_to_four_more(int floor, int count, string expected, int lines)
    {
        var way = Template.Find("battle/hud/Floors").Create(battle.Game.Canvas.Root).Get<BattleStageProgress>()!;
        way.Initialize(new(() => [.. Enumerable.Range(1, count).Select(place => Floor(place, count))]), new(() => floor));
        // Turns pictures into letters so that a row can be compared as a string. The three sprites
        // must differ, or the later letter would replace the earlier one.
        var signs = new Dictionary<Sprite, char>
        {
            [way.GetStageIcon(StageFloorType.Normal)] = 'N', [way.GetStageIcon(StageFloorType.Angel)] = 'A', [way.GetStageIcon(StageFloorType.LastBoss)] = 'B',
        };
        // Groups the active parts by the first four letters of their names. A lookup gives an
        // empty group for a missing key, so a way without lines counts as 0.
        var shown = way.Object.Find("Way")!.Children.Where(part => part.IsActive).ToLookup(part => part.Name[..4]);
        Assert.Equal(expected, string.Concat(shown["Icon"].Select(icon => signs[icon.Get<Image>()!.Sprite!.Value])));
        Assert.Equal(lines, shown["Line"].Count());
    }

    /// <summary>An angel on the floor before the last one.</summary>
    static FloorData Floor(int place, int count) => new(
        1, place, count, place, new StageData { FloorType = place == count ? StageFloorType.LastBoss : place == count - 1 && count > 2 ? StageFloorType.Angel : StageFloorType.Normal }, false, false);

    [Fact]
    public void Special_rules_are_told_once_on_the_first_floor()
    {
        var rules = Template.Find("battle/hud/Rules").Create(battle.Game.Canvas.Root).Get<EventChangeFlagMessage>()!;
        var group = rules.Object.Find("Board")!.Get<CanvasGroup>()!;
        rules.Initialize(new WorldData { IsAddTimeByDamage = true });
        Assert.Equal((false, true), (rules.Object.Find("Board/NoRevival")!.IsActive, rules.Object.Find("Board/TimeForDamage")!.IsActive));
        // The board has to stay unseen until the stage has loaded, however long that takes; only
        // OnEndLoadStage lets it fade in.
        battle.Run(50);
        Assert.Equal(0, group.Alpha);
        rules.OnEndLoadStage();
        battle.Run(50);
        Assert.Equal(1, group.Alpha);
        // Nobody closes the board: it must have switched itself off by now.
        battle.Run(300);
        Assert.False(rules.Object.IsActive);
    }

    [Fact]
    public void Without_special_rules_nothing_is_told()
    {
        var rules = Template.Find("battle/hud/Rules").Create(battle.Game.Canvas.Root).Get<EventChangeFlagMessage>()!;
        rules.Initialize(new());
        Assert.False(rules.Object.IsActive);
    }
}
