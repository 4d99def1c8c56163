/*
 * Samples three curves at the time the base class passes in; every registered object gets that one
 * pose.
 */
namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>Lets marks hop.</summary>
public sealed class BoundAnimationManager : SharedMotion<BoundAnimationManager>
{
    [Field] Curve curvePostionY, curveScaleX, curveScaleY;

    protected override Pose PoseAt(float time) =>
        Pose.Rest with { Move = new(0, curvePostionY.At(time)), Scale = new(curveScaleX.At(time), curveScaleY.At(time)) };
}
