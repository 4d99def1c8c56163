namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Keeps its object where another one is, for as long as that lives.</summary>
public sealed class Adulation : Component
{
    SceneObject? adulationTransform;

    public void SetAdulationTransform(SceneObject target)
    {
        adulationTransform = target;
        Enabled = true;
    }

    /// <summary>It lets go of what is gone: a whole duel would stay in memory with that.</summary>
    protected override void OnAfterFrame()
    {
        if (adulationTransform.IsAlive())
            Position = adulationTransform.Position;
        else
            (adulationTransform, Enabled) = (null, false);
    }
}
