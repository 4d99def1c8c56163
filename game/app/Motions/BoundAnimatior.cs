namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>Its object hops in step with all others that do.</summary>
public sealed class BoundAnimatior : Component
{
    protected override void OnEnabled() => BoundAnimationManager.I?.AddAnimation(Object);

    protected override void OnDisabled()
    {
        if (!BoundAnimationManager.IsNull)
            BoundAnimationManager.I.RemoveAnimation(Object);
    }
}
