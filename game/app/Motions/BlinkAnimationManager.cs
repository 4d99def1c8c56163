namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>Lets marks fade in and out.</summary>
public sealed class BlinkAnimationManager : SharedMotion<BlinkAnimationManager>
{
    [Field] Curve curve;

    protected override Pose PoseAt(float time) => Pose.Rest with { Color = Color.White.WithAlpha(curve.At(time)) };
}
