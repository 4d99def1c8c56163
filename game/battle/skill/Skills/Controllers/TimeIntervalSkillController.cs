namespace Tessaron.Battle.Skill;

using Tessaron.Define;

/// <summary>On for the first seconds of each round of the clock that all skills of a hero share.</summary>
public sealed class TimeIntervalSkillController(SkillData skillData, Reference<float> intervalTypeTimer) : SkillController(skillData), IAttachLoopEffect
{
    bool timeIntervalEffect;

    public event Action<bool>? UpdateCallback;

    public bool EffectActivity => intervalTypeTimer <= SkillData.FirstValue;

    bool IsInvincibleTime => MagicSkillData?.MagicSkillType == MagicSkillType.InvincibleTime || SpecialSkillData?.SpecialSkillType == SpecialSkillType.InvincibleTime;

    /// <summary>The first value is how long it lasts, so the second one says what it does.</summary>
    public override float GetFirstValue() => !EffectActivity ? 0 : IsInvincibleTime ? 1 : SkillData.SecondValue;

    public override void Update()
    {
        if (EffectActivity == timeIntervalEffect)
            return;
        timeIntervalEffect = EffectActivity;
        UpdateCallback?.Invoke(timeIntervalEffect);
    }

    public override void Clear() => UpdateCallback = null;

    public override void Destroy() => Clear();
}
