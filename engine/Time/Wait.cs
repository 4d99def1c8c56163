namespace Tessaron.Engine;

/// <summary>What a routine waits for: <c>yield return Wait.Seconds(0.5f);</c></summary>
public readonly struct Wait
{
    enum Kind { Frame, EndOfStep, EndOfFrame, Time, RealTime, Condition, Routine, Task, Steps }

    readonly Kind kind;
    readonly double due;
    readonly object? subject;

    Wait(Kind kind, double due = 0, object? subject = null) => (this.kind, this.due, this.subject) = (kind, due, subject);

    public static Wait NextFrame => default;

    /// <summary>Ends with the step that is just running, or with the next one.</summary>
    public static Wait EndOfStep => new(Kind.EndOfStep);

    /// <summary>After the frame was drawn.</summary>
    public static Wait EndOfFrame => new(Kind.EndOfFrame);

    public static Wait Seconds(float scaled) => new(Kind.Time, Time.Now + scaled);

    public static Wait RealSeconds(float seconds) => new(Kind.RealTime, Time.UnscaledNow + seconds);

    /// <summary>Asked once a frame.</summary>
    public static Wait Until(Func<bool> condition) => new(Kind.Condition, subject: condition);

    /// <summary>Until the other routine has ended, in whatever way.</summary>
    public static Wait For(Routine routine) => new(Kind.Routine, subject: routine);

    /// <summary>Until awaited work is done, in whatever way.</summary>
    public static Wait For(Task task) => new(Kind.Task, subject: task);

    /// <summary>Runs these steps as part of the waiting routine.</summary>
    public static Wait For(IEnumerator<Wait> steps) => new(Kind.Steps, subject: steps);

    internal bool IsEndOfStep => kind == Kind.EndOfStep;
    internal bool IsEndOfFrame => kind == Kind.EndOfFrame;
    internal IEnumerator<Wait>? Steps => kind == Kind.Steps ? (IEnumerator<Wait>)subject! : null;

    internal bool IsOver => kind switch
    {
        Kind.Time => Time.Now >= due,
        Kind.RealTime => Time.UnscaledNow >= due,
        Kind.Condition => ((Func<bool>)subject!)(),
        Kind.Task => ((Task)subject!).IsCompleted,
        Kind.Routine => !((Routine)subject!).IsRunning,
        _ => true,
    };
}
