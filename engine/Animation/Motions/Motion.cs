namespace Tessaron.Engine;

/// <summary>How figures or objects move for some time: keys by bone and channel, and events.</summary>
public sealed record Motion(string Name, long Length, bool IsLoop, MotionEvent[] Events, MotionTrack[] Tracks)
{
    /// <summary>A motion that somebody asked for and nobody drew: a moment of rest, which ends like any other.</summary>
    internal static Motion Missing(string name) => new(name, Ticks.From(0.02), false, [], []);

    public float Seconds => Ticks.ToSeconds(Length);
}
