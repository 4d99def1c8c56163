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
        host.StartRoutine(Loop());
        game.Run(2);
        Assert.Equal(["loop 1", "hit 1", "loop 2", "hit 2"], calls);

        IEnumerator<Wait> Hit()
        {
            long step = Time.StepNumber;
            yield return Wait.EndOfStep;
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

    static Noop Host() => new SceneObject("host").Add<Noop>();

    sealed class Noop : Component;

    sealed class Stepper : Component
    {
        public Action OnStepped = () => { };
        protected internal override void OnStep() => OnStepped();
    }
}
