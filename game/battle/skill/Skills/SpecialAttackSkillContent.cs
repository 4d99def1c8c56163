namespace Tessaron.Battle.Skill;

using Tessaron.Battle.SpecialAttack;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>All skills of one type that reach an owner with special attacks: those that call at every so many hits of a combo arm one.</summary>
public sealed class SpecialAttackSkillContent(SkillTypeData skillTypeData, SpecialAttackManager specialAttackManager) : SkillContent(skillTypeData)
{
    const float ElectricShockRate = 0.07f, ElectricShockTime = 4;
    const float FreezeRate = 0.05f, FreezeTime = 3.5f;
    const float ExplosionRange = 2;

    /// <summary>
    /// Of what somebody has released, as far as combos add to it: that hits for the combo, too, and with twenty such weapons there would
    /// be more and more without end.
    /// </summary>
    const int MostUnits = 80;

    public override void AddSkill(SkillController skillController)
    {
        if (skillController is ComboCountInvokeSkillController caller)
            caller.InvokeCallback += SetSpecialAttack;
        base.AddSkill(skillController);
    }

    public override void RemoveSkill(SkillController skillController)
    {
        StopListening(skillController);
        base.RemoveSkill(skillController);
    }

    public override void Clear()
    {
        foreach (var controller in AddSkillControllerList)
            StopListening(controller);
        base.Clear();
    }

    void StopListening(SkillController skillController)
    {
        if (skillController is ComboCountInvokeSkillController caller)
            caller.InvokeCallback -= SetSpecialAttack;
    }

    void SetSpecialAttack()
    {
        if (CreateSpecialAttack((int)GetTotalSecondValue(), GetMaxFirstValue() / 100) is not { } specialAttack)
            return;
        bool isReleasing = specialAttack is ReleasingSpecialAttackData;
        if (isReleasing && BattleUtility.I.BattleUnit.BattleUnitList.Count(unit => unit.SoldierUnit == specialAttackManager.SoldierUnit) >= MostUnits)
            return;
        specialAttackManager.AddSpecialAttack(specialAttack);
        // The others show it whenever they are used.
        if (isReleasing)
            SetComboEffect(specialAttack);
    }

    SpecialAttackData? CreateSpecialAttack(int count, float rate) => SkillType switch
    {
        SkillType.MeteorInvoke => new MeteorSpecialAttackData(rate, Attribute.Fire, AttackerType.Enemy, this, count, false),
        SkillType.ThunderInvoke => new ThunderSpecialAttackData(
            rate, Attribute.Light, ElectricShockRate, ElectricShockTime, AttackerType.Enemy, this, count, false),
        SkillType.FreezeInvoke => new FreezeSpecialAttackData(rate, Attribute.Water, FreezeRate, FreezeTime, AttackerType.Enemy, this, count, false),
        SkillType.DoubleBallInvoke => new DoubleBallSpecialAttackData(rate, Attribute.Dark, AttackerType.Enemy, this, count, false),
        SkillType.WaitReset => new(SpecialAttackType.WaitReset, this, count, SpecialAttackData.InfiniteTime, SetComboEffect),
        SkillType.ExplosionInvoke => new ExplosionSpecialAttackData(rate, ExplosionRange, this, count, SetComboEffect),
        SkillType.CriticalInvoke => Common(SpecialAttackType.Critical, 1, count),
        SkillType.LifeStealInvoke => new LifeStealSpecialAttackData(1, rate, this, count, SpecialAttackData.InfiniteTime, SetComboEffect),
        // The chance to kill at once adds up.
        SkillType.KillShotInvoke => Common(SpecialAttackType.KillShot, GetTotalFirstValue() / 100, count),
        _ => null,
    };

    CommonSpecialAttackData Common(SpecialAttackType type, float value, int count) =>
        new(value, type, this, count, SpecialAttackData.InfiniteTime, SetComboEffect);

    static void SetComboEffect(SpecialAttackData specialAttackData) =>
        BattleUtility.I.Effect.GetEffect(EffectType.ComboMomentEffect, specialAttackData.Position);
}
