namespace Tessaron.Battle.Skill;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>All skills of one type that reach an owner. Only the strongest of them count, as many as the type allows.</summary>
public class SkillContent(SkillTypeData skillTypeData)
{
    readonly List<SkillController> addSkillControllerList = [];

    public SkillType SkillType => (SkillType)skillTypeData.Id;
    public IReadOnlyList<SkillController> AddSkillControllerList => addSkillControllerList;

    public int StackCount => skillTypeData.StackCount == 0 ? int.MaxValue : skillTypeData.StackCount;

    /// <summary>A full one takes a better skill in place of its weakest.</summary>
    public bool IsAddPossible => StackCount >= addSkillControllerList.Count;

    public bool IsValidity => addSkillControllerList.Exists(static controller => controller.IsValidity);

    /// <summary>The weakest one goes when there are too many: of equal ones one that still waits for its combo, or else the oldest.</summary>
    public virtual void AddSkill(SkillController skillController)
    {
        addSkillControllerList.Add(skillController);
        if (addSkillControllerList.Count > StackCount)
            RemoveSkill(addSkillControllerList.MinBy(controller => (controller.SkillData.FirstValue, controller.IsValidity))!);
    }

    public virtual void RemoveSkill(SkillController skillController) => addSkillControllerList.Remove(skillController);

    public virtual void Clear() => addSkillControllerList.Clear();

    public bool IsContains(MagicSkillType magicSkillType, SpecialSkillType specialSkillType) => addSkillControllerList.Exists(controller =>
        magicSkillType != MagicSkillType.None && controller.MagicSkillData?.MagicSkillType == magicSkillType ||
        specialSkillType != SpecialSkillType.None && controller.SpecialSkillData?.SpecialSkillType == specialSkillType);

    // All are 0 without any skill.
    public float GetTotalFirstValue() => Total(static controller => controller.GetFirstValue());
    public float GetTotalSecondValue() => Total(static controller => controller.GetSecondValue());
    public float GetTotalThirdValue() => Total(static controller => controller.GetThirdValue());
    public float GetTotalFourthValue() => Total(static controller => controller.GetFourthValue());
    public float GetMaxFirstValue() => Max(static controller => controller.GetFirstValue());
    public float GetMaxSecondValue() => Max(static controller => controller.GetSecondValue());
    public float GetMaxThirdValue() => Max(static controller => controller.GetThirdValue());
    public float GetMaxFourthValue() => Max(static controller => controller.GetFourthValue());

    float Total(Func<SkillController, float> value)
    {
        float total = 0;
        foreach (var controller in addSkillControllerList)
            total += value(controller);
        return total;
    }

    float Max(Func<SkillController, float> value)
    {
        if (addSkillControllerList.Count == 0)
            return 0;
        float max = float.NegativeInfinity;
        foreach (var controller in addSkillControllerList)
            max = Math.Max(max, value(controller));
        return max;
    }
}
