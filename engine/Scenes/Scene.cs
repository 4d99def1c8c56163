namespace Tessaron.Engine;

/// <summary>The objects that come and go together.</summary>
public sealed class Scene
{
    internal Scene(string name) => Name = name;

    /// <summary>The one on the screen.</summary>
    public static Scene Current { get; internal set; } = new("");

    /// <summary>Holds what survives every change.</summary>
    public static Scene Lasting { get; internal set; } = new("Lasting");

    public string Name { get; }

    internal List<SceneObject> Roots { get; } = [];

    internal ScenePhysics Physics { get; } = new();

    /// <summary>The first component of this type in the loaded scenes, inactive objects included.</summary>
    public static T? Find<T>() where T : class => Current.FindHere<T>() ?? Lasting.FindHere<T>();

    T? FindHere<T>() where T : class
    {
        foreach (var root in Roots)
            if (root.GetBelow<T>() is { } found)
                return found;
        return null;
    }

    internal void Destroy()
    {
        while (Roots.Count > 0)
            Roots[0].Destroy();
    }
}
