namespace Tessaron.Character;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A hero as a figure on a canvas.</summary>
public sealed class CharaSkeletonGraphicView : Component
{
    [Field] CanvasFigure skeleton;
    [Field] SceneObject? loadingSkeleton;

    /// <summary>What each new figure plays.</summary>
    [Field] string motion = "Wait";

    readonly LatePicture picture = new();
    Action? skeletonChangedCallback;

    public CanvasFigure Skeleton => skeleton;

    /// <summary>Other colours for its figures.</summary>
    [Derived] public Dye? Dye { get; set; }

    /// <summary>How large it is shown, and so how finely it has to be drawn; 1 is its size in battle.</summary>
    public float Size => skeleton.Figure.LargestSize;

    /// <summary>Called with each new figure.</summary>
    public void SetSkeletonChangedCallback(Action? callback) => skeletonChangedCallback = callback;

    /// <param name="scale">How large all its figures are drawn.</param>
    /// <param name="mix">Seconds in which one motion passes into the next.</param>
    public void SetSkeleton(string path, float scale, float mix)
    {
        var resources = Director.I.Resource;
        picture.Request(path, skeleton, loadingSkeleton, (name, completed, _) => resources.LoadCharacter(name, completed, Size), false, () =>
        {
            Show(resources.GetCharacter(path, Size), scale, mix);
            return true;
        });
    }

    /// <summary>Shows one that is loaded already.</summary>
    public void SetSkeleton(FigureData? data, float scale, float mix)
    {
        if (loadingSkeleton.IsAlive())
            loadingSkeleton.IsActiveSelf = false;
        Show(data, scale, mix);
    }

    void Show(FigureData? data, float scale, float mix)
    {
        if (data == null)
            return;
        if (Dye != null)
            data = FigureKit.Find(Path.GetFileNameWithoutExtension(data.Name), Size, Dye);
        (data.Scale, data.DefaultMix) = (scale, mix);
        var figure = skeleton.Figure;
        figure.Data = data;
        figure.Player.Set(motion, true);
        skeletonChangedCallback?.Invoke();
    }
}
