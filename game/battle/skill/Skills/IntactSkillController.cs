namespace Tessaron.Battle.Skill;

/// <summary>Grows with each floor on which the hero wasn't hurt.</summary>
// To come: the growth of its value.
public sealed class IntactSkillController(SkillData skillData) : SkillController(skillData)
{
    const int MaxIntactCount = 18;

    public int IntactCount { get; private set; }

    public void SetIntactCount(int count) => IntactCount = Math.Min(count, MaxIntactCount);
}
