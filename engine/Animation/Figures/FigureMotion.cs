namespace Tessaron.Engine;

/// <summary>A motion with its tracks tied to the bones of one skeleton; tracks of bones that it lacks are left out.</summary>
sealed class FigureMotion
{
    readonly (int Bone, MotionTrack Track)[] tracks;

    public FigureMotion(Motion motion, Skeleton skeleton)
    {
        Motion = motion;
        tracks = [.. motion.Tracks.Select(track => (skeleton.Find(track.Target), track)).Where(pair => pair.Item1 >= 0)];
    }

    public Motion Motion { get; }

    /// <summary>Writes the pose at a moment over the figure at rest.</summary>
    public void Apply(float time, Span<Pose> pose)
    {
        foreach (var (bone, track) in tracks)
        {
            var (x, y, z) = track.At(time);
            ref var part = ref pose[bone];
            switch (track.Channel)
            {
                case MotionChannel.Turn:
                    part.Turn = x;
                    break;
                case MotionChannel.Move:
                    part.Move = new(x, y);
                    break;
                case MotionChannel.Scale:
                    part.Scale = new(x, y);
                    break;
                case MotionChannel.Alpha:
                    part.Color = part.Color.WithAlpha(x);
                    break;
                case MotionChannel.Color:
                    part.Color = new(x, y, z, part.Color.A);
                    break;
            }
        }
    }
}
