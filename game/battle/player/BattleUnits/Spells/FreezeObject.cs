namespace Tessaron.Battle.BattleUnit;

using System.Numerics;
using Tessaron.Battle.Ability;
using Tessaron.Battle.Weapon;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>A beam of frost; those behind others feel it less.</summary>
public class FreezeObject : BaseAttackObject
{
    /// <summary>The burst at the muzzle; its event of the same name lets the beam out.</summary>
    public const string AnimationNameShot = "Shot";

    public const string AnimationNameLoop = "Roop";

    /// <summary>How thick beam and box are in their own measure.</summary>
    const float DefaultHeight = 0.16f;

    /// <summary>Seconds before the beam fades.</summary>
    const float FreezeTime = 0.5f;

    public Body rigidbody2d;

    /// <summary>Carries the beam and its box.</summary>
    public SceneObject freezeTransform;

    public BoxCollider boxCollider2D;

    /// <summary>Where the beam ends on something.</summary>
    public EnlargementSkeletonAnimation freezeHitEffect;

    /// <summary>How thick the beam still is, over the seconds of its fading.</summary>
    public Curve fadeCurve;

    /// <summary>The beam's pictures in turn.</summary>
    public List<Sprite> spriteList = [], redSpriteList = [];

    readonly List<ISoldierUnit> hitUnitList = [];
    readonly BeamReach reach;
    readonly Action endTouching;
    bool isChangeColor, isFreezeHitCheck, isShot;
    float freezeTimer, damage, length, thickness;
    Attribute attribute;
    AbilityManager abilityManager = AbilityManager.NoneData;
    Action? endCallback;

    public FreezeObject() => (endTouching, reach) = (EndTouching, new(MegalithHitTerms));

    public override BattleUnitType BattleUnitType => BattleUnitType.Freeze;
    public override Collider Collider2D => boxCollider2D;

    public void SetStatus(Vector2 targetPosition, Weapon magic, Action? endCallback) =>
        SetStatus(targetPosition, magic.Damage, magic.Range, magic.Attribute, magic.AbilityManager, endCallback, isChangeColor: false);

    /// <summary>It must stand where the beam begins.</summary>
    /// <param name="range">How thick the beam is.</param>
    /// <param name="endCallback">Called once, when it has ended in whatever way.</param>
    public void SetStatus(
        Vector2 targetPosition, float damage, float range, Attribute attribute, AbilityManager abilityManager, Action? endCallback, bool isChangeColor)
    {
        (this.damage, this.attribute, this.abilityManager) = (damage, attribute, abilityManager);
        (this.endCallback, this.isChangeColor) = (endCallback, isChangeColor);
        // Below the burst and the frost at its end.
        spriteRenderer.SortingOrder = 0;
        freezeTransform.LocalScale = new(range / DefaultHeight);
        Object.Rotation = BattleUtility.GetAngle(targetPosition, Position);
        SetHitRange();
        BattleUtility.I.Sound.PlaySe3D(SeDefine.MagicFreeze, Object);
        SetAnimation(skeletonAnimation, AnimationNameShot, isLoop: false);
    }

    /// <summary>Ends it early.</summary>
    /// <param name="isCallback">Whether its owner still hears of it.</param>
    public void ForcedTermination(bool isCallback)
    {
        if (!isCallback)
            endCallback = null;
        Destroy();
    }

    public override void ObjectFixedUpdate()
    {
        SetHitRange();
        if (isFreezeHitCheck)
            HitAll();
        if (isShot)
            Fade();
    }

    public override void Destroy()
    {
        var ended = endCallback;
        endCallback = null;
        ended?.Invoke();
        base.Destroy();
    }

    public override bool Cancelout(CanceloutLevel canceloutLevel) => canceloutLevel == CanceloutLevel.Almighty && base.Cancelout(canceloutLevel);

    public override void SetGrayScale(float grayScale)
    {
        base.SetGrayScale(grayScale);
        freezeHitEffect.GrayAmount = grayScale;
    }

    public override void ContentClear()
    {
        base.ContentClear();
        (isShot, isFreezeHitCheck, endCallback, Position) = (false, false, null, Vector2.Zero);
        hitUnitList.Clear();
        Rest();
    }

    protected virtual bool IsChangeColor => isChangeColor;
    protected virtual List<Sprite> ColorSpriteList => redSpriteList;

    protected virtual void ActiveSpriteRenderer()
    {
        spriteRenderer.Enabled = true;
        spriteRenderer.SwitchSprite(LocalClock, SpriteChangeSpan, IsChangeColor ? ColorSpriteList : spriteList);
    }

