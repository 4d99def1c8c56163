namespace Tessaron.Engine;

/// <summary>Work that goes on over several frames; it ends with its component's object.</summary>
public sealed class Routine
{
    readonly Stack<IEnumerator<Wait>> steps = new();
    bool isAdvancing;

    internal Routine(Component owner, IEnumerator<Wait> first)
    {
        Owner = owner;
        steps.Push(first);
    }

    public bool IsRunning { get; private set; } = true;

    internal Component Owner { get; }
    internal Wait Wait { get; private set; }

    /// <summary>It ends silently; a part that is just running goes on to its end.</summary>
    public void Stop()
    {
        IsRunning = false;
        if (!isAdvancing)
            Leave();
    }

    /// <summary>Runs up to the next wait. A failure is logged and ends the whole routine.</summary>
    internal void Advance()
    {
        isAdvancing = true;
        try
        {
            while (IsRunning && !MoveNext()) { }
        }
        catch (Exception exception)
        {
            Log.Error(exception);
            IsRunning = false;
        }
        isAdvancing = false;
        if (!IsRunning)
            Leave();
    }

    /// <summary>True when it has come to a wait.</summary>
    bool MoveNext()
    {
        var innermost = steps.Peek();
        if (!innermost.MoveNext())
        {
            steps.Pop().Dispose();
            IsRunning = steps.Count > 0 && IsRunning;
            return false;
        }
        Wait = innermost.Current;
        if (Wait.Steps is not { } inner)
            return true;
        steps.Push(inner);
        return false;
    }

    /// <summary>Lets each of its parts clean up, the innermost first.</summary>
    void Leave()
    {
        while (steps.TryPop(out var part))
            Guard.Run(part, static left => left.Dispose());
    }
}
