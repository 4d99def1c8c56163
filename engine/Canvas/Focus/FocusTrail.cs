namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Where the focus was when something else came over it; the last place gets it back when that has gone.</summary>
sealed class FocusTrail
{
    readonly List<SceneObject> covered = [];

    /// <summary>Those that were pressed while the one thing to do wasn't possible yet: once it is, the focus goes on there.</summary>
    readonly HashSet<SceneObject> preparing = [];

    /// <summary>What was pressed last in each scene. When somebody comes back to the scene, it stands there anew.</summary>
    readonly Dictionary<string, (SceneObject Target, Vector2 Place)> ways = [];

    bool isGoingBack;

    /// <summary>A page still lies below: here somebody is asked, and doesn't go anywhere.</summary>
    bool IsInWindow => covered.Exists(static item => item.IsActive && KeyTarget.FindPoint(item) == null);

    public void Add(SceneObject? left)
    {
        if (left.IsAlive() && left.IsActive)
        {
            covered.Remove(left);
            covered.Add(left);
        }
        ForgetDestroyed();
    }

    public void ForgetDestroyed()
    {
        covered.RemoveAll(static item => !item.IsAlive());
        preparing.RemoveWhere(static item => !item.IsAlive());
    }

    /// <summary>No page is open: each begins anew.</summary>
    public void Clear()
    {
        covered.Clear();
        preparing.Clear();
    }

    public void Press(SceneObject target, bool isPreparing)
    {
        isGoingBack = target.Get<Control>() is { Key: Key.Escape };
        // Tabs lead aside, not further.
        if (!isGoingBack && !IsInWindow && target.GetAbove<KeyGroup>() == null)
            ways[Scene.Current.Name] = (target, target.Get<CanvasRect>()!.OnScreen.Center);
        if (isPreparing)
            preparing.Add(target);
        else
            preparing.Remove(target);
    }

    /// <summary>Gives where the focus goes now; null when nothing of it can be pressed again.</summary>
    public SceneObject? Return(KeyTargets targets)
    {
        if (covered.FindLast(static item => item.IsActive && KeyTarget.FindPoint(item) != null) is not { } last)
            return null;
        covered.Remove(last);
        return preparing.Remove(last) && targets.FindMain() is { } main ? main : last;
    }

    /// <summary>The next page may be one from which somebody came here.</summary>
    public void GoBack() => isGoingBack = true;

    /// <summary>Gives what has led away from this scene; null for somebody who has only just come to it.</summary>
    public SceneObject? FindWay(KeyTargets targets)
    {
        if (!isGoingBack || IsInWindow || !ways.TryGetValue(Scene.Current.Name, out var way) || way.Target.IsAlive())
            return null;
        var found = targets.FindFirst(target => target.IsPlain && target.Object.Name == way.Target.Name && Vector2.Distance(target.Place.Center, way.Place) < 1);
        isGoingBack = found == null;
        return found;
    }
}
