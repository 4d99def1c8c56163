/*
 * Multiplies the first value by a count of floors that stops at 18: a first value of 2 gives 36 at
 * most.
 */
namespace Tessaron.Battle.Skill;

/// <summary>Grows with each floor on which the hero wasn't hurt.</summary>
public sealed class IntactSkillController(SkillData skillData) : SkillController(skillData)
{
    const int MaxIntactCount = 18;

    public int IntactCount { get; private set; }
    public bool IsMaxIntactCount => IntactCount >= MaxIntactCount;

    public override float GetFirstValue() => SkillData.FirstValue * IntactCount;

    public void AddIntactCount() => SetIntactCount(IntactCount + 1);

    /// <summary>
    /// AddIntactCount comes through here too, so both ways keep the limit.
    /// </summary>
    public void SetIntactCount(int count) => IntactCount = Math.Min(count, MaxIntactCount);
}
