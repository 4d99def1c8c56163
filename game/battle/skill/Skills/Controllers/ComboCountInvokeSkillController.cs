/*
 * Listens to the combo from its construction until Destroy, and raises InvokeCallback whenever the
 * count is a multiple of the third value.
 */
namespace Tessaron.Battle.Skill;

/// <summary>Calls at every so many hits of a combo; what it calls is a special attack.</summary>
public sealed class ComboCountInvokeSkillController : SkillController
{
    readonly ComboManager comboManager;

    public event Action? InvokeCallback;

    public ComboCountInvokeSkillController(SkillData skillData, ComboManager comboManager) : base(skillData)
    {
        this.comboManager = comboManager;
        comboManager.OnComboCallback += OnCombo;
    }

    public override bool IsValidity => SkillData.ThirdValue <= comboManager.ComboCount;

    public override void Clear() => InvokeCallback = null;

    public override void Destroy()
    {
        Clear();
        comboManager.OnComboCallback -= OnCombo;
    }

    void OnCombo(AttackRelay attackRelay)
    {
        // With a third value of 5 it calls at 5, 10 and 15 hits. The first check keeps out a count
        // of 0, whose remainder would be 0 too.
        if (comboManager.ComboCount >= 1 && comboManager.ComboCount % SkillData.ThirdValue == 0)
            InvokeCallback?.Invoke();
    }
}
