/*
 * Keeps two layers: controllers for the skills that were added here, and one content per skill
 * type that gathers what counts for the owner. Initialize builds the contents, and
 * SetMainSkillManager has to come before skills are added, because the hub decides which
 * controllers they get. AddSkillContent then puts controllers into the contents, from which the
 * values are read. With a parent set, those reads and additions go to the parent's contents, while
 * the controller list, Update and Clear stay with this manager.
 */
namespace Tessaron.Battle.Skill;

using Tessaron.Battle.SpecialAttack;
using Tessaron.Define;

/// <summary>
/// The skills of one owner, and what reaches it from others. The manager of a clone has none of its own and answers with those
/// of its parent.
/// </summary>
public partial class SkillManager
{
    const int MaxContinuousAttackCount = 3;

    readonly List<SkillController> skillControllerList = [];
    /// <summary>
    /// Initialize makes an entry for each row of the type table. A type without an entry reads as 0
    /// or as not valid.
    /// </summary>
    readonly Dictionary<SkillType, SkillContent> skillContentList = [];

    MagicSkillTarget magicSkillTarget;
    SpecialAttackManager? specialAttackManager;
    SkillManager? parentManager;

    /// <summary>The hub at which it is registered.</summary>
    public MainSkillManager? MainSkillManager { get; private set; }

    /// <summary>Its own skills, in the order in which it got them.</summary>
    public IReadOnlyList<SkillController> SkillControllerList => skillControllerList;

    // These are the parent's, if there is one.

    /// <summary>Which owner it is.</summary>
    public MagicSkillTarget MagicSkillTarget => Root.magicSkillTarget;

    public SpecialAttackManager? SpecialAttackManager => Root.specialAttackManager;

    /// <summary>The skills that count for its owner.</summary>
    public IReadOnlyDictionary<SkillType, SkillContent> SkillContentList => Root.skillContentList;

    /// <summary>
    /// Climbs until a manager has no parent; one without a parent answers for itself.
    /// </summary>
    SkillManager Root => parentManager?.Root ?? this;

    /// <summary>
    /// Has to run before skills arrive, as AddSkillContent ignores a type that has no content. With
    /// a special attack manager the contents are of the kind that can also start special attacks.
    /// Calling it again puts new contents in place of the old ones.
    /// </summary>
    public void Initialize(MagicSkillTarget magicSkillTarget, SpecialAttackManager? specialAttackManager)
    {
        (this.magicSkillTarget, this.specialAttackManager) = (magicSkillTarget, specialAttackManager);
        foreach (var row in BattleUtility.I.SkillTypeDataList)
            skillContentList[(SkillType)row.Id] = specialAttackManager == null ? new SkillContent(row) : new SpecialAttackSkillContent(row, specialAttackManager);
    }

    /// <summary>It answers for the parent's skills from now on.</summary>
    public void SetParent(SkillManager parentManager)
    {
        // A clone of a clone is tied straight to the first parent: if B hangs on A, then
        // SetParent(B) on C stores A. The hub is read from this field below and in Clear, so it
        // should be the manager at the top.
        this.parentManager = parentManager.parentManager ?? parentManager;
        SetParentEffect();
        // The call above covers the present state; this repeats it whenever the hub raises its
        // reset, until Clear takes it off.
        if (this.parentManager.MainSkillManager is { } hub)
            hub.SkillResettingCallback += SetParentEffect;
    }

    public void SetSkillDataList(IEnumerable<SkillData> skillDataList)
    {
        foreach (var skillData in skillDataList)
            AddSkillData(skillData);
    }

    /// <summary>It counts from the next time on that the skills are shared out.</summary>
    public void AddSkillData(SkillData skillData) => skillControllerList.Add(CreateController(skillData));

    /// <summary>
    /// Takes out the first controller with this data; unknown data changes nothing. It leaves the
    /// list before it is destroyed, so Update no longer reaches it.
    /// </summary>
    public void RemoveSkillData(SkillData skillData)
    {
        if (skillControllerList.Find(controller => controller.SkillData == skillData) is not { } controller)
            return;
        skillControllerList.Remove(controller);
        controller.Destroy();
    }

    /// <summary>A skill reaches its owner.</summary>
    public void AddSkillContent(SkillType skillType, SkillController skillController)
    {
        // A clone fills the parent's content here, yet the effect further down is set on the clone
        // itself.
        if (!Root.skillContentList.TryGetValue(skillType, out var content))
            return;
        content.AddSkill(skillController);
        SetEffect(skillController);
    }

