namespace Tessaron.Battle.Skill;

/// <summary>Decides whether a skill counts at the moment, and with which values. Most always do.</summary>
public class SkillController(SkillData skillData)
{
    public SkillData SkillData { get; set; } = skillData;

    public MagicSkillData? MagicSkillData => SkillData as MagicSkillData;
    public SpecialSkillData? SpecialSkillData => SkillData as SpecialSkillData;

    public virtual bool IsValidity => true;

    public virtual float GetFirstValue() => SkillData.FirstValue;

    public virtual float GetSecondValue() => SkillData.SecondValue;

    public float GetThirdValue() => SkillData.ThirdValue;

    public float GetFourthValue() => SkillData.FourthValue;

    public virtual void Update() { }

    /// <summary>Forgets who listens; the skills are shared out anew.</summary>
    public virtual void Clear() { }

    public virtual void Destroy() { }
}