    /// <summary>Whether a boulder holds up the beam.</summary>
    protected virtual bool MegalithHitTerms(MegalithObject megalithObject) => BattleDefine.IsAttacker(TargetAttacker, megalithObject.AttackerType);

    protected virtual void SetAnimation(EnlargementSkeletonAnimation skeletonAnimation, string animationName, bool isLoop) =>
        skeletonAnimation.Play(IsChangeColor ? animationName + ColorName : animationName, isLoop);

    /// <param name="count">1 for the nearest, 2 for the next one.</param>
    protected virtual AttackRelay GetAttackRelay(ISoldierUnit soldierUnit, int count) => GetAttackRelay(damage / count, attribute, abilityManager, 0);

    /// <summary>Of its skin, not of its middle: large ones shield those behind them.</summary>
    protected override float SquaredDistanceTo(ISoldierUnit soldierUnit) => Vector2.DistanceSquared(soldierUnit.Collider.ClosestPoint(Position), Position);

    protected virtual void OnHitUnit(ISoldierUnit soldierUnit)
    {
        if (IsTarget(soldierUnit))
            hitUnitList.Add(soldierUnit);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        freezeHitEffect.SelfDeltaTime = LocalClock;
        skeletonAnimation.EventCallback = (_, name) =>
        {
            if (name == AnimationNameShot)
                Shoot();
        };
        skeletonAnimation.CompleteCallback = ended =>
        {
            if (!ended.IsLoop)
                SetAnimation(skeletonAnimation, AnimationNameLoop, isLoop: true);
        };
        Rest();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (FindUnit(other) is { } unit)
            OnHitUnit(unit);
    }

    protected override void OnDestroyed() => endCallback = null;

    void Shoot()
    {
        (isShot, freezeTimer) = (true, FreezeTime);
        ActiveSpriteRenderer();
        WaitForBattleUpdate.Update.Call(this, endTouching);
    }

    /// <summary>Who has touched it until now is hit in the next step.</summary>
    void EndTouching()
    {
        isFreezeHitCheck = true;
        rigidbody2d.IsSimulated = boxCollider2D.Enabled = false;
    }

    void HitAll()
    {
        isFreezeHitCheck = false;
        SortByDistance(hitUnitList);
        for (int i = 0; i < hitUnitList.Count; i++)
            Hit(hitUnitList[i], GetAttackRelay(hitUnitList[i], i + 1));
        hitUnitList.Clear();
    }

    void Fade()
    {
        freezeTimer -= LocalDeltaTime;
        if (freezeTimer > 0)
            return;
        float time = -freezeTimer, end = fadeCurve.Keys[^1].Time;
        SetBeam(length, fadeCurve.At(time));
        skeletonAnimation.MeshRenderer.Color = freezeHitEffect.MeshRenderer.Color = Color.White.WithAlpha(Math.Max(1 - time / end, 0));
        if (time >= end)
            Destroy();
    }

    /// <summary>The beam passes ordinary ground, but neither what nothing passes nor an enemy's boulder.</summary>
    void SetHitRange()
    {
        float free = reach.Measure(Position, BattleUtility.GetVector(Object.Rotation), Layer.NotIgnoreGroundLayerMask, DefaultHeight);
        SetBeam(free / freezeTransform.Place.Scale.X, thickness);
        if (reach.Stop is { } stop)
            freezeHitEffect.Object.Position = stop.Point;
        if (freezeHitEffect.Object.IsActiveSelf == reach.Stop.HasValue)
            return;
        freezeHitEffect.Object.IsActiveSelf = reach.Stop.HasValue;
        if (reach.Stop.HasValue)
            SetAnimation(freezeHitEffect, AnimationNameLoop, isLoop: true);
    }

    /// <summary>In the measure of what carries it.</summary>
    void SetBeam(float length, float thickness)
    {
        (this.length, this.thickness) = (length, thickness);
        spriteRenderer.Size = new(length, DefaultHeight * thickness);
        spriteRenderer.Object.LocalPosition = new(length / 2, 0);
        boxCollider2D.Size = new(length, DefaultHeight);
    }

    /// <summary>As it is before the beam comes out.</summary>
    void Rest()
    {
        spriteRenderer.Enabled = freezeHitEffect.Object.IsActiveSelf = false;
        rigidbody2d.IsSimulated = boxCollider2D.Enabled = true;
        skeletonAnimation.MeshRenderer.Color = freezeHitEffect.MeshRenderer.Color = Color.White;
        SetBeam(0, 1);
    }
}
