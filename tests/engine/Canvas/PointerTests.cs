/*
 * Checks which object a press, drag or drop reaches and in which order its events arrive. Buttons
 * and listeners write their events into one shared log, while a TestCanvas plays the fingers.
 * AssertLog compares the log and empties it, so each check covers only what came since the last
 * one. The order of the entries is part of what is tested.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

[Collection("game")]
public sealed class PointerTests : IDisposable
{
    readonly TestCanvas canvas = new();
    readonly List<string> log = [];

    public void Dispose() => canvas.Dispose();

    /// <summary>Writes down what happens to an object.</summary>
    sealed class Pressed(List<string> log) : Component, IPressable, IClickable
    {
        public void OnPointerExit(PointerEvent pointer) => log.Add($"{Object.Name} exit");
        public void OnPointerDown(PointerEvent pointer) => log.Add($"{Object.Name} down");
        public void OnPointerUp(PointerEvent pointer) => log.Add($"{Object.Name} up");
        public void OnPointerClick(PointerEvent pointer) => log.Add($"{Object.Name} click");
    }

    /// <summary>
    /// Listens to the kinds from PotentialDrag to EndDrag, so it relies on their order in the enum.
    /// It takes no presses, which lets a test tell who got the press and who got the drag.
    /// </summary>
    PointerListener AddDragged(SceneObject target)
    {
        var listener = target.Add<PointerListener>();
        for (var kind = PointerEventKind.PotentialDrag; kind <= PointerEventKind.EndDrag; kind++)
        {
            // A for loop has one variable for all its rounds. Without this copy, each listener
            // would write the value that kind has after the loop.
            var each = kind;
            listener.Add(kind, _ => log.Add($"{target.Name} {each}"));
        }
        return listener;
    }

    SceneObject AddButton(string name, float x, float y, float width, float height, SceneObject? parent = null)
    {
        var button = canvas.AddBox(name, x, y, width, height, parent);
        button.Add(new Pressed(log));
        return button;
    }

    void AssertLog(params string[] expected)
    {
        Assert.Equal(expected, log);
        log.Clear();
    }

    /// <summary>
    /// The picture has no handler, so its press climbs to the panel. The curtain has none either,
    /// but it lies on top and has no such parent, so the press ends there until it stops taking
    /// taps.
    /// </summary>
    [Fact]
    public void A_press_reaches_the_nearest_handler_of_what_is_seen_there()
    {
        var panel = AddButton("panel", 0, 0, 400, 400);
        canvas.AddBox("picture", 100, 100, 100, 100, panel);
        var curtain = canvas.AddBox("curtain", 150, 0, 400, 400);

        canvas.Tap(110, 110);
        AssertLog("panel down", "panel up", "panel click", "panel exit");

        canvas.Tap(160, 110);
        AssertLog();

        curtain.Get<Image>()!.TakesTaps = false;
        canvas.Tap(160, 110);
        AssertLog("panel down", "panel up", "panel click", "panel exit");
    }

    /// <summary>
    /// A press belongs to the object it began on: "other" hears nothing when the finger comes up
    /// over it. Whoever slides off and returns before letting go still gets the click, and then a
    /// second exit.
    /// </summary>
    [Fact]
    public void Sliding_off_leaves_at_once_and_the_up_still_arrives()
    {
        AddButton("button", 0, 0, 100, 100);
        AddButton("other", 200, 0, 100, 100);

        canvas.Press(50, 50);
        canvas.Move(250, 50);
        AssertLog("button down", "button exit");
        canvas.Release(250, 50);
        AssertLog("button up");

        canvas.Press(50, 50);
        canvas.Move(150, 50);
        canvas.Move(50, 50);
        canvas.Release(50, 50);
        AssertLog("button down", "button exit", "button up", "button click", "button exit");
    }

    /// <summary>
    /// The finger strays by 2 at most, too little for a drag, so the list hears only PotentialDrag
    /// and the row keeps its click.
    /// </summary>
    [Fact]
    public void A_long_press_stays_down_while_the_finger_trembles()
    {
        var list = canvas.AddBox("list", 0, 0, 400, 400);
        AddDragged(list);
        AddButton("row", 0, 0, 400, 100, list);

        canvas.Press(50, 50);
        for (int i = 0; i < 100; i++)
            canvas.Move(50 + i % 3, 50 - i % 2);
        AssertLog("row down", "list PotentialDrag");
        canvas.Release(50, 50);
        AssertLog("row up", "row click", "row exit");
    }

    /// <summary>
    /// Moving 5 is not yet a drag, moving 12 is. The row then gets an exit but neither up nor
    /// click, and the release at 70 brings one last Drag before EndDrag.
    /// </summary>
    [Fact]
    public void A_drag_goes_to_what_is_around_the_button_and_takes_its_press()
    {
        var list = canvas.AddBox("list", 0, 0, 400, 400);
        AddDragged(list);
        AddButton("row", 0, 0, 400, 100, list);

        canvas.Press(50, 50);
        canvas.Move(50, 55);
        AssertLog("row down", "list PotentialDrag");
        canvas.Move(50, 62);
        canvas.Release(50, 70);
        AssertLog("row exit", "list BeginDrag", "list Drag", "list Drag", "list EndDrag");
    }

    [Fact]
    public void A_thing_is_dropped_on_what_lies_under_it()
    {
        var thing = canvas.AddBox("thing", 0, 0, 100, 100);
        AddDragged(thing);
        SceneObject? dropped = null, under = null;
        // The thing's own listener only logs and never moves it, so the slot alone lies at the
        // place of the release.
        canvas.AddBox("slot", 200, 0, 100, 100).Add<PointerListener>().Add(PointerEventKind.Drop, e => (dropped, under) = (e.Dragged, e.Under));

        canvas.Drag(new(50, 50), new(250, 50));
        canvas.Release(250, 50);

        Assert.Same(thing, dropped);
        Assert.Equal("slot", under?.Name);
    }

    [Fact]
    public void A_handler_passes_its_drag_on_as_a_press()
    {
        var stick = AddButton("stick", 300, 0, 100, 100);
        var listener = canvas.AddBox("attack", 0, 0, 100, 100).Add<PointerListener>();
        // Send gives the stick just the event that is named, so the log has no click or exit for
        // it.
        listener.Add(PointerEventKind.BeginDrag, e => Pointers.Send(stick, PointerEventKind.Down, e));
        listener.Add(PointerEventKind.EndDrag, e => Pointers.Send(stick, PointerEventKind.Up, e));

        canvas.Drag(new(50, 50), new(80, 50));
        canvas.Release(80, 50);
        AssertLog("stick down", "stick up");

        listener.Clear();
        canvas.Drag(new(50, 50), new(80, 50));
        AssertLog();
    }

    [Fact]
    public void Two_fingers_press_two_things()
    {
        AddButton("left", 0, 0, 100, 100);
        AddButton("right", 200, 0, 100, 100);

        canvas.Press(50, 50, finger: 1);
        canvas.Press(250, 50, finger: 2);
        canvas.Release(50, 50, finger: 1);
        AssertLog("left down", "right down", "left up", "left click", "left exit");
        canvas.Release(250, 50, finger: 2);
        AssertLog("right up", "right click", "right exit");
    }

    /// <summary>
    /// The button gets its exit and up but no click, and the drag gets its end, in the frame after
    /// the focus is lost. A finger that was down then counts for nothing until it presses again,
    /// even once the focus is back.
    /// </summary>
    [Fact]
    public void Losing_the_focus_ends_presses_and_drags_without_a_click()
    {
        AddButton("button", 0, 0, 100, 100);
        AddDragged(canvas.AddBox("list", 200, 0, 400, 400));
        canvas.Press(50, 50, finger: 1);
        canvas.Press(250, 50, finger: 2);
        canvas.Move(250, 90, finger: 2);
        log.Clear();

        InputFeed.Focus(false);
        canvas.Run();
        AssertLog("button exit", "button up", "list EndDrag");

        InputFeed.Focus(true);
        canvas.Move(52, 52, finger: 1);
        canvas.Release(52, 52, finger: 1);
        AssertLog();
    }

    [Fact]
    public void Groups_and_masks_say_who_is_reached()
    {
        var panel = canvas.AddBox("panel", 0, 0, 100, 100);
        panel.Add<Mask>();
        var group = panel.Add<CanvasGroup>();
        AddButton("button", 0, 0, 300, 100, panel);

        // This place is inside the button, which is 300 wide, but outside the masked panel, which
        // is 100 wide.
        canvas.Press(150, 50);
        AssertLog();
        canvas.Release(150, 50);
        canvas.Press(50, 50);
        AssertLog("button down");
        canvas.Release(50, 50);
        log.Clear();

        group.TakesTaps = false;
        canvas.Run();
        canvas.Tap(50, 50);
        AssertLog();
    }
}
