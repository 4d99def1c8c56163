/*
 * Watches the bar at the top of the screen follow gold, stamina and experience. The constructor
 * makes the header under the canvas and waits until the stamina is ready; the tests then change
 * values through the UserCommonManager and read the labels after some frames. Values are counted
 * up over time, so how many frames pass is part of what is checked.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Server;
using Tessaron.Util;
using Tessaron.Util.Header;

[Collection("game")]
public sealed class HeaderTests : IDisposable
{
    readonly StartedGame game = new();
    readonly UserCommonManager status = Director.I.UserCommon;
    readonly HeaderManager header;

    public HeaderTests()
    {
        // Requests for the time get one fixed answer. This has to stand before the header is made
        // and the stamina is waited for.
        new TestServer(new InsideServers(game.Files.Path)).Answer("time", """{"data":{"time":1800000000}}""");
        // At rank 11 the most stamina is 50, on which the numbers in the tests rest.
        DataStore.User.SetUserRank(11);
        header = Template.Find("common/Head").Create(game.Canvas.Root).Get<HeaderManager>()!;
        header.Init(true);
        header.UserInfoTag.SetExperienceCallBak();
        game.RunUntil(() => status.IsStaminaInit);
        game.Run(2);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Counters_run_to_what_the_player_has()
    {
        status.AddGold(1_234_567, PaymentType.Free);
        game.Run(10);
        // After 10 frames the number is still running; after 40 it has to have arrived.
        Assert.NotEqual("1,234,567", header.GoldText.Text);
        game.Run(30);
        Assert.Equal("1,234,567", header.GoldText.Text);
    }

    /// <summary>It would hold the whole screen in memory, all through a battle.</summary>
    [Fact]
    public void A_head_that_has_gone_is_no_longer_asked_to_show_experience()
    {
        Assert.True(status.IsExperienceAddCallBak(header.UserInfoTag.ExperienceAnimation));
        header.Object.Destroy();
        // The callback is gone only once a frame has run after Destroy.
        game.Run();
        Assert.False(status.IsExperienceAddCallBak(header.UserInfoTag.ExperienceAnimation));
    }

    /// <summary>There are 50; up to a third of them a tap offers more.</summary>
    [Theory]
    [InlineData(16, true, "16/50", "1:30")]
    [InlineData(17, false, "17/50", "1:30")]
    [InlineData(50, false, "50/50", null)]
    [InlineData(70, false, "70/50", null)]
    public void The_stamina_offers_more_once_it_runs_low(int stamina, bool offersMore, string expected, string? time)
    {
        // A third of 50 is 16.67, so 16 still offers more and 17 doesn't. From 50 on nothing is
        // refilled, and the time is hidden, also for 70.
        status.SetStamina(stamina);
        game.Run(2);
        var bar = header.StaminaBar.Object;
        Assert.Equal(offersMore, bar.Find("Button")!.Get<HeaderButton>()!.IsEnable);
        Assert.Equal(expected, bar.Find("Count")!.Get<Label>()!.Text);
        Assert.Equal(time != null, bar.Find("Time")!.IsActive);
        Assert.Equal(time, time == null ? null : bar.Find("Time")!.Get<Label>()!.Text);
    }

    [Fact]
    public void Each_new_rank_is_celebrated_by_itself_and_raises_the_stamina_that_is_shown()
    {
        // Experience is kept as a total, so the way from one rank to the next is the difference of
        // two rows.
        var ranks = DataStore.UserRank.LoadMaster().ToDictionary(row => row.Level, row => row.TotalExperience);
        DataStore.User.SetUserExperience(ranks[11]);
        int ends = 0;
        status.SetExperienceAddCompleteCallBak(() => ends++);
        // The first sum ends 5 above rank 12, and the second is exactly the step from 12 to 13.
        // Together they reach rank 13 with 5 to spare.
        status.AddExperience(ranks[12] - ranks[11] + 5, null);
        // More comes while the first is still counted.
        game.Run(10);
        status.AddExperience(ranks[13] - ranks[12], null);
        var seen = new List<int> { status.MaxStamina };
        game.RunUntil(() =>
        {
            // A tap each tenth frame closes the celebrations, which would otherwise wait for the
            // player.
            if (Time.FrameNumber % 10 == 0)
                game.Canvas.Tap(568, 300);
            if (status.MaxStamina != seen[^1])
                seen.Add(status.MaxStamina);
            return ends > 0;
        }, 3000);
        // The 51 in between shows that rank 12 had its own turn; a leap straight to 13 would leave
        // it out.
        Assert.Equal([50, 51, 52], seen);
        Assert.Equal("13", header.UserInfoTag.Object.Find("Rank")!.Get<Label>()!.Text);
        // Some more frames, in which a second call at the end would be noticed.
        game.Run(30);
        Assert.Equal(1, ends);
        Assert.Equal(52, status.CurrentStamina);
    }
}
