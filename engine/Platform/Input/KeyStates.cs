namespace Tessaron.Engine;

/// <summary>Which keys are down. Each changes at most once a frame, so that nobody misses a short press.</summary>
sealed class KeyStates
{
    [Flags]
    enum State : byte { Up = 0, Down = 1, Changed = 2 }

    readonly State[] states = new State[Enum.GetValues<Key>().Length];

    public bool IsHeld(Key key) => (states[(int)key] & State.Down) != 0;

    public bool IsPressed(Key key) => (states[(int)key] & (State.Down | State.Changed)) == (State.Down | State.Changed);

    public void BeginFrame()
    {
        foreach (ref var state in states.AsSpan())
            state &= State.Down;
    }

    public void Clear() => Array.Clear(states);

    /// <summary>False when it has to wait for the next frame.</summary>
    public bool Apply(Key key, bool isDown)
    {
        ref var state = ref states[(int)key];
        if ((state & State.Changed) != 0)
            return false;
        if (isDown != ((state & State.Down) != 0))
            state = State.Changed | (isDown ? State.Down : State.Up);
        return true;
    }
}
