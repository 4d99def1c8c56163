namespace Tessaron.Util;

using System.Numerics;
using Tessaron.Engine;

/// <summary>What a widget shows as soon as it is loaded, and a mark until then. Of several requests only the last one counts.</summary>
public sealed class LatePicture
{
    string requested = "";

    /// <summary>An empty name leaves the mark.</summary>
    /// <param name="load">Asks <see cref="ResourceManager"/> for this kind of pictures.</param>
    /// <param name="get">Gives the loaded one.</param>
    public void Show(string name, Image image, SceneObject? mark, Action<string, Action?, bool> load, Func<string, Vector2, bool, Sprite?> get, bool isResources = false) =>
        Request(name, image, mark, load, isResources, () =>
        {
            if (get(name, new(0.5f), isResources) is not { } sprite)
                return false;
            image.Sprite = sprite;
            return true;
        });

    /// <param name="show">Gives the widget what has come; false if there is nothing.</param>
    public void Request(string name, Widget widget, SceneObject? mark, Action<string, Action?, bool> load, bool isResources, Func<bool> show)
    {
        requested = name;
        bool isShown = false;
        if (name != "")
            load(name, Arrive, isResources);
        // What is loaded already comes at once, and needs no mark.
        if (!isShown)
            SetLoading(true);

        void Arrive()
        {
            if (!widget.IsAlive() || name != requested || !show())
                return;
            isShown = true;
            SetLoading(false);
        }

        void SetLoading(bool isLoading)
        {
            if (mark.IsAlive())
                mark.IsActiveSelf = isLoading;
            widget.Object.IsActiveSelf = !isLoading;
        }
    }
}
