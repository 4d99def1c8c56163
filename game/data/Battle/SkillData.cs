namespace Tessaron.Data;

using Tessaron.Battle.Skill;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A skill in a saved battle: one of the two types says which.</summary>
public sealed class SkillData
{
    /// <summary>The floors without a scratch, for skills that grow with them.</summary>
    [JsonKey("ic")] public int IntactCount;

    [JsonKey("ms")] public MagicSkillType MagicSkillType;
    [JsonKey("ss")] public SpecialSkillType SpecialSkillType;

    public SkillData() { }

    public SkillData(SkillController skill)
    {
        MagicSkillType = skill.MagicSkillData?.MagicSkillType ?? MagicSkillType.None;
        SpecialSkillType = (skill.SkillData as Battle.Skill.SpecialSkillData)?.SpecialSkillType ?? SpecialSkillType.None;
        IntactCount = (skill as IntactSkillController)?.IntactCount ?? 0;
    }
}
