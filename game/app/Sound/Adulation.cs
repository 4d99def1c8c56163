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

    protected override void OnAfterFrame()
    {
        if (adulationTransform.IsAlive())
            Position = adulationTransform.Position;
        else
            Enabled = false;
    }
}
