namespace Tessaron.Engine;

/// <summary>A short motion that lies over whatever a figure plays: the channels that it names follow it, and ease back at its end.</summary>
sealed class OverlaidMotion(int boneCount)
{
    /// <summary>The share of its time in which it gives way.</summary>
    const float Ending = 0.3f;

    readonly Pose[] below = new Pose[boneCount];
    BoundMotion? motion;
    bool isWhole;
    long elapsed;

    public bool IsPlaying => motion != null;

    /// <param name="isWhole">Channels that it doesn't name are at rest meanwhile.</param>
    public void Begin(BoundMotion motion, bool isWhole) => (this.motion, this.isWhole, elapsed) = (motion, isWhole, 0);

    public void End() => motion = null;

    public void Advance(long ticks)
    {
        elapsed += ticks;
        if (Ticks.ToSeconds(elapsed) >= motion?.Motion.Seconds)
            End();
    }

    /// <param name="behind">Ticks before now.</param>
    public void Apply(Span<Pose> poses, ReadOnlySpan<Pose> rest, long behind)
    {
        if (motion == null)
            return;
        float length = motion.Motion.Seconds, time = Math.Max(0, Ticks.ToSeconds(elapsed - behind));
        poses.CopyTo(below);
        if (isWhole)
            rest.CopyTo(poses);
        motion.Apply(time, poses);
        float share = (length - time) / (length * Ending);
        if (share < 1)
            for (int i = 0; i < below.Length; i++)
                poses[i] = Pose.Mix(below[i], poses[i], share);
    }
}
