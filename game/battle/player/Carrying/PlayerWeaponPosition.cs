namespace Tessaron.Battle.Weapon;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Where a weapon circles: it comes out of the hero and eases to a new angle.</summary>
public class PlayerWeaponPosition
{
    /// <summary>Seconds that both take.</summary>
    public const float MoveTime = 0.5f;

    const float PerMoveTime = 1 / MoveTime;

    /// <summary>Seconds in which it sinks to the ground.</summary>
    const float SinkingTime = 1.2f;

    bool isSetAngle;
    float lastTimeAngle, rotationTimer;

    protected float moveTimer = MoveTime;

    Vector2? bed;
    float sunken;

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

    /// <summary>It leaves the ring and stays there.</summary>
    public void LieDown(Vector2 place) => (bed, sunken) = (place, 0);

    /// <summary>Where it is when this is its place on the ring.</summary>
    public Vector2 Lower(Vector2 onRing) =>
        bed is { } place ? BattleUtility.GetBetween(onRing, place, Ease.Smooth.Apply(Math.Min(sunken / SinkingTime, 1))) : onRing;

    public void Move(float deltaTime)
    {
        sunken += deltaTime;
        moveTimer -= deltaTime;
        rotationTimer -= deltaTime;
    }
}
