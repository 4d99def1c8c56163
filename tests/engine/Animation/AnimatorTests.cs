/*
 * Tests the Animator with shipped machines and with small ones written as JSON in the tests.
 * Create puts an animator on the target, and time then passes either in whole frames through
 * game.Run or by hand through Advance. Results are read from the current state, from the tint and
 * pose of the object's place, and from the calls that Listener writes down.
 */
namespace Tessaron.Tests;

using System.Numerics;
using System.Text;
using Tessaron.Engine;

[Collection("game")]
public sealed class AnimatorTests : IDisposable
{
    /// <summary>
    /// Events of a machine name these methods, and the animator finds them on its own object,
    /// private ones included. The order of Calls is the order in which the events came.
    /// </summary>
    sealed class Listener : Component
    {
        public readonly List<string> Calls = [];

        public void Swing() => Calls.Add("Swing");
        void ScrollEnd(int index) => Calls.Add($"ScrollEnd {index}");
        void AnimationEnd() => Calls.Add("AnimationEnd");
    }

    readonly RunningGame game = new();
    readonly SceneObject target = new("Window");
    readonly Listener listener;

    public AnimatorTests() => listener = target.Add<Listener>();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Both frame lengths must give the same lists, so even at ten frames a second no state may be
    /// skipped between two looks.
    /// </summary>
    [Theory]
    [InlineData(Time.FullStep)]
    [InlineData(0.1)]
    public void A_dialog_opens_and_closes_and_each_state_is_seen_by_who_waits_for_it(double frameSeconds)
    {
        game.Host.FrameSeconds = frameSeconds;
        var animator = Create("Dialog");
        animator.SetBool("isOpen", true);
        Assert.Equal(["None", "Open", "Stay"], StatesUntil(animator, "Base Layer.Stay"));
        Assert.Null(target.Place.Pose);
        // Time is a share of the state's length, so 1 is its end. The state is still reported
        // until the next frame, and then isOpen, which is still true, leads on to Open.
        animator.Play("None", 1);
        Assert.True(animator.Current.Is("None"));
        Assert.Equal(["None", "Open", "Stay"], StatesUntil(animator, "Stay"));
        animator.SetBool("isOpen", false);
        Assert.Equal(["Stay", "Close", "None"], StatesUntil(animator, "None"));
        Assert.Equal(0, target.Place.Tint.A);
    }

    [Fact]
    public void A_click_is_answered_from_any_state()
    {
        var animator = Create("Button");
        animator.SetBool("isDown", true);
        game.Run(5);
        Assert.True(animator.Current.Is("Down"));
        animator.SetTrigger("trgClick");
        Assert.Equal(["Down", "Click"], StatesUntil(animator, "Click"));
        animator.SetBool("isDown", false);
        Assert.Equal(["Click", "Stay"], StatesUntil(animator, "Stay"));
        // The trigger has to be used up by the first click, or these frames would lead back to
        // Click.
        game.Run(5);
        Assert.True(animator.Current.Is("Stay"));
    }

    [Fact]
    public void Only_its_object_lets_it_begin_afresh()
    {
        var animator = Create("""{"Base": {"Enter": {}, "Leave": {"time": 0.5}}}""");
        animator.Play("Leave");
        // Switching the object off and on returns to the first state, here Enter. Switching just
        // the animator off and on, as below, keeps the state and its time.
        target.IsActiveSelf = false;
        target.IsActiveSelf = true;
        Assert.True(animator.Current.Is("Enter"));

        animator.Enabled = false;
        animator.Play("Leave");
        game.Run();
        Assert.Equal(0, animator.Current.Time);
        // Frames pass over a disabled animator, but a call by hand still moves it: 0.25 of 0.5
        // seconds gives the time 0.5.
        animator.Advance(0.25f);
        animator.Enabled = true;
        Assert.Equal(new("Base", "Leave", 0.5f, 0.5f), animator.Current);
    }

    /// <summary>Panels open at any moment, also when the animators have moved already.</summary>
    [Fact]
    public void A_state_that_was_played_is_seen_in_the_same_frame()
    {
        var animator = Create("""{"Base": {"None": {}, "Open": {"time": 1, "objects": {".": {"alpha": [[0,0], [1,1]]}}}}}""");
        game.Run();
        Assert.Equal(1, target.Place.Tint.A);
        animator.Play("Open");
        // No frame runs between Play and this look, so Play itself has to apply the first key,
        // alpha 0.
        Assert.Equal(0, target.Place.Tint.A);
    }

    [Theory]
    [InlineData(0, 1, "Swing, ScrollEnd 2, AnimationEnd")]
    [InlineData(0.5f, 1, "ScrollEnd 2, AnimationEnd")]
    [InlineData(1, 1, "AnimationEnd")]
    [InlineData(1, 0, "")]
    public void A_jump_calls_only_what_still_lies_ahead(float time, float speed, string expected)
    {
        // An event right at the starting time still counts: a jump to 0.5 skips Swing but calls
        // ScrollEnd. At speed 0 nothing is called, not even the event at the very place of the
        // jump.
        var animator = Create("""{"Base": {"Play": {"time": 1, "events": [[0, "Swing"], [0.5, "ScrollEnd", 2], [1, "AnimationEnd"]]}}}""");
        animator.Speed = speed;
        animator.Play("Play", time);
        animator.Advance(0);
        animator.Advance(1);
        // The state has already ended here, so this step shows that no event comes twice.
        animator.Advance(1);
        Assert.Equal(expected, string.Join(", ", listener.Calls));
    }

