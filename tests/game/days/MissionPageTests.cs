/*
 * Plays the mission page of the menu: claiming rewards, finding the mission named at Home, the
 * weekly reset and the sound for a finished goal. The constructor enters the menu, comes back with
 * the rank the missions need and opens the page. Most tests then write counters straight into
 * DataStore.Mission and call UpdateData, so that the page takes them over before anything is
 * tapped. Results are read from the store as well as from the page.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using static Tessaron.Define.MissionJudge;

[Collection("game")]
public sealed class MissionPageTests : IDisposable
{
    readonly StartedGame game = new(isKnown: true);

    public MissionPageTests()
    {
        game.EnterMenu();
        // The rank has to be there before the page is opened in the next line.
        game.ComeBack(MainMenuTutorialManager.MissionAndFreeGachaRank);
        game.Follow("Foot/Pages/Mission");
    }

    /// <summary>
    /// Looked up anew on each use, because coming back to the menu may bring another manager.
    /// </summary>
    static MissionManager Page => MainMenuManager.I.MissionManager;

    public void Dispose() => game.Dispose();

    /// <summary>Raising a hero opens the next mission, which is done already, and so does that one.</summary>
    [Fact]
    public void All_rewards_are_taken_until_none_is_ripe()
    {
        DataStore.Mission.SaveJudgeData(OnceCharacterLevelUp, 5);
        DataStore.Mission.SaveJudgeData(OnceCharacterOpenMagicSkill, 1);
        DataStore.Mission.SaveJudgeData(DailyQuestCount, 3);
        Page.UpdateData();
        long gems = DataStore.User.GetTotalGem();
        game.Tap("Missions/ClaimAll");
        game.Run(60);
        NewestDialog.Press(1);
        game.Run(60);
        // Nothing may be left to claim, including what was opened by the claims themselves.
        Assert.False(Page.CheckAbleAccept());
        // The list holds the missions whose reward was taken. Two entries show that the one opened
        // by the first claim was taken, too.
        Assert.Equal(2, DataStore.Mission.GetMissionList(MissionType.Once).Count);
        Assert.Equal((2, 6), (DataStore.Mission.GetJudgeData(WeeklyCompleteMissionCount), DataStore.User.GetTotalGem() - gems));
    }

    [Fact]
    public void A_killed_game_has_the_reward_or_can_still_take_it()
    {
        DataStore.Mission.SaveJudgeData(OnceCharacterLevelUp, 5);
        Page.UpdateData();
        game.Run(60);
        int before = CountItems();
        // Begins after the page has settled, so that the states looked at come from the claim:
        // either nothing yet, or ten items more together with the entry.
        using var saves = new SavePoints(game.Files);
        Assert.True(game.Tap("Content/0/Claim"));
        game.Run(60);
        Assert.Equal([(before, 0), (before + 10, 1)], saves.Look(() => (CountItems(), DataStore.Mission.GetMissionList(MissionType.Once).Count)));

        // Adds up the quantities of all items, so the test needn't know which one is given.
        static int CountItems() => DataStore.Item.GetAllItem().Sum(item => item.Quantity);
    }

    [Fact]
    public void The_line_at_Home_leads_to_what_it_is_about()
    {
        // Scrolls far away from the sought row, so that the line at Home has to bring it back.
        // Below, the same is tried from the daily tab.
        Page.Object.GetBelow<CommonInfiniteScroll>()!.SetPositionByIndex(99);
        LookUp();
        game.Follow("Tabs/Daily");
        LookUp();

        void LookUp()
        {
            game.Follow("Foot/Pages/Home", "Home/Mission");
            var rows = new List<MissionRow>();
            Page.Object.CollectBelow(rows);
            // Exactly one row may be marked, and it must be the one with HomeId 1.
            Assert.Equal(1, Assert.Single(rows, row => row.Object.Find("Sought")!.IsActive).RowMissionData.HomeId);
        }
    }

    /// <summary>In letters that one can still read.</summary>
    [Fact]
    public void The_line_at_Home_has_room_for_all_that_there_is_to_do_in_all_languages()
    {
        game.Follow("Foot/Pages/Home");
        const float Smallest = 0.8f;
        var label = Scene.Find<HomeMissionMessage>()!.Object.GetBelow<Label>()!;
        foreach (var language in Enum.GetValues<LocalizeType>())
        {
            DataStore.User.SetLocalize(language);
            // The stored choice alone isn't relied on: the language of the texts is set along with
            // it.
            Texts.Language = Define.Localize(language);
            foreach (var mission in DataStore.Mission.LoadMaster().Where(mission => mission.HomeId > 0))
            {
                label.Text = mission.NowTextCondition;
                Assert.True(label.HeightAt(label.Rect.Size.X / Smallest) * Smallest <= label.Rect.Size.Y, $"{language}: {label.Text}");
            }
        }
    }

    /// <summary>Whoever has tried a chore can claim that next week, too.</summary>
    [Fact]
    public void A_goal_that_is_done_outlives_the_week()
    {
        // A goal of the one-time kind that is judged by a weekly counter, so the weekly reset
        // takes its count away.
        var goal = DataStore.Mission.LoadMaster().Find(mission => mission is { Type: MissionType.Once, Judge: WeeklyQuestWeeklyCount })!;
        // Marks the mission before it as taken, which opens this goal.
        DataStore.Mission.SaveMissionList(MissionType.Once, [new() { Category = goal.ReleaseCategory, MissionId = goal.ReleaseId, IsGet = true }]);
        DataStore.Mission.SaveJudgeData(WeeklyQuestWeeklyCount, 3);
        Page.ResetWeekly();
        // In the second week the counter is already 0, so the goal must be remembered on its own
        // and not be worked out from the counter again.
        Page.ResetWeekly();
        Page.UpdateData();
        // The new week's own goals begin at nothing.
        Assert.Equal((0, 1), (DataStore.Mission.GetJudgeData(WeeklyQuestWeeklyCount), Page.GetMissionAchieveValue(goal)));
        game.Run(60);
        Assert.True(game.Tap("Content/0/Claim"));
        game.Run(60);
        Assert.False(Page.CheckAbleAccept());
    }

    [Fact]
    public void Who_comes_home_hears_once_that_the_next_goal_is_done()
    {
        DataStore.Mission.SaveJudgeData(OnceCharacterLevelUp, 5);
        game.ComeBack(MainMenuTutorialManager.MissionAndFreeGachaRank);
        // Keeps the player object to compare it later. A sound begun anew would fail the
        // comparison or make a second player.
        var chime = Chime();
        // Nor does it begin anew on the page where the reward waits.
        Assert.True(game.Tap("Foot/Pages/Mission"));
        game.Run(20);
        Assert.Equal(MainMenuManager.PageIndex.Mission, MainMenuManager.I.NowPage);
        Assert.Same(chime, Chime());

        // Fails when nobody plays the sound as well as when two players do.
        static SoundPlayer Chime() => Assert.Single(Director.I.Sound.SeSoundPlayers, player => player.Se == SeDefine.TutorialClear);
    }

    /// <summary>Midnight may have begun another day while the row was still seen.</summary>
    [Fact]
    public void A_reward_that_has_gone_is_not_given()
    {
        DataStore.Mission.SaveJudgeData(OnceCharacterLevelUp, 5);
        Page.UpdateData();
        game.Run(60);
        // Takes the counters away while the row still offers its reward. The page isn't updated,
        // so the button can still be tapped.
        DataStore.Mission.DeleteJudgeDataList(MissionType.Once);
        Assert.True(game.Tap("Content/0/Claim"));
        game.Run(60);
        // An entry here would mean that the claim went through on the strength of the old row.
        Assert.Empty(DataStore.Mission.GetMissionList(MissionType.Once));
    }
}
