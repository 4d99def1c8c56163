namespace Tessaron.Battle.Skill;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Shares the skills of a hero and its weapons out among them.</summary>
public sealed class MainSkillManager
{
    /// <summary>Seconds of a round of the clock by which some skills are on and off.</summary>
    public const float MaxTimeInterval = 10;

    readonly List<SkillManager> skillManagerList = [];
    bool isReceiveDamage;
    float timeIntervalStopWatch;

    public MainSkillManager(Reference<float> hitPointRate, ComboManager comboManager)
    {
        (HitPointRate, ComboManager) = (hitPointRate, comboManager);
        TimeIntervalStopWatch = new(() => timeIntervalStopWatch);
    }

    /// <summary>The skills were shared out anew.</summary>
    public event Action? SkillResettingCallback;

    public Reference<float> HitPointRate { get; }
    public Reference<float> TimeIntervalStopWatch { get; }
    public ComboManager ComboManager { get; }

    public void AddSkillManager(SkillManager skillManager)
    {
        skillManagerList.Add(skillManager);
        skillManager.SetMainSkillManager(this);
    }

    public void RemoveSkillManager(SkillManager skillManager)
    {
        skillManagerList.Remove(skillManager);
        skillManager.Clear();
    }

    public void Update(float deltaTime)
    {
        timeIntervalStopWatch += deltaTime;
        if (timeIntervalStopWatch >= MaxTimeInterval)
            timeIntervalStopWatch = 0;
        foreach (var manager in skillManagerList)
            manager.Update();
    }

    /// <summary>Nobody glows any more.</summary>
    public void HideEffects()
    {
        foreach (var manager in skillManagerList)
            manager.IsEffectEnabled = false;
    }

    /// <summary>A new floor begins.</summary>
    public void Reset()
    {
        timeIntervalStopWatch = 0;
        Update(0);
        ResetReceiveDamage();
    }

    public void ReceiveDamage(float damage) => isReceiveDamage |= damage > 0;

    public void ResetReceiveDamage() => isReceiveDamage = false;

    /// <summary>A floor was cleared. It counts only if the hero wasn't hurt.</summary>
    public void AddIntactCount()
    {
        if (isReceiveDamage)
            return;
        foreach (var manager in skillManagerList)
            manager.StartIntactCountEffect();
        foreach (var manager in skillManagerList)
            manager.AddIntactCount();
    }

    /// <summary>To be called whenever skills or weapons changed.</summary>
    public void SkillResetting()
    {
        foreach (var manager in skillManagerList)
            manager.Clear();
        foreach (var own in skillManagerList)
            foreach (var controller in own.SkillControllerList)
                foreach (var target in skillManagerList)
                    SkillSetting(own, target, controller);
        SkillResettingCallback?.Invoke();
    }

    /// <summary>Gives a skill to an owner if it is meant for it.</summary>
    public void SkillSetting(SkillManager own, SkillManager target, SkillController skillController)
    {
        var skill = skillController.SkillData;
        var kind = target.MagicSkillTarget;
        if (kind is MagicSkillTarget.None or MagicSkillTarget.All or MagicSkillTarget.Only)
            return;
        bool mayHelp = IsTarget(skill, kind);
        if (mayHelp && IsMeantFor(skill, own, target))
            target.AddSkillContent(skill.SkillType, skillController);
        else if (!mayHelp && skill is MagicSkillData magicSkill)
            CheckTarget(magicSkill, own, target);
    }

    /// <summary>Whether a skill would help the hero or a weapon in the ring.</summary>
    public bool IsUseful(SkillData skill) => skillManagerList.Exists(owner => IsTarget(skill, owner.MagicSkillTarget));

    /// <summary>Whether a skill may help such an owner at all.</summary>
    public static bool IsTarget(SkillData skill, MagicSkillTarget target) => target switch
    {
        MagicSkillTarget.CharacterWeapon => skill.IsUniqueWeapon,
        MagicSkillTarget.Sword => skill.IsSword,
        MagicSkillTarget.LargeSword => skill.IsLargeSword,
        MagicSkillTarget.Bomb => skill.IsBomb,
        MagicSkillTarget.Cane => skill.IsCane,
        MagicSkillTarget.Magic => skill.IsMagic,
        MagicSkillTarget.Bow => skill.IsBow,
        MagicSkillTarget.Spear => skill.IsSpear,
        MagicSkillTarget.Boomerang => skill.IsBoomerang,
        MagicSkillTarget.Shield => skill.IsShield,
        MagicSkillTarget.Own => skill.IsCharacter,
        _ => false,
    };

    public void Destroy()
    {
        HitPointRate.ClearReference();
        TimeIntervalStopWatch.ClearReference();
        SkillResettingCallback = null;
    }

    static bool IsMeantFor(SkillData skill, SkillManager own, SkillManager target) => skill is not MagicSkillData magicSkill || magicSkill.TargetWeapon switch
    {
        MagicSkillTarget.All => true,
        MagicSkillTarget.Only => own == target,
        var kind => kind == target.MagicSkillTarget,
    };

    /// <summary>Warns of a skill that is aimed at owners whom it can't help.</summary>
    static void CheckTarget(MagicSkillData skill, SkillManager own, SkillManager target)
    {
        if (skill.TargetWeapon == MagicSkillTarget.All || skill.TargetWeapon == MagicSkillTarget.Only && own != target || IsTarget(skill, skill.TargetWeapon))
            return;
        Log.Warning($"マジックスキルの対象設定が間違っているものがあります。{skill.SkillName} {skill.TargetWeapon}");
    }
}
