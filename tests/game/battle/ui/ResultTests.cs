/*
 * Plays a battle up to its result screen and checks what gets saved, what the screen shows and how
 * input moves it on. The tests mostly give the hero finds, call ResultStart and run frames until
 * Result reaches the phase they wait for. They then read the screen through Scene and the saved
 * values through DataStore. Both are reached statically, so the battle is built anew for each test
 * and disposed after it.
 */
namespace Tessaron.Tests;

using Tessaron.Battle.UI;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Util.Header;

[Collection("game")]
public sealed class ResultTests : IDisposable
{
    readonly PlayedBattle battle = new();

    public void Dispose() => battle.Dispose();

    static Result Shown => Scene.Find<Result>()!;

    [Fact]
    public void Each_tap_hurries_a_part_until_the_way_home_is_free()
    {
        battle.Hero.AddMoney(40.9f);
        battle.Hero.AddTreasureData(new(DropRare.SuperRare, ItemType.Gem, 0, 7, isTreasureBox: true, isGetting: true));
        // The second call must pay nothing more: with 40.9 gold and one find of 7 gems the totals
        // stay at 40 and 7, not 80 and 14.
        battle.Manager.uIManager.ResultStart();
        battle.Manager.uIManager.ResultStart();
        // It is all saved before anything is seen, and the climb can't be taken up again.
        Assert.Equal((40, 7), (DataStore.User.GetTotalGold(), DataStore.User.GetTotalGem()));
        Assert.True(DataStore.Battle.GetSuspendBattleDataCheckIgnore() is { IsReceiveResultReward: true, IsClear: false });

        battle.RunUntil(() => Shown.Object.IsActive);
        // Five taps at most may be needed. While the phase is Animation the header still reads 0,
        // although the 40 gold are saved by then.
        for (int taps = 0; Shown.ResultPhaseStatus != ResultPhase.End; taps++)
        {
            Assert.InRange(taps, 0, 4);
            battle.Tap(568, 200);
            battle.Run(20);
            Assert.Equal(Shown.ResultPhaseStatus == ResultPhase.Animation ? "0" : "40", Shown.Object.GetBelow<HeaderManager>()!.GoldText.Text);
        }
        // One more tap at the end must not leave the screen; Escape then does.
        battle.Tap(568, 200);
        battle.Run(20);
        Assert.Equal(ResultPhase.End, Shown.ResultPhaseStatus);
        battle.Press(Key.Escape, true);
        battle.RunUntil(() => Scene.IsLoaded("MainMenu"));
    }

    [Fact]
    public void The_hero_of_the_first_climb_counts_though_he_is_saved_only_after_it()
    {
        battle.Manager.uIManager.ResultStart();
        int power = UserCommonManager.GetCombatPoint([new()]);
        // Keeps two zeros from passing as equal below.
        Assert.True(power > 0);
        Assert.Equal($"{power}", Shown.Object.GetBelow<HeaderManager>()!.CombatPointText.Text);
    }

    /// <summary>There is more to be had for a video, but only here.</summary>
    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.Enter)]
    public void Whoever_hurries_the_finds_by_a_double_stroke_still_sees_them(Key key)
    {
        battle.Hero.AddTreasureData(new(DropRare.Normal, ItemType.Gem, 0, 7, isTreasureBox: true, isGetting: true));
        battle.Manager.uIManager.ResultStart();
        battle.RunUntil(() => Shown is { ResultPhaseStatus: ResultPhase.RewardOpen });
        for (int strokes = 0; strokes < 2; strokes++)
        {
            battle.Game.Press(key);
            battle.Run(13);
        }
        battle.Run(50);
        // Had the second stroke already left the screen, Find would give null and the comparison
        // would fail.
        Assert.Equal(ResultPhase.End, Scene.Find<Result>()?.ResultPhaseStatus);
    }

    [Fact]
    public void The_last_of_many_finds_opens_in_view_and_stays_there()
    {
        for (int i = 0; i < 11; i++)
            battle.Hero.AddTreasureData(new(DropRare.Normal, ItemType.Gem, 0, 7, isTreasureBox: true, isGetting: true));
        battle.Manager.uIManager.ResultStart();
        battle.Game.RunUntil(() => Shown is { ResultPhaseStatus: ResultPhase.End }, mostFrames: 1500);
        battle.Run(50);
        var last = Scene.FindAll<ResultReward>()[^1].Get<CanvasRect>()!;
        // The right edge of the last find is held against that of the element two levels above it,
        // with one unit to spare.
        Assert.True(last.OnScreen.Max.X <= last.Parent!.Parent!.OnScreen.Max.X + 1);
    }
}
