/*
 * Lets the calendar pass midnight in different places, such as the menu, a minimised window, the
 * login and a battle, and checks that the new day's stamp comes once and at the right moment. Time
 * is moved in two ways: FrameSeconds makes single frames longer, and CalendarShift moves the clock
 * itself. Pass lets hours go by without focus and then gives it back, after which the menu may
 * show its dialog. Pressing that leads through the splash to the next stamp.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The game begins at nine in the morning.</summary>
[Collection("game")]
public sealed class MidnightTests : IDisposable
{
    readonly StartedGame game = new(isKnown: true);

    public void Dispose() => game.Dispose();

    static HeadlessHost Host => (HeadlessHost)GameLoop.Host;

    static int Stamps => DataStore.Login.GetLoginBonusData()!.Day;

    [Fact]
    public void Midnight_in_the_menu_leads_to_a_new_day()
    {
        game.EnterMenu();
        // Nine and 14 hours make 23:00, so nothing may be asked yet. Two more hours lead to 01:00.
        Pass(hours: 14);
        Assert.Null(NewestDialog.Find());
        Pass(hours: 2);
        NewestDialog.Press();
        game.RunUntil(() => Scene.IsLoaded("Splash"));
        game.EnterMenu();
        Assert.Equal(2, Stamps);
        LoggedErrors.AssertNone();
    }

    /// <summary>No frame runs behind it. Only the second one after the player's return brings the hours.</summary>
    [Fact]
    public void A_night_behind_a_minimised_window_leads_to_a_new_day()
    {
        game.EnterMenu();
        InputFeed.Pause(true);
        game.Run();
        InputFeed.Pause(false);
        InputFeed.Focus(true);
        // This first frame after the return has the usual length. The hours arrive with the next
        // one, so a check made just on regaining focus would miss them.
        game.Run();
        Host.FrameSeconds = 16 * 3600;
        game.Run();
        Host.FrameSeconds = Time.FullStep;
        game.Run(10);
        Assert.NotNull(NewestDialog.Find());
    }

    /// <summary>The login was on the day before.</summary>
    [Fact]
    public void Midnight_on_the_way_into_the_menu_leads_to_a_new_day()
    {
        bool isLate = false;
        // From nine o'clock this leads to 23:48, shortly before midnight.
        Host.CalendarShift = TimeSpan.FromHours(14.8);
        game.EnterMenu(watch: () =>
        {
            // The usual step is restored at the start of a call, so that the long frame set below
            // doesn't repeat itself.
            Host.FrameSeconds = Time.FullStep;
            // Waits until the login is noted, and acts once.
            if (isLate || !DataStore.Login.GetLogin())
                return;
            isLate = true;
            // Moves the clock to two seconds before midnight. At 23:48:00 that is a shift of 11
            // minutes and 58 seconds. The frame of four seconds then ends on the next day.
            Host.CalendarShift += TimeSpan.FromHours(24) - Host.Now.TimeOfDay - TimeSpan.FromSeconds(2);
            Host.FrameSeconds = 4;
        });
        Pass(hours: 1);
        NewestDialog.Press();
        game.RunUntil(() => Scene.IsLoaded("Splash"));
        game.EnterMenu();
        Assert.Equal(2, Stamps);
    }

    [Fact]
    public void A_battle_goes_on_at_midnight_and_the_new_day_begins_after_it()
    {
        game.EnterMenu();
        // The taps are made for their effect: "&& false" drops their result, so that only the
        // loaded battle ends the wait. The first tap that succeeds keeps the others from being
        // tried in that round.
        game.RunUntil(() => Scene.IsLoaded("Battle") || (game.Tap("Home/Stage/PlayStage/Play") || game.Tap("Go") || game.Tap("Anywhere")) && false, 3000);
        Pass(hours: 16);
        Assert.True(Scene.IsLoaded("Battle"));
        Assert.Equal(1, Stamps);
        // Without this the menu would find a battle to go on with.
        DataStore.Battle.DeleteSuspendBattleData();
        _ = Scene.Load("MainMenu");
        game.EnterMenu();
        Assert.Equal(2, Stamps);
    }

    /// <summary>Stamps, letters and questions of the new day don't open behind it.</summary>
    [Fact]
    public void A_climb_that_was_prepared_before_midnight_is_chosen_anew()
    {
        game.EnterMenu();
        game.RunUntil(() => game.Tap("Home/Stage/PlayStage/Play"));
        // A tap on EditBasket ends the wait, while one on Anywhere just clears the way.
        game.RunUntil(() => game.Tap("Window/Paper/EditBasket") || (game.Tap("Anywhere") && false));
        game.RunUntil(() => Scene.IsLoaded("DeckEdit") && !Scene.IsChanging);
        Pass(hours: 16);
        game.RunUntil(() => game.Tap("Back") || (game.Tap("Anywhere") && false));
        // Leaving the deck must start a change of scene. The menu is entered after that, and the
        // second stamp shows that the new day was noticed.
        game.RunUntil(() => Scene.IsChanging);
        game.EnterMenu();
        Assert.Equal(2, Stamps);
    }

    /// <summary>Whatever clocks and journeys do, no date pays twice, and at most one day in a row brings nothing.</summary>
    [Theory]
    [InlineData("a day back", -24, 0, 24)]
    [InlineData("a year ahead for a day", 24 * 365, -24 * 365, 0)]
    [InlineData("a year back for a day", -24 * 365, 24 * 365, 0)]
    [InlineData("a week away", 24 * 7, 0, 0)]
    [InlineData("from Tokyo to Los Angeles", 0, 0, 0, "Asia/Tokyo", "America/Los_Angeles")]
    public void Every_date_is_stamped_once(string journey, int first, int second, int third, params string[] zones)
    {
        var paid = new List<DateTime>();
        int missed = 0, last = 0;
        // Hours by which the clock is moved before each of the five logins, on top of the day that
        // passes after each. With -24, 0 and 24 the logins fall on days 0, 0, 1, 3 and 4, and the
        // second brings nothing.
        int[] turns = [0, first, second, third, 0];
        for (int day = 0; day < turns.Length; day++)
        {
            Host.CalendarShift += TimeSpan.FromHours(turns[day]);
            // The first two logins take place in the first zone, the others in the second.
            if (zones.Length > 0)
                Host.TimeZone = TimeZoneInfo.FindSystemTimeZoneById(zones[day < 2 ? 0 : 1]);
            // Without this mark the next way into the menu counts as a login again.
            Director.I.TempData.Remove(TempKey.IsLogin);
            _ = Scene.Load("MainMenu");
            game.EnterMenu();
            // An unchanged stamp means a day without a gift, and a new stamp starts the count
            // over. Since last begins at 0, the first stamp counts as paid.
            missed = Stamps == last ? missed + 1 : 0;
            Assert.True(missed <= 1, $"{journey}: nothing on day {day + 1}.");
            if (Stamps != last)
                paid.Add(Host.Now.Date);
            last = Stamps;
            Host.CalendarShift += TimeSpan.FromHours(24);
        }
        // A date that was paid twice would be missing from the distinct list.
        Assert.Equal(paid.Distinct(), paid);
    }

    /// <summary>A minute a frame. Then the player looks at the window again.</summary>
    void Pass(int hours)
    {
        InputFeed.Focus(false);
        Host.FrameSeconds = 60;
        // Fourteen hours are 840 frames of 60 seconds. The usual step returns before the focus
        // does, so the ten frames at the end add next to no time.
        game.Run(hours * 60);
        Host.FrameSeconds = Time.FullStep;
        InputFeed.Focus(true);
        game.Run(10);
    }
}
