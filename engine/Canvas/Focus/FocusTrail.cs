namespace Tessaron.Engine;

/// <summary>Where the focus was when something else came over it; the last place gets it back when that has gone.</summary>
sealed class FocusTrail
{
    readonly List<SceneObject> covered = [];

    /// <summary>Those that were pressed while the one thing to do wasn't possible yet: once it is, the focus goes on there.</summary>
    readonly HashSet<SceneObject> preparing = [];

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

    public void Press(SceneObject target, bool isPreparing)
    {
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
}
