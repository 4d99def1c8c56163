/*
 * Takes turning speed and damage from the floor's record, then turns the object a little at each
 * fixed update.
 */
namespace Tessaron.Battle.Gimmick;

using Tessaron.CreateStage;

/// <summary>A hazard that turns about its place.</summary>
public abstract class RollingGimmick : HurtingGimmick
{
    /// <summary>Degrees a second.</summary>
    public float rotationSpeed = 200;

    public List<EnlargementRenderer> spriteRenderer;

    public override void SetStatus(SetGimmickData gimmickData)
    {
        base.SetStatus(gimmickData);
        (rotationSpeed, damage) = (gimmickData.CommonOne, gimmickData.CommonTwo);
    }

    /// <summary>
    /// At 200 degrees a second, a step of 0.02 seconds turns it by 4 degrees; a negative speed
    /// turns it the other way.
    /// </summary>
    public override void ObjectFixedUpdate() => Object.LocalRotation += rotationSpeed * LocalDeltaTime;

    public override void SetGray(float grayAmount)
    {
        foreach (var renderer in spriteRenderer)
            renderer.GrayAmount = grayAmount;
    }
}
