namespace Tessaron.Engine;

/// <summary>The objects that come and go together.</summary>
public sealed class Scene
{
    internal Scene(string name) => Name = name;

    /// <summary>The one on the screen.</summary>
    public static Scene Current { get; internal set; } = new("");

    /// <summary>Holds what survives every change.</summary>
    public static Scene Lasting { get; internal set; } = new("Lasting");

    /// <summary>Whether another scene is on its way.</summary>
    public static bool IsChanging => SceneChange.Current != null;

    public string Name { get; }

    internal List<SceneObject> Roots { get; } = [];

    internal ScenePhysics Physics { get; } = new();

    /// <summary>
    /// Replaces the current scene by the one of this name from the templates' folder "scenes", two frames later at the earliest.
    /// The old objects are gone before the first hook of a new one runs, and all new ones have had their created hooks when the task ends.
    /// It fails, and the old scene stays, when the new one can't be read or another change is under way.
    /// </summary>
    public static Task Load(string name) => SceneChange.Begin(name);

    /// <summary>Reads the scene that will probably come next beside the running game, so that loading it is quick.</summary>
    public static void Prepare(string name) => SceneChange.Prepare(name);

    /// <summary>Whether its objects stand, all with their created hooks behind them.</summary>
    public static bool IsLoaded(string name) => Current.Name == name && Current.IsComplete;

    /// <summary>The first component of this type in the loaded scenes, inactive objects included.</summary>
    public static T? Find<T>() where T : class => Current.FindHere<T>() ?? Lasting.FindHere<T>();

    /// <summary>All components of this type in the loaded scenes, inactive objects included.</summary>
    public static List<T> FindAll<T>() where T : class
    {
        var found = new List<T>();
        foreach (var root in (SceneObject[])[.. Current.Roots, .. Lasting.Roots])
            root.CollectBelow(found);
        return found;
    }

    internal bool IsComplete { get; set; }

    T? FindHere<T>() where T : class
    {
        foreach (var root in Roots)
            if (root.GetBelow<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>All are switched off while everything still stands; then they go.</summary>
    internal void Destroy()
    {
        IsComplete = false;
        for (int i = 0; i < Roots.Count; i++)
            Roots[i].SwitchOffForEver();
        while (Roots.Count > 0)
            Roots[0].Destroy();
    }
}
