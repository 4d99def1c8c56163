namespace Tessaron.Battle.Skill;

/// <summary>Grows with each percent of the hit points that the hero has lost.</summary>
public sealed class HitPointSkillController(SkillData skillData, Reference<float> hitPointRate) : SkillController(skillData)
{
    public override float GetFirstValue() => (int)MathF.Round((1 - hitPointRate) * 100, 3) * SkillData.FirstValue;
}