    [Fact]
    public void It_moves_objects_on_top_of_their_places()
    {
        var button = new SceneObject("Button", target) { LocalPosition = new(10, 20) };
        var animator = Create("""
            {"Base": {"Move": {"time": 1, "objects": {
                "Button": {"move": [[0, 0, 0, "line"], [1, 0, 8]], "turn": [[0, 90]]},
                "Missing": {"turn": [[0, 1]]}}}, "Rest": {}},
             "Over": {"None": {}, "Large": {"objects": {"Button": {"scale": [[0, 2, 2]], "turn": [[0, 0]]}}}}}
            """);
        // Halfway, the move is 4 downwards and the turn takes (1, 0) to (0, -1), so the point lies
        // at 20 - 4 - 1 = 15. LocalPosition stays as it was, because the pose is kept apart from
        // it. No object is called "Missing", and the button moves all the same.
        animator.Advance(0.5f);
        Assert.Equal(new Vector2(10, 20), button.LocalPosition);
        AssertNear(new(10, 15), button.Place.World.Apply(new(1, 0)));
        animator.Play("Over.Large");
        animator.Advance(0);
        // The upper layer replaces the turn by 0 and doubles the size, while the move of the lower
        // layer stays: 10 + 2 and 20 - 4.
        AssertNear(new(12, 16), button.Place.World.Apply(new(1, 0)));
        button.LocalPosition = default;
        animator.Play("Rest");
        animator.Play("None");
        animator.Advance(0);
        // With both layers in states that move nothing, no trace of the pose may remain.
        AssertNear(new(1, 0), button.Place.World.Apply(new(1, 0)));
    }

    [Fact]
    public void A_row_that_begins_later_waits_unseen()
    {
        var animator = Create("Rise");
        // A negative time is a delay. Until it is over, the object is already held at the first
        // keys, transparent and 24 lower, instead of showing at its usual place.
        animator.Play("FadeIn", -0.5f);
        animator.Advance(0.1f);
        Assert.Equal(0, target.Place.Tint.A);
        Assert.Equal(-24, target.Place.Pose!.Value.Move.Y);
        animator.Advance(0.1f);
        Assert.Equal(0.75f, target.Place.Tint.A, 1e-3f);
        Assert.True(animator.Current.Is("FadeIn"));
    }

    [Fact]
    public void What_is_missing_is_logged_and_nobody_waits_for_it_for_ever()
    {
        var animator = Create("""{"Base": {"Stay": {"events": [[0, "Dance"]]}}}""");
        // The missing method is noticed as the animator is added, before the event is due.
        Assert.Equal(1, Log.ErrorCount);
        animator.Play("Base.FadeOut");
        Assert.Equal(2, Log.ErrorCount);
        game.Run(3);
        // An unknown state still becomes the current one and runs to its end, so a routine that
        // waits for that end goes on.
        Assert.True(animator.Current is { Name: "FadeOut", Time: >= 1 });
        // The count is static, so the errors provoked here are taken back before another test
        // looks at it.
        Log.ResetErrors();
    }

    /// <summary>
    /// The target of a transition is checked when the machine is added, without an animator that
    /// uses it.
    /// </summary>
    [Fact]
    public void A_machine_may_not_lead_nowhere() =>
        Assert.Equal("Bad.json(1): the layer \"Base\" has no state \"Open\"", Assert.Throws<FormatException>(
            () => AnimatorMachine.Add("Bad", """{"Base": {"None": {"next": {"Open": "isOpen"}}}}"""u8)).Message);

    /// <param name="machine">The name of a shipped one, or the text of a new one.</param>
    Animator Create(string machine)
    {
        if (machine.StartsWith('{'))
            AnimatorMachine.Add("Test", Encoding.UTF8.GetBytes(machine));
        return (Animator)target.Add(new Animator { States = machine.StartsWith('{') ? "Test" : machine });
    }

    /// <summary>What a routine sees that looks once a frame.</summary>
    List<string> StatesUntil(Animator animator, string last)
    {
        // The first state is noted before a frame runs. After that a name is added when it
        // changes, so a state that comes and goes within one frame stays out of the list. After
        // 100 frames the list is returned as it is, and the comparison fails instead of hanging.
        var seen = new List<string> { animator.Current.Name };
        for (int i = 0; i < 100 && !animator.Current.Is(last); i++)
        {
            game.Run();
            if (seen[^1] != animator.Current.Name)
                seen.Add(animator.Current.Name);
        }
        return seen;
    }

    /// <summary>
    /// Turning and scaling leave small rounding errors, so points within a thousandth count as
    /// equal.
    /// </summary>
    static void AssertNear(Vector2 expected, Vector2 actual) =>
        Assert.True(Vector2.Distance(expected, actual) < 1e-3f, $"expected {expected}, but it was {actual}");
}
