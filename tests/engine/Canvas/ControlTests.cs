/*
 * Works buttons, drop-downs, tabs, sliders and text fields through fed input and checks their
 * values, pictures and the events they raise. Taps go through the test canvas, while typing goes
 * into `InputFeed` and is looked at after `canvas.Run` has gone through a frame; so a test feeds
 * first, runs, and then compares. Several tests collect events in a list, which shows their order
 * and that none comes twice.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

[Collection("game")]
public sealed class ControlTests : IDisposable
{
    readonly TestCanvas canvas = new();

    public void Dispose() => canvas.Dispose();

    [Fact]
    public void A_button_shows_its_state_and_clicks_only_when_it_is_of_use()
    {
        var button = canvas.AddBox("Button", 0, 0, 100, 100).Add<Button>();
        button.Picture = button.Get<Image>();
        button.Colors = new(Color.White, Color.Parse("111111"), Color.Parse("222222"), Color.Parse("333333"), Color.Parse("444444"));
        int clicks = 0;
        button.Clicked += () => clicks++;

        canvas.Press(50, 50);
        Assert.Equal(button.Colors.Pressed, button.Picture!.Color);
        canvas.Release(50, 50);
        Assert.Equal((1, button.Colors.Selected), (clicks, button.Picture.Color));

        button.IsUsable = false;
        canvas.Tap(50, 50);
        Assert.Equal((1, button.Colors.Disabled), (clicks, button.Picture.Color));
    }

    [Fact]
    public void No_list_of_choices_hangs_out_of_the_window()
    {
        var choice = canvas.AddBox("Choice", 100, 40, 200, 60).Add<DropDown>();
        choice.Popup = canvas.AddBox("Popup", 0, -300, 200, 300, choice.Object);
        var list = choice.Popup.Get<CanvasRect>()!;
        choice.Close();
        choice.Open();
        // The popup would begin at 40 - 300 = -260, so opening moves it up to the edge. With the
        // choice at 400 it fits, 100 above the edge, and stays where it was.
        Assert.Equal(0, list.OnScreen.Y);
        choice.Close();
        choice.Get<CanvasRect>()!.Offset = new(100, 400);
        choice.Open();
        Assert.Equal(100, list.OnScreen.Y);
    }

    [Fact]
    public void Of_tabs_exactly_one_is_on()
    {
        var group = canvas.AddBox("Tabs", 0, 0, 300, 100).Add<ToggleGroup>();
        var tabs = Enumerable.Range(0, 3).Select(i => canvas.AddBox($"{i}", i * 100, 0, 100, 100, group.Object).Add<Toggle>()).ToArray();
        // Set before the handler is added, so the log holds only later changes.
        tabs[0].IsOn = true;
        var log = new List<string>();
        group.Changed += tab => log.Add(tab.Object.Name);

        canvas.Tap(250, 50);
        // Another tap on the tab that is on neither turns it off nor reports it, as long as
        // `AllowsNone` isn't set.
        canvas.Tap(250, 50);
        Assert.Equal([false, false, true], tabs.Select(tab => tab.IsOn));
        tabs[1].IsOn = true;
        Assert.Equal([false, true, false], tabs.Select(tab => tab.IsOn));
        Assert.Equal(["2", "1"], log);

        group.AllowsNone = true;
        canvas.Tap(150, 50);
        Assert.DoesNotContain(tabs, tab => tab.IsOn);
    }

    [Fact]
    public void A_slider_stays_in_its_range_and_reports_real_changes_during_the_call()
    {
        var slider = canvas.AddBox("Slider", 0, 0, 200, 50).Add<Slider>();
        slider.Knob = canvas.AddBox("Knob", 0, 0, 20, 50, slider.Object).Get<CanvasRect>();
        (slider.Least, slider.Most, slider.IsWhole) = (1, 5, true);
        var log = new List<float>();
        slider.Changed = value =>
        {
            log.Add(value);
            // Writes back while the report is running; the value is the same by then, so no second
            // report may follow.
            slider.Value = value;
        };

        slider.Value = 9;
        // 9 was cut to 5, so this changes nothing, and 0 then becomes 1: two reports for three
        // assignments.
        slider.Value = 5;
        slider.Value = 0;
        Assert.Equal([5f, 1f], log);

        // The middle of 200 gives 3 in the range of 1 to 5, 180 rounds to 5, and 900 lies past the
        // end and changes nothing more.
        canvas.Press(100, 25);
        canvas.Move(180, 25);
        canvas.Move(900, 25);
        Assert.Equal([5f, 1f, 3f, 5f], log);
    }

    [Fact]
    public void Typed_and_pasted_text_is_filtered_and_cut_to_its_limit()
    {
        var field = AddField(0);
        field.Limit = 8;
        // `'\0'` drops a character; an emoji comes as two surrogates, and both go this way.
        field.Filter = (_, _, character) => char.IsSurrogate(character) ? '\0' : char.ToUpperInvariant(character);
        var log = new List<string>();
        (field.Changed, field.Ended) = (text => log.Add(text), text => log.Add("end " + text));

        field.SetQuietly("x");
        canvas.Tap(190, 25);
        Assert.True(Input.IsTyping);
        InputFeed.Type("a😀b");
        canvas.Run();
        // Of the pasted text the line break and the emoji fall out, and C to G fill xAB up to the
        // limit of 8. The paste counts as one change, unlike the two typed letters.
        GameLoop.Host.Clipboard = "c\nd😀efghij";
        Strike(Key.V, withControl: true);
        Strike(Key.Home);
        Strike(Key.Delete);
        Strike(Key.Enter);
        Assert.Equal(["xA", "xAB", "xABCDEFG", "ABCDEFG", "end ABCDEFG"], log);
        Assert.False(Input.IsTyping);
    }

    [Fact]
    public void A_field_hands_on_the_writing_without_losing_or_repeating_a_letter()
    {
        var (first, second) = (AddField(0), AddField(100));
        // Moves on during the report of the first letter, so the 2 that was fed together with the
        // 1 must already go to the second field.
        first.Changed = _ => Control.Select(second);
        Control.Select(first);
        InputFeed.Type("12");
        canvas.Run();
        InputFeed.Type("3");
        canvas.Run();
        Assert.Equal(("1", "23"), (first.Text, second.Text));

        canvas.Tap(900, 600);
        Assert.False(second.IsWriting);
    }

    /// <summary>Where a dialog has begun the writing by itself, one press closes it.</summary>
    [Theory]
    [InlineData("", true)]
    [InlineData("typo", false)]
    public void Escape_takes_back_what_was_typed_and_leads_back_where_nothing_was(string typed, bool leadsBack)
    {
        var field = AddField(0);
        Control.Select(field);
        InputFeed.Type(typed);
        canvas.Run();
        // The key goes in as held down, which `IsPressed` reads, and as a stroke for the field,
        // before the one frame that judges both.
        InputFeed.Press(Key.Escape, true);
        Strike(Key.Escape);
        Assert.Equal(("", false, leadsBack), (field.Text, field.IsWriting, Input.IsPressed(GameKey.Back)));
    }

    /// <summary>In Korean, each letter waits for the next one.</summary>
    [Theory]
    [InlineData("a click", "나무")]
    [InlineData("a click that finishes it", "나무")]
    [InlineData("a click before it", "나무")]
    [InlineData("another window", "나무")]
    [InlineData("Tab", "나무")]
    [InlineData("Escape", "")]
    public void What_the_input_method_has_not_finished_is_seen_and_stays(string end, string left)
    {
        var field = AddField(0);
        Control.Select(field);
        InputFeed.Type("나");
        InputFeed.Compose("무");
        canvas.Run();
        // Only the label shows the unfinished letter; `Text` takes it when the writing ends.
        Assert.Equal(("나", "나무"), (field.Text, field.Label!.Text));
        // At some events the input method finishes by itself, in the same moment.
        if (end is "a click that finishes it" or "Tab")
        {
            // Here the letter arrives as typed before the writing ends, and must not be added a
            // second time.
            InputFeed.Type("무");
            InputFeed.Compose("");
        }
        // The click before the text falls inside the field, at its left edge, yet the open letter
        // must stay behind the first one.
        if (end is "a click" or "a click that finishes it")
            canvas.Tap(900, 600);
        else if (end == "a click before it")
            canvas.Tap(1, 25);
        else if (end == "another window")
            InputFeed.Focus(false);
        else if (end == "Tab")
            InputFeed.Press(Key.Tab, true);
        else
            InputFeed.Strike(new(Key.Escape));
        canvas.Run();
        Assert.Equal((left, left), (field.Text, field.Label.Text));
    }

    [Fact]
    public void Writing_ends_with_the_window_it_is_in()
    {
        var field = AddField(0);
        string? ended = null;
        field.Ended = text => ended = text;
        Control.Select(field);
        InputFeed.Type("a");
        canvas.Run();
        // The field goes inactive with its object; after the next frame the writing is over and
        // `Ended` has still got the text.
        field.Object.IsActiveSelf = false;
        canvas.Run();
        Assert.Equal(("a", false), (ended, Input.IsTyping));
    }

    [Fact]
    public void A_long_text_moves_along_with_its_caret_and_is_read_from_its_beginning()
    {
        var field = AddField(0);
        // With anchors and pivot at the lower left, the label's left edge is at 0 on the screen
        // when the text shows its beginning.
        var rect = field.Label!.Rect;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.Offset) = (default, default, default, default);
        field.Text = new('m', 100);
        Assert.Equal(0, rect.OnScreen.X);

        Control.Select(field);
        // The caret stands at the end, so the text's right edge must lie just inside the field,
        // which is 200 wide.
        Assert.InRange(rect.OnScreen.X + rect.Size.X, 190, 200);
        Strike(Key.Home);
        Assert.Equal(0, rect.OnScreen.X);
        Strike(Key.End);
        Assert.InRange(rect.OnScreen.X + rect.Size.X, 190, 200);
        Strike(Key.Enter);
        Assert.Equal(0, rect.OnScreen.X);
    }

    TextField AddField(float y)
    {
        var field = canvas.AddBox("Field", 0, y, 200, 50).Add<TextField>();
        field.Label = new SceneObject("Text", field.Object).Add<Label>();
        return field;
    }

    void Strike(Key key, bool withControl = false)
    {
        InputFeed.Strike(new(key, WithControl: withControl));
        canvas.Run();
    }
}
