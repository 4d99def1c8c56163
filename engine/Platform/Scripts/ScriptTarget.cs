namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Finds the objects that a script or a scripted player wants to tap.</summary>
public static class ScriptTarget
{
    /// <summary>Where in the window an object of this path can be tapped now; null while it isn't there or something lies over it.</summary>
    public static Vector2? Find(string path)
    {
        string[] names = path.Split('/');
        return Find(Scene.Lasting.Roots, names) ?? Find(Scene.Current.Roots, names);
    }

    /// <summary>Why <see cref="Find"/> finds nothing, for whoever has written the path.</summary>
    public static string Explain(string path)
    {
        string[] names = path.Split('/');
        var named = Scene.Lasting.Roots.Concat(Scene.Current.Roots).SelectMany(WithAllBelow).Where(item => item.Name == names[^1] && item.IsActive).ToList();
        return named.Count == 0 ? $"Nothing on the screen is called {names[^1]}"
            : named.Exists(item => HasPath(item, names)) ? "It is there, but outside the window or under something else"
            : $"There is no such path, but {string.Join(", ", named.Select(PathTo).Distinct().OrderByDescending(other => other.Split('/').Intersect(names).Count()).Take(3))}";
    }

    /// <summary>What an object of this path says now; null while it isn't there.</summary>
    public static string? FindText(string path)
    {
        string[] names = path.Split('/');
        return FindText(Scene.Lasting.Roots, names) ?? FindText(Scene.Current.Roots, names);
    }

    /// <summary>Whether keys can press an object of this path now.</summary>
    public static bool HasFocus(string path) =>
        !KeyFocus.IsTooNew && Find(path) is { } place && KeyTarget.FindReceiver(Canvas.FindAt(place)?.Object) is { } target && target == (KeyFocus.Current ?? KeyTargets.Collect().FindWholeScreen());

    static string? FindText(IReadOnlyList<SceneObject> among, string[] names)
    {
        for (int i = among.Count - 1; i >= 0; i--)
            if (among[i].IsActive && (FindText(among[i].Children, names) ?? (HasPath(among[i], names) ? among[i].Get<Label>()?.Text : null)) is { } text)
                return text;
        return null;
    }

    /// <summary>The last one first, since it lies over the others.</summary>
    static Vector2? Find(IReadOnlyList<SceneObject> among, string[] names)
    {
        for (int i = among.Count - 1; i >= 0; i--)
            if (among[i].IsActive && (Find(among[i].Children, names) ?? (HasPath(among[i], names) ? PlaceOf(among[i]) : null)) is { } place)
                return place;
        return null;
    }

    static IEnumerable<SceneObject> WithAllBelow(SceneObject item) => item.Children.SelectMany(WithAllBelow).Prepend(item);

    static string PathTo(SceneObject item) => item.Parent is { } parent ? $"{PathTo(parent)}/{item.Name}" : item.Name;

    /// <summary>Whether the names from here upwards are those of the path.</summary>
    static bool HasPath(SceneObject? item, string[] names)
    {
        for (int i = names.Length - 1; i >= 0; i--)
        {
            if (item?.Name != names[i])
                return false;
            item = item.Parent;
        }
        return true;
    }

    static Vector2? PlaceOf(SceneObject item)
    {
        if (item.GetAbove<Canvas>() == null)
            return Camera.Main?.ToScreen(item.Position);
        if (item.Get<CanvasRect>() is not { } rect)
            return null;
        var middle = rect.OnScreen.Center;
        return Drawing.FindWidget(middle / Canvas.PixelsPerUnit) is { } touched && Reaches(touched.Object, item) ? middle : null;
    }

    static bool Reaches(SceneObject touched, SceneObject target) =>
        touched.IsWithin(target) || Pointers.FindReceiver(touched, PointerEventKind.Click) is { } receiver
            && receiver == Pointers.FindReceiver(target, PointerEventKind.Click);
}