    public void SetMainSkillManager(MainSkillManager? mainSkillManager) => MainSkillManager = mainSkillManager;

    public void RemoveMainSkillManager()
    {
        MainSkillManager?.RemoveSkillManager(this);
        MainSkillManager = null;
    }

    public void Update()
    {
        foreach (var controller in skillControllerList)
            controller.Update();
    }

    /// <summary>A floor was cleared without a scratch.</summary>
    public void AddIntactCount()
    {
        foreach (var controller in skillControllerList)
            (controller as IntactSkillController)?.AddIntactCount();
    }

    /// <summary>Takes up the counts of a saved battle. One that was earned several times has a count for each.</summary>
    public void SetIntactCount(IEnumerable<Data.SkillData> skillDataList)
    {
        // A copy from which each match is struck, so that two saved entries of the same skill
        // reach two controllers: with counts 2 and 5, the first in the list gets 2 and the next
        // one 5. Without the striking, both would go to the first.
        var left = new List<SkillController>(skillControllerList);
        foreach (var saved in skillDataList)
        {
            var controller = saved.SpecialSkillType != SpecialSkillType.None
                ? left.Find(known => known.SpecialSkillData?.SpecialSkillType == saved.SpecialSkillType)
                : left.Find(known => known.MagicSkillData?.MagicSkillType == saved.MagicSkillType);
            if (controller == null)
                continue;
            left.Remove(controller);
            (controller as IntactSkillController)?.SetIntactCount(saved.IntactCount);
        }
    }

    /// <summary>Whether a skill of this type counts at the moment.</summary>
    public bool IsValidity(SkillType skillType) => ContentOf(skillType)?.IsValidity ?? false;

    /// <summary>Whether one of the two counts for its owner.</summary>
    public bool IsContains(MagicSkillType magicSkillType, SpecialSkillType specialSkillType) =>
        IsContains(BattleUtility.I.GetMagicSkillData(magicSkillType)?.SkillTypeId, magicSkillType, specialSkillType) ||
        IsContains((int?)BattleUtility.I.GetSpecialSkillData(specialSkillType)?.SkillType, magicSkillType, specialSkillType);

    public float GetTotalFirstValue(SkillType skillType) => ContentOf(skillType)?.GetTotalFirstValue() ?? 0;
    public float GetTotalSecondValue(SkillType skillType) => ContentOf(skillType)?.GetTotalSecondValue() ?? 0;
    public float GetTotalThirdValue(SkillType skillType) => ContentOf(skillType)?.GetTotalThirdValue() ?? 0;
    public float GetTotalFourthValue(SkillType skillType) => ContentOf(skillType)?.GetTotalFourthValue() ?? 0;
    public float GetMaxFirstValue(SkillType skillType) => ContentOf(skillType)?.GetMaxFirstValue() ?? 0;
    public float GetMaxSecondValue(SkillType skillType) => ContentOf(skillType)?.GetMaxSecondValue() ?? 0;
    public float GetMaxThirdValue(SkillType skillType) => ContentOf(skillType)?.GetMaxThirdValue() ?? 0;
    public float GetMaxFourthValue(SkillType skillType) => ContentOf(skillType)?.GetMaxFourthValue() ?? 0;

    // What skills add up to, as shares of 1 instead of percent.
    public float GetTotalFirstPercentValue(SkillType skillType) => GetTotalFirstValue(skillType) / 100;
    public float GetTotalSecondPercentValue(SkillType skillType) => GetTotalSecondValue(skillType) / 100;
    public float GetTotalThirdPercentValue(SkillType skillType) => GetTotalThirdValue(skillType) / 100;
    public float GetTotalFourthPercentValue(SkillType skillType) => GetTotalFourthValue(skillType) / 100;
    public float GetMaxFirstPercentValue(SkillType skillType) => GetMaxFirstValue(skillType) / 100;
    public float GetMaxSecondPercentValue(SkillType skillType) => GetMaxSecondValue(skillType) / 100;
    public float GetMaxThirdPercentValue(SkillType skillType) => GetMaxThirdValue(skillType) / 100;
    public float GetMaxFourthPercentValue(SkillType skillType) => GetMaxFourthValue(skillType) / 100;

