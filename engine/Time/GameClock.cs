/*
 * Hands out timers that ring only while Tick runs, on its caller's thread. CreateTimer lists an
 * Alarm; Tick lets each compare its due time with this clock's seconds, then drops the disposed
 * ones. Scaled and Unscaled differ in the time they read, and each keeps its own alarms.
 */
namespace Tessaron.Engine;

/// <summary>The game's time for streams, whose timers tick on the main thread between the frame's hooks and its drawing.</summary>
public sealed class GameClock : TimeProvider
{
    /// <summary>Follows the time scale; streams use it unless they are given another.</summary>
    public static readonly GameClock Scaled = new(() => Time.Now);

    public static readonly GameClock Unscaled = new(() => Time.UnscaledNow);

    readonly Func<double> seconds;
    readonly List<Alarm> alarms = [];

    GameClock(Func<double> seconds) => this.seconds = seconds;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override TimeZoneInfo LocalTimeZone => GameLoop.Host.TimeZone;

    public override DateTimeOffset GetUtcNow() => Time.Date.ToUniversalTime();

    public override long GetTimestamp() => (long)(seconds() * TimeSpan.TicksPerSecond);

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var alarm = new Alarm(this, () => callback(state));
        alarm.Change(dueTime, period);
        alarms.Add(alarm);
        return alarm;
    }

    internal void Reset() => alarms.Clear();

    internal void Tick()
    {
        // Those set meanwhile wait for the next frame.
        for (int i = 0, count = alarms.Count; i < count; i++)
            alarms[i].Tick(seconds());
        // Dispose only sets a flag, so a callback can end any timer without shifting the indices
        // of the loop above.
        alarms.RemoveAll(static alarm => alarm.IsDisposed);
    }

    sealed class Alarm(GameClock clock, Action ring) : ITimer
    {
        double due, interval;

        public bool IsDisposed { get; private set; }

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            // A negative due time, such as Timeout.InfiniteTimeSpan, never comes.
            due = dueTime < TimeSpan.Zero ? double.PositiveInfinity : clock.seconds() + dueTime.TotalSeconds;
            // Without a period, the first ring moves the due time to infinity: the timer rings
            // once.
            interval = period <= TimeSpan.Zero ? double.PositiveInfinity : period.TotalSeconds;
            return !IsDisposed;
        }

        public void Tick(double now)
        {
            while (now >= due && !IsDisposed)
            {
                // Moved on before the ring, so that a Change in the callback isn't overwritten.
                // Missed periods are made up for: due at 1 with interval 0.5, a tick at 2.2 rings
                // three times.
                due += interval;
                Guard.Run(ring, static ring => ring());
            }
        }

        public void Dispose() => IsDisposed = true;

        public ValueTask DisposeAsync()
        {
            Dispose();
            return default;
        }
    }
}
