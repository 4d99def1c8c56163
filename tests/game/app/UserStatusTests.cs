/*
 * Checks the player's stamina, rank, gold, combat point and the clock behind them. Two states are
 * compared throughout: what DataStore has saved, and what UserCommonManager shows, which may lag
 * behind until a show has run. The constructor sets the server's answer and the rank and then
 * calls Init. Tests that need the clock or recovered stamina prepare their data first and then
 * call Begin, which fetches the time.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Server;
using Tessaron.Util;

[Collection("game")]
public sealed class UserStatusTests : IDisposable
{
    /// <summary>
    /// The server gives this same answer however late it is asked, so the clock can only move on
    /// through the frames that a test runs.
    /// </summary>
    const long ServerTime = 1_800_000_000;

    readonly StartedGame game = new();
    readonly UserCommonManager status = Director.I.UserCommon;

    public UserStatusTests()
    {
        var server = new TestServer(new InsideServers(game.Files.Path));
        // With three dollar signs only triple braces insert a value, so the JSON keeps its own:
        // {"data":{"time":1800000000}}.
        server.Answer("time", $$$"""{"data":{"time":{{{ServerTime}}}}}""");
        DataStore.User.SetUserRank(11);
        status.Init();
    }

    public void Dispose() => game.Dispose();

    /// <summary>Rank 11 has 50 stamina, and a point comes back every 90 seconds.</summary>
    [Theory]
    [InlineData(3, 640, 10, 80)]
    [InlineData(3, 1_000_000, 50, 90)]
    [InlineData(49, 89, 49, 1)]
    [InlineData(60, 500, 60, 90)]
    [InlineData(3, -500, 3, 90)]
    [InlineData(-1, 0, 50, 90)]
    public void Stamina_comes_back_while_nobody_plays(int saved, int secondsAgo, int expected, int remaining)
    {
        // With 3 saved and 640 seconds gone, 640 / 90 gives 7 points and 10 seconds over: 10
        // stamina, and 80 seconds to the next. Long absence stops at 50, but 60 that were saved
        // above the limit stay. A time in the future brings nothing, and a saved -1 counts as
        // full.
        DataStore.User.SetStamina(saved);
        DataStore.User.SetStaminaTime(ServerTime - secondsAgo);
        Begin();
        Assert.Equal((expected, 50, remaining), (status.CurrentStamina, status.MaxStamina, (int)status.StaminaRemainingTime));
        // What was recovered must be saved too, not only shown.
        Assert.Equal(expected, DataStore.User.GetStamina(-1));
    }

    [Fact]
    public void The_clock_goes_on_from_the_servers_time_however_long_the_title_stood()
    {
        Assert.Equal(0, status.GetNowTime());
        // These 12 seconds pass before the server is asked, and they must not be added to its
        // time.
        game.Run(600);
        Begin();
        Assert.Equal(ServerTime, status.GetNowTime());
        // Recovery needs a gap below the limit. One point takes 90 seconds, so the 95 that follow
        // fill it again.
        status.AddStamina(-1);
        game.Run(95 * 50);
        Assert.InRange(status.GetNowTime(), ServerTime + 94, ServerTime + 96);
        Assert.Equal(50, status.CurrentStamina);
    }

    [Fact]
    public void Spent_stamina_counts_for_missions_and_medals()
    {
        Begin();
        status.AddStamina(-10);
        Assert.Equal((40, 10), (status.CurrentStamina, DataStore.User.GetStaminaUsePoint()));
        Assert.Equal(10, DataStore.Mission.GetJudgeData(MissionJudge.DailyUseStamina));
        Assert.Equal(10, DataStore.Mission.GetJudgeData(MissionJudge.WeeklyUseStamina));
        // More than there is: the rest stops at 0 and doesn't turn negative.
        status.AddStamina(-1000);
        Assert.Equal(0, status.CurrentStamina);
    }

    [Fact]
    public void Three_ranks_at_once_bring_all_gifts_and_a_refill_that_is_shown_later()
    {
        Begin();
        status.AddStamina(-20);
        (int, int)? shown = null;
        status.SetExperienceAddCallBak((_, _, startRank, targetRank, _) => shown = (startRank, targetRank));
        var ranks = DataStore.UserRank.LoadMaster();
        // Starting exactly at the threshold of rank 11 makes the difference to that of rank 14
        // cross three ranks and no more.
        DataStore.User.SetUserExperience(ranks.Find(row => row.Level == 11)!.TotalExperience);
        int gems = 0;
        status.AddExperience(ranks.Find(row => row.Level == 14)!.TotalExperience - DataStore.User.GetUserExperience(), gifts => gems = gifts.Sum(gift => gift.Quantity));

        Assert.Equal((11, 14), shown);
        // The saved state is already final: rank 14, 30 gems for the three ranks, and stamina
        // filled to the new limit of 53.
        Assert.Equal((14, 30, 53), (DataStore.User.GetUserRank(), gems, DataStore.User.GetStamina(-1)));
        // The shown state still stands where it was, 50 - 20 of 50, because the callback has taken
        // over the show and hasn't ended it.
        Assert.Equal((30, 50), (status.CurrentStamina, status.MaxStamina));
        // Time that passes meanwhile saves nothing over the refill.
        game.Run(100 * 50);
        Assert.Equal(53, DataStore.User.GetStamina(-1));
        // Brings the shown stamina and its limit up to the saved 53, so the 3 points spent next
        // leave 50 of 53.
        status.FakeStaminaUpaData(53, 53);
        status.AddStamina(-3);
        Assert.Equal((50, 53), (status.CurrentStamina, status.MaxStamina));
    }

    /// <summary>Whoever waits for the end of a show goes on, even if there is nothing to show.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_end_of_the_show_is_always_told(bool isAtTop)
    {
        // At the highest total there is no rank left to gain, and the callback must come even
        // then.
        if (isAtTop)
            DataStore.User.SetUserExperience(DataStore.UserRank.LoadMaster().Max(row => row.TotalExperience));
        int calls = 0;
        status.SetExperienceAddCompleteCallBak(() => calls++);
        status.AddExperience(5, null);
        // The callback was set once and serves once: this second gain must not call it again.
        status.AddExperience(5, null);
        Assert.Equal(1, calls);
    }

    [Fact]
    public void Experience_behind_a_dialog_is_shown_in_one_go()
    {
        (int Exp, int Start, int Rank, int Target)? shown = null;
        status.SetExperienceAddCallBak((exp, start, rank, target, _) => shown = (exp, start, rank, target));
        DataStore.User.SetUserRank(1);
        status.SetExpEventEnabled(false);
        status.AddExperience(200, null);
        status.AddExperience(300, null);
        // While the event is off, experience is gathered and nobody is told.
        Assert.Null(shown);
        status.SetExpEventEnabled(true);
        status.ExperiencePerformance();
        // 200 + 300 arrive as one sum that starts from 0 experience at rank 1 and leads to rank 3.
        Assert.Equal((500, 0, 1, 3), shown);
    }

    [Fact]
    public void Shown_gold_can_wait_and_never_exceeds_the_limit()
    {
        var told = new List<long>();
        status.OnGoldChanged += told.Add;
        status.AddGold(100, PaymentType.Free);
        status.SetGoldEventEnabled(false);
        status.AddGold(50, PaymentType.Free);
        // The 50 are saved at once but not yet shown.
        Assert.Equal((100, 150), (status.CurrentGold, DataStore.User.GetTotalGold()));
        // Adds the 50 held back to the shown 100, which gives the 150 in the list below.
        status.SetGoldEventValue(50);
        status.SetGoldEventEnabled(true);
        // One more than there is: nothing is taken and nothing is told, so the list below has no
        // entry for it.
        Assert.False(status.UseGold(151));
        Assert.True(status.UseGold(150));
        // The shown gold stands at 0 here, and twice the limit is cut to the limit.
        status.SetGoldEventValue(Define.MaxGold * 2);
        Assert.Equal([100, 150, 0, Define.MaxGold], told);
    }

    [Fact]
    public void The_combat_point_never_falls()
    {
        DataStore.Character.SaveCharacter(new());
        DataStore.Weapon.AddWeaponBookIds([new() { Id = 1011, Attack = 100 }]);
        DataStore.PotentialBoost.SavePotentialBoost(new() { Id = 1, Level = 2 });
        status.SetCombatPoint();
        int point = DataStore.User.GetUserCombatPoint();
        // The static call with empty lists gives the value without book and boost, so the 300 are
        // what these two add.
        Assert.Equal(300, point - UserCommonManager.GetCombatPoint(bookList: [], potentialList: []));
        // Without the book the sum would be lower, yet the saved point must keep its highest
        // value.
        DataStore.Weapon.DeleteAllWeaponBook();
        status.SetCombatPoint();
        Assert.Equal(point, DataStore.User.GetUserCombatPoint());
    }

    [Fact]
    public void Durations_show_their_largest_unit()
    {
        // Smaller units are cut off, not rounded: 119 seconds are 1m, and 90061, a day and an hour
        // and more, are 1d.
        Assert.Equal(["", "59s", "1m", "23h", "1d"], new long[] { 0, 59, 119, 86399, 90061 }.Select(UserCommonManager.GetTimeFormatDay));
        // Hours don't turn into days here: 121600 seconds are 33h 46m.
        Assert.Equal(["", "59s", "59m", "1h 0m", "6h 23m", "33h 46m"], new long[] { 0, 59, 3599, 3600, 22_999, 121_600 }.Select(UserCommonManager.GetTimeFormatHourMinute));
        // 3725 seconds are 1h 2m 5s, and the hour is dropped.
        Assert.Equal("02:05", UserCommonManager.GetTimeFormatMinute(3725));
        Assert.Equal("12.5%", UserCommonManager.GetFloatPercentage(0.125f, 1));
        Assert.Equal(7, UserCommonManager.GetEnemySkeletonId("BattleEnemy_0007"));
    }

    /// <summary>
    /// InitStamina reports through a callback, so frames have to run until it has come. Whatever a
    /// test saves for recovery must be saved before this.
    /// </summary>
    void Begin()
    {
        bool isDone = false;
        status.InitStamina(() => isDone = true);
        game.RunUntil(() => isDone);
    }
}
