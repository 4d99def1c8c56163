namespace Tessaron.Engine;

/// <summary>A motion that a figure plays or played, from the moment when it was set.</summary>
public sealed class PlayingMotion
{
    readonly FigurePlayer player;
    long elapsed;
    int jumps;
    bool isAtStart = true, isComplete;

    internal PlayingMotion(FigurePlayer player, FigureMotion motion, bool isLoop) =>
        (this.player, Source, IsLoop) = (player, motion, isLoop);

    /// <summary>Raised at its end; when it loops, at the end of each round.</summary>
    public event Action<PlayingMotion>? Completed;

    /// <summary>Raised when another motion takes its place or the figure is cleared.</summary>
    public event Action<PlayingMotion>? Ended;

    /// <summary>Raised with the name of an event that stands in the motion.</summary>
    public event Action<PlayingMotion, string>? Signalled;

    public string Name => Source.Motion.Name;

    public bool IsLoop { get; set; }

    /// <summary>
    /// Seconds since it began; they run on after the end and through all rounds. A jump calls out no events
    /// but those that lie exactly where it leads, at the next advance.
    /// </summary>
    public float Time
    {
        get => Ticks.ToSeconds(elapsed);
        set
        {
            elapsed = Ticks.From(value);
            (isAtStart, isComplete) = (true, false);
            jumps++;
            player.Forget();
        }
    }

    /// <summary>The moment of the motion that is shown, from 0 to its length.</summary>
    public float MotionTime => Ticks.ToSeconds(Moment);

    /// <summary>Seconds of one round.</summary>
    public float Length => Source.Motion.Seconds;

    /// <summary>How far it has run past its end, for the next motion to make up for.</summary>
    public float Overrun => Ticks.ToSeconds(Math.Max(0, elapsed - Source.Motion.Length));

    internal FigureMotion Source { get; }

    long Moment
    {
        get
        {
            long length = Source.Motion.Length;
            return IsLoop ? (elapsed % length + length) % length : Math.Clamp(elapsed, 0, length);
        }
    }

    /// <summary>Moves on and calls out what is passed; backwards nothing is.</summary>
    internal void Advance(long ticks)
    {
        long from = elapsed;
        elapsed += ticks;
        if (ticks < 0)
            return;
        bool includesFrom = isAtStart;
        isAtStart = false;
        long length = Source.Motion.Length, to = elapsed;
        int jumpsBefore = jumps;
        while (true)
        {
            long roundStart = IsLoop ? from / length * length : 0;
            foreach (var called in Source.Motion.Events)
            {
                long time = roundStart + called.Time;
                if (time > to || time < from || (time == from && !includesFrom))
                    continue;
                Signalled?.Invoke(this, called.Name);
                player.RaiseSignalled(this, called.Name);
                if (IsInterrupted())
                    return;
            }
            if (isComplete || to < roundStart + length)
                return;
            isComplete = !IsLoop;
            Completed?.Invoke(this);
            player.RaiseCompleted(this);
            if (!IsLoop || IsInterrupted())
                return;
            from = roundStart + length;
            includesFrom = true;
        }

        bool IsInterrupted() => player.Current != this || jumps != jumpsBefore;
    }

    internal void End() => Ended?.Invoke(this);
}
