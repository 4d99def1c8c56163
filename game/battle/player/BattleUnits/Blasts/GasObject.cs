namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A shot that curls through the air and turns into a cloud: after its time, or on whatever it meets.</summary>
public class GasObject : BaseAttackObject
{
    public const string AnimationNameStart = "Start", AnimationNameLoop = "Roop", AnimationNameEnd = "End";

    /// <summary>Degrees a second.</summary>
    const float AddAngle = -90;

    public CircleCollider shotCollider2D;

    /// <summary>Of the cloud, on an object of its own.</summary>
    public CircleCollider gasCircleCollider2D;

    /// <summary>The shot's pictures in turn.</summary>
    public List<Sprite> gasSpriteList = [];

    readonly HitUnitList hitUnitList = new(0.5f);
    Vector2 startPosition;
    float angle, speed, moveValue, damage, moveTimer, gasTime;

    /// <summary>Where its owner looked: its way is mirrored for the left, so that the clouds come down before the hero on both sides.</summary>
    float facing;

    bool isGas, isEnd;

    public override BattleUnitType BattleUnitType => BattleUnitType.GasObject;
    public override Collider Collider2D => isGas ? gasCircleCollider2D : shotCollider2D;

    /// <summary>How it curls on from here.</summary>
    public override Vector2 AttackVelocity
    {
        get
        {
            float deltaTime = LocalDeltaTime;
            return isGas || deltaTime == 0 ? Vector2.Zero : (GetPlace(angle + AddAngle * deltaTime) - Position) / deltaTime;
        }
    }

    /// <summary>Its cloud has thinned out and hurts nobody any more.</summary>
    protected bool IsEnd => isEnd;

    /// <param name="angle">Where it flies at first, in degrees.</param>
    /// <param name="effectiveRange">How wide the cloud is.</param>
    /// <param name="moveTimer">Seconds as a shot.</param>
    /// <param name="gasTime">Seconds as a cloud.</param>
    public void SetStatus(Vector2 position, float angle, float speed, float damage, float effectiveRange, float moveTimer, float gasTime)
    {
        Position = startPosition = position;
        facing = SoldierUnit!.Direction;
        (this.angle, this.speed, this.damage, this.moveTimer, this.gasTime) = (angle, speed, damage, moveTimer, gasTime);
        SetDiameter(gasCircleCollider2D, effectiveRange);
        spriteRenderer.SwitchSprite(LocalClock, SpriteChangeSpan, gasSpriteList);
    }

    public override void SetSoldierUnit(ISoldierUnit soldierUnit, AttackerType targetAttacker)
    {
        base.SetSoldierUnit(soldierUnit, targetAttacker);
        gasCircleCollider2D.Object.Layer = GetLayer();
    }

    public override void ObjectFixedUpdate()
    {
        if (isEnd)
            return;
        hitUnitList.Update(LocalDeltaTime);
        if (isGas)
            Linger();
        else
            Fly();
    }

    public override void AddAttackHitUnitList(ISoldierUnit soldierUnit)
    {
        if (!hitUnitList.Contains(soldierUnit))
            base.AddAttackHitUnitList(soldierUnit);
    }

    /// <summary>Whoever is touched by the shot only sets it off.</summary>
    public override void OnUnitAttack()
    {
        if (attackHitUnitList.Count > 0 && !isGas)
            Explode();
        else
            for (int i = 0; i < attackHitUnitList.Count; i++)
                if (hitUnitList.TryAdd(attackHitUnitList[i]))
                    Hit(attackHitUnitList[i]);
        attackHitUnitList.Clear();
    }

    public override AttackRelay? GetAttackRelay(ISoldierUnit soldierUnit) => GetAttackRelay(damage, Attribute.None, 0);

    public override bool Cancelout(CanceloutLevel canceloutLevel) => canceloutLevel == CanceloutLevel.Almighty && base.Cancelout(canceloutLevel);

    public override void ContentClear()
    {
        base.ContentClear();
        (isGas, isEnd, moveValue, Position) = (false, false, 0, Vector2.Zero);
        gasCircleCollider2D.Enabled = true;
        hitUnitList.Clear();
        ShowShot(true);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        skeletonAnimation.CompleteCallback = GoOn;
        ShowShot(true);
    }

    protected override void OnTriggerEnter(Collider other) => Touch(other);

    protected override void OnTriggerStay(Collider other) => Touch(other);

    void Touch(Collider other)
    {
        if (FindUnit(other) is { } unit)
            AddAttackHitUnitList(unit);
        else if (IsObstacle(other))
            Explode();
    }

    void Fly()
    {
        moveValue += speed * LocalDeltaTime;
        angle += LocalDeltaTime * AddAngle;
        Position = GetPlace(angle);
        moveTimer -= LocalDeltaTime;
        if (moveTimer <= 0)
            Explode();
    }

    Vector2 GetPlace(float angle) => startPosition + BattleUtility.GetVector(angle) * moveValue * new Vector2(facing, 1);

    void Linger()
    {
        gasTime -= LocalDeltaTime;
        if (gasTime > 0)
            return;
        (isEnd, gasCircleCollider2D.Enabled) = (true, false);
        skeletonAnimation.Play(AnimationNameEnd);
    }

    void Explode()
    {
        if (isGas)
            return;
        isGas = true;
        ShowShot(false);
        skeletonAnimation.Play(AnimationNameStart);
        BattleUtility.I.Sound.PlaySe3D(SeDefine.GasObject, Object);
    }

    void GoOn(PlayingMotion ended)
    {
        if (ended.Name == AnimationNameStart)
            skeletonAnimation.Play(AnimationNameLoop, isLoop: true);
        else if (ended.Name == AnimationNameEnd)
            Destroy();
    }

    /// <summary>Or else its cloud.</summary>
    void ShowShot(bool isShown)
    {
        spriteRenderer.Enabled = shotCollider2D.Enabled = isShown;
        gasCircleCollider2D.Object.IsActiveSelf = !isShown;
    }
}
