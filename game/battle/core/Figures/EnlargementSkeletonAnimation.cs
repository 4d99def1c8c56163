namespace Tessaron.Battle;

using Tessaron.Engine;

/// <summary>A figure of the battle: it plays by the clock of whom it belongs to, and is tinted by what happens to that one.</summary>
// To come: its clocks, groups that show one figure many times, and the tints.
public class EnlargementSkeletonAnimation : Figure
{
    /// <summary>Plays by these seconds from now on.</summary>
    [Derived] public Reference<float> SelfDeltaTime { set { } }

    /// <summary>Whether its owner moves it on.</summary>
    [Derived] public bool IsHandleUpdate { get; set; }

    [Derived] public float GrayAmount { get; set; }
    [Derived] public Color CoverColor { get; set; } = Color.Black;
    [Derived] public float ColorAmount { get; set; }

    /// <summary>One at a time each; they go when the object is taken back.</summary>
    [Derived] public Action<PlayingMotion>? StartCallback { get; set; }

    [Derived] public Action<PlayingMotion>? EndCallback { get; set; }
    [Derived] public Action<PlayingMotion>? CompleteCallback { get; set; }
    [Derived] public Action<PlayingMotion, string>? EventCallback { get; set; }

    /// <summary>What plays now.</summary>
    public PlayingMotion? FirstItem => Player.Current;

    /// <summary>Gives it another figure, or begins anew with its own.</summary>
    public void Initialize(FigureData skeletonDataAsset) => Data = skeletonDataAsset;

    /// <summary>By its own clock; nothing while its owner moves it.</summary>
    public void AnimationUpdate() { }

    public bool FindAnimation(string animationName) => false;

    public FigureBone? GetBone(string boneName) => Player.GetBone(boneName);

    public void ClearCallback()
    {
        StartCallback = EndCallback = CompleteCallback = null;
        EventCallback = null;
    }

    public void ClearMaterial() => (GrayAmount, CoverColor, ColorAmount) = (0, Color.Black, 0);
}
