namespace Tessaron.Engine;

/// <summary>One object of a canvas as it is drawn.</summary>
struct CanvasNode
{
    public SceneObject Object;
    public int Parent;
    /// <summary>The one in whose turn it is drawn.</summary>
    public Canvas Canvas;
    public Widget? Widget;
    public CanvasGroup? Group;
    public Mask? Mask;
    public WorldFollower? Follower;

    // Worked out anew for each frame.

    /// <summary>From its own measure to canvas units from the window's lower left corner.</summary>
    public Affine Place;
    /// <summary>By animations, its own and those of all above it.</summary>
    public Color Tint;
    /// <summary>By groups.</summary>
    public float Alpha;
    public bool TakesTaps;
    /// <summary>How large it is by itself, without animations: letters and pictures are drawn for that size.</summary>
    public float Scale;
    public Clip Clip;
    /// <summary>What cuts the objects below.</summary>
    public Clip InnerClip;

    /// <summary>Whether its widget has anything to draw.</summary>
    public readonly bool IsSeen => Widget is { IsRunning: true } && Tint.A * Alpha > 0 && (Mask == null || Mask.HiddenWidget != Widget);
}
