namespace Tessaron.Engine;

/// <summary>A motion that is seen in place of whatever a figure plays, for as long as somebody wants it.</summary>
sealed class StandInMotion(int boneCount)
{
    /// <summary>In which it comes and goes.</summary>
    static readonly long passing = Ticks.From(0.12);

    readonly Pose[] below = new Pose[boneCount];
    BoundMotion? motion;
    bool isWanted;
    long elapsed, presence;

    public bool IsPlaying => motion != null;

    public void Want(BoundMotion? wanted, bool isSudden)
    {
        isWanted = wanted != null;
        if (wanted == null || wanted == motion)
            return;
        (motion, elapsed, presence) = (wanted, 0, isSudden ? passing : 0);
    }

    /// <summary>Without passing.</summary>
    public void End() => (motion, isWanted, presence) = (null, false, 0);

    public void Advance(long ticks)
    {
        elapsed += ticks;
        presence = Math.Clamp(presence + (isWanted ? ticks : -ticks), 0, passing);
        if (presence == 0 && !isWanted)
            motion = null;
    }

    /// <param name="behind">Ticks before now.</param>
    public void Apply(Span<Pose> poses, ReadOnlySpan<Pose> rest, long behind)
    {
        if (motion == null)
            return;
        poses.CopyTo(below);
        rest.CopyTo(poses);
        motion.Apply(Ticks.ToSeconds(Math.Max(0, elapsed - behind) % motion.Motion.Length), poses);
        float share = Ease.Smooth.Apply((float)presence / passing);
        for (int i = 0; share < 1 && i < below.Length; i++)
            poses[i] = Pose.Mix(below[i], poses[i], share);
    }
}
