/*
 * Checks the battle clock, which several objects may stop or slow down at once. TimeManager keeps
 * one request for each requester, and the tests use two, pause and choice, to see which one
 * counts. The callbacks write into heard, so its text shows both what happened and in which order.
 * Timers and routines that wait for a battle step are tested against the same stops.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Engine;

[Collection("game")]
public sealed class BattleTimeTests : IDisposable
{
    readonly StartedBattle battle = new();
    readonly SceneObject pause = new("Pause"), choice = new("Choice");
    readonly TimeManager time;
    string heard = "";

    public BattleTimeTests()
    {
        time = battle.Hub.Time;
        time.GameStopCallback += requester => heard += $"{requester.Name} stops. ";
        time.PauseScreenSwitchingCallback += last => heard += $"{last?.Name} still stops. ";
        time.GameRestartCallback += () => heard += "Go on. ";
    }

    public void Dispose() => battle.Dispose();

    [Fact]
    public void The_game_stands_still_until_nobody_stops_it_any_longer()
    {
        time.GameStop(pause);
        time.GameStop(choice);
        // One requester remains, so the game stays stopped and the callback names the one that
        // still holds it.
        time.ResetTimeScale(pause);
        Assert.True(time.IsStop && time.IsPause);
        time.ResetTimeScale(choice);
        Assert.False(time.IsStop || time.IsPause);
        Assert.Equal("Pause stops. Choice stops. Choice still stops. Go on. ", heard);
    }

    [Fact]
    public void The_slowest_wins_and_a_slow_request_takes_the_place_of_a_stop()
    {
        time.GameStop(pause);
        time.SetTimeScale(choice, 0.5f);
        Assert.Equal(0, time.TimeScale);
        time.SetTimeScale(pause, 0.3f);
        // The new request replaces the stop of the same requester, and 0.3 is below the 0.5 of
        // choice. The step shrinks with it to 0.006 s, so slow motion stays smooth.
        Assert.Equal((0.3f, false, 0.02f * 0.3f), (time.TimeScale, time.IsPause, Time.StepLength));
        time.SetTimeScale(pause, 3);
        time.ResetTimeScale(choice);
        // Faster than usual does not lengthen the step: it stays at 0.02 s.
        Assert.Equal((3, 0.02f), (time.TimeScale, Time.StepLength));
        time.SetTimeScale(pause, 0);
        // A speed of 0 stands still like a stop, but only GameStop counts as a pause.
        Assert.True(time.IsStop && !time.IsPause);
    }

    [Fact]
    public void Timers_stop_with_the_game_and_only_some_slow_down_with_it()
    {
        time.SetTimeScale(choice, 0.5f);
        time.Timer(() => heard += "real ", 1, isUnscale: true);
        time.Timer(() => heard += "slow ", 1);
        time.Timer(() => heard += "now ", 0);
        time.GameStop(pause);
        heard = heard.Replace("Pause stops. ", "");
        battle.Run(200);
        Assert.Equal("now ", heard);
        time.ResetTimeScale(pause);
        heard = "";
        // 52 frames are 1.04 s, enough for the real second. At half speed the other timer has only
        // 0.52 s by then and needs the next 52 frames as well.
        battle.Run(52);
        Assert.Equal("real ", heard);
        battle.Run(52);
        Assert.Equal("real slow ", heard);
    }

    [Fact]
    public void Waiting_for_a_battle_step_ends_with_the_step_that_runs_but_never_in_a_stopped_one()
    {
        var waiter = new SceneObject("Waiter").Add<Waiter>();
        battle.Run();
        Assert.Equal((1, 1), (waiter.Called, waiter.Resumed));
        waiter.Stop = pause;
        battle.Run(10);
        Assert.Equal((1, 1), (waiter.Called, waiter.Resumed));
        time.ResetTimeScale(pause);
        battle.Run();
        // One call was left over from the step that stopped the game, and the step now running
        // adds another: 1 + 2.
        Assert.Equal((3, 3), (waiter.Called, waiter.Resumed));
        waiter.Object.IsActiveSelf = false;
        battle.Run(2);
        Assert.Equal(3, waiter.Called);
    }

    sealed class Waiter : Component
    {
        public int Called, Resumed;

        /// <summary>Stops the game in its next step.</summary>
        [Derived] public SceneObject? Stop { get; set; }

        protected internal override void OnStep()
        {
            // Both waits are set before the game is stopped below, so that a stop finds them
            // pending.
            WaitForBattleUpdate.Update.Call(this, () => Called++);
            StartRoutine(WaitToo());
            if (Stop != null)
                BattleUtility.I.Time.GameStop(Stop);
            // Cleared so that the next step does not stop the game again after the test has let it
            // go on.
            Stop = null;
        }

        IEnumerator<Wait> WaitToo()
        {
            yield return Wait.For(WaitForBattleUpdate.Update.Wait());
            Resumed++;
        }
    }
}
