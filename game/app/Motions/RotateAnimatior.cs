namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>Its object turns in step with all others that do.</summary>
public sealed class RotateAnimatior : Component
{
    protected override void OnEnabled() => RotateAnimationManager.I?.AddAnimation(Object);

    protected override void OnDisabled()
    {
        if (!RotateAnimationManager.IsNull)
            RotateAnimationManager.I.RemoveAnimation(Object);
    }
}
