namespace Tessaron.Engine;

/// <summary>Work that goes on over several frames; it ends with its component's object.</summary>
public sealed class Routine
{
    readonly Stack<IEnumerator<Wait>> steps = new();

    internal Routine(Component owner, IEnumerator<Wait> first)
    {
        Owner = owner;
        steps.Push(first);
    }

    public bool IsRunning { get; private set; } = true;

    internal Component Owner { get; }
    internal Wait Wait { get; private set; }

    /// <summary>It ends silently; a part that is just running goes on to its end.</summary>
    public void Stop() => IsRunning = false;

    /// <summary>Runs up to the next wait.</summary>
    internal void Advance()
    {
        while (IsRunning)
        {
            if (!MoveNext())
                continue;
            Wait = steps.Peek().Current;
            if (Wait.Steps is not { } inner)
                return;
            steps.Push(inner);
        }
    }

    /// <summary>False when the innermost steps are done and the outer ones go on.</summary>
    bool MoveNext()
    {
        try
        {
            if (steps.Peek().MoveNext())
                return true;
        }
        catch (Exception exception)
        {
            Log.Error(exception);
        }
        steps.Pop();
        if (steps.Count == 0)
            IsRunning = false;
        return false;
    }
}
