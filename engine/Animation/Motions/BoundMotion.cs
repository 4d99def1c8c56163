namespace Tessaron.Engine;

/// <summary>A motion with its tracks tied to the bones of a figure or to objects; tracks of what isn't there are left out.</summary>
sealed class BoundMotion
{
    readonly (int Target, MotionTrack Track)[] tracks;

    /// <param name="find">The index of a bone or object by name, or -1.</param>
    public BoundMotion(Motion motion, Func<string, int> find)
    {
        Motion = motion;
        tracks = [.. motion.Tracks.Select(track => (Target: find(track.Target), track)).Where(pair => pair.Target >= 0)];
    }

    public Motion Motion { get; }

    /// <summary>Writes the poses at a moment over those that are there.</summary>
    public void Apply(float time, Span<Pose> poses)
    {
        foreach (var (target, track) in tracks)
        {
            var (x, y, z) = track.At(time);
            ref var pose = ref poses[target];
            switch (track.Channel)
            {
                case MotionChannel.Turn:
                    pose.Turn = x;
                    break;
                case MotionChannel.Move:
                    pose.Move = new(x, y);
                    break;
                case MotionChannel.Scale:
                    pose.Scale = new(x, y);
                    break;
                case MotionChannel.Alpha:
                    pose.Color = pose.Color.WithAlpha(x);
                    break;
                case MotionChannel.Color:
                    pose.Color = new(x, y, z, pose.Color.A);
                    break;
            }
        }
    }
}
