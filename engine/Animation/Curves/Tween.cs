namespace Tessaron.Engine;

/// <summary>Leads a number evenly from one value to another, frame by frame.</summary>
public static class Tween
{
    /// <summary>Runs on unscaled time and ends silently with the owner's object.</summary>
    /// <param name="change">Gets the number in each frame, the last time exactly <paramref name="to"/>.</param>
    public static Routine Start(Component owner, float from, float to, float seconds, Action<float> change, Action? end = null, float delay = 0) =>
        owner.StartRoutine(Run(from, to, seconds, change, end, delay));

    static IEnumerator<Wait> Run(float from, float to, float seconds, Action<float> change, Action? end, float delay)
    {
        if (delay > 0)
            yield return Wait.RealSeconds(delay);
        for (float time = 0; time < seconds; time += Time.UnscaledDelta)
        {
            change(from + (to - from) * (time / seconds));
            yield return Wait.NextFrame;
        }
        change(to);
        end?.Invoke();
    }
}
