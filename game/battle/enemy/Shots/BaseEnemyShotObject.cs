namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Battle.Gimmick;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>
/// Bullets of enemies. One hits once and is gone; some leave something where they end, and blink before. The hero's shield
/// throws them back.
/// </summary>
public abstract partial class BaseEnemyShotObject : BaseEnemyAttackObject
{
    const float FlashTime = 0.05f;

    /// <summary>When it begins to blink, in seconds before its end.</summary>
    static readonly float[] flashTimingList = [0.05f, 0.11f, 0.17f, 0.23f, 0.33f, 0.43f, 0.53f, 0.63f, 0.73f, 0.83f, 0.93f];

    /// <summary>By the size that its attack names, from 1.</summary>
    static readonly float[] shotScaleList = [0, 0.45f, 0.6f, 1];

    public CircleCollider circleCollider2D;

    /// <summary>Shown in turn; what it will leave decides which.</summary>
    public Sprite shotSpritePattern1, shotSpritePattern2, gasShotSpritePattern1, gasShotSpritePattern2, expShotSpritePattern1, expShotSpritePattern2;

    /// <summary>Tells what hurts from what is the hero's.</summary>
    public SpriteEdge edge;

    readonly List<Renderer> renderers = [];
    float spriteChangeTimer = SpriteChangeSpan;
    bool isSecondSprite;

    [Derived] public EnemyShotType EnemyShotType { get; private set; } = EnemyShotType.Normal;

    public override Collider Collider2D => circleCollider2D;

    public abstract override Vector2 AttackVelocity { get; }

    /// <summary>Where it flies, in degrees.</summary>
    public virtual float AttackAngle => BattleUtility.GetAngle(AttackVelocity);

    /// <summary>Platforms that carry from above let it pass then.</summary>
    protected virtual bool IsRising => AttackVelocity.Y >= 0;

    public void SetShotType(EnemyShotType enemyShotType)
    {
        EnemyShotType = enemyShotType;
        isSecondSprite = false;
        ShowSprite();
    }

    /// <summary>Only what may hurt heroes flies before them.</summary>
    public override void SetSoldierUnit(ISoldierUnit soldierUnit, AttackerType targetAttacker)
    {
        base.SetSoldierUnit(soldierUnit, targetAttacker);
        edge.Enabled = BattleDefine.IsAttacker(targetAttacker, AttackerType.Player);
        string layer = edge.Enabled ? SortingLayers.Danger : SortingLayers.Shots;
        foreach (var renderer in renderers)
            renderer.SortingLayer = layer;
    }

    /// <summary>From now on it fights for whoever threw it back.</summary>
    public virtual void Reflection(ISoldierUnit soldierUnit, Attribute attribute, float damageUpperLimit)
    {
        attackHitUnitList.Clear();
        SetSoldierUnit(soldierUnit, AttackerType.Enemy);
        SetAttribute(attribute);
        spriteRenderer.Color = GetReflectionColor(attribute);
        DamageUpperLimit = damageUpperLimit;
        BattleUtility.I.BattleUnit.OnReflected(this);
    }

    public override void OnUnitAttack()
    {
        if (attackHitUnitList.Count == 0)
            return;
        if (EnemyShotType != EnemyShotType.Normal)
            Occurrence();
        // The blast does the damage.
        if (EnemyShotType == EnemyShotType.Exploding)
            attackHitUnitList.Clear();
        base.OnUnitAttack();
        Destroy();
    }

    public override void ContentClear()
    {
        base.ContentClear();
        spriteRenderer.Clear();
        spriteChangeTimer = SpriteChangeSpan;
        ClearOccurrence();
    }

    public static Vector2 GetShotScale(float scale) => new(shotScaleList[(int)Math.Clamp(scale, 1, shotScaleList.Length - 1)]);

    public static bool GetFlashMaterial(float existenceTimer)
    {
        foreach (float timing in flashTimingList)
            if (existenceTimer >= timing && existenceTimer < timing + FlashTime)
                return true;
        return false;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Object.CollectBelow(renderers);
    }

    protected void SetStatus(float scale, float damage, float hitback, bool isWallIgnore, bool isDestroy, float existenceTime, Attribute attribute)
    {
        Object.LocalScale = GetShotScale(scale);
        (this.damage, this.hitback, existenceTimer) = (damage, hitback, existenceTime);
        (this.isWallIgnore, this.isDestroy) = (isWallIgnore, isDestroy);
        if (attribute != Attribute.None)
            SetAttribute(attribute);
        SetShotType(EnemyShotType.Normal);
    }

    /// <summary>What a step does once the bullet has moved.</summary>
    /// <param name="place">The bullet is dropped when this lies twice as far out as the stage reaches.</param>
    protected void Live(Vector2 place)
    {
        existenceTimer -= LocalDeltaTime;
        if (IsOccurrence)
            spriteRenderer.IsFlash = GetFlashMaterial(existenceTimer);
        if (existenceTimer < 0)
            Burst(Position);
        ChangeSprite();
        if (!BattleUtility.I.Stage.IsContainsWorldCollider(place / 2))
            Destroy();
    }

    protected virtual void ChangeSprite()
    {
        spriteChangeTimer -= LocalDeltaTime;
        if (spriteChangeTimer > 0)
            return;
        spriteChangeTimer = SpriteChangeSpan;
        isSecondSprite = !isSecondSprite;
        ShowSprite();
    }

    /// <summary>Where it is seen to end on something.</summary>
    protected virtual Vector2 GetBurstPosition(Collider touched) => touched.ClosestPoint(Position);

    /// <summary>Its end, with all that it leaves.</summary>
    protected void Burst(Vector2 position)
    {
        BattleUtility.I.Effect.GetEffect(EffectType.Hit, position);
        Occurrence();
        Destroy();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (FindUnit(other) is { } unit)
            AddAttackHitUnitList(unit);
        else if (!IsDestroy && Stops(other))
            Burst(GetBurstPosition(other));
    }

    bool Stops(Collider touched)
    {
        if (touched.Object.Tag != "Gimmick")
            return BattleUtility.I.Stage.IsWall(touched, isWallIgnore, IsRising);
        if (BattleUtility.I.Component.GetComponent<GimmickObject>(touched.MainObject()) is not { IsObstacle: true } obstacle)
            return false;
        if (isDestroy)
            obstacle.ReceiveAttack(Damage);
        return !isWallIgnore;
    }

    void ShowSprite() => spriteRenderer.Sprite = (EnemyShotType, isSecondSprite) switch
    {
        (EnemyShotType.Gas, false) => gasShotSpritePattern1,
        (EnemyShotType.Gas, true) => gasShotSpritePattern2,
        (EnemyShotType.Exploding, false) => expShotSpritePattern1,
        (EnemyShotType.Exploding, true) => expShotSpritePattern2,
        (_, false) => shotSpritePattern1,
        (_, true) => shotSpritePattern2,
    };

    static Color GetReflectionColor(Attribute attribute) => attribute switch
    {
        Attribute.Fire => new(1, 128 / 255f, 0),
        Attribute.Tree => ColorDefine.Tree,
        Attribute.Water => ColorDefine.Water,
        Attribute.Light => ColorDefine.Light,
        Attribute.Dark => ColorDefine.Dark,
        _ => Color.White,
    };
}
