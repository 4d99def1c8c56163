namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Finds the objects that a script wants to tap.</summary>
static class ScriptTarget
{
    /// <summary>Where in the window an active object of this path is; the last one, since it lies over the others.</summary>
    public static Vector2? Find(string path)
    {
        if (Camera.Main is not { } camera)
            return null;
        var found = FindLast(Scene.Lasting.Roots, path) ?? FindLast(Scene.Current.Roots, path);
        if (found == null)
            return null;
        var middle = found.Get<CanvasRect>() is { } rect ? rect.Rect.Center : Vector2.Zero;
        return camera.ToScreen(found.Place.World.Apply(middle));
    }

    static SceneObject? FindLast(IReadOnlyList<SceneObject> among, string path)
    {
        for (int i = among.Count - 1; i >= 0; i--)
        {
            if (!among[i].IsActive)
                continue;
            if (FindLast(among[i].Children, path) is { } below)
                return below;
            if (HasPath(among[i], path))
                return among[i];
        }
        return null;
    }

    /// <summary>Whether the names from here upwards are those of the path.</summary>
    static bool HasPath(SceneObject item, string path)
    {
        var at = item;
        foreach (string name in path.Split('/').Reverse())
        {
            if (at?.Name != name)
                return false;
            at = at.Parent;
        }
        return true;
    }
}
