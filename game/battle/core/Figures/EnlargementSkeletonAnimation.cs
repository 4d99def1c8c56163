namespace Tessaron.Battle;

using Tessaron.Engine;

/// <summary>
/// A figure of the battle: it plays by the clock of whom it belongs to, is tinted by what happens to that one, and can be
/// played once and shown by many.
/// </summary>
public class EnlargementSkeletonAnimation : Figure
{
    readonly List<EnlargementSkeletonAnimation> skeletonAnimationGroupList = [];
    Reference<float>? selfDeltaTime;

    public EnlargementSkeletonAnimation()
    {
        Pace = AnimationPace.EachStep;
        OwnDelta = () => selfDeltaTime?.Value ?? 0;
        Player.Started += motion => StartCallback?.Invoke(motion);
        Player.Ended += motion => EndCallback?.Invoke(motion);
        Player.Completed += motion => CompleteCallback?.Invoke(motion);
        Player.Signalled += (motion, name) => EventCallback?.Invoke(motion, name);
    }

    /// <summary>Plays by these seconds from now on.</summary>
    [Derived] public Reference<float> SelfDeltaTime { set => (selfDeltaTime, Clock) = (value, AnimationClock.Own); }

    /// <summary>Whether its owner moves it on.</summary>
    [Derived]
    public bool IsHandleUpdate
    {
        get => Pace == AnimationPace.ByHand;
        set
        {
            if (value != IsHandleUpdate)
                Pace = value ? AnimationPace.ByHand : AnimationPace.EachStep;
        }
    }

    public FigureRenderer MeshRenderer => field ??= Get<FigureRenderer>() ?? Object.Add<FigureRenderer>();

    [Derived] public float GrayAmount { get => MeshRenderer.Values.GrayAmount; set => MeshRenderer.Values.GrayAmount = value; }
    [Derived] public Color CoverColor { get => MeshRenderer.Values.EffectColor; set => MeshRenderer.Values.EffectColor = value; }

    /// <summary>How far the colour covers it.</summary>
    [Derived] public float ColorAmount { get => MeshRenderer.Values.EffectAmount; set => MeshRenderer.Values.EffectAmount = value; }

    /// <summary>One at a time each; they go when the object is taken back.</summary>
    [Derived] public Action<PlayingMotion>? StartCallback { get; set; }

    [Derived] public Action<PlayingMotion>? EndCallback { get; set; }
    [Derived] public Action<PlayingMotion>? CompleteCallback { get; set; }
    [Derived] public Action<PlayingMotion, string>? EventCallback { get; set; }

    /// <summary>What plays now.</summary>
    public PlayingMotion? FirstItem => Player.Current;

    /// <summary>Those that show what this one plays.</summary>
    public IReadOnlyList<EnlargementSkeletonAnimation> SkeletonAnimationGroupList => skeletonAnimationGroupList;

    public bool IsParent => skeletonAnimationGroupList.Count > 0;

    /// <summary>Whether it shows what another one plays.</summary>
    public bool IsChild { get; private set; }

    /// <summary>Gives it another figure, or begins anew with its own.</summary>
    public void Initialize(FigureData skeletonDataAsset) => Data = skeletonDataAsset;

    /// <summary>Plays a motion from its start, with nothing left of what was played before.</summary>
    public PlayingMotion Play(string animationName, bool isLoop = false)
    {
        Player.Clear();
        return Player.Set(animationName, isLoop);
    }

    public bool FindAnimation(string animationName) => Data.GetLength(animationName) != null;

    public FigureBone? GetBone(string boneName) => Player.GetBone(boneName);

    /// <summary>The other one shows from now on what this one plays, which isn't seen by itself any longer.</summary>
    public void AddGroup(EnlargementSkeletonAnimation member)
    {
        if (member.IsChild)
            return;
        Object.IsActiveSelf = true;
        MeshRenderer.Enabled = false;
        member.skeletonAnimationGroupList.Clear();
        member.IsChild = true;
        member.Enabled = false;
        member.MeshRenderer.Figure = this;
        skeletonAnimationGroupList.Add(member);
    }

    /// <param name="meshEnabled">Whether this one is seen again when its last member has gone.</param>
    public void RemoveGroup(EnlargementSkeletonAnimation member, bool meshEnabled)
    {
        if (!skeletonAnimationGroupList.Remove(member))
            return;
        member.IsChild = false;
        member.Enabled = true;
        member.MeshRenderer.Figure = member;
        if (!IsParent)
            MeshRenderer.Enabled = meshEnabled;
    }

    public void ClearCallback()
    {
        StartCallback = EndCallback = CompleteCallback = null;
        EventCallback = null;
    }

    public void ClearMaterial() => MeshRenderer.Values.Clear();

    protected override void OnDestroyed() => ClearCallback();
}
