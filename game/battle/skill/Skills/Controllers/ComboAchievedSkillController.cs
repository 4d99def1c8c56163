/*
 * Stays at 0 until a combo first reaches the third value, then counts for good: OnCombo,
 * subscribed in the constructor, sets isValidity and raises AchievedCallback that one time.
 */
namespace Tessaron.Battle.Skill;

/// <summary>Sleeps until a combo has once reached so many hits.</summary>
public sealed class ComboAchievedSkillController : SkillController
{
    readonly ComboManager comboManager;
    bool isValidity;

    public event Action? AchievedCallback;

    public ComboAchievedSkillController(SkillData skillData, ComboManager comboManager) : base(skillData)
    {
        this.comboManager = comboManager;
        comboManager.OnComboCallback += OnCombo;
    }

    public override bool IsValidity => isValidity;

    public override float GetFirstValue() => isValidity ? SkillData.FirstValue : 0;

    public override float GetSecondValue() => isValidity ? SkillData.SecondValue : 0;

    /// <summary>
    /// Only the listeners go; isValidity stays, so an achieved skill is still on after the skills
    /// are shared out anew.
    /// </summary>
    public override void Clear() => AchievedCallback = null;

    public override void Destroy()
    {
        Clear();
        comboManager.OnComboCallback -= OnCombo;
    }

    void OnCombo(AttackRelay attackRelay)
    {
        // With a third value of 10 the 10th hit switches it on, and later hits stop here.
        if (isValidity || SkillData.ThirdValue > comboManager.ComboCount)
            return;
        isValidity = true;
        AchievedCallback?.Invoke();
    }
}
