namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>Turns marks about themselves.</summary>
public sealed class RotateAnimationManager : SharedMotion<RotateAnimationManager>
{
    /// <summary>In degrees, anti-clockwise.</summary>
    [Field] Curve curve;

    protected override Pose PoseAt(float time) => Pose.Rest with { Turn = curve.At(time) };
}
