namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>Its object blinks in step with all others that do.</summary>
public sealed class BlinkAnimatior : Component
{
    protected override void OnEnabled() => BlinkAnimationManager.I?.AddAnimation(Object);

    protected override void OnDisabled()
    {
        if (!BlinkAnimationManager.IsNull)
            BlinkAnimationManager.I.RemoveAnimation(Object);
    }
}
