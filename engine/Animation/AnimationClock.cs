namespace Tessaron.Engine;

/// <summary>Whose seconds an animation counts.</summary>
public enum AnimationClock
{
    /// <summary>The game's: they slow down and stop with it.</summary>
    Scaled,
    /// <summary>Real ones, but none while the game stands still.</summary>
    UnscaledWhileRunning,
    /// <summary>Real ones, always.</summary>
    Unscaled,
    /// <summary>Those that a figure's own function gives.</summary>
    Own,
}

static class AnimationClockExtensions
{
    /// <summary>Seconds since the last frame, or of the step that is running.</summary>
    public static float Delta(this AnimationClock clock, Func<float>? own = null) => clock switch
    {
        AnimationClock.Scaled => Time.Delta,
        AnimationClock.UnscaledWhileRunning => Time.Scale == 0 ? 0 : Time.UnscaledDelta,
        AnimationClock.Unscaled => Time.UnscaledDelta,
        _ => own?.Invoke() ?? 0,
    };
}
