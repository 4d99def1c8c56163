namespace Tessaron.Engine;

/// <summary>A name that is called out when a motion passes this time.</summary>
/// <param name="Time">In ticks of <see cref="TimeSpan"/>.</param>
public readonly record struct MotionEvent(long Time, string Name, float? Number = null);
