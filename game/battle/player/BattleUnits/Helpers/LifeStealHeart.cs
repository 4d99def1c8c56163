/*
 * Flies a chain of hearts to the owner and heals him on contact. SetStatus gathers the hearts at
 * the start and picks a random angle off the way home; it needs SoldierUnit to be set already.
 * Each ObjectFixedUpdate narrows that angle, moves the first heart and pulls the others after it.
 * When the notice reports the owner's collider, OnTouch shows the effect, and ReflectOnPlayer
 * heals and destroys the heart.
 */
namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Battle.Player;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A heart that curves home to its owner and heals him, with two small ones behind it.</summary>
public class LifeStealHeart : BaseBattleUnit
{
    const float HeartIntarval = 0.3f;

    /// <summary>By how many degrees a second its way home gets straighter.</summary>
    const float RotationSpeed = 180;

    const float DefaultSpeed = 5;

    /// <summary>The factor of its speed, over the seconds of its flight.</summary>
    public Curve speedCurve;

    /// <summary>The first one leads.</summary>
    public List<EnlargementSpriteRenderer> heartSprites = [];

    public Notice notice;

    /// <summary>
    /// lastTimeAngleGap is the angle in degrees between the way home and the way flown; its sign
    /// tells the side. moveStopWatch counts the seconds of flight for speedCurve.
    /// </summary>
    float lastTimeAngleGap, recoveryAmount, moveStopWatch;
    /// <summary>
    /// Keeps the direction of the start. It isn't updated in flight, and only its angle is used.
    /// </summary>
    Vector2 velocity;

    public override BattleUnitType BattleUnitType => BattleUnitType.LifeStealHeart;

    /// <summary>It sets out sideways or away from its owner.</summary>
    public void SetStatus(Vector2 position, float recoveryAmount, BattleRandom random)
    {
        this.recoveryAmount = recoveryAmount;
        foreach (var heart in heartSprites)
        {
            heart.Position = position;
            heart.Object.Place.MovesInSteps = false;
            heart.Object.Place.MovesInSteps = true;
        }
        float angleGap = random.Range(90f, 270);
        // Folds the angle into a signed one: 250 becomes -110, while 120 stays. Its size is thus
        // at least 90.
        lastTimeAngleGap = angleGap > 180 ? angleGap - 360 : angleGap;
        velocity = BattleUtility.GetVector(GetAngleToOwner() + lastTimeAngleGap);
    }

    public override void ObjectFixedUpdate()
    {
        moveStopWatch += LocalDeltaTime;
        float toOwner = GetAngleToOwner(), sinceStart = toOwner - BattleUtility.GetAngle(velocity);
        // Takes the short way round: 340 becomes -20.
        if (sinceStart > 180)
            sinceStart -= 360;
        // Steps towards zero from either side: at 0.02 seconds a step, 120 becomes 116.4 and -120
        // becomes -116.4.
        float angleGap = lastTimeAngleGap + (lastTimeAngleGap > 0 ? -RotationSpeed : RotationSpeed) * LocalDeltaTime;
        // The angle of smaller size wins: with 116.4 from the step above and -20 from the start
        // direction, -20 is kept.
        lastTimeAngleGap = Math.Abs(sinceStart) < Math.Abs(angleGap) ? sinceStart : angleGap;
        heartSprites[0].Position += BattleUtility.GetVector(toOwner + lastTimeAngleGap) * (DefaultSpeed * speedCurve.At(moveStopWatch) * LocalDeltaTime);
        // From front to back, so that each heart follows the place its leader has already reached
        // in this step.
        for (int i = 1; i < heartSprites.Count; i++)
            Draw(heartSprites[i], heartSprites[i - 1].Position);
    }

    /// <summary>Heals the player, wherever it is.</summary>
    public void ReflectOnPlayer(PlayerObject player)
    {
        // Somebody else may have done so in this step.
        if (IsDestroy)
            return;
        player.Recovery(recoveryAmount);
        Destroy();
    }

    public override void SetGrayScale(float grayScale)
    {
        base.SetGrayScale(grayScale);
        foreach (var heart in heartSprites)
            heart.GrayAmount = grayScale;
    }

    public override void ContentClear()
    {
        base.ContentClear();
        (lastTimeAngleGap, recoveryAmount, moveStopWatch, velocity) = (0, 0, 0, Vector2.Zero);
        foreach (var heart in heartSprites)
            heart.Clear();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        notice.PutOnTriggerEnter(OnTouch);
    }

    void OnTouch(Collider other)
    {
        // Only a player who owns the heart can collect it; the touch of anybody else's collider,
        // or one after its end, does nothing.
        if (IsDestroy || SoldierUnit is not PlayerObject owner || other != owner.Collider)
            return;
        BattleUtility.I.Effect.GetEffect(EffectType.LifeStealEffect, owner.SeenCenter);
        ReflectOnPlayer(owner);
    }

    float GetAngleToOwner() => BattleUtility.GetAngle(SoldierUnit!.Center, heartSprites[0].Position);

    static void Draw(EnlargementSpriteRenderer follower, Vector2 leader)
    {
        var way = follower.Position - leader;
        // Works like a string: a follower within 0.3 stays put, and one 0.5 behind is drawn to 0.3
        // in the same direction. A follower right on its leader has no direction, but never gets
        // as far as Normalized.
        if (way.Length() > HeartIntarval)
            follower.Position = leader + way.Normalized() * HeartIntarval;
    }
}
