namespace Tessaron.Battle.Enemy;

using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>
/// An enemy of stories and events. It is as strong as its floor makes it, comes out of an effect, and sleeps until the camera
/// sees it or somebody hits it.
/// </summary>
public class BattleEnemyObject : EnemyObject
{
    float startWaitTime;
    StageFloorType stageFloorType;
    bool isAppearanceEffect;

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
        if ((IsAppearance || IsDeadlyMotion) && IsActive)
            base.ObjectFixedUpdate();
    }

    public override void ReceiveAttack(AttackRelay attackRelay)
    {
        base.ReceiveAttack(attackRelay);
        IsActive = true;
    }

    void WaitForAppearance()
    {
        startWaitTime -= LocalDeltaTime;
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
        var effect = BattleUtility.I.Effect.GetEffect(EffectType.EnemyAppearanceEffect, Center);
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
