/*
 * Plays the page on which gold makes potentials grow, by tapping it as a player would, and checks
 * the saved levels, the gold and the reward for time away. Each test has its own StartedGame,
 * disposed of at its end, and first calls EnterPage, which hands out gold, can fill up some
 * potentials and walks to the page. From then on a test taps Grow, lets frames run and reads the
 * outcome from DataStore, mostly through Saved. The tests share static game state, so the
 * collection keeps them from running side by side.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

[Collection("game")]
public sealed class PotentialTests : IDisposable
{
    /// <summary>
    /// At rank 7 six growths are allowed: the seventh tap in the gold test must leave the sum of
    /// levels at 6.
    /// </summary>
    const int Rank = 7, Growths = 6;

    readonly StartedGame game = new(isKnown: true);

    public void Dispose() => game.Dispose();

    static List<UserPotentialBoostData> Saved => DataStore.PotentialBoost.GetAllList();

    /// <summary>The mouse rests on the button while the picture of what has grown is clicked away.</summary>
    [Fact]
    public void Whoever_clicks_once_too_often_buys_nothing_more()
    {
        EnterPage(gold: 10_000, full: [1]);
        int start = Saved.Sum(potential => potential.Level);
        // The spot is remembered now, because the later clicks go to the canvas by place, whatever
        // lies over the button by then.
        var grow = ScriptTarget.Find("Grow")!.Value;
        Assert.True(game.Tap("Grow"));
        game.RunUntil(() => ScriptTarget.Find("PotentialResult/TapAnywhere") != null);
        game.Run(60);
        for (int click = 0; click < 8; click++)
        {
            game.Canvas.Tap(grow.X, grow.Y);
            game.Run(15);
        }
        Assert.Equal(start + 1, Saved.Sum(potential => potential.Level));
        game.Run(60);
        game.Canvas.Tap(grow.X, grow.Y);
        game.RunUntil(() => Saved.Sum(potential => potential.Level) == start + 2);
    }

    /// <summary>The first one is free, each further one dearer, and the rank sets an end.</summary>
    [Fact]
    public void Gold_lets_one_grow_at_a_time()
    {
        EnterPage(gold: 10_000);
        var spent = new List<long>();
        for (int i = 1; i <= Growths; i++)
        {
            long before = DataStore.User.GetTotalGold();
            Assert.True(game.Tap("Grow"));
            game.RunUntil(() => Saved.Sum(potential => potential.Level) == i);
            spent.Add(before - DataStore.User.GetTotalGold());
            // The picture of the result has to be tapped away before the button can be found again
            // for the next round.
            while (ScriptTarget.Find("Grow") == null)
            {
                game.Tap("PotentialResult/TapAnywhere");
                game.Run(10);
            }
        }
        Assert.Equal([0, 510, 530, 540, 550, 570], spent);
        Assert.All(Saved, potential => Assert.Equal(potential.Level > 0, potential.IsOpen));
        Assert.Equal(Growths, DataStore.Mission.GetJudgeData(MissionJudge.OncePotentialBoostAllUpCount));
        game.Tap("Grow");
        game.Run(60);
        Assert.Equal(Growths, Saved.Sum(potential => potential.Level));
    }

    /// <summary>What gathered before the reward for time away grew did so at the old rate.</summary>
    [Fact]
    public void Growing_settles_what_has_gathered()
    {
        // With these nine full, the growth has to fall on the potential for time away, which the
        // wait below relies on.
        EnterPage(gold: 10_000, full: [.. Enumerable.Range(1, 9)]);
        long hourAgo = Director.I.UserCommon.GetNowTime() - 3600;
        DataStore.Login.SetOffLineData(new() { FinalCalculationTime = hourAgo, FinalReceiveTime = hourAgo });
        Assert.True(game.Tap("Grow"));
        game.RunUntil(() => DataStore.PotentialBoost.GetPotentialBoost(OfflineRewardDialog.OfflineBoostId) is { Level: 1 });
        Assert.Equal(960, DataStore.Login.GetOffLineData()!.Gold);
    }

    [Fact]
    public void A_killed_game_has_paid_and_grown_or_neither()
    {
        EnterPage(gold: 10_000, full: [.. Enumerable.Range(1, 9)]);
        using var saves = new SavePoints(game.Files);
        Assert.True(game.Tap("Grow"));
        game.Run(60);
        // Look reads the pair at the saves made since the tap; a third pair would mean that gold
        // and level were written apart.
        var seen = saves.Look(() => (DataStore.User.GetTotalGold(), Saved.Sum(potential => potential.Level)));
        Assert.Equal(2, seen.Count);
        Assert.True(seen[0].Item1 > seen[1].Item1 && seen[0].Item2 + 1 == seen[1].Item2);
    }

    /// <param name="full">Those that can't grow any more.</param>
    void EnterPage(int gold, params int[] full)
    {
        game.EnterMenu();
        // With full potentials the gold is multiplied, so 10,000 becomes 100,000.
        DataStore.User.AddGold(gold * (full.Length > 0 ? 10 : 1), PaymentType.Free);
        if (full.Length > 0)
            DataStore.PotentialBoost.SaveAllPotentialBoost([.. full.Select(id => new UserPotentialBoostData { Id = id, Level = 20, IsOpen = true })]);
        game.ComeBack(full.Length > 0 ? 60 : Rank);
        game.Follow("Foot/Pages/Potential");
        // Whoever is here for the first time is told how it works.
        game.RunUntil(() => ScriptTarget.Find("Grow") != null || game.Tap("LessonMessage/Anywhere") && false);
    }
}
