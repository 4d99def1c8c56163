/*
 * Checks how real time, scaled time and fixed steps hang together. The host is told how long a
 * frame lasts, so game.Run moves the clocks by a known amount and nothing depends on the speed of
 * the machine. Small components record or change the time from within OnStep, where the order of
 * steps and frames shows.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

[Collection("game")]
public sealed class TimeTests : IDisposable
{
    readonly RunningGame game = new();

    /// <summary>
    /// A 64th is exact in binary, so 256 frames add up to four seconds without rounding.
    /// </summary>
    public TimeTests() => game.Host.FrameSeconds = 1 / 64d;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(1, 50, 0.02f)]
    [InlineData(3, 150, 0.02f)]
    [InlineData(0.5f, 50, 0.01f)]
    [InlineData(0, 0, 0.02f)]
    [InlineData(-1, 0, 0.02f)]
    public void The_scale_gives_the_pace_of_steps_in_a_real_second_and_their_length(float scale, int steps, float length)
    {
        // Steps times length is the game time in a real second: 150 * 0.02 = 3, and 50 * 0.01 =
        // 0.5. Below zero counts as standing still.
        Time.Scale = scale;
        game.Run(64 * 4);
        Assert.InRange(Time.StepNumber, steps * 4 - 1, steps * 4);
        Assert.Equal(length, Time.StepLength);
        Assert.Equal(4, Time.UnscaledNow, 3);
        Assert.Equal(4 * Math.Max(0, scale), Time.Now, 3);
    }

    /// <summary>It would look for a host. The <see cref="StuckRunner"/> does all that is left, whoever left it.</summary>
    [Fact]
    public void What_a_game_leaves_undone_ends_with_it()
    {
        bool isDone = false;
        MainThread.Post(() => isDone = true);
        GameLoop.Stop();
        MainThread.Run();
        GameLoop.Start(game.Host);
        Assert.False(isDone);
    }

    [Fact]
    public void Steps_that_were_due_when_the_game_stopped_are_not_made_up_for()
    {
        new SceneObject().Add<Stopper>();
        Time.Scale = 3;
        // A frame is 0.3 game seconds here, enough for 15 steps of 0.02, but the first one sets
        // the scale to zero. The two short frames later add only 0.002 seconds, so at most one
        // more step may come.
        game.Host.FrameSeconds = 0.1;
        game.Run(5);
        Assert.Equal(1, Time.StepNumber);
        game.Host.FrameSeconds = 0.001;
        Time.Scale = 1;
        game.Run(2);
        Assert.InRange(Time.StepNumber, 1, 2);
    }

    [Fact]
    public void The_clocks_of_steps_and_frames_stay_together_through_all_changes_of_pace()
    {
        var clock = new SceneObject().Add<StepClock>();
        for (int i = 0; i < 3000; i++)
        {
            Time.Scale = i % 7 * 0.3f;
            game.Run();
            Assert.InRange(Time.Now - clock.Last, -1e-6, 0.08);
        }
    }

    sealed class Stopper : Component
    {
        bool hasStopped;

        protected internal override void OnStep()
        {
            if (!hasStopped)
                Time.Scale = 0;
            hasStopped = true;
        }
    }

    sealed class StepClock : Component
    {
        public double Last;

        protected internal override void OnStep() => Last = Time.Now;
    }
}
