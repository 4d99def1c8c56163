namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>
/// An enemy of stories and events. It is as strong as its floor makes it, comes out of an effect, and sleeps until the camera
/// sees it or somebody hits it.
/// </summary>
public class BattleEnemyObject : EnemyObject
{
    /// <summary>The space that a body takes up, from which on the ground shakes under it.</summary>
    const float HeavyArea = 1.5f;

    /// <summary>In units a second: less is a hop.</summary>
    const float HeavyFall = 3;

    /// <summary>Of a body that the dust of a landing fits as drawn.</summary>
    const float DustWidth = 1.2f;

    const float ShakeTime = 0.2f;
    static readonly Vector2 shakeRange = new(0.03f, 0.09f);

    float startWaitTime;
    StageFloorType stageFloorType;
    bool isAppearanceEffect;

    /// <summary>Something heavy has come down where it can be seen: the picture is to shake for so many seconds, so far.</summary>
    public event Action<float, Vector2>? Shake;

    /// <summary>Seconds until it comes; counts only when set before it is initialised.</summary>
    [Derived]
    public float StartWaitTime
    {
        get => startWaitTime;
        set => startWaitTime = IsInitialize ? startWaitTime : value;
    }

    /// <summary>Whether it has come.</summary>
    [Derived] public bool IsAppearance { get; set; }

    /// <summary>Whether it is awake.</summary>
    [Derived] public bool IsActive { get; set; }

    public override bool IsStageBoss => IsBoss && stageFloorType is StageFloorType.Boss or StageFloorType.LastBoss;

    /// <param name="isIncrease">Whether another enemy called it.</param>
    public void SetFloorData(FloorData floorData, bool isIncrease)
    {
        rateAttack *= isIncrease && floorData.RateAttackIncrease > 0 ? floorData.RateAttackIncrease : floorData.RateAttack;
        rateHp *= isIncrease && floorData.RateHpIncrease > 0 ? floorData.RateHpIncrease : floorData.RateHp;
        rateDefense *= floorData.RateDefense;
        stageFloorType = floorData.StageFloorType;
    }

    public override void Initialize()
    {
        base.Initialize();
        if (IsStageBoss)
            IsAppearance = true;
        else if (!IsAppearance)
            Hide();
    }

    public override void ObjectFixedUpdate()
    {
        // A boss may take it along before it has come.
        if (!isAppearanceEffect && !IsDeadlyMotion)
            WaitForAppearance();
        if (!(IsAppearance || IsDeadlyMotion) || !IsActive)
            return;
        bool wasFalling = !IsGround && VelocityY < -HeavyFall;
        base.ObjectFixedUpdate();
        if (wasFalling && IsGround && ColliderArea >= HeavyArea)
            LandHeavily();
    }

    public override void ReceiveAttack(AttackRelay attackRelay)
    {
        base.ReceiveAttack(attackRelay);
        IsActive = true;
    }

    void LandHeavily()
    {
        if (!BattleUtility.I.ScreenRectToWorldPosition.Contains(Position))
            return;
        BattleUtility.I.Effect.GetEffect(EffectType.LandingEffect, SeenFeet.Value, BodyWidth / DustWidth);
        BattleUtility.I.Sound.PlaySe3D(SeDefine.HighSpeedDropLandingSound, Object);
        Shake?.Invoke(ShakeTime, shakeRange);
    }

    void WaitForAppearance()
    {
        // A freeze doesn't end before it has come.
        startWaitTime -= BodyDeltaTime;
        if (IsAppearance)
            return;
        if (startWaitTime <= 0)
            BeginAppearance();
        else if (!IsHide)
            Hide();
    }

    void BeginAppearance()
    {
        isAppearanceEffect = true;
        var effect = BattleUtility.I.Effect.GetEffect(EffectType.EnemyAppearanceEffect, SeenCenter.Value);
        effect.SetEffectCallback(() => effect.Scale = new(GetEffectFit(effect.SkeletonAnimation!)));
        effect.SetAnimationEventCallback("Summon", Appear);
        BattleUtility.I.Sound.PlaySe3D(SeDefine.EnemyAppearance, Object);
    }

    void Appear()
    {
        if (IsHide)
            Show();
        IsAppearance = true;
        if (IsRunning)
            ObjectFixedUpdate();
    }
}
