/*
 * Compares the combo's count with the third value at each read, so the skill goes off by itself
 * when the count falls below it; Update turns each change into a callback.
 */
namespace Tessaron.Battle.Skill;

/// <summary>On from so many hits of a combo on: its third value says how many.</summary>
public class ComboTermsSkillController(SkillData skillData, ComboManager comboManager) : SkillController(skillData), IAttachLoopEffect
{
    bool isEffect;

    public event Action<bool>? UpdateCallback;

    public override bool IsValidity => SkillData.ThirdValue <= comboManager.ComboCount;
    public bool EffectActivity => IsValidity;

    protected int ComboCount => comboManager.ComboCount;

    public override float GetFirstValue() => IsValidity ? SkillData.FirstValue : 0;

    public override float GetSecondValue() => IsValidity ? SkillData.SecondValue : 0;

    public override void Update()
    {
        // isEffect holds what was last announced, so listeners hear of changes only, not of every
        // step.
        if (IsValidity == isEffect)
            return;
        isEffect = IsValidity;
        UpdateCallback?.Invoke(isEffect);
    }
}
