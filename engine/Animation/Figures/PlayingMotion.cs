namespace Tessaron.Engine;

/// <summary>
/// A motion that a figure plays, from the moment when it was set. After its end it stands for a later one, so that playing
/// on and on allocates nothing.
/// </summary>
public sealed class PlayingMotion : IMotionListener
{
    readonly FigurePlayer player;
    Playhead head;
    long lastStep, elapsedBeforeStep;

    internal PlayingMotion(FigurePlayer player) => this.player = player;

    /// <summary>Raised at its end; when it loops, at the end of each round.</summary>
    public event Action<PlayingMotion>? Completed;

    /// <summary>Raised when another motion takes its place or the figure is cleared.</summary>
    public event Action<PlayingMotion>? Ended;

    /// <summary>Raised with the name of an event that stands in the motion.</summary>
    public event Action<PlayingMotion, string>? Signalled;

    public string Name => Source.Motion.Name;

    public bool IsLoop { get => head.IsLoop; set => head.IsLoop = value; }

    /// <summary>
    /// Seconds since it began; they run on after the end and through all rounds. A jump calls out no events
    /// but those that lie exactly where it leads, at the next advance.
    /// </summary>
    public float Time
    {
        get => Ticks.ToSeconds(head.Elapsed);
        set
        {
            head.Elapsed = elapsedBeforeStep = Ticks.From(value);
            player.Forget();
        }
    }

    /// <summary>The moment of the motion that is shown, from 0 to its length.</summary>
    public float MotionTime => head.Moment;

    /// <summary>Seconds of one round.</summary>
    public float Length => Source.Motion.Seconds;

    /// <summary>How far it has run past its end, for the next motion to make up for.</summary>
    public float Overrun => Ticks.ToSeconds(Math.Max(0, head.Elapsed - Source.Motion.Length));

    internal BoundMotion Source { get; private set; } = null!;

    /// <summary>Whether it is just telling somebody about events; until then it can't stand for another motion.</summary>
    internal bool IsAdvancing { get; private set; }

    /// <summary>How far the drawn moment lies before the one that the last step reached.</summary>
    internal long TicksBehindStep => lastStep == Engine.Time.StepNumber && !Engine.Time.IsInStep
        ? (long)((head.Elapsed - elapsedBeforeStep) * (1 - Engine.Time.StepShare)) : 0;

    internal float MomentBefore(long ticks) => head.MomentAt(head.Elapsed - ticks);

    internal PlayingMotion Begin(BoundMotion source, bool isLoop)
    {
        (Source, head) = (source, new(source.Motion, isLoop));
        (lastStep, elapsedBeforeStep) = (-1, 0);
        (Completed, Ended, Signalled) = (null, null, null);
        return this;
    }

    internal void Advance(long ticks)
    {
        if (Engine.Time.IsInStep && lastStep != Engine.Time.StepNumber)
            (lastStep, elapsedBeforeStep) = (Engine.Time.StepNumber, head.Elapsed);
        bool wasAdvancing = IsAdvancing;
        IsAdvancing = true;
        try
        {
            head.Advance(ticks, this);
        }
        finally
        {
            IsAdvancing = wasAdvancing;
        }
    }

    internal void End() => Ended?.Invoke(this);

    bool IMotionListener.OnCalled(in MotionEvent called)
    {
        Signalled?.Invoke(this, called.Name);
        player.RaiseSignalled(this, called.Name);
        return player.Current == this;
    }

    bool IMotionListener.OnCompleted()
    {
        Completed?.Invoke(this);
        player.RaiseCompleted(this);
        return player.Current == this;
    }
}
