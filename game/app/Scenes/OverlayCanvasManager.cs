namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>The canvas over all scenes, with a cover that keeps fingers off while something moves.</summary>
public sealed class OverlayCanvasManager : Component
{
    [Field] SceneObject contentRoot;
    [Field] Image coverImage;

    bool isOn;

    /// <summary>As large as the screen; takes what scenes want to show above themselves.</summary>
    public SceneObject Content => contentRoot;

    /// <summary>What nothing covers of the window, in pixels.</summary>
    public Rect SafeArea => GameLoop.Host.SafeArea;

    /// <summary>Whether fingers are kept off.</summary>
    public bool IsCovered => coverImage.TakesTaps;

    /// <summary>How many keep fingers off by an <see cref="InputPause"/>, whatever the switch says.</summary>
    internal int Holds { get; set => Show(field = value); }

    /// <summary>One switch for everybody, no counter.</summary>
    public void SetEnableCover(bool isEnable)
    {
        isOn = isEnable;
        Show(Holds);
    }

    protected override void OnCreated() => SetEnableCover(false);

    void Show(int holds) => coverImage.TakesTaps = isOn || holds > 0;
}
