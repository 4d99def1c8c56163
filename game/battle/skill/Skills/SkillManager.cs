namespace Tessaron.Battle.Skill;

using Tessaron.Battle.SpecialAttack;
using Tessaron.Define;

/// <summary>The skills of one owner, and what reaches it from others.</summary>
// To come: sharing skills out, adding them up, and their effects. Now there are none.
public class SkillManager
{
    readonly List<SkillController> skillControllerList = [];

    public MainSkillManager? MainSkillManager { get; private set; }
    public IReadOnlyList<SkillController> SkillControllerList => skillControllerList;

    public virtual bool IsEffectEnabled { get; set; } = true;

    /// <summary>Whether it shows that a floor was cleared unhurt.</summary>
    public bool IsIntactEffectEnabled { get; set; } = true;

    public void Initialize(MagicSkillTarget magicSkillTarget, SpecialAttackManager? specialAttackManager) { }

    /// <summary>It answers for the parent's skills from now on.</summary>
    public void SetParent(SkillManager parentManager) { }

    public void SetSkillDataList(IEnumerable<SkillData> skillDataList) { }

    public void AddSkillData(SkillData skillData) => skillControllerList.Add(new(skillData));

    public void RemoveSkillData(SkillData skillData) { }

    public void SetMainSkillManager(MainSkillManager? mainSkillManager) => MainSkillManager = mainSkillManager;

    public void RemoveMainSkillManager() => MainSkillManager = null;

    /// <summary>Whether a skill of this type counts at the moment.</summary>
    public bool IsValidity(SkillType skillType) => false;

    public bool IsContains(MagicSkillType magicSkillType, SpecialSkillType specialSkillType) => false;

    public float GetTotalFirstValue(SkillType skillType) => 0;
    public float GetTotalSecondValue(SkillType skillType) => 0;
    public float GetTotalThirdValue(SkillType skillType) => 0;
    public float GetTotalFourthValue(SkillType skillType) => 0;
    public float GetMaxFirstValue(SkillType skillType) => 0;
    public float GetMaxSecondValue(SkillType skillType) => 0;
    public float GetMaxThirdValue(SkillType skillType) => 0;
    public float GetMaxFourthValue(SkillType skillType) => 0;
    public float GetTotalFirstPercentValue(SkillType skillType) => GetTotalFirstValue(skillType) / 100;
    public int GetMultiCount() => (int)GetTotalFirstValue(SkillType.MultiAttack);
    public int GetChainCount() => (int)GetTotalFirstValue(SkillType.ChainAttack);
    public int GetAddWeaponSlotCount() => (int)GetTotalFirstValue(SkillType.AddWeaponSlot);

    public void Clear() { }

    public void Destroy() => Clear();
}
