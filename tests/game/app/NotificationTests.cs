namespace Tessaron.Tests;

using System.Globalization;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class NotificationTests : IDisposable
{
    readonly StartedGame game = new();
    readonly DeviceStandIn device = new();

    public NotificationTests() => Services.Notices = device;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Only_expeditions_have_several_notices_at_once()
    {
        var notices = Director.I.Notice;
        notices.AddLocalNotification(NoticeType.GetFreeGem, 0, "gems", "", 100);
        // The index 7 doesn't make a second notice: the later one replaces the first, and its key
        // is the bare number of the type. The two expeditions below differ only in their index and
        // both stay.
        notices.AddLocalNotification(NoticeType.GetFreeGem, 7, "gems", "later", 200);
        notices.AddLocalNotification(NoticeType.PunitiveComplete, NotificationManager.GetPunitiveIndex(42, 3), "back", "", 300);
        notices.AddLocalNotification(NoticeType.PunitiveComplete, NotificationManager.GetPunitiveIndex(42, 1), "back", "", 300);
        Assert.Equal(["later", "", ""], device.Planned.Values.Select(notice => notice.Text));
        notices.DeleteLocalNotification(NoticeType.PunitiveComplete, NotificationManager.GetPunitiveIndex(42, 3));
        Assert.Equal(2, device.Planned.Count);
        notices.DeleteTypeLocalNotification(NoticeType.PunitiveComplete);
        Assert.Equal([(int)NoticeType.GetFreeGem], device.Planned.Keys);
    }

    /// <param name="evening">The clocks change that night: forward, or back from three to two.</param>
    [Theory]
    [InlineData("2027-03-27T22:00+01:00", 8)]
    [InlineData("2027-10-30T22:30+02:00", 4)]
    [InlineData("2027-10-30T22:30+02:00", 5)]
    public void A_notice_comes_after_its_seconds_whatever_the_clocks_do(string evening, int hours)
    {
        var host = (HeadlessHost)GameLoop.Host;
        host.TimeZone = TimeZoneInfo.FindSystemTimeZoneById("Europe/Berlin");
        // The zone is set first, then the calendar is moved by the gap, so that Now is the given
        // evening.
        host.CalendarShift += DateTimeOffset.Parse(evening, CultureInfo.InvariantCulture) - host.Now;
        Director.I.Notice.AddLocalNotification(NoticeType.StaminaMax, 0, "full", "", hours * 3600);
        // In March, 22:00+01:00 plus 8 hours is 07:00+02:00, not 06:00. In October, 4 and 5 hours
        // both lead to 02:30 on the clock, first at +02:00 and then at +01:00, so the offset must
        // be right too.
        Assert.Equal(host.Now.AddHours(hours), device.Planned.Values.Single().Time);
    }

    [Theory]
    [InlineData(null, new[] { "soon", "late" })]
    [InlineData("[1,", new string[0])]
    [InlineData("[\"x\"]", new string[0])]
    public void After_a_restart_those_are_planned_again_that_lie_ahead(string? damage, string[] expected)
    {
        // The count grows with each notice, which gives the three different types. With the same
        // type they would replace one another.
        foreach (var (title, seconds) in new[] { ("now", 5), ("soon", 15), ("late", 1000) })
            Director.I.Notice.AddLocalNotification((NoticeType)(device.Planned.Count + 1), 0, title, "", seconds);
        InputFeed.Pause(true);
        game.Run();
        if (damage != null)
            Storage.Preferences.Set("local_notification_save_key", damage);
        device.Planned.Clear();
        new SceneObject("Next run").Add<NotificationManager>();
        game.Run(2);
        Assert.Equal(expected, device.Planned.Values.Select(notice => notice.Title));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_is_playing_needs_no_reminder(bool isMinimised)
    {
        var notices = new SceneObject("Notices").Add<NotificationManager>();
        game.Run();
        notices.AddLocalNotification(NoticeType.StaminaMax, 0, "full", "", 1);
        var notice = device.Planned.Values.Single();
        device.Arrive(notice with { Channel = "somebody else" });
        Assert.Single(device.Planned);
        device.Arrive(notice);
        Assert.Empty(device.Planned);

        // The arrival above took the notice out, so it is put back by hand for the second half, in
        // which the player is away and it must stay.
        device.Planned[notice.Id] = notice;
        if (isMinimised)
            InputFeed.Pause(true);
        else
            InputFeed.Focus(false);
        game.Run();
        device.Arrive(notice);
        Assert.Single(device.Planned);
    }
}
