namespace Tessaron.Engine;

/// <summary>Where all bones of a figure stand at a moment: a pure function of the motion, its time and the mix.</summary>
sealed class FigurePose
{
    readonly Bone[] bones;
    readonly Pose[] rest, shown;

    public FigurePose(Skeleton skeleton)
    {
        bones = skeleton.Bones;
        rest = Array.ConvertAll(bones, bone => Pose.Rest with { Color = new(1, 1, 1, bone.Alpha) });
        shown = [.. rest];
        Places = new Affine[bones.Length];
        Colors = new Color[bones.Length];
    }

    /// <summary>From the picture as drawn to the picture as posed, by bone.</summary>
    public Affine[] Places { get; }

    /// <summary>By bone, multiplied down the tree.</summary>
    public Color[] Colors { get; }

    /// <summary>What the motions alone made of each bone.</summary>
    public ReadOnlySpan<Pose> Shown => shown;

    /// <param name="mixedFrom">What was shown before the motion began, by bone.</param>
    /// <param name="mixShare">How much of the motion shows over that, from 0 to 1.</param>
    /// <param name="changes">What code wants on top, by bone.</param>
    /// <param name="behind">Ticks before now at which what lies over the motion is shown.</param>
    public void Show(
        BoundMotion? motion, float time, ReadOnlySpan<Pose> mixedFrom, float mixShare, FigureBone?[] changes, OverlaidMotion? overlaid = null,
        StandInMotion? standIn = null, long behind = 0)
    {
        rest.CopyTo(shown, 0);
        motion?.Apply(time, shown);
        if (mixShare < 1)
            for (int i = 0; i < shown.Length; i++)
                shown[i] = Pose.Mix(mixedFrom[i], shown[i], mixShare);
        standIn?.Apply(shown, rest, behind);
        overlaid?.Apply(shown, rest, behind);
        for (int i = 0; i < bones.Length; i++)
            Place(i, changes[i]);
    }

    void Place(int index, FigureBone? change)
    {
        ref readonly var bone = ref bones[index];
        var pose = shown[index];
        change?.AddTo(ref pose);
        var place = Affine.From(bone.Pivot + pose.Move, pose.Turn, pose.Scale);
        place = place with { X = place.X - place.XX * bone.Pivot.X - place.YX * bone.Pivot.Y, Y = place.Y - place.XY * bone.Pivot.X - place.YY * bone.Pivot.Y };
        if (bone.Rest != Affine.Identity)
            place = bone.Rest * place;
        if (bone.Parent >= 0)
            place = Places[bone.Parent] * place;
        Places[index] = place;
        Colors[index] = bone.Parent >= 0 ? Colors[bone.Parent] * pose.Color : pose.Color;
    }
}