    /// <summary>
    /// These rates are summed first values divided by 100, so a total of 25 gives 0.25. A type
    /// without content gives 0.
    /// </summary>
    public float GetAttackRate() => GetTotalFirstPercentValue(SkillType.AttackUp);
    public float GetLifeRate() => GetTotalFirstPercentValue(SkillType.LifeUp);
    public float GetAvoidanceRate() => GetTotalFirstPercentValue(SkillType.AvoidanceUp);
    public float GetCriticalRate() => GetTotalFirstPercentValue(SkillType.CriticalUp);
    public float GetSizeRate() => GetTotalFirstPercentValue(SkillType.SizeUp);
    public float GetAttackSpeedRate() => GetTotalFirstPercentValue(SkillType.AttackSpeedUp);
    public float GetWaitShorteningRate() => GetTotalFirstPercentValue(SkillType.WaitShortening);
    public float GetRecoveryAmountRate() => GetTotalFirstPercentValue(SkillType.RecoveryAmountUp);
    public float GetAttackRangeRate() => GetTotalFirstPercentValue(SkillType.AttackRangeUp);
    /// <summary>
    /// The cast cuts off the fraction: a total of 2.9 counts as 2.
    /// </summary>
    public int GetMultiCount() => (int)GetTotalFirstValue(SkillType.MultiAttack);
    public int GetChainCount() => (int)GetTotalFirstValue(SkillType.ChainAttack);
    public int GetAddWeaponSlotCount() => (int)GetTotalFirstValue(SkillType.AddWeaponSlot);
    /// <summary>
    /// Capped before the cast: a total of 5 gives 3, and one of 2.5 gives 2.
    /// </summary>
    public int GetContinuousAttack() => (int)Math.Min(GetTotalFirstValue(SkillType.ContinuousAttack), MaxContinuousAttackCount);

    /// <summary>Forgets what reached it; its own skills stay.</summary>
    public void Clear()
    {
        // Goes through its own contents and not through Root, so clearing a clone leaves the
        // parent's skills alone. The entries stay, and skills can arrive again without another
        // Initialize.
        foreach (var content in skillContentList.Values)
            content.Clear();
        foreach (var controller in skillControllerList)
            controller.Clear();
        ClearEffectList();
        // The parent leads to the hub, so the handler has to come off before the field is emptied.
        // Otherwise the hub would go on calling this manager and keep it in memory. Afterwards
        // Root is this manager again.
        if (parentManager?.MainSkillManager is { } hub)
            hub.SkillResettingCallback -= SetParentEffect;
        parentManager = null;
    }

    /// <summary>Its owner goes.</summary>
    public void Destroy()
    {
        foreach (var controller in skillControllerList)
            controller.Destroy();
        Clear();
    }

    SkillContent? ContentOf(SkillType skillType) => Root.skillContentList.GetValueOrDefault(skillType);

    /// <summary>
    /// A type id that wasn't found gives false, and so does a content that isn't valid at the
    /// moment, even if the skill is in it.
    /// </summary>
    bool IsContains(int? skillTypeId, MagicSkillType magicSkillType, SpecialSkillType specialSkillType) =>
        skillTypeId is { } id && ContentOf((SkillType)id) is { IsValidity: true } content && content.IsContains(magicSkillType, specialSkillType);

    /// <summary>
    /// Without a hub every skill gets the plain controller, even an intact one, which
    /// AddIntactCount and SetIntactCount then pass over. The kinds for time, hit points and combos
    /// take their sources from the hub. A controller made before SetMainSkillManager isn't swapped
    /// later.
    /// </summary>
    SkillController CreateController(SkillData skillData) => MainSkillManager is not { } hub ? new(skillData) : skillData.MagicSkillKind switch
    {
        MagicSkillKind.TimeInterval => new TimeIntervalSkillController(skillData, hub.TimeIntervalStopWatch),
        MagicSkillKind.HitPoint => new HitPointSkillController(skillData, hub.HitPointRate),
        MagicSkillKind.Intact => new IntactSkillController(skillData),
        MagicSkillKind.ComboCount => new ComboCountSkillController(skillData, hub.ComboManager),
        MagicSkillKind.ComboTerms => new ComboTermsSkillController(skillData, hub.ComboManager),
        MagicSkillKind.ComboAchieved => new ComboAchievedSkillController(skillData, hub.ComboManager),
        MagicSkillKind.ComboCountInvoke => new ComboCountInvokeSkillController(skillData, hub.ComboManager),
        _ => new(skillData),
    };
}
