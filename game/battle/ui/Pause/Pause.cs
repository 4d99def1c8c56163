namespace Tessaron.Battle.UI;

using Tessaron.Engine;

/// <summary>The screen over a battle that stands still.</summary>
// To come: all of it.
public class Pause : Component
{
    /// <summary>Does nothing while the battle mustn't stop.</summary>
    public virtual void PauseStart() { }

    /// <summary>It is there at once.</summary>
    public void AnimationComplete() { }
}
