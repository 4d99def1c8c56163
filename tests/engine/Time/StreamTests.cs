/*
 * Checks that R3's timers and value watchers follow the frames of the game. Each test subscribes
 * first, moves time on with game.Run and then compares what a list has collected. The test class
 * is made anew for each test, so no subscription meets the game of another.
 */
namespace Tessaron.Tests;

using R3;
using Tessaron.Engine;

[Collection("game")]
public sealed class StreamTests : IDisposable
{
    readonly RunningGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Timers_tick_by_the_games_clocks_on_its_thread()
    {
        var ticks = new List<string>();
        Observable.Timer(TimeSpan.Zero, TimeSpan.FromSeconds(1)).Subscribe(_ => Add("scaled"));
        Observable.Timer(TimeSpan.Zero, TimeSpan.FromSeconds(1), GameClock.Unscaled).Subscribe(_ => Add("unscaled"));
        game.Run();
        Assert.Equal(["scaled", "unscaled"], ticks);

        Time.Scale = 0;
        // At scale zero only the unscaled timer goes on, and 101 frames take it past two more
        // seconds but not a third.
        game.Run(101);
        Assert.Equal(["scaled", "unscaled", "unscaled", "unscaled"], ticks);

        void Add(string tick)
        {
            Assert.True(MainThread.IsHere);
            ticks.Add(tick);
        }
    }

    [Fact]
    public void Changes_of_a_value_are_told_once_a_frame_until_the_owner_goes()
    {
        var owner = new SceneObject("owner").Add<Owner>();
        var seen = new List<int>();
        // The 0 is told at the start, the 1 is overwritten before a frame sees it, and the 4 comes
        // after the owner's lifetime.
        Observable.EveryValueChanged(owner, o => o.Value).Subscribe(seen.Add).RegisterTo(owner.Lifetime);
        owner.Value = 1;
        owner.Value = 2;
        game.Run(2);
        owner.Value = 3;
        game.Run();
        owner.Destroy();
        owner.Value = 4;
        game.Run();
        Assert.Equal([0, 2, 3], seen);
    }

    sealed class Owner : Component
    {
        public int Value;
    }
}
