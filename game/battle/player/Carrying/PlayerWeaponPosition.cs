namespace Tessaron.Battle.Weapon;

/// <summary>Where a weapon circles: it comes out of the hero and eases to a new angle.</summary>
public class PlayerWeaponPosition
{
    /// <summary>Seconds that both take.</summary>
    public const float MoveTime = 0.5f;

    const float PerMoveTime = 1 / MoveTime;

    bool isSetAngle;
    float lastTimeAngle, rotationTimer;

    protected float moveTimer = MoveTime;

    /// <summary>In degrees; where it is going.</summary>
    public float Angle { get; set; }

    public float GetNowAngle() => lastTimeAngle + (Angle - lastTimeAngle) * Math.Clamp(1 - PerMoveTime * rotationTimer, 0, 1);

    /// <summary>It goes the shorter way; the first angle holds at once.</summary>
    public void SetNewAngle(float angle)
    {
        float now = isSetAngle ? GetNowAngle() : angle;
        lastTimeAngle = angle - now > 180 ? now + 360 : now - angle > 180 ? now - 360 : now;
        (isSetAngle, Angle, rotationTimer) = (true, angle, MoveTime);
    }

    /// <summary>From 0 at the hero to 1 on the ring.</summary>
    public virtual float GetDistanceRate() => Math.Min(1, 1 - PerMoveTime * moveTimer);

    public void Move(float deltaTime)
    {
        moveTimer -= deltaTime;
        rotationTimer -= deltaTime;
    }
}
