namespace Tessaron.Battle;

using System.Numerics;
using Tessaron.Engine;

// Whoever is knocked back has a second velocity, which fades while its own one goes on.
public abstract partial class BaseSoldierUnit
{
    /// <summary>Units per second that it loses in a second.</summary>
    const float HitbackResistAmount = 9.81f;

    const float ResistRateInWater = 2;

    protected Vector2 hitback;

    readonly List<ContactPoint> contactPoints = new(UsualTouches);

    /// <summary>It slides along the ground, which would end any other knock-back at once.</summary>
    bool isLevelHitback;

    /// <summary>Somebody above it has pushed it since its last step. Ceilings don't count: below a low one it can't stand.</summary>
    bool isPressedDown;

    /// <summary>Somebody knocked it back.</summary>
    public event Action<BaseSoldierUnit>? HitbackCallback;

    /// <summary>The factor of every force.</summary>
    public virtual float HitbackRate => 1;

    public Vector2 Hitback => hitback;
    public bool IsHitback => !hitback.IsNear(Vector2.Zero);

    public virtual void ReceiveHitback(AttackRelay attackRelay) => ReceiveHitback(attackRelay.Force, attackRelay.ProvidePosition);

    /// <param name="force">About how far it flies.</param>
    /// <param name="isKeepForceVector">Throws it straight away from the position; otherwise up and away.</param>
    public void ReceiveHitback(float force, Vector2 providePosition, bool isKeepForceVector = false, bool isIgnoreHitbackRate = false)
    {
        if (!isIgnoreHitbackRate)
            force *= HitbackRate;
        if (force == 0)
            return;
        float speed = MathF.Sqrt(2 * HitbackResistAmount * force);
        var away = Center - providePosition;
        if (IsApplyingGravity && !isKeepForceVector)
            hitback = new(away.X >= 0 ? speed : -speed, speed);
        else
            hitback = speed * (away.Normalized() is var direction && direction != Vector2.Zero ? direction : Vector2.UnitY);
        isLevelHitback = IsApplyingGravity && Math.Abs(hitback.Y) <= MeasurementErrorRange;
        if (isLevelHitback)
            hitback.Y = 0;
        else if (IsApplyingGravity)
            velocityY = 0;
        HitbackCallback?.Invoke(this);
    }

    public void ResetHitback() => hitback = Vector2.Zero;

    protected override void OnContactEnter(Contact contact) => CollisionCalculation(contact);

    protected override void OnContactStay(Contact contact) => CollisionCalculation(contact);

    void HitbackMove()
    {
        if (hitback.Y <= 0 && IsGround && !isLevelHitback)
            ResetHitback();
        if (!IsHitback)
            return;
        float resist = HitbackResistAmount * BodyDeltaTime;
        // Gravity doesn't pull it down as long as the knock-back carries it.
        if (hitback.Y != 0 && IsApplyingGravity)
            velocityY += resist * GravityScale;
        if (IsInWater)
            resist *= ResistRateInWater;
        hitback = new(Fade(hitback.X, resist), Fade(hitback.Y, resist));
        Position += new Vector2(StopAtWall(hitback.X * BodyDeltaTime), hitback.Y * BodyDeltaTime);
    }

    static float Fade(float speed, float resist) => speed > 0 ? Math.Max(speed - resist, 0) : Math.Min(speed + resist, 0);

    /// <summary>Loses the speed into whatever it touches.</summary>
    void CollisionCalculation(Contact contact)
    {
        contact.GetPoints(contactPoints);
        if (contactPoints.Count == 0)
            return;
        var normal = Vector2.Zero;
        foreach (var point in contactPoints)
        {
            normal += point.Normal;
            bool isGround = point.Other.Object.Tag == "Ground";
            isPressedDown |= !isGround && point.Normal.Y < 0;
            if (isGround && !(isLevelHitback && Math.Abs(point.Normal.X) < Math.Abs(point.Normal.Y)))
                ResetHitback();
        }
        normal = normal.Normalized();
        velocityX = LoseSpeed(velocityX, normal.X);
        velocityY = LoseSpeed(velocityY, normal.Y);
    }

    static float LoseSpeed(float speed, float normal) => (normal >= 0) == (speed >= 0) ? speed : speed + Math.Abs(speed) * normal;
}
