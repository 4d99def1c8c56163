namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Keeps its object where another one is, and where that was last seen.</summary>
public sealed class Adulation : Component
{
    SceneObject? adulationTransform;

    public void SetAdulationTransform(SceneObject target)
    {
        adulationTransform = target;
        Enabled = true;
    }

    /// <summary>It lets go of what is gone: a whole duel would stay in memory with that, and what was put aside comes back elsewhere.</summary>
    protected override void OnAfterFrame()
    {
        if (adulationTransform.IsAlive() && adulationTransform.IsActive)
            Position = adulationTransform.Position;
        else
            (adulationTransform, Enabled) = (null, false);
    }
}
