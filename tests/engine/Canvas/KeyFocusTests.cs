/*
 * Checks where keyboard focus goes and what keys click, on a canvas where y grows upwards. Tests
 * lay out buttons with AddButton and lists with AddList, send keys through Press or straight to
 * InputFeed, and then look at KeyFocus.Current and at clicks, the names of pressed buttons in
 * order. Time matters: the canvas advances only through Run, and many results depend on how many
 * frames lie between two keys. A button whose Key is Enter is the main one of its screen, and the
 * focus often begins there.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

/// <summary>
/// KeyFocus and InputFeed are static, and xUnit runs tests of one collection one after another, so
/// they don't feed keys to each other. The canvas and clicks are new for each test case.
/// </summary>
[Collection("game")]
public sealed class KeyFocusTests : IDisposable
{
    readonly TestCanvas canvas = new();
    readonly List<string> clicks = [];

    public void Dispose() => canvas.Dispose();

    [Fact]
    public void Arrows_go_where_buttons_stand_and_the_mouse_ends_it()
    {
        AddButton("Left", 100, 300);
        AddButton("Right", 500, 300);
        AddButton("Off", 300, 300).IsUsable = false;
        AddButton("Below", 520, 100);
        AddButton("Main", 100, 100).Key = Key.Enter;
        // The first arrow only brings up the focus, at the main button; the second one moves it.
        Press(Key.Up);
        Assert.Equal("Main", KeyFocus.Current?.Name);
        Press(Key.Up);
        Assert.Equal("Left", KeyFocus.Current?.Name);
        // D, S and the arrows steer alike. Off stands between Left and Right but can't be used, so
        // it is passed over.
        Press(Key.D);
        Assert.Equal("Right", KeyFocus.Current?.Name);
        Press(Key.S);
        Press(Key.Enter);
        // Below is the last button in reading order, so Tab wraps round to Left at the top.
        Press(Key.Tab);
        Press(Key.Enter);
        Assert.Equal(["Below", "Left"], clicks);
        // Moving the pointer, even without a click, takes the focus away.
        InputFeed.Point(new(700, 500));
        canvas.Run();
        Assert.Null(KeyFocus.Current);
    }

    [Fact]
    public void The_focus_stays_in_its_row_and_leaves_for_what_comes_late()
    {
        AddButton("Foot", 250, 240);
        AddButton("Far", 20, 320);
        // A key without a direction brings up the focus too. With no main button it begins at the
        // topmost one, Far.
        Press(Key.X);
        Assert.Equal("Far", KeyFocus.Current?.Name);
        // A main button that arrives late draws the focus to itself without another key.
        AddButton("Main", 500, 300).Key = Key.Enter;
        canvas.Run(10);
        Assert.Equal("Main", KeyFocus.Current?.Name);
        // Far spans 320 to 380 in height and overlaps Main's 300 to 360. Foot is nearer sideways
        // but ends at 300, so it isn't in that row.
        Press(Key.Left);
        Assert.Equal("Far", KeyFocus.Current?.Name);
    }

    [Fact]
    public void What_stops_a_tap_stops_a_key()
    {
        AddButton("Behind", 300, 300).Key = Key.E;
        Press(Key.E);
        Assert.Equal(["Behind"], clicks);
        var veil = canvas.AddBox("Veil", 0, 0, 1136, 640);
        AddButton("Front", 600, 300);
        // The veil covers Behind, so its own key no longer reaches it. E then presses the focused
        // button, just as Enter does, and Front is clicked twice.
        Press(Key.E);
        Press(Key.Enter);
        Assert.Equal(["Behind", "Front", "Front"], clicks);
        veil.Destroy();
        clicks.Clear();
        canvas.Root.Children.First(child => child.Name == "Front").Destroy();
        // With veil and Front gone, the focus needs some frames to settle on what is left before
        // Enter can press it.
        canvas.Run(10);
        Press(Key.Enter);
        Assert.Equal(["Behind"], clicks);
    }

    [Fact]
    public void Whoever_hammers_Enter_while_the_next_page_comes_presses_nothing()
    {
        var yes = AddButton("Yes", 300, 300).Object;
        Press(Key.Right);
        Press(Key.Enter);
        yes.Destroy();
        // Nothing stands here at this moment. This stroke must not be kept for the page that comes
        // next; only the one after the wait may click.
        Press(Key.Enter);
        AddButton("Next", 100, 100);
        canvas.Run(10);
        Press(Key.Enter);
        Assert.Equal(["Yes", "Next"], clicks);
    }

    [Fact]
    public void Letters_on_a_line_begin_its_writing()
    {
        var name = canvas.AddBox("Name", 100, 300, 300, 60).Add<TextField>();
        AddButton("Main", 100, 100).Key = Key.Enter;
        Press(Key.Right);
        Assert.Equal("Name", KeyFocus.Current?.Name);
        // Text and key arrive separately, as from a real keyboard. S would steer down and E would
        // press, but on a text field both have to serve the writing alone, or the focus would
        // leave before the second letter.
        InputFeed.Type("s");
        Press(Key.S);
        InputFeed.Type("e");
        Press(Key.E);
        Assert.Equal("se", name.Text);
        // An arrow key still leaves the field, and Enter then presses Main.
        Press(Key.Down);
        Press(Key.Enter);
        Assert.Equal(["Main"], clicks);
    }

    [Fact]
    public void Buttons_in_a_row_that_is_one_itself_are_passed_one_by_one()
    {
        // The row spans 100 to 800 and encloses both buttons, so a plain comparison of edges or
        // centres wouldn't do. Going right enters it and passes Yes and No; going left comes back
        // to the row itself.
        canvas.AddBox("Row", 100, 300, 700, 100).Add<Button>();
        AddButton("Yes", 560, 320);
        AddButton("No", 670, 320);
        Press(Key.Right);
        var passed = new List<string?>();
        foreach (var key in new[] { Key.Right, Key.Right, Key.Left, Key.Left })
        {
            Press(key);
            passed.Add(KeyFocus.Current?.Name);
        }
        Assert.Equal(["Yes", "No", "Yes", "Row"], passed);
    }

    [Fact]
    public void Keys_go_on_from_a_click_but_Enter_means_what_is_seen()
    {
        AddButton("Far", 100, 500);
        AddButton("Near", 300, 300);
        AddButton("Next", 500, 300);
        AddButton("Main", 900, 100).Key = Key.Enter;
        Press(Key.Tab);
        // The point is the middle of Near, which starts at 300, 300 and measures 100 by 60.
        canvas.Tap(350, 330);
        // After a click no focus is shown, so Enter goes to the main button and not to Near.
        Press(Key.Enter);
        canvas.Tap(350, 330);
        // The first arrow shows the focus at the clicked button, and only the second moves on to
        // Next.
        Press(Key.Right);
        Assert.Equal("Near", KeyFocus.Current?.Name);
        Press(Key.Right);
        Press(Key.Enter);
        Assert.Equal(["Near", "Main", "Near", "Next"], clicks);
        canvas.Tap(350, 330);
        var window = canvas.AddBox("Window", 0, 0, 1136, 640);
        AddButton("Ok", 500, 50, window);
        // This click falls on a button that vanishes with its window, so the next arrow has to
        // fall back on the click before it, on Near.
        canvas.Tap(550, 80);
        window.Destroy();
        Press(Key.Right);
        Assert.Equal("Near", KeyFocus.Current?.Name);
        canvas.Tap(550, 330);
        // The clicked button can't be used any more, so the arrow must begin elsewhere.
        canvas.Root.Children.First(static child => child.Name == "Next").Get<Button>()!.IsUsable = false;
        Press(Key.Right);
        Assert.NotEqual("Next", KeyFocus.Current?.Name);
    }

    /// <summary>At one of these moments the held arrow moves on.</summary>
    [Fact]
    public void Enter_presses_what_a_held_arrow_has_reached()
    {
        for (int i = 0; i < 5; i++)
            AddButton($"{i}", i * 200, 300);
        Press(Key.Right);
        // The range of 16 to 23 frames spans the moment at which a held arrow repeats, so that in
        // one of the rounds the repeat and Enter meet in the same frame.
        for (int frames = 16; frames < 24; frames++)
        {
            // Each round starts from the leftmost button, so there is room for the held arrow to
            // move right.
            while (KeyFocus.Current?.Name != "0")
                Press(Key.Left);
            InputFeed.Press(Key.Right, true);
            canvas.Run(frames);
            // Read before Enter goes down: what the user sees at that moment is what has to be
            // clicked, even if the arrow would move on in the next frame.
            string? reached = KeyFocus.Current?.Name;
            InputFeed.Press(Key.Enter, true);
            canvas.Run();
            InputFeed.Press(Key.Enter, false);
            InputFeed.Press(Key.Right, false);
            canvas.Run(2);
            Assert.Equal(reached, clicks[^1]);
        }
    }

    [Fact]
    public void An_arrow_waits_for_a_window_that_opens()
    {
        AddButton("Behind", 300, 300);
        // This arrow is used up by bringing the focus to Behind. The two that follow Enter are the
        // ones that have to wait.
        Press(Key.Right);
        InputFeed.Press(Key.Enter, true);
        canvas.Run(2);
        Press(Key.Right);
        InputFeed.Press(Key.Enter, false);
        var cover = canvas.AddBox("Cover", 0, 0, 1136, 640);
        canvas.Run(3);
        // The cover leaves nothing to go to, so this second arrow is kept as well.
        Press(Key.Right);
        foreach (var (name, x) in new[] { ("First", 200), ("Second", 400), ("Third", 600), ("Fourth", 800) })
            AddButton(name, x, 300);
        canvas.Root.Children.First(static child => child.Name == "First").Get<Button>()!.Key = Key.Enter;
        // Puts the cover over the buttons just added, so they exist but can't be reached until it
        // is destroyed.
        cover.SiblingIndex = int.MaxValue;
        canvas.Run(10);
        cover.Destroy();
        canvas.Run(5);
        // Both waiting arrows are carried out from the main button: First to Second, then Second
        // to Third.
        Assert.Equal("Third", KeyFocus.Current?.Name);
    }

    [Fact]
    public void An_arrow_that_is_held_leads_on_only_where_it_was_pressed()
    {
        AddButton("Last", 100, 300);
        AddButton("Next", 300, 300);
        AddButton("First", 500, 300).Key = Key.Enter;
        Press(Key.Tab);
        InputFeed.Press(Key.Left, true);
        // Long enough for the held arrow to repeat, from First over Next to Last.
        canvas.Run(40);
        Assert.Equal("Last", KeyFocus.Current?.Name);
        var window = canvas.AddBox("Window", 0, 0, 1136, 640);
        canvas.Run(10);
        AddButton("Yes", 100, 100, window);
        AddButton("No", 300, 100, window).Key = Key.Enter;
        // The arrow is still down, but it was pressed on the page behind. Despite 60 frames the
        // focus stays on No, where the window begins; only a new stroke leads to Yes.
        canvas.Run(60);
        Assert.Equal("No", KeyFocus.Current?.Name);
        InputFeed.Press(Key.Left, false);
        canvas.Run();
        Press(Key.Left);
        Assert.Equal("Yes", KeyFocus.Current?.Name);
    }

    [Fact]
    public void Once_all_is_prepared_the_focus_goes_on()
    {
        AddButton("Party", 100, 300);
        var main = AddButton("Go", 500, 100);
        (main.Key, main.IsUsable) = (Key.Enter, false);
        Press(Key.Enter);
        Assert.Equal(["Party"], clicks);
        var window = canvas.AddBox("Window", 0, 0, 1136, 640);
        window.Add<Button>();
        canvas.Run(30);
        main.IsUsable = true;
        window.Destroy();
        canvas.Run(10);
        // The focus was on Party before the window, yet it goes to Go, because the main button has
        // become usable in the meantime.
        Assert.Equal("Go", KeyFocus.Current?.Name);
    }

    [Fact]
    public void A_list_scrolls_along_before_the_focus_leaves_it()
    {
        var view = AddList(0);
        for (int i = 0; i < 10; i++)
            AddButton($"{i}", 0, 900 - i * 100, view.Content.Object);
        AddButton("Foot", 0, 50);
        Press(Key.Down);
        // The count limits the loop, so a focus that gets stuck fails the check below and doesn't
        // hang the test.
        for (int i = 0; i < 10 && KeyFocus.Current?.Name != "9"; i++)
            Press(Key.Down);
        // Scrolling takes time; the position is exact only after it has come to rest. 1 is the top
        // of the list and 0 its end.
        canvas.Run(60);
        Assert.Equal(("9", 0f), (KeyFocus.Current?.Name, view.VerticalPosition));
        Press(Key.Down);
        Press(Key.Enter);
        Assert.Equal(["Foot"], clicks);
    }

    /// <summary>What lay beyond an edge was skipped.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Tab_gets_to_all_of_a_list_and_past_it_in_each_round(bool isBack)
    {
        var view = AddList(0);
        for (int i = 0; i < 10; i++)
            AddButton($"{i}", 0, 900 - i * 100, view.Content.Object);
        AddButton("Beside", 600, 300);
        AddButton("Foot", 0, 50);
        // The order is a ring, so its start is arbitrary: after the last row come Beside and Foot,
        // then row 0 again.
        string[] round = ["Beside", "Foot", "0", "1", "2", "3", "4", "5", "6", "7", "8", "9"];
        if (isBack)
            Array.Reverse(round);
        var met = new List<string?>();
        InputFeed.Press(Key.Shift, isBack);
        // Three rounds of 12 are gathered because the start is unknown. The first name turns up
        // within the first 12, which leaves at least the 24 that two full rounds need.
        while (met.Count < round.Length * 3)
        {
            Press(Key.Tab);
            canvas.Run(30);
            met.Add(KeyFocus.Current?.Name);
        }
        Assert.Equal([.. round, .. round], met.Skip(met.IndexOf(round[0])).Take(round.Length * 2));
    }

    [Fact]
    public void A_list_under_a_veil_stays_where_it_is()
    {
        var view = AddList(0);
        for (int i = 0; i < 10; i++)
            AddButton($"{i}", 0, 900 - i * 100, view.Content.Object);
        // The view spans 200 to 500 in height. Row 0 lies at 400 to 460, so its middle shows above
        // the veil's edge at 420, but row 1 at 300 to 360 is hidden.
        canvas.AddBox("Veil", 0, 0, 1136, 420);
        for (int i = 0; i < 4; i++)
            Press(Key.Down);
        canvas.Run(30);
        // Four arrows neither move the focus to a covered row nor scroll the list, which remains
        // at its top.
        Assert.Equal(("0", 1f), (KeyFocus.Current?.Name, view.VerticalPosition));
    }

    [Fact]
    public void No_row_is_skipped_under_a_card_over_the_end_of_a_list()
    {
        var view = AddList(0);
        for (int i = 0; i < 6; i++)
            AddButton($"{i}", 0, 900 - i * 100, view.Content.Object);
        // The card hides the lowest 110 of the view's 300. Row 2 starts out behind it at 200 to
        // 260, so the list must scroll far enough to lift it clear.
        canvas.AddBox("Card", 0, 200, 400, 110);
        Press(Key.Down);
        for (int i = 0; i < 6; i++)
        {
            // The scrolling has to finish before the next arrow, as it decides which rows can be
            // seen.
            canvas.Run(60);
            Assert.Equal($"{i}", KeyFocus.Current?.Name);
            Press(Key.Down);
        }
    }

    [Fact]
    public void A_list_with_nothing_to_press_is_read_on_the_way()
    {
        var view = AddList(400);
        AddButton("Tab", 500, 540);
        AddButton("Foot", 500, 50);
        Press(Key.Down);
        Press(Key.Up);
        Press(Key.Down);
        canvas.Run(30);
        Assert.Equal("Tab", KeyFocus.Current?.Name);
        // The arrow has scrolled the list a part of the way while the focus stayed on Tab: there
        // is nothing inside to focus, but something to read.
        Assert.InRange(view.VerticalPosition, 0.1f, 0.95f);
        for (int i = 0; i < 20 && KeyFocus.Current?.Name != "Foot"; i++)
        {
            Press(Key.Down);
            canvas.Run(30);
        }
        // Foot may be reached only once the list has been read to its end.
        Assert.Equal(("Foot", true), (KeyFocus.Current?.Name, view.VerticalPosition < 0.01f));
    }

    /// <summary>Such as shelves with what can be found somewhere: there only the way back can be pressed.</summary>
    [Fact]
    public void Rows_with_nothing_to_press_are_read_to_their_end()
    {
        ScrollView[] rows = [AddList(0), AddList(700)];
        // Each row is 400 wide with contents of 1000, so 600 are hidden at the start. Only Close
        // can be focused, so arrows to the right have to scroll both rows, one on each side of the
        // canvas.
        foreach (var row in rows)
            (row.IsHorizontal, row.IsVertical, row.Content.SizeDelta) = (true, false, new(1000, 300));
        AddButton("Close", 1000, 560);
        for (int i = 0; i < 20; i++)
        {
            Press(Key.Right);
            canvas.Run(30);
        }
        Assert.All(rows, static row => Assert.InRange(row.HorizontalPosition, 0.99f, 1));
    }

    /// <summary>Such as packs in a shop, each with a row of what is in it.</summary>
    [Fact]
    public void What_hangs_on_another_card_of_a_list_stays()
    {
        var view = AddList(0);
        ScrollView[] rows = [.. new[] { 900, 750 }.Select(y =>
        {
            var card = canvas.AddBox($"Card{y}", 0, y, 400, 100, view.Content.Object);
            AddButton($"Buy{y}", 0, 0, card);
            var row = AddList(120, 0, card);
            (row.IsHorizontal, row.IsVertical, row.Content.SizeDelta) = (true, false, new(1000, 100));
            // AddList makes views of 400 by 300; this one has to fit into a card of 400 by 100,
            // beginning at 120.
            row.Viewport.SizeDelta = new(200, 100);
            return row;
        })];
        while (KeyFocus.Current?.Name != "Buy750")
            Press(Key.Down);
        Press(Key.Right);
        canvas.Run(30);
        // Both rows are in sight, but only the one on the card with the focused button may scroll.
        Assert.Equal((true, true), (rows[0].HorizontalPosition == 0, rows[1].HorizontalPosition > 0));
    }

    [Fact]
    public void A_list_far_aside_is_entered_at_its_near_end()
    {
        var view = AddList(600);
        for (int i = 0; i < 3; i++)
            AddButton($"{i}", 0, 940 - i * 100, view.Content.Object);
        AddButton("Tab", 20, 540).Key = Key.Enter;
        // The first arrow lands on Tab, the main button. The second enters the list, which begins
        // 580 further right, at its top row and not at one further down.
        Press(Key.Down);
        Press(Key.Down);
        Assert.Equal("0", KeyFocus.Current?.Name);
    }

    /// <summary>Far above isn't to the right, even if something there lies further right.</summary>
    [Fact]
    public void Arrows_to_the_side_go_to_the_side()
    {
        AddButton("Above", 300, 550);
        AddButton("Main", 100, 100).Key = Key.Enter;
        Press(Key.Right);
        // Above starts 200 to the right of Main but 450 higher, so for this arrow it isn't a
        // neighbour and the focus stays.
        Press(Key.Right);
        Assert.Equal("Main", KeyFocus.Current?.Name);
        Press(Key.Up);
        Assert.Equal("Above", KeyFocus.Current?.Name);
    }

    [Fact]
    public void A_screen_may_say_where_arrows_lead()
    {
        var row = canvas.AddBox("Row", 0, 400, 1136, 100);
        AddButton("Far", 0, 10, row);
        AddButton("Packed", 200, 10, row);
        AddButton("Above", 700, 550);
        var main = AddButton("Main", 700, 100);
        main.Key = Key.Enter;
        var empty = canvas.AddBox("Empty", 0, 0, 10, 10);
        // Empty has nothing to press, so its own way is followed: from Main over Empty to the row.
        // There Packed at 200 is nearer to Main at 700 than Far at 0.
        main.Object.Add(new KeyWays { Up = empty });
        empty.Add(new KeyWays { Up = row });
        Press(Key.Up);
        Press(Key.Up);
        Assert.Equal("Packed", KeyFocus.Current?.Name);
        // Once the row is hidden the given way ends nowhere, and the arrow goes by position again,
        // to Above.
        row.IsActiveSelf = false;
        canvas.Run(30);
        Press(Key.Up);
        Assert.Equal("Above", KeyFocus.Current?.Name);
    }

    [Fact]
    public void What_costs_something_waits_for_an_arrow()
    {
        var (loss, price) = (AddButton("Loss", 100, 100), AddButton("Price", 500, 100));
        (loss.IsAside, price.IsAside, price.Key) = (true, true, Key.Enter);
        Press(Key.Enter);
        Press(Key.Enter);
        Assert.Empty(clicks);
        Press(Key.Left);
        Assert.Equal("Loss", KeyFocus.Current?.Name);
        Press(Key.Right);
        Press(Key.Enter);
        Assert.Equal(["Price"], clicks);
        loss.Object.Destroy();
        // The button fills the canvas and lies over Price. It isn't set aside, so Enter may press
        // it at once, while Share is left alone.
        canvas.AddBox("Anywhere", 0, 0, 1136, 640).Add<Button>().Clicked = () => clicks.Add("Anywhere");
        AddButton("Share", 500, 500).IsAside = true;
        canvas.Run(10);
        Press(Key.Enter);
        Assert.Equal(["Price", "Anywhere"], clicks);
    }

    [Fact]
    public void Enter_on_the_open_page_s_tab_goes_into_the_page()
    {
        var tab = AddButton("Tab", 100, 20);
        AddButton("Row", 300, 300);
        Press(Key.Right);
        Press(Key.Down);
        Assert.Equal("Tab", KeyFocus.Current?.Name);
        // A tab that can't be used stands for the page already open. Enter has nothing to click
        // there and moves the focus into the page instead.
        tab.IsUsable = false;
        Press(Key.Enter);
        Assert.Equal("Row", KeyFocus.Current?.Name);
    }

    [Fact]
    public void From_the_open_page_s_tab_an_arrow_leads_to_what_the_page_is_for()
    {
        var foot = canvas.AddBox("Foot", 0, 0, 1136, 80);
        foot.Add<KeyGroup>();
        var tab = AddButton("Tab", 100, 10, foot);
        AddButton("Near", 100, 300);
        AddButton("Main", 900, 200).Key = Key.Enter;
        Press(Key.Right);
        Press(Key.Left);
        Press(Key.Down);
        Assert.Equal("Tab", KeyFocus.Current?.Name);
        // While the tab can be used, the arrow goes to the nearest button above it.
        Press(Key.Up);
        Assert.Equal("Near", KeyFocus.Current?.Name);
        Press(Key.Down);
        // Now the tab is that of the open page, and the same arrow leads to the main button,
        // though it lies 800 further right than Near.
        tab.IsUsable = false;
        Press(Key.Up);
        Assert.Equal("Main", KeyFocus.Current?.Name);
    }

    [Fact]
    public void Enter_on_the_tab_of_a_page_without_anything_to_press_leads_to_no_other_page()
    {
        var foot = canvas.AddBox("Foot", 0, 0, 1136, 80);
        foot.Add<KeyGroup>();
        var tab = AddButton("Tab", 100, 10, foot);
        AddButton("Other", 500, 10, foot);
        Press(Key.Right);
        while (KeyFocus.Current?.Name != "Tab")
            Press(Key.Left);
        tab.IsUsable = false;
        // Other is the only button left to press, but it belongs to another page. Two strokes must
        // neither move the focus there nor click it.
        Press(Key.Enter);
        Press(Key.Enter);
        Assert.Equal("Tab", KeyFocus.Current?.Name);
        Assert.Empty(clicks);
    }

    [Fact]
    public void A_group_is_passed_over_its_gaps()
    {
        var row = canvas.AddBox("Foot", 0, 0, 1136, 80);
        row.Add<KeyGroup>();
        foreach (int x in new[] { 100, 700 })
            AddButton($"Tab{x}", x, 10, row);
        // Page stands in the gap between the two tabs, at nearly the same height, but outside the
        // group. The arrow has to skip it and reach Tab700.
        AddButton("Page", 400, 40);
        Press(Key.Down);
        while (KeyFocus.Current?.Name != "Tab100")
            Press(Key.Tab);
        Press(Key.Right);
        Assert.Equal("Tab700", KeyFocus.Current?.Name);
        AddButton("Over", 700, 300);
        // Belongs to the group although it lies above the box of 80. It comes before Over, which
        // stands straight above Tab700 but is no member.
        AddButton("Above", 400, 130, row);
        Press(Key.Up);
        Assert.Equal("Above", KeyFocus.Current?.Name);
        Press(Key.Up);
        Assert.Equal("Over", KeyFocus.Current?.Name);
    }

    [Fact]
    public void A_card_to_which_somebody_is_led_back_isn_t_let_go_of()
    {
        var card = AddButton("Card", 300, 300);
        card.IsChoice = true;
        Press(Key.Down);
        // A main button that arrives late would draw the focus to itself; GoTo has to win over
        // that. The card was clicked when the focus first reached it and isn't clicked again on
        // the way back.
        AddButton("Buy", 300, 100).Key = Key.Enter;
        KeyFocus.GoTo(card.Object);
        canvas.Run(3);
        Assert.Equal(["Card"], clicks);
    }

    [Fact]
    public void A_card_is_still_chosen_after_a_way_round_by_arrows()
    {
        AddButton("Card", 300, 300).IsChoice = true;
        var take = AddButton("Take", 300, 100);
        take.Key = Key.Enter;
        // Closes the way round: Card, down to Take, right to Help, left to Card. The card is still
        // the chosen one, so coming back adds no second click.
        take.Object.Add<KeyWays>().Right = AddButton("Help", 700, 300).Object;
        foreach (var arrow in new[] { Key.Down, Key.Down, Key.Right, Key.Left })
            Press(arrow);
        Assert.Equal("Card", KeyFocus.Current?.Name);
        Assert.Equal(["Card"], clicks);
    }

    [Fact]
    public void A_double_stroke_on_a_chosen_card_goes_one_step_on()
    {
        AddButton("Card", 300, 300).IsChoice = true;
        AddButton("Play", 300, 100).Key = Key.Enter;
        // A card marked as a choice is clicked as soon as the focus reaches it, so this arrow
        // already accounts for the first entry in clicks.
        Press(Key.Down);
        Press(Key.Enter);
        var window = canvas.AddBox("Window", 0, 0, 1136, 640);
        // The second stroke falls while the window is still empty. It must be dropped, or it would
        // press Go as soon as that appears.
        Press(Key.Enter);
        AddButton("Go", 500, 100, window).Key = Key.Enter;
        canvas.Run(10);
        Assert.Equal(["Card", "Play"], clicks);
    }

    [Fact]
    public void A_marked_card_is_the_chosen_one_also_after_a_click_on_another()
    {
        foreach (var (name, x) in new[] { ("Left", 300), ("Right", 500) })
            AddButton(name, x, 300).IsChoice = true;
        AddButton("Take", 300, 100).Key = Key.Enter;
        // This arrow lands on Right and so chooses it, the first of the three clicks.
        Press(Key.Down);
        canvas.Tap(350, 330);
        // One arrow is enough after a click on a card, whereas after one on a plain button the
        // first only shows the focus there.
        Press(Key.Right);
        Assert.Equal("Right", KeyFocus.Current?.Name);
        Assert.Equal(["Right", "Left", "Right"], clicks);
    }

    /// <summary>It took the one in the middle.</summary>
    [Fact]
    public void The_first_arrow_keeps_to_the_card_that_was_clicked_before_something_else()
    {
        foreach (var (name, x) in new[] { ("Left", 300), ("Middle", 500), ("Right", 700) })
            AddButton(name, x, 300).IsChoice = true;
        AddButton("Take", 300, 100).Key = Key.Enter;
        AddButton("Others", 700, 100);
        canvas.Tap(350, 330);
        // The last click is on a plain button at the right, but the chosen card is still Left.
        // Down therefore leads to Take, straight below Left, and no other card is clicked on the
        // way.
        canvas.Tap(750, 130);
        Press(Key.Down);
        Assert.Equal("Take", KeyFocus.Current?.Name);
        Assert.Equal(["Left", "Others"], clicks);
    }

    [Fact]
    public void The_first_arrow_moves_on_from_a_card_that_the_screen_shows_as_chosen()
    {
        foreach (var (name, x) in new[] { ("Left", 300), ("Middle", 500), ("Right", 700) })
            AddButton(name, x, 300).IsChoice = true;
        var take = AddButton("Take", 300, 100);
        (take.Key, take.IsUsable) = (Key.Enter, false);
        AddButton("Others", 700, 100);
        // No card has been focused yet, still one stroke gets to Middle: Left counts as chosen,
        // and the arrow moves on from it.
        Press(Key.Right);
        Assert.Equal("Middle", KeyFocus.Current?.Name);
        take.IsUsable = true;
        canvas.Tap(750, 130);
        Press(Key.Right);
        Assert.Equal("Right", KeyFocus.Current?.Name);
    }

    [Fact]
    public void Down_and_up_lead_from_a_card_to_what_takes_it_and_back()
    {
        foreach (var (name, x) in new[] { ("Left", 300), ("Middle", 500), ("Right", 700) })
            AddButton(name, x, 300).IsChoice = true;
        AddButton("Others", 700, 200);
        AddButton("Take", 300, 100).Key = Key.Enter;
        Press(Key.Right);
        // Others is nearer to the cards in height and stands below Right, yet Down has to lead to
        // the main button, which takes the chosen card.
        Press(Key.Down);
        Assert.Equal("Take", KeyFocus.Current?.Name);
        Press(Key.Up);
        Assert.Equal("Right", KeyFocus.Current?.Name);
        Assert.Equal(["Middle", "Right"], clicks);
    }

    /// <summary>It went round between the first card and what stands on it.</summary>
    [Fact]
    public void Tab_gets_past_cards_with_something_in_between()
    {
        AddButton("Card", 100, 500).IsChoice = true;
        AddButton("Info", 300, 400);
        AddButton("Other", 100, 300).IsChoice = true;
        AddButton("Play", 300, 100);
        while (KeyFocus.Current?.Name != "Card")
            Press(Key.Up);
        Press(Key.Tab);
        // Two strokes get from Card to Play, so one of the two buttons in between is passed over.
        Press(Key.Tab);
        Assert.Equal("Play", KeyFocus.Current?.Name);
    }

    [Fact]
    public void Enter_on_a_card_that_costs_something_leads_to_its_price()
    {
        AddButton("Ware", 300, 300).IsChoice = true;
        var buy = AddButton("Buy", 300, 100);
        (buy.Key, buy.IsAside) = (Key.Enter, true);
        Press(Key.Down);
        // Ten strokes of five frames each. The first may lead from the ware to Buy, but none of
        // them may buy, as they come too fast one after another.
        for (int i = 0; i < 10; i++)
            Press(Key.Enter);
        Assert.Equal("Buy", KeyFocus.Current?.Name);
        Press(Key.Up);
        Press(Key.Down);
        // Going back up to the ware doesn't choose it a second time.
        Assert.Equal(["Ware"], clicks);
        // After a rest of 40 frames Enter counts as meant, and the purchase goes through.
        canvas.Run(40);
        Press(Key.Enter);
        Assert.Equal(["Ware", "Buy"], clicks);
    }

    [Fact]
    public void A_window_gives_the_focus_back_to_where_it_was_last()
    {
        var (weapon, remove, other) = (AddButton("Weapon", 100, 300), AddButton("Remove", 300, 300), AddButton("Other", 500, 300));
        Press(Key.Tab);
        // Weapon comes twice in this trail. After the window closes the focus must return to its
        // latest place, not to Other or Remove.
        foreach (var next in new[] { weapon, remove, other, weapon })
            KeyFocus.GoTo(next.Object);
        var window = canvas.AddBox("Window", 0, 0, 1136, 640);
        AddButton("Ok", 500, 50, window);
        canvas.Run(10);
        window.Destroy();
        canvas.Run(10);
        Assert.Equal("Weapon", KeyFocus.Current?.Name);
    }

    /// <summary>Most pages are scenes: what stood there comes back as another object.</summary>
    [Fact]
    public void Escape_leads_back_to_what_has_opened_the_page()
    {
        OpenMenu();
        Press(Key.Up);
        Assert.Equal("Main", KeyFocus.Current?.Name);
        Press(Key.Up);
        Press(Key.Enter);
        ClosePage();
        AddButton("Row", 300, 300);
        canvas.Run(10);
        Press(Key.Escape);
        ClosePage();
        // The new Album is another object than the one pressed before, so it can't be recognised
        // by reference. It has to win over Main, where the focus would otherwise begin.
        OpenMenu();
        canvas.Run(10);
        Assert.Equal("Album", KeyFocus.Current?.Name);

        void OpenMenu()
        {
            AddButton("Album", 100, 300);
            AddButton("Main", 100, 100).Key = Key.Enter;
        }

        void ClosePage()
        {
            // Copied first, so that destroying children can't disturb the enumeration.
            foreach (var part in canvas.Root.Children.ToList())
                part.Destroy();
        }
    }

    /// <summary>Whoever once chose to leave, and thought better of it, goes on playing the next time.</summary>
    [Fact]
    public void A_pause_begins_anew()
    {
        var field = canvas.AddBox("Field", 0, 0, 1136, 640);
        field.Add<PointerListener>().Add(PointerEventKind.Down, static _ => { });
        field.Add<SteeringField>();
        var pause = canvas.AddBox("Pause", 0, 0, 1136, 640);
        pause.Add<PointerListener>().Add(PointerEventKind.Down, static _ => { });
        AddButton("GoOn", 300, 100, pause).Key = Key.Enter;
        AddButton("Leave", 500, 100, pause);
        canvas.Run(10);
        Press(Key.Right);
        Press(Key.Right);
        Press(Key.Enter);
        Assert.Equal(["Leave"], clicks);
        pause.IsActiveSelf = false;
        canvas.Run(40);
        // Elsewhere Escape leads back to the button used last, here Leave. On a pause over a
        // steering field the focus has to begin at the main button instead.
        Press(Key.Escape);
        pause.IsActiveSelf = true;
        canvas.Run(40);
        Assert.Equal("GoOn", KeyFocus.Current?.Name);
    }

    /// <summary>A window lay over the card last time, and the card went out of sight below it.</summary>
    [Fact]
    public void A_page_over_a_steered_hero_begins_anew()
    {
        var field = canvas.AddBox("Field", 0, 0, 1136, 640);
        field.Add<PointerListener>().Add(PointerEventKind.Down, static _ => { });
        field.Add<SteeringField>();
        var page = canvas.AddBox("Page", 0, 0, 1136, 640);
        page.Add<PointerListener>().Add(PointerEventKind.Down, static _ => { });
        AddButton("Prize", 300, 300, page);
        AddButton("Spin", 500, 100, page).Key = Key.Enter;
        Press(Key.Right);
        Press(Key.Left);
        Assert.Equal("Prize", KeyFocus.Current?.Name);
        var window = canvas.AddBox("Window", 0, 0, 1136, 640);
        AddButton("Ok", 500, 50, window);
        canvas.Run(10);
        // Page and window vanish together, so there is no plain return from the window. When the
        // page comes back alone the focus starts at Spin, not at Prize where it was.
        page.IsActiveSelf = window.IsActiveSelf = false;
        canvas.Run(10);
        page.IsActiveSelf = true;
        canvas.Run(10);
        Assert.Equal("Spin", KeyFocus.Current?.Name);
    }

    [Fact]
    public void A_question_that_Escape_brings_begins_at_its_safe_answer_each_time()
    {
        AddButton("Card", 300, 500);
        Press(Key.Right);
        // The second round shows that pressing Yes in the first isn't remembered: Escape brings a
        // new window, and the focus begins at No again.
        for (int i = 0; i < 2; i++)
        {
            Press(Key.Escape);
            var window = canvas.AddBox("Window", 0, 0, 1136, 640);
            AddButton("No", 300, 100, window).Key = Key.Enter;
            AddButton("Yes", 500, 100, window);
            canvas.Run(10);
            Assert.Equal("No", KeyFocus.Current?.Name);
            Press(Key.Right);
            Press(Key.Enter);
            window.Destroy();
            canvas.Run(10);
        }
        Assert.Equal(["Yes", "Yes"], clicks);
    }

    [Fact]
    public void Whoever_steers_moves_no_focus()
    {
        var field = canvas.AddBox("Field", 0, 0, 1136, 640);
        field.Add<PointerListener>().Add(PointerEventKind.Down, _ => clicks.Add("Field"));
        field.Add<SteeringField>();
        AddButton("Pause", 20, 500);
        AddButton("Gate", 500, 100).Key = Key.E;
        // Under a steering field arrows move the hero, so no focus appears.
        Press(Key.Right);
        Assert.Null(KeyFocus.Current);
        // Enter works for the gate although its key is E, and without a focus. Neither Pause nor
        // the field itself is clicked.
        Press(Key.Enter);
        Assert.Equal(["Gate"], clicks);
    }

    [Theory]
    [InlineData(Key.E)]
    [InlineData(Key.Enter)]
    public void Whoever_hammers_a_key_at_a_gate_takes_nothing_behind_it(Key key)
    {
        var field = canvas.AddBox("Field", 0, 0, 1136, 640);
        field.Add<PointerListener>().Add(PointerEventKind.Down, static _ => { });
        field.Add<SteeringField>();
        AddButton("Gate", 500, 100, field).Key = Key.E;
        Press(key);
        field.Destroy();
        AddButton("Weapon", 500, 300);
        // Ten strokes at five frames each last 50 frames, but as the pauses between them are short
        // none of them may reach Weapon.
        for (int i = 0; i < 10; i++)
            Press(key);
        Assert.Equal(["Gate"], clicks);
        // Without a key for 40 frames the hammering counts as over, and the next stroke takes the
        // weapon.
        canvas.Run(40);
        Press(key);
        Assert.Equal(["Gate", "Weapon"], clicks);
    }

    /// <summary>Somebody stands before the gate, and speaks first.</summary>
    [Fact]
    public void Whoever_runs_to_a_gate_takes_nothing_that_opens_in_between()
    {
        var field = canvas.AddBox("Field", 0, 0, 1136, 640);
        field.Add<PointerListener>().Add(PointerEventKind.Down, static _ => { });
        field.Add<SteeringField>();
        Press(Key.Right);
        field.Destroy();
        AddButton("Heart", 500, 300);
        // 30 frames after steering are still too soon, so the E that follows is ignored; after 40
        // more without a key it is accepted.
        canvas.Run(30);
        Press(Key.E);
        Assert.Empty(clicks);
        canvas.Run(40);
        Press(Key.E);
        Assert.Equal(["Heart"], clicks);
    }

    /// <summary>
    /// A whole stroke: two frames down and three up, so each call moves the canvas on by five
    /// frames. Tests that count time rely on this.
    /// </summary>
    void Press(Key key)
    {
        InputFeed.Press(key, true);
        canvas.Run(2);
        InputFeed.Press(key, false);
        canvas.Run(3);
    }

    /// <summary>
    /// Builds a view of 400 by 300 with contents of 1000 in height, so 700 can be scrolled. Anchors
    /// and pivot at the upper left make it begin at its top; children are placed from the bottom,
    /// so the row at 900 is the first.
    /// </summary>
    ScrollView AddList(float x, float y = 200, SceneObject? parent = null)
    {
        var box = canvas.AddBox("View", x, y, 400, 300, parent);
        box.Add<Mask>();
        var content = new SceneObject("Content", box).Add<CanvasRect>();
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (new(0, 1), new(0, 1), new(0, 1));
        (content.Offset, content.SizeDelta) = (default, new(400, 1000));
        return (ScrollView)box.Add(new ScrollView { Content = content });
    }

    /// <summary>
    /// Places a button of 100 by 60 by its lower left corner. Later boxes lie over earlier ones of
    /// the same parent, so the order of calls decides what is covered.
    /// </summary>
    Button AddButton(string name, float x, float y, SceneObject? parent = null)
    {
        var button = canvas.AddBox(name, x, y, 100, 60, parent).Add<Button>();
        button.Clicked = () => clicks.Add(name);
        return button;
    }
}
