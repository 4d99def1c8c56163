namespace Tessaron.Engine;

/// <summary>Where a motion stands in time. It runs on after the end and through all rounds.</summary>
struct Playhead(Motion motion, bool isLoop)
{
    long elapsed;
    int jumps;
    bool isAtStart = true, isComplete;

    public readonly Motion Motion { get; } = motion;
    public bool IsLoop = isLoop;

    /// <summary>A jump calls out no events but those that lie exactly where it leads, at the next advance.</summary>
    public long Elapsed
    {
        readonly get => elapsed;
        set
        {
            elapsed = value;
            (isAtStart, isComplete) = (true, false);
            jumps++;
        }
    }

    /// <summary>The moment of the motion that is shown, in seconds.</summary>
    public readonly float Moment => MomentAt(elapsed);

    public readonly float MomentAt(long time) =>
        Ticks.ToSeconds(IsLoop ? (time % Motion.Length + Motion.Length) % Motion.Length : Math.Clamp(time, 0, Motion.Length));

    /// <summary>Moves on and tells what is passed; backwards nothing is.</summary>
    public void Advance(long ticks, IMotionListener listener)
    {
        long from = elapsed;
        elapsed += ticks;
        if (ticks < 0)
            return;
        bool includesFrom = isAtStart;
        isAtStart = false;
        long to = elapsed;
        int jumpsBefore = jumps;
        while (true)
        {
            long round = IsLoop ? from / Motion.Length * Motion.Length : 0;
            foreach (ref readonly var called in Motion.Events.AsSpan())
            {
                long time = round + called.Time;
                bool isPassed = time <= to && (time > from || (time == from && includesFrom));
                if (isPassed && (!listener.OnCalled(called) || jumps != jumpsBefore))
                    return;
            }
            if (isComplete || to < round + Motion.Length)
                return;
            isComplete = !IsLoop;
            if (!listener.OnCompleted() || jumps != jumpsBefore || !IsLoop)
                return;
            from = round + Motion.Length;
            includesFrom = true;
        }
    }
}
