namespace Tessaron.Battle.Skill;

using Tessaron.Define;

/// <summary>The skills that were chosen in this battle.</summary>
public class BaseSpecialSkillManager
{
    /// <summary>Marks the small skills that are offered when nothing else is left.</summary>
    public const int SubSpecialSkillTypeNumber = 100000;

    readonly List<SpecialSkillData> gettingSpecialSkillList = [];

    /// <summary>Raised with the skill that the hero got or lost.</summary>
    public event Action<SpecialSkillData>? ChangeSkillCallback;

    public SkillManager SkillManager { get; } = new();

    /// <summary>Each of them once, however often the hero has it.</summary>
    public IReadOnlyList<SpecialSkillData> GettingSpecialSkillList => gettingSpecialSkillList;

    /// <summary>Whether the last chance of this battle is used up.</summary>
    protected Reference<bool> IsMagicSkillRevival { get; } = new();

    public virtual void Initialize(MainSkillManager mainSkillManager, Func<bool> isMagicSkillRevival)
    {
        mainSkillManager.AddSkillManager(SkillManager);
        SkillManager.Initialize(MagicSkillTarget.Own, null);
        SkillManager.SetSkillDataList(gettingSpecialSkillList);
        IsMagicSkillRevival.SetReference(isMagicSkillRevival);
    }

    /// <summary>The hero has it once more, and it counts at once.</summary>
    public virtual void SetEarnedSkill(SpecialSkillData specialSkillData)
    {
        if (!gettingSpecialSkillList.Contains(specialSkillData))
            gettingSpecialSkillList.Add(specialSkillData);
        specialSkillData.GettingCount++;
        SkillManager.AddSkillData(specialSkillData);
        TellOfChange(specialSkillData);
    }

    /// <summary>The hero has it once less.</summary>
    public virtual void UnfastenSkill(SpecialSkillData specialSkillData)
    {
        specialSkillData.GettingCount = Math.Max(specialSkillData.GettingCount - 1, 0);
        if (specialSkillData.GettingCount == 0)
            gettingSpecialSkillList.Remove(specialSkillData);
        SkillManager.RemoveSkillData(specialSkillData);
        TellOfChange(specialSkillData);
    }

    public virtual void Destroy()
    {
        IsMagicSkillRevival.ClearReference();
        ChangeSkillCallback = null;
        SkillManager.Destroy();
    }

    void TellOfChange(SpecialSkillData skill)
    {
        SkillManager.MainSkillManager?.SkillResetting();
        ChangeSkillCallback?.Invoke(skill);
    }
}
