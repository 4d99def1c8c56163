/*
 * Checks the order and the moment in which a figure's player reports what happens. The constructor
 * writes the player's four events into one list of calls; a test sets a motion, advances the
 * player and compares that list through AssertCalls. xUnit builds a new instance per test, hence a
 * fresh player and an empty list.
 */
namespace Tessaron.Tests;

using System.Text;
using Tessaron.Engine;

public class FigurePlayerTests
{
    const string Motions = """
        {"Hit": {"time": 0.3, "events": [[0, "Swing"], [0.1, "Blow"], [0.3, "Rest"]], "bones": {}},
         "Run": {"time": 0.1, "loop": true, "events": [[0.04, "Step"]], "bones": {}}}
        """;

    readonly FigurePlayer player = FigureFixture.Play(Motions);
    readonly List<string> calls = [];

    public FigurePlayerTests()
    {
        player.Started += motion => calls.Add($"{motion.Name} starts");
        player.Ended += motion => calls.Add($"{motion.Name} ends");
        player.Completed += motion => calls.Add($"{motion.Name} complete");
        player.Signalled += (_, name) => calls.Add(name);
    }

    /// <summary>
    /// Floats of 0.02 added up fifteen times need not give 0.3f, yet the time must land there
    /// exactly: a sum slightly too small would put off Rest and the completion by a step.
    /// </summary>
    [Fact]
    public void Fifteen_steps_make_exactly_three_tenths_of_a_second()
    {
        var hit = player.Set("Hit", false);
        player.Advance(0);
        AssertCalls("Hit starts, Swing");
        for (int i = 0; i < 14; i++)
            player.Advance(0.02f);
        AssertCalls("Blow");
        player.Advance(0.02f);
        AssertCalls("Rest, Hit complete");
        Assert.Equal((0.3f, 0.3f, 0), (hit.Time, hit.Length, hit.Overrun));
        // Past the end MotionTime stands still at 0.3, and the excess goes to Overrun without a
        // second completion.
        player.Advance(0.02f);
        AssertCalls("");
        Assert.Equal((0.3f, 0.02f), (hit.MotionTime, hit.Overrun));
    }

    [Fact]
    public void Each_round_of_a_loop_completes()
    {
        player.Set("Run", true);
        player.Speed = 2.5f;
        // 0.1 s at speed 2.5 is 0.25 s of motion: Step falls at 0.04, 0.14 and 0.24, the rounds
        // end at 0.1 and 0.2, and 0.05 is left in the third.
        player.Advance(0.1f);
        AssertCalls("Run starts, Step, Run complete, Step, Run complete, Step");
        Assert.Equal(0.05f, player.Current!.MotionTime);
        // A negative speed leaves the time where it is instead of playing backwards.
        player.Speed = -1;
        player.Advance(0.1f);
        AssertCalls("");
        Assert.Equal(0.05f, player.Current!.MotionTime);
    }

    /// <summary>
    /// Setting Time passes over the events in between. The Advance of 0 then reports what lies at
    /// the new time, so 0.2 gives nothing and 0.3 completes the motion a second time.
    /// </summary>
    [Theory]
    [InlineData(0.1f, "Blow")]
    [InlineData(0.2f, "")]
    [InlineData(0.3f, "Rest, Hit complete")]
    [InlineData(0, "Swing")]
    public void A_jump_calls_only_what_lies_exactly_there(float time, string expected)
    {
        var hit = player.Set("Hit", false);
        player.Advance(1);
        calls.Clear();
        hit.Time = time;
        player.Advance(0);
        AssertCalls(expected);
    }

    /// <summary>
    /// Follow runs inside Advance with an overrun of 0.02 s, so Run is taken 0.05 s in and passes
    /// its Step at 0.04. The motion's own listeners are called before the player's, which is why
    /// "Hit complete" comes last.
    /// </summary>
    [Fact]
    public void A_completion_may_begin_the_next_motion_and_listeners_may_leave()
    {
        var hit = player.Set("Hit", false);
        hit.Completed += Follow;
        player.Advance(0.32f);
        AssertCalls("Hit starts, Swing, Blow, Rest, Hit ends, Run starts, Step, Hit complete");
        Assert.Equal("Run", player.Current!.Name);

        void Follow(PlayingMotion ended)
        {
            ended.Completed -= Follow;
            player.Set("Run", true);
            player.Advance(ended.Overrun + 0.03f);
        }
    }

    [Fact]
    public void A_missing_motion_completes_with_a_line_in_the_log()
    {
        var lines = new List<string>();
        var writer = Log.Writer;
        // The writer is static and this class may run beside others that log from their own
        // threads, hence the lock, and Contains instead of a comparison of the whole list.
        Log.Writer = (_, message) => { lock (lines) lines.Add(message); };
        try
        {
            Assert.Null(player.Data.GetLength("Dance"));
            player.Set("Dance", false);
            player.Advance(0);
            AssertCalls("Dance starts");
            player.Advance(0.02f);
            AssertCalls("Dance complete");
        }
        finally
        {
            Log.Writer = writer;
        }
        Assert.Contains("arm.svg has no motion \"Dance\".", lines);
    }

    [Fact]
    public void Steady_play_allocates_nothing()
    {
        // This player has no listeners, since those of the shared one build strings and would
        // allocate. The first Play warms up; its 20 steps of 0.02 s cover four rounds.
        var silent = FigureFixture.Play("""{"Run": {"time": 0.1, "events": [[0.04, "Step"]], "bones": {"Arm": {"turn": [[0, 5], [0.1, 9]]}}}}""");
        silent.Set("Run", true);
        Play();
        Assert.Equal(0, Allocations.InSteady(() => Play()));

        void Play()
        {
            for (int i = 0; i < 20; i++)
            {
                silent.Advance(0.02f);
                _ = silent.GetBone("Hand")!.Position;
                _ = silent.GetPolygon("Collision", Affine.Identity);
            }
        }
    }

    [Fact]
    public void A_motion_can_have_several_names()
    {
        var figure = FigureFixture.Play("""{"Run": {"time": 0.1, "events": [[0.04, "Step"]]}, "Rennen": "Run"}""");
        var steps = new List<string>();
        figure.Signalled += (_, name) => steps.Add(name);
        figure.Set("Rennen", false);
        figure.Advance(0.08f);
        Assert.Equal(["Step"], steps);
    }

    /// <summary>
    /// The motion stands on the second line of the text, hence the (2) in the messages.
    /// </summary>
    [Theory]
    [InlineData("""{"time": 1, "bones": {"Arm": {"spin": [[0, 1]]}}}""", "there is no channel \"spin\"")]
    [InlineData("""{"time": 1, "bones": {"Arm": {"turn": [[1, 1], [0, 2]]}}}""", "the times of keys must rise")]
    [InlineData("""{"time": 1, "bones": {"Arm": {"turn": [[0, 1, "fast"]]}}}""", "there is no ease \"fast\"")]
    [InlineData("""{"bones": {}}""", "\"Run\" needs a time above 0")]
    public void Faults_in_motion_files_are_named_with_their_line(string motion, string fault) =>
        Assert.Equal($"new.json(2): {fault}", Assert.Throws<FormatException>(
            () => MotionReader.Read(Encoding.UTF8.GetBytes($$"""
                {
                "Run": {{motion}} }
                """), "new.json")).Message);

    /// <summary>
    /// Empties the list after comparing, so the next call sees only what was reported since this
    /// one.
    /// </summary>
    void AssertCalls(string expected)
    {
        Assert.Equal(expected, string.Join(", ", calls));
        calls.Clear();
    }
}
