namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>A component of which there is one at a time, reached from everywhere as <c>Type.I</c>.</summary>
public abstract class SingletonComponent<T> : Component where T : SingletonComponent<T>
{
    static T? instance;

    /// <summary>
    /// The living one; searched for in the loaded scenes where none is known, inactive objects included.
    /// Whoever can do without it asks <see cref="IsNull"/> first: it is null, with an error in the log, where there is none.
    /// </summary>
    public static T I => instance.Alive() ?? Search()!;

    /// <summary>Whether none is known. Never searches.</summary>
    public static bool IsNull => !instance.IsAlive();

    protected override void OnCreated() => CheckInstance();

    /// <summary>The first one stays; a later one removes itself and gets false.</summary>
    protected bool CheckInstance()
    {
        if (IsNull)
            Remember((T)this);
        if (instance == this)
            return true;
        Destroy();
        return false;
    }

    static T? Search()
    {
        var found = Scene.Find<T>();
        if (found == null)
            Log.Error($"No object carries a {typeof(T).Name}.");
        else
            Remember(found);
        return found;
    }

    /// <summary>Until it is destroyed: otherwise it would keep its whole scene in memory.</summary>
    static void Remember(T found)
    {
        instance = found;
        found.Lifetime.Register(() =>
        {
            if (instance == found)
                instance = null;
        });
    }
}
