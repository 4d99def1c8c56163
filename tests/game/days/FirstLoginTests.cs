/*
 * Follows the first visit to the menu on a day: login stamps, their gifts, the mark on the duels,
 * the news and the backup. EnterMenu goes through the dialogs, and ComeAgain loads the menu scene
 * afresh to enter it once more. A new day is mostly played by raising the stored login count by
 * one. The answers of the servers come from a TestServer that works on the same files as the game.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.MainMenu;
using Tessaron.Server;
using Tessaron.Util.Header;

[Collection("game")]
public sealed class FirstLoginTests : IDisposable
{
    const int FirstGift = 5000;

    readonly StartedGame game = new();
    readonly TestServer server;

    /// <summary>
    /// The server needs the path of the game's files, and a field initializer can't use another
    /// instance field. It is therefore built here, once the game exists.
    /// </summary>
    public FirstLoginTests() => server = new(new InsideServers(game.Files.Path));

    public void Dispose() => game.Dispose();

    [Fact]
    public void Each_day_is_stamped_once()
    {
        game.EnterMenu();
        Assert.Equal((1, 1, 1), Stamps());
        long gold = DataStore.User.GetTotalGold();
        // The login count hasn't changed, so coming again must bring neither a stamp nor gold.
        ComeAgain();
        Assert.Equal(((1, 1, 1), gold), (Stamps(), DataStore.User.GetTotalGold()));

        // A day later.
        DataStore.Mission.SaveJudgeData(MissionJudge.DailyQuestCount, 5);
        DataStore.User.SetStaminaAdvertisementCount(StaminaDialog.LimitStaminaAdvertisementCount);
        // This is what makes the next visit a new day. The daily counters were filled before it,
        // so that their return to 0 can be seen.
        DataStore.Login.SetLoginCount(DataStore.Login.GetLoginCount() + 1);
        ComeAgain();
        // The version of the calendar stays at 1, while the day and the beginner's day both go on
        // to 2.
        Assert.Equal((1, 2, 2), Stamps());
        Assert.Equal((0, 0), (DataStore.Mission.GetJudgeData(MissionJudge.DailyQuestCount), DataStore.User.GetStaminaAdvertisementCount()));
        Assert.False(DataStore.Login.GetLogin());
        LoggedErrors.AssertNone();
    }

    [Fact]
    public void Home_marks_the_duels_until_their_gift_of_the_day_was_fetched()
    {
        game.EnterMenu();
        DataStore.Tutorial.SetTutorialData(new(isDone: true));
        DataStore.PvpBattle.SavePvpData(new() { IsPvpEntry = true });
        ComeAgain();
        // The duel mark is still missing, although the tutorial is done and the player has
        // entered: no new day has begun since.
        Assert.Null(Mark());
        DataStore.Login.SetLoginCount(DataStore.Login.GetLoginCount() + 1);
        // The first round begins the day and the second comes back within it, and the mark has to
        // survive both. The words stand in the comparison only to name the round that fails.
        foreach (string day in new[] { "that begins", "that has begun" })
        {
            ComeAgain();
            Assert.Equal((day, "1"), (day, Mark()));
        }
        game.Follow("Home/Duel");
        game.RunUntil(() => game.Tap("DailyReward/Window/Anywhere"));
        // A tap while it opens does nothing.
        game.RunUntil(() => !game.Tap("DailyReward/Window/Anywhere") && game.Tap("Back"));
        game.EnterMenu();
        Assert.Null(Mark());

        static string? Mark() => ScriptTarget.FindText("Duel/Notice/Dot/Text");
    }

    /// <summary>Whoever hurries the gift away still sees which day it was.</summary>
    [Fact]
    public void The_calendar_stays_when_its_gift_was_seen()
    {
        const string gift = "ListResult/TapAnywhere";
        FirstSteps.Skip();
        _ = Scene.Load("MainMenu");
        // The condition itself taps, so the gift is closed in the first frame that allows it. The
        // next line does the same to the second gift.
        game.RunUntil(() => game.Tap(gift));
        game.RunUntil(() => game.Tap(gift));
        game.Run(60);
        Assert.NotNull(ScriptTarget.Find("Stamps/Window/Close"));
    }

    [Fact]
    public void A_killed_game_has_the_stamp_with_its_gift_or_neither()
    {
        using var saves = new SavePoints(game.Files);
        game.EnterMenu();
        // A day below 0 is read as 0. Then there are two states to be found: no stamp and no gift,
        // or both.
        Assert.Equal([(0, false), (1, true)], saves.Look(() => (Math.Max(0, DataStore.Login.GetBeginnerLoginBonusDay()), DataStore.User.GetTotalGold() >= FirstGift)));
    }

    /// <summary>Nobody is kept out because there is no news.</summary>
    [Fact]
    public void Without_news_the_day_begins_all_the_same()
    {
        // The answer consists of a code and contains no news.
        server.Answer("webview", """{"code":40001}""");
        game.EnterMenu();
        Assert.Equal((1, 1, 1), Stamps());
    }

    [Fact]
    public void A_backup_leaves_the_mark_of_what_changed_meanwhile()
    {
        game.EnterMenu();
        BackUp(isChanged: true);
        Assert.True(DataStore.UserFlag.GetBackUp());
        BackUp(isChanged: false);
        Assert.False(DataStore.UserFlag.GetBackUp());

        void BackUp(bool isChanged)
        {
            DataStore.UserFlag.SetBackUp(true);
            FirstLoginManager.I.CheckUploadSaveData(isBackGround: true, null);
            // The mark is set again after the upload was started and before the frames that let it
            // finish. It stands for a change that the upload may not contain, so it must outlast
            // it.
            if (isChanged)
                DataStore.UserFlag.SetBackUp(true);
            game.Run(60);
        }
    }

    static (int Version, int Day, int Beginner) Stamps()
    {
        var stamps = DataStore.Login.GetLoginBonusData()!;
        return (stamps.RewardVersion, stamps.Day, DataStore.Login.GetBeginnerLoginBonusDay());
    }

    void ComeAgain()
    {
        // Loading the scene again makes the menu go through its entry checks once more.
        _ = Scene.Load("MainMenu");
        game.EnterMenu();
    }
}
