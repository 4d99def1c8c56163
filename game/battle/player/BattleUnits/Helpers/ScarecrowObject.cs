/*
 * Drops a figure to the ground and removes it when its time is up. SetStatus gives the time, the
 * place and a first speed downwards; ObjectFixedUpdate lets it fall until Fall finds ground, and
 * counts the time down even during the fall.
 */
namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A decoy: enemies take it for its owner until its time is over.</summary>
public class ScarecrowObject : BaseBattleUnit
{
    /// <summary>In the last seconds it fades.</summary>
    const float DisappearTime = 0.5f;

    /// <summary>
    /// Negative is down.
    /// </summary>
    const float StartSpeed = -5;

    bool isGround;
    float timer, speed;

    public override BattleUnitType BattleUnitType => BattleUnitType.ScarecrowObject;

    public Vector2 Center => spriteRenderer.Position;

    /// <param name="timer">Seconds in which it stays.</param>
    public void SetStatus(float timer, Vector2 position) => (this.timer, Position, speed) = (timer, position, StartSpeed);

    public override void ObjectFixedUpdate()
    {
        if (!isGround)
            Fall();
        timer -= LocalDeltaTime;
        // With 0.25 seconds left the alpha is 0.5. The last step can take the timer below 0, so
        // the alpha is held at 0.
        if (timer <= DisappearTime)
            spriteRenderer.Color = Color.White.WithAlpha(Math.Max(timer / DisappearTime, 0));
        if (timer <= 0)
            Destroy();
    }

    public override void ContentClear()
    {
        base.ContentClear();
        // The fading has left the picture transparent.
        spriteRenderer.Color = Color.White;
        (isGround, timer, speed) = (false, 0, 0);
    }

    void Fall()
    {
        speed += LocalDeltaTime * BattleUtility.Gravity;
        float way = speed * LocalDeltaTime;
        // The ray is just as long as this step's fall, so thin ground can't be skipped. As way is
        // negative going down, -way is its length.
        isGround = Physics.Raycast(Position, -Vector2.UnitY, -way, Layer.GroundPlatformLayerMask, out var hit);
        Position = isGround ? hit.Collider.ClosestPoint(Position) : Position + new Vector2(0, way);
    }
}
