/*
 * Checks the gauges, the clock and the item row of the battle display. Make creates the wanted
 * template on the canvas of a started battle; a test then feeds values to its component, runs
 * frames and reads colours, fill amounts or shown digits. Frames matter throughout, since glow,
 * flicker and trailing bars change only as time passes. Some tests stop the time of an object to
 * see that its display stands still too.
 */
namespace Tessaron.Tests;

using Tessaron.Battle.UI;
using Tessaron.Engine;

[Collection("game")]
public sealed class GaugeTests : IDisposable
{
    readonly StartedBattle battle = new();

    public void Dispose() => battle.Dispose();

    SceneObject Make(string template) => Template.Find("battle/hud/" + template).Create(battle.Game.Canvas.Root);

    [Fact]
    public void A_heros_gauge_glows_in_danger_and_flickers_at_death()
    {
        var gauge = Make("HeroGauge").Get<PlayerGauge>()!;
        var red = gauge.Object.Find("Bars/Danger")!.Get<Image>()!;
        // Danger begins at a fifth of the health: 201 of 1000 stays plain even after twenty
        // frames, and 200 glows after one.
        Assert.Equal((false, false), (IsRed(201, 1), IsRed(201, 20)));
        Assert.True(IsRed(200, 1));
        // The glow comes and goes. After these frames it is close to its faintest, hence the
        // tolerance.
        battle.Run(24);
        Assert.Equal(0, red.Color.A, 0.05f);
        // At zero the red changes with each six frames. A fourth reading would be true if that
        // went on, so the false after GameStop shows that the flicker has stopped.
        Assert.Equal([false, true, false], [IsRed(0, 6), IsRed(0, 6), IsRed(0, 6)]);
        battle.Hub.Time.GameStop(gauge.Object);
        Assert.False(IsRed(0, 6));

        // Sets the health first and looks only after the frames have run. Red counts as seen when
        // the image is enabled and not fully transparent.
        bool IsRed(float left, int frames)
        {
            gauge.GaugeUpdate(1000, left);
            battle.Run(frames);
            return red.Enabled && red.Color.A > 0;
        }
    }

    [Fact]
    public void Without_jumps_their_gauge_flickers_full_and_red_until_there_is_one()
    {
        var jumps = Make("HeroGauge").Get<PlayerGauge>()!.jumpGauge;
        var bar = jumps.jumpGauge.gauge;
        // A set keeps equal pairs once, so twenty frames shrink to the states that occurred. A
        // colour or fill between the two expected ones would add a third entry and fail.
        var seen = new HashSet<(Color, float)>();
        for (int frame = 0; frame < 20; frame++)
        {
            jumps.GaugeUpdate(2, 0, false);
            battle.Run();
            seen.Add((bar.Color, bar.FillAmount));
        }
        Assert.Equal([(JumpGauge.ImpossibleColor, 1f), (JumpGauge.PossibleColor, 0f)], seen);
        // One jump of two fills half the bar. The frames give the flicker time to end before the
        // colour is read.
        jumps.GaugeUpdate(2, 1, true);
        battle.Run(7);
        Assert.Equal((JumpGauge.PossibleColor, 0.5f), (bar.Color, bar.FillAmount));
    }

    [Fact]
    public void What_was_just_lost_stays_for_a_moment()
    {
        var gauge = Make("FoeGauge").Get<Gauge>()!;
        gauge.GaugeUpdate(100, 100);
        battle.Run();
        Assert.True(gauge.images.IsActive);
        gauge.GaugeUpdate(100, 40);
        // Ten frames after the loss the bar is already at 0.4 while the trail still shows the full
        // 1. It has caught up after eighty more.
        battle.Run(10);
        var lost = gauge.Object.Find("Bars/Trail")!.Get<Image>()!;
        Assert.Equal((true, 0.4f, 1f), (gauge.images.IsActive, gauge.gauge.FillAmount, lost.FillAmount));
        battle.Run(80);
        Assert.Equal(0.4f, lost.FillAmount);
    }

    [Fact]
    public void The_clock_stops_with_the_battle_and_at_its_end()
    {
        var clock = Make("Clock").Get<PlayTimeObject>()!;
        clock.Initialize();
        battle.Run();
        clock.UpdatePlayTime();
        // The second update comes after a frame in which the clock's time stood, so only the first
        // frame of 0.02 seconds is counted.
        battle.Hub.Time.GameStop(clock.Object);
        battle.Run();
        clock.UpdatePlayTime();
        Assert.Equal((0.02f, "0 020"), (MathF.Round(clock.PlayTime, 4), Shown()));
        // The clock now holds 5999.02 seconds. Three more would make 6002.02, which is cut to the
        // greatest time and shown as 99 59 999.
        clock.AddPlayTime(5999, isDisplay: false);
        clock.AddPlayTime(3, isDisplay: true);
        Assert.Equal(PlayTimeObject.MaxPlayTime, clock.PlayTime);
        battle.Run();
        Assert.Equal("99 59 999", Shown());
        clock.SetPlayTime(65.5f);
        Assert.Equal("1 05 500", Shown());

        // Joins only the active parts. Below a minute the minutes are hidden, which is why 0.02
        // seconds reads "0 020" and 65.5 reads "1 05 500".
        string Shown() => string.Join(' ', clock.Object.Find("Time")!.Children.Where(part => part.IsActive).Select(part => part.GetBelow<Number>()).OfType<Number>());
    }

    [Fact]
    public void One_picture_is_shown_for_each_item_that_was_brought_along()
    {
        var status = Make("Status").Get<PlayerStatus>()!;
        int Shown() => status.Object.Find("Items")!.Children.Count(item => item.IsActive);
        // Registers a small sprite under the icon name of each item, so that the row has pictures
        // to show.
        foreach (var item in battle.Hub.ItemDataList)
            battle.Hub.AddAssetBundleSpriteList(item.IconName, new Sprite(new(1, 8, 8), default));
        status.SetUseItemIcon([1, 2, 3]);
        Assert.Equal(3, Shown());
        // A new list replaces the old one: of three pictures only one may stay active.
        status.SetUseItemIcon([2]);
        Assert.Equal(1, Shown());
        // All jams at once stay at the edge.
        status.SetUseItemIcon([1, 1, 1, 1, 1, 1, 1, 1]);
        battle.Run();
        float End(SceneObject part) => part.Get<CanvasRect>()!.OnScreen.Max.X;
        Assert.InRange(End(status.Object.Find("Items")!.Children.Last()), 0, 80);
    }
}
