namespace Tessaron.Engine;

using System.Numerics;

/// <summary>
/// Plays the motions of one figure: sets, mixes and advances them, raises their events and knows the pose.
/// It has no clock of its own.
/// </summary>
public sealed class FigurePlayer
{
    FigureData data = null!;
    FigurePose pose = null!, drawnPose = null!;
    OverlaidMotion overlaid = null!;
    StandInMotion standIn = null!;
    Pose[] mixedFrom = [];
    FigureBone?[] changes = [];
    Vector2[] corners = [];

    /// <summary>Two take turns from the beginning, so that nothing is made in the middle of play.</summary>
    readonly List<PlayingMotion> ended;

    long mixLength, mixElapsed;
    bool isPosed;
    long drawnInFrame = -1;

    public FigurePlayer(FigureData data)
    {
        ended = [new(this), new(this)];
        Data = data;
    }

    public event Action<PlayingMotion>? Started, Ended, Completed;

    /// <summary>Raised with the name of an event that stands in the motion.</summary>
    public event Action<PlayingMotion, string>? Signalled;

    /// <summary>What it plays from. Setting it, even to the same, begins afresh at rest; bones asked for before belong to the old data.</summary>
    public FigureData Data
    {
        get => data;
        set
        {
            Clear();
            data = value;
            (pose, drawnPose) = (new(value.Skeleton), new(value.Skeleton));
            (overlaid, standIn) = (new(value.Skeleton.Bones.Length), new(value.Skeleton.Bones.Length));
            mixedFrom = new Pose[value.Skeleton.Bones.Length];
            changes = new FigureBone?[value.Skeleton.Bones.Length];
            Forget();
        }
    }

    /// <summary>The motion that was set last; it stays after its end.</summary>
    public PlayingMotion? Current { get; private set; }

    /// <summary>The factor for all time that passes; below 0 it plays backwards.</summary>
    public float Speed { get; set; } = 1;

    internal FigurePose Pose
    {
        get
        {
            if (isPosed)
                return pose;
            isPosed = true;
            Show(pose, 0);
            return pose;
        }
    }

    /// <summary>The pose to draw: like its place, what moves in steps is shown between the last two, and short motions lie over it.</summary>
    internal FigurePose DrawnPose
    {
        get
        {
            long behind = Current?.TicksBehindStep ?? 0;
            if (behind == 0 && !overlaid.IsPlaying && !standIn.IsPlaying)
                return Pose;
            if (drawnInFrame != Time.FrameNumber)
                Show(drawnPose, behind, overlaid, standIn);
            drawnInFrame = Time.FrameNumber;
            return drawnPose;
        }
    }

    /// <summary>Begins a motion, mixed with what is shown now. One that doesn't exist is a moment of rest that completes like any other.</summary>
    public PlayingMotion Set(string name, bool isLoop)
    {
        long mix = Current == null ? 0 : Ticks.From(data.GetMix(Current.Name, name));
        if (mix > 0)
            Pose.Shown.CopyTo(mixedFrom);
        (mixLength, mixElapsed) = (mix, 0);
        var motion = TakeEnded().Begin(data.GetMotion(name), isLoop);
        Replace(motion);
        if (Current == motion)
            Started?.Invoke(motion);
        return motion;
    }

    /// <summary>
    /// Lays a short motion over what plays. Only the drawn pose changes: polygons and whatever follows a bone read the motion
    /// below. Nothing happens if the figure lacks it.
    /// </summary>
    /// <param name="isWhole">It hides all that plays, also what it doesn't name itself.</param>
    public void PlayOver(string name, bool isWhole = false)
    {
        if (data.GetLength(name) != null)
            overlaid.Begin(data.GetMotion(name), isWhole);
    }

    /// <summary>Whether a short motion lies over what plays.</summary>
    public bool IsPlayingOver => overlaid.IsPlaying;

    /// <summary>What plays is seen as it is at once, without the motions that lay over it or were shown in its place.</summary>
    public void StopOver()
    {
        overlaid.End();
        standIn.End();
    }

    /// <summary>
    /// Draws another motion for as long as it is wanted, round after round, in place of the one that plays: like
    /// <see cref="PlayOver"/> it moves nothing but the picture. Null lets that one be seen again.
    /// </summary>
    /// <param name="isSudden">It is there at once, even if no time passes for the figure.</param>
    public void ShowInstead(string? name, bool isSudden = false) =>
        standIn.Want(name == null || data.GetLength(name) == null ? null : data.GetMotion(name), isSudden);

    /// <summary>Nothing plays any longer and the figure stands as drawn.</summary>
    public void Clear()
    {
        mixElapsed = mixLength = 0;
        Replace(null);
    }

    /// <summary>Ends a mix at once, so that nothing of earlier motions shows.</summary>
    public void DropMix()
    {
        mixElapsed = mixLength;
        Forget();
    }

    /// <summary>Lets time pass. 0 seconds show a motion just set and call out its events at 0.</summary>
    public void Advance(float seconds)
    {
        if (Current == null)
            return;
        long ticks = Ticks.From((double)seconds * Speed);
        mixElapsed += Math.Abs(ticks);
        overlaid.Advance(Math.Abs(ticks));
        standIn.Advance(Math.Abs(ticks));
        Forget();
        Current.Advance(ticks);
    }

    /// <summary>Null when the figure lacks it.</summary>
    public FigureBone? GetBone(string name)
    {
        int index = data.Skeleton.Find(name);
        return index < 0 ? null : changes[index] ??= new(this, index);
    }

    /// <summary>The corners of a polygon as it is posed now; valid until the next call.</summary>
    internal ReadOnlySpan<Vector2> GetPolygon(string name, Affine measure)
    {
        if (data.Skeleton.FindPolygon(name) is not { } found)
            return [];
        if (corners.Length < found.Points.Length)
            corners = new Vector2[found.Points.Length];
        var place = measure * Pose.Places[found.Bone];
        for (int i = 0; i < found.Points.Length; i++)
            corners[i] = place.Apply(found.Points[i]);
        return corners.AsSpan(0, found.Points.Length);
    }

    /// <summary>The pose is worked out anew when somebody asks for it.</summary>
    internal void Forget() => (isPosed, drawnInFrame) = (false, -1);

    internal void RaiseCompleted(PlayingMotion motion) => Completed?.Invoke(motion);

    internal void RaiseSignalled(PlayingMotion motion, string name) => Signalled?.Invoke(motion, name);

    /// <param name="behind">Ticks before now.</param>
    void Show(FigurePose onto, long behind, OverlaidMotion? overlaid = null, StandInMotion? standIn = null)
    {
        float mixShare = mixElapsed >= mixLength + behind ? 1 : Ease.Smooth.Apply(Math.Max(0, (float)(mixElapsed - behind) / mixLength));
        onto.Show(Current?.Source, Current?.MomentBefore(behind) ?? 0, mixedFrom, mixShare, changes, overlaid, standIn, behind);
    }

    void Replace(PlayingMotion? motion)
    {
        var previous = Current;
        Current = motion;
        Forget();
        if (previous == null)
            return;
        previous.End();
        Ended?.Invoke(previous);
        ended.Add(previous);
    }

    /// <summary>One that ended before, since figures play on and on.</summary>
    PlayingMotion TakeEnded()
    {
        int index = ended.FindIndex(static motion => !motion.IsAdvancing);
        if (index < 0)
            return new(this);
        var found = ended[index];
        ended.RemoveAt(index);
        return found;
    }
}
