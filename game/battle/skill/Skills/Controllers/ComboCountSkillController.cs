namespace Tessaron.Battle.Skill;

/// <summary>Grows each time that a combo gets so many hits longer.</summary>
public sealed class ComboCountSkillController(SkillData skillData, ComboManager comboManager) : ComboTermsSkillController(skillData, comboManager)
{
    public override float GetFirstValue()
    {
        // No number of hits is none.
        if (SkillData.ThirdValue <= 0)
            return 0;
        float value = SkillData.FirstValue * MathF.Floor(ComboCount / SkillData.ThirdValue);
        return SkillData.FourthValue > 0 ? Math.Min(value, SkillData.FourthValue) : value;
    }
}
