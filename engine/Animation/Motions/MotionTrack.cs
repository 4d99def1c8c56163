namespace Tessaron.Engine;

/// <summary>The keys by which a motion changes one channel of one bone or object.</summary>
/// <param name="Target">The name of the bone or object.</param>
/// <param name="Keys">At least one, in rising order of time.</param>
public sealed record MotionTrack(string Target, MotionChannel Channel, MotionKey[] Keys)
{
    /// <summary>Before the first and after the last key the value stands still.</summary>
    public (float X, float Y, float Z) At(float time)
    {
        int next = 0;
        while (next < Keys.Length && Keys[next].Time <= time)
            next++;
        ref readonly var from = ref Keys[Math.Max(0, next - 1)];
        if (next == 0 || next == Keys.Length)
            return (from.X, from.Y, from.Z);
        ref readonly var to = ref Keys[next];
        float share = from.Ease.Apply((time - from.Time) / (to.Time - from.Time));
        return (from.X + (to.X - from.X) * share, from.Y + (to.Y - from.Y) * share, from.Z + (to.Z - from.Z) * share);
    }
}
