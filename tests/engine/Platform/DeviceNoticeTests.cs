namespace Tessaron.Tests;

using System.Diagnostics;
using Tessaron.Engine;

[Collection("game")]
public sealed class DeviceNoticeTests : IDisposable
{
    readonly RunningGame game = new();

    public void Dispose() => game.Dispose();

    static string? Note => Scene.Find<PassingNote>() is { } note ? $"{note.Title!.Text}: {note.Text!.Text}" : null;

    [Fact]
    public void They_arrive_once_at_their_time_unless_cancelled_or_replaced()
    {
        var arrived = new List<string>();
        Services.Notices.Arrived += notice => arrived.Add(notice.Text);
        // The second notice with id 1 is replaced by the third, and 0.7 comes before 1 although it
        // was scheduled later. A hundred frames are two seconds, enough for all of them.
        Schedule(2, 1, "later");
        Schedule(1, 0.5, "replaced");
        Schedule(1, 0.7, "first");
        Schedule(3, 0.1, "cancelled");
        Services.Notices.Cancel(3);
        game.Run(100);
        Assert.Equal(["first", "later"], arrived);
    }

    [Fact]
    public void Without_a_desktop_they_pass_one_by_one_in_the_game_while_the_player_looks()
    {
        // The handler cancels during the arrival itself, which must still keep the note from being
        // shown.
        Services.Notices.Arrived += notice =>
        {
            if (notice.Text == "withdrawn")
                Services.Notices.Cancel(notice.Id);
        };
        // Ten seconds pass without the focus. All the notices are long due by then, yet they must
        // wait and afterwards come one after the other rather than together.
        InputFeed.Focus(false);
        Schedule(3, 0.1, "withdrawn");
        Schedule(1, 0.1, "first");
        Schedule(2, 0.1, "second");
        game.Run(500);
        Assert.Null(Note);
        InputFeed.Focus(true);
        game.Run(100);
        Assert.Equal("Title: first", Note);
        game.Run(300);
        Assert.Equal("Title: second", Note);
        game.Run(300);
        Assert.Null(Note);
    }

    /// <summary>
    /// A desktop that names body-markup would read the text as markup, so the signs must reach it
    /// escaped. One with plain body gets them unchanged.
    /// </summary>
    [Theory]
    [InlineData("body", "Tom & <b>Jerry</b>")]
    [InlineData("body-markup", "Tom &amp; &lt;b&gt;Jerry&lt;/b&gt;")]
    public void The_desktop_shows_them_as_they_are_written_until_they_are_withdrawn(string ability, string text)
    {
        using var desktop = new DesktopStandIn { Abilities = [ability] };
        Use(desktop.Address);
        Schedule(1, 0, "Tom & <b>Jerry</b>");
        // The notice must have reached the desktop before it is cancelled, otherwise there would
        // be nothing to end and no second call.
        WaitUntil(() => desktop.Calls.Count == 1);
        Services.Notices.Cancel(1);
        WaitUntil(() => desktop.Calls.Count == 2);
        Assert.Equal([$"Game: Title: {text}", "1 ends"], desktop.Calls);
        Assert.Null(Note);
    }

    [Fact]
    public void The_desktop_never_sees_what_is_withdrawn_on_arrival()
    {
        using var desktop = new DesktopStandIn();
        Use(desktop.Address);
        Services.Notices.Arrived += notice =>
        {
            if (notice.Text == "withdrawn")
                Services.Notices.Cancel(notice.Id);
        };
        // Scheduled ahead of the wanted one, so it would show up as the first call if it got
        // through.
        Schedule(1, 0, "withdrawn");
        Schedule(2, 0, "wanted");
        WaitUntil(() => desktop.Calls.Count > 0);
        Assert.Equal(["Game: Title: wanted"], desktop.Calls);
        Assert.Null(Note);
    }

    [Fact]
    public void Where_the_desktop_refuses_or_is_gone_the_game_shows_them()
    {
        // Leaving this block closes the desktop while Services.Notices still points to its bus.
        // The second notice therefore meets a broken connection instead of a refusal, and neither
        // may log an error.
        using (var desktop = new DesktopStandIn { Refuses = true })
        {
            Use(desktop.Address);
            Schedule(1, 0, "refused");
            WaitUntil(() => Note == "Title: refused");
        }
        Schedule(2, 0, "gone");
        WaitUntil(() => Note == "Title: gone");
        LoggedErrors.AssertNone();
    }

    /// <summary>
    /// Must come before Schedule, since a notice goes to whatever Services.Notices holds at that
    /// moment.
    /// </summary>
    static void Use(string bus)
    {
        // The runner would wait at the end for answers that no frame takes any more.
        MainThread.Adopt();
        Services.Notices = new RunningNotices(new DesktopNotices("Game", "/icon.svg", bus));
    }

    static void Schedule(int id, double seconds, string text) => Services.Notices.Schedule(new(id, Time.Date.AddSeconds(seconds), "Title", text, ""));

    /// <summary>The bus has a clock of its own.</summary>
    void WaitUntil(Func<bool> isDone)
    {
        // Runs a frame between checks, because the answers are taken in frames. The limit of 30
        // real seconds turns an answer that stays away into a failure instead of a hang.
        for (var watch = Stopwatch.StartNew(); !isDone(); Thread.Sleep(1))
        {
            Assert.True(watch.Elapsed.TotalSeconds < 30);
            game.Run();
        }
    }
}
