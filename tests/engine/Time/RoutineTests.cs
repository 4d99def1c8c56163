/*
 * Checks when the parts of a routine run, how routines end, and how awaited work comes back to the
 * main thread. A routine is an iterator of Wait values that belongs to a component: its first part
 * runs inside StartRoutine, the later ones while game.Run advances the frames. The parts write
 * into calls, so the order of that list shows the schedule. Nothing moves between calls of Run, so
 * each comparison depends on how many frames came before it.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

[Collection("game")]
public sealed class RoutineTests : IDisposable
{
    readonly RunningGame game = new();
    readonly List<string> calls = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void TheFirstPartRunsInsideTheStartingCallThenOnePartAFrame()
    {
        var routine = Host().StartRoutine(Steps());
        Assert.Equal(["one"], calls);
        game.Run();
        Assert.Equal(["one", "two"], calls);
        // The last wait has nothing after it, but the routine only ends once this frame carries
        // the iterator past it.
        game.Run();
        Assert.False(routine.IsRunning);

        IEnumerator<Wait> Steps()
        {
            calls.Add("one");
            yield return Wait.NextFrame;
            calls.Add("two");
            yield return Wait.NextFrame;
        }
    }

    [Fact]
    public void DeactivatingEndsRoutinesButTheRunningPartGoesOn()
    {
        var host = Host();
        host.StartRoutine(CloseItself());
        game.Run(3);
        Assert.Equal(["closed", "still here"], calls);

        IEnumerator<Wait> CloseItself()
        {
            yield return Wait.NextFrame;
            // An iterator can't be interrupted between two yields, so both entries below are still
            // made. The part after the next yield is dropped, though a third frame runs.
            host.Object.IsActiveSelf = false;
            calls.Add("closed");
            calls.Add("still here");
            yield return Wait.NextFrame;
            calls.Add("never");
        }
    }

    [Fact]
    public void AWaitBegunInsideAStepEndsWithIt()
    {
        var host = Host();
        new SceneObject("stepper").Add<Stepper>().OnStepped = () => host.StartRoutine(Hit());
        // Started before the first step, the loop already waits when the stepper starts a hit, so
        // it comes first at the end of each step.
        host.StartRoutine(Loop());
        game.Run(2);
        Assert.Equal(["loop 1", "hit 1", "loop 2", "hit 2"], calls);

        IEnumerator<Wait> Hit()
        {
            long step = Time.StepNumber;
            yield return Wait.EndOfStep;
            // The wait began in the middle of this step and must end with it, not with the next
            // one.
            Assert.Equal(step, Time.StepNumber);
            calls.Add($"hit {step}");
        }

        IEnumerator<Wait> Loop()
        {
            while (true)
            {
                yield return Wait.EndOfStep;
                calls.Add($"loop {Time.StepNumber}");
            }
        }
    }

    [Fact]
    public void InnerStepsGoOnWithoutLosingAFrame()
    {
        Host().StartRoutine(Outer());
        // A single frame has to finish the inner routine and carry the outer one on.
        game.Run();
        Assert.Equal(["inner", "outer"], calls);

        IEnumerator<Wait> Outer()
        {
            yield return Wait.For(Inner());
            calls.Add("outer");
        }

        IEnumerator<Wait> Inner()
        {
            yield return Wait.NextFrame;
            calls.Add("inner");
        }
    }

    [Fact]
    public void However_a_routine_ends_its_parts_clean_up_and_others_go_on()
    {
        var host = Host();
        var failing = host.StartRoutine(Outer(fails: true));
        var stopped = host.StartRoutine(Outer(fails: false));
        var waiting = host.StartRoutine(WaitFor(failing));
        stopped.Stop();
        // A second Stop does nothing, so each cleanup is listed once, the inner before the outer.
        stopped.Stop();
        Assert.Equal(["inner cleaned", "outer cleaned"], calls);
        game.Run(2);
        // The failing routine cleans up in the same order, and the one that waits for it goes on,
        // although it ended by an exception.
        Assert.Equal(["inner cleaned", "outer cleaned", "inner cleaned", "outer cleaned", "went on"], calls);
        Assert.Equal((false, false), (failing.IsRunning, waiting.IsRunning));
        // The exception is logged once and doesn't come out of Run.
        Assert.Equal(1, Log.ErrorCount);

        IEnumerator<Wait> Outer(bool fails)
        {
            using var _ = new Cleanup(() => calls.Add("outer cleaned"));
            yield return Wait.For(Inner(fails));
            calls.Add("never");
        }

        IEnumerator<Wait> Inner(bool fails)
        {
            using var _ = new Cleanup(() => calls.Add("inner cleaned"));
            yield return Wait.NextFrame;
            if (fails)
                throw new InvalidOperationException("On purpose.");
        }

        IEnumerator<Wait> WaitFor(Routine other)
        {
            yield return Wait.For(other);
            calls.Add("went on");
        }
    }

    [Fact]
    public async Task Awaited_work_goes_on_here_and_is_cancelled_with_its_component()
    {
        var host = Host();
        bool isReady = false;
        var done = Work();
        game.Run(2);
        isReady = true;
        game.Run(2);
        Assert.Equal(["ready"], calls);
        // Must be false again, or the second wait would have no reason to last until its host is
        // destroyed.
        isReady = false;
        var cancelled = Work();
        host.Object.Destroy();
        game.Run();
        // Awaited only after the frames: this method drives the game itself, so awaiting earlier
        // would wait for frames that never come.
        await done;
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => cancelled);

        async Task Work()
        {
            await host.Until(() => isReady);
            Assert.True(MainThread.IsHere);
            calls.Add("ready");
        }
    }

    static Noop Host() => new SceneObject("host").Add<Noop>();

    /// <summary>
    /// A using in an iterator ends when an exception passes through it or the iterator is disposed,
    /// so this shows that a routine was really closed.
    /// </summary>
    sealed class Cleanup(Action clean) : IDisposable
    {
        public void Dispose() => clean();
    }

    sealed class Noop : Component;

    sealed class Stepper : Component
    {
        public Action OnStepped = () => { };
        protected internal override void OnStep() => OnStepped();
    }
}
