/*
 * Plays through what a player gets for time spent away: the basket of offline gold and experience,
 * and the daily gem packs. Leave moves the stored times into the past, and the basket is then
 * asked directly or opened and emptied as frames run. Further tests look at the order of dialogs,
 * at a basket left open, and at the states found in the save files while a reward is paid.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

[Collection("game")]
public sealed class AwayTests : IDisposable
{
    const int Hour = 3600;

    readonly StartedGame game = new(isKnown: true);

    /// <summary>
    /// The basket belongs to FirstLoginManager, so the tests start from inside the menu.
    /// </summary>
    public AwayTests() => game.EnterMenu();

    public void Dispose() => game.Dispose();

    static OfflineRewardDialog Basket => FirstLoginManager.I.OffRewardDialog;

    /// <summary>Five hours a day count, and the first hour gives nothing yet. A clock that was put back costs nothing.</summary>
    [Theory]
    [InlineData(Hour - 1, 0, 0)]
    [InlineData(Hour, 960, 20)]
    [InlineData(23 * Hour, 4800, 100)]
    [InlineData(30 * Hour, 9600, 200)]
    [InlineData(9999 * Hour, 999_999, 9_999)]
    [InlineData(-9 * Hour, 0, 0)]
    public void Hours_away_bring_gold_and_experience(long seconds, long gold, int experience)
    {
        // An hour is worth 960 gold and 20 experience. For 23 hours five count, which gives 4800.
        // For 30 hours the full day brings five and the remaining six hours five more, which gives
        // 9600. The longest absence stops at the caps of 999,999 and 9,999.
        Leave(seconds);
        var gathered = Basket.DecisionOfflineReward(null);
        Assert.Equal((gold, experience), (gathered.Gold, gathered.Experience));
        // After a clock was put back, the stored time lies ahead of now. It must be brought back,
        // or the player would wait until the clock had caught up.
        Assert.True(gathered.FinalReceiveTime <= Director.I.UserCommon.GetNowTime());
    }

    [Fact]
    public void What_gathered_is_taken_once()
    {
        Leave(2 * Hour);
        long before = DataStore.User.GetTotalGold();
        Basket.OpenDialog();
        game.Run(60);
        Basket.GetReward(isVideo: false, useGem: false);
        // The second call comes before another frame has run, like a double tap. Two hours are
        // still paid once, as 1920 gold and 40 experience.
        Basket.GetReward(isVideo: false, useGem: false);
        game.Run(60);
        Assert.Equal((1920, 40), (DataStore.User.GetTotalGold() - before, DataStore.User.GetUserExperience()));
    }

    /// <summary>It opens by itself at the first login of a day, and brings more for a clip.</summary>
    [Fact]
    public void Whoever_still_clicks_through_the_news_takes_nothing()
    {
        Leave(8 * Hour);
        FirstLoginManager.I.IsFirstLogin = true;
        game.Canvas.Tap(568, 320);
        FirstLoginManager.I.CheckOfflineRewardDialogOpen();
        for (int click = 0; click < 9; click++)
        {
            // The taps wander from 400 to 720 with 15 frames between them. As long as they go on
            // the button must not appear, and it has to come soon after they end.
            game.Canvas.Tap(400 + 40 * click, 320);
            game.Run(15);
            Assert.Null(ScriptTarget.Find("Taking/Take"));
        }
        game.RunUntil(() => ScriptTarget.Find("Taking/Take") != null, 30);
    }

    /// <summary>Otherwise the way into the menu asks about a broken-off climb over the splash of a new rank.</summary>
    [Fact]
    public void What_follows_the_basket_waits_for_its_clip()
    {
        Leave(2 * Hour);
        var told = new List<int>();
        Basket.OpenDialog();
        // Noting the experience at the moment of closing shows that the reward was paid before the
        // action ran. Two hours give 40, and the clip makes it 60.
        Basket.SetOnceCloseAction(() => told.Add(DataStore.User.GetUserExperience()));
        game.Run(60);
        Basket.GetReward(isVideo: true, useGem: false);
        game.RunUntil(() => told.Count > 0);
        // More frames run so that a second call of the action would show up in the list.
        game.Run(60);
        Assert.Equal([60], told);
    }

    /// <summary>All of the hour passes in one frame, as behind a minimised window.</summary>
    [Fact]
    public void After_an_hour_there_is_more_in_the_open_basket()
    {
        long before = DataStore.User.GetTotalGold();
        game.Follow("Home/Gifts");
        var host = (HeadlessHost)GameLoop.Host;
        host.FrameSeconds = Hour;
        game.Run();
        // The usual step has to return before the next frames, or sixty more hours would pass.
        host.FrameSeconds = Time.FullStep;
        game.Run(60);
        game.Follow("Taking/Take");
        // One hour gives 960. The rest leaves room for the seconds that the other frames take.
        Assert.InRange(DataStore.User.GetTotalGold() - before, 960, 970);
    }

    [Fact]
    public void A_killed_game_has_taken_all_that_gathered_or_nothing()
    {
        Leave(2 * Hour);
        long before = DataStore.User.GetTotalGold();
        Basket.OpenDialog();
        game.Run(60);
        // This begins after the basket has opened, so that the states looked at belong to the
        // payment. Gold is either still in the basket or with the player, never in both or in
        // neither.
        using var saves = new SavePoints(game.Files);
        Basket.GetReward(isVideo: false, useGem: false);
        game.Run(60);
        Assert.Equal([(0, 0, 1920), (1920, 40, 0)], saves.Look(() =>
            (DataStore.User.GetTotalGold() - before, DataStore.User.GetUserExperience(), DataStore.Login.GetOffLineData()!.Gold)));
    }

    /// <summary>The last day brings what is left of a pack; then the next pack of its kind begins.</summary>
    [Fact]
    public void Packs_pay_one_after_another()
    {
        DataStore.Item.SaveDailyPackList(
        [
            new() { Type = DailyPackType.Gem, TotalDays = 30, Remaining = 1, Quantity = 1000 },
            new() { Type = DailyPackType.Gem, TotalDays = 30, Remaining = 30, Quantity = 1000 },
        ]);
        // A pack of 1000 over 30 days pays 33 a day, 990 in all, so its last day adds the missing
        // 10 and pays 43. The second round isn't a new day and pays nothing. The third pays 33
        // from the next pack.
        Assert.Equal([43, 0, 33], new[] { true, false, true }.Select(isNewDay =>
        {
            long gems = DataStore.User.GetTotalGem();
            if (isNewDay)
                DataStore.Item.SetDailyGemReward(true);
            bool isDone = false;
            FirstLoginManager.I.CheckDailyPack(() => isDone = true);
            // The number of tries is limited, so that a dialog that never closes ends in a failed
            // check and not in an endless loop.
            for (int tries = 0; !isDone && tries < 100; tries++)
            {
                game.Tap("TapAnywhere");
                game.Run(10);
            }
            Assert.True(isDone);
            return DataStore.User.GetTotalGem() - gems;
        }));
    }

    static void Leave(long seconds)
    {
        // Negative seconds put both times into the future, as if the clock had been put back
        // since.
        long left = Director.I.UserCommon.GetNowTime() - seconds;
        DataStore.Login.SetOffLineData(new() { FinalCalculationTime = left, FinalReceiveTime = left });
    }
}
