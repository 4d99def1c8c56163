/*
 * Gives each battle its own copies of the skills, split into ordinary ones and small ones that
 * step in when no ordinary one fits. An offer is made by filtering the copies and then drawing by
 * weight. Earning or losing a skill first updates the shared counts and then goes to the base
 * class, and those counts decide what the next filter lets through. Initialize has to run before
 * anything is drawn or restored, because it fills the lists and the weights.
 */
namespace Tessaron.Battle.Skill;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>Knows which skills a story or an event may offer, and draws from them.</summary>
public class SpecialSkillManager : BaseSpecialSkillManager
{
    readonly BattleRandom battleRandom = new();

    /// <summary>How often skills of each type number are drawn, however many variants it has.</summary>
    readonly List<Kind> appearanceRateList = [];

    readonly List<BattleSpecialSkillData> specialSkillDataList = [];
    readonly List<BattleSpecialSkillData> subSpecialSkillDataList = [];

    public IReadOnlyList<BattleSpecialSkillData> TotalSpecialSkillDataList { get; private set; } = [];
    public IReadOnlyList<BattleSpecialSkillData> SpecialSkillDataList => specialSkillDataList;

    /// <summary>The small ones for whoever has taken everything else; there is no end of them.</summary>
    public IReadOnlyList<BattleSpecialSkillData> SubSpecialSkillDataList => subSpecialSkillDataList;

    public override void Initialize(MainSkillManager mainSkillManager, Func<bool> isMagicSkillRevival)
    {
        base.Initialize(mainSkillManager, isMagicSkillRevival);
        // DefaultIfEmpty keeps Max from throwing when there are no stages; the number is then 0,
        // and skills with a higher OpenWorld stay locked.
        int openWorld = DataStore.Stage.GetAllStage(StageKind.NormalStage, difficulty: 1).Select(stage => stage.Id).DefaultIfEmpty().Max();
        // New copies start with all counts at zero, and each keeps the progress number read here
        // for the whole battle.
        TotalSpecialSkillDataList = [.. BattleUtility.I.SpecialSkillDataList.Select(skill => new BattleSpecialSkillData(skill.OriginSpecialSkillData, openWorld))];
        specialSkillDataList.Clear();
        subSpecialSkillDataList.Clear();
        foreach (var skill in TotalSpecialSkillDataList)
        {
            (skill.TypeNumber == SubSpecialSkillTypeNumber ? subSpecialSkillDataList : specialSkillDataList).Add(skill);
            // The first variant met sets the weight of its type number. Three variants with a rate
            // of 10 weigh 10 together, not 30.
            if (!appearanceRateList.Exists(known => known.TypeNumber == skill.TypeNumber))
                appearanceRateList.Add(new(skill.TypeNumber, skill.Rate));
        }
    }

    /// <summary>What may be offered now.</summary>
    /// <param name="terms">What else they must be.</param>
    public List<BattleSpecialSkillData> GetAcquireableSkillList(
        IReadOnlyCollection<SpecialSkillData> exclusionSkillList, Func<SpecialSkillData, bool>? terms = null)
    {
        var found = specialSkillDataList.FindAll(skill => skill.IsAcquireable && IsAddPossible(skill.SkillType) && IsWanted(skill));
        // The small skills skip the tests for limit, progress and skill type, but exclusions and
        // terms still hold, so the result can be empty.
        return found.Count > 0 ? found : subSpecialSkillDataList.FindAll(IsWanted);

        // Without terms the call yields null, which differs from false, so the skill passes.
        bool IsWanted(BattleSpecialSkillData skill) => !exclusionSkillList.Contains(skill) && terms?.Invoke(skill) != false;
    }

    /// <summary>First a type number by its weight, then any of its variants; null when there is nothing to draw.</summary>
    public BattleSpecialSkillData? GetRandomData(IReadOnlyList<BattleSpecialSkillData> acquireableSkillList, BattleRandom? battleRandom = null)
    {
        var random = battleRandom ?? this.battleRandom;
        // Kinds with no weight or no candidate are left out, so the total covers only what can be
        // drawn, and the type number chosen below has at least one variant in the list.
        var kinds = appearanceRateList.FindAll(kind => kind.Rate > 0 && acquireableSkillList.Any(skill => skill.TypeNumber == kind.TypeNumber));
        if (kinds.Count == 0)
            return null;
        float total = 0;
        foreach (var kind in kinds)
            total += kind.Rate;
        float left = random.Range(0, total);
        // Each step takes one weight off the roll until nothing is left. With weights 5, 3 and 2
        // and a roll of 6, the first leaves 1, the second leaves -2, and the second kind is drawn.
        int drawn = kinds.FindIndex(kind => (left -= kind.Rate) <= 0);
        // Rounding may leave a rest after the last one.
        int typeNumber = (drawn < 0 ? kinds[^1] : kinds[drawn]).TypeNumber;
        return random.Select(acquireableSkillList.Where(skill => skill.TypeNumber == typeNumber).ToList());
    }

    public BattleSpecialSkillData? GetRandomSpecialSkillData(
        IReadOnlyCollection<SpecialSkillData> exclusionSkillList, BattleRandom? battleRandom = null, Func<SpecialSkillData, bool>? terms = null) =>
        GetRandomData(GetAcquireableSkillList(exclusionSkillList, terms), battleRandom);

    public BattleSpecialSkillData? GetRandomSpecialSkillData(Func<SpecialSkillData, bool>? terms = null) => GetRandomSpecialSkillData([], null, terms);

    /// <summary>
    /// Turns type numbers into the ordinary skills that bear them. The small skills aren't
    /// searched, so their number excludes nothing here.
    /// </summary>
    public BattleSpecialSkillData? GetRandomSpecialSkillData(IReadOnlyCollection<int> exclusionTypeNumberList, Func<SpecialSkillData, bool>? terms = null) =>
        GetRandomSpecialSkillData(specialSkillDataList.FindAll(skill => exclusionTypeNumberList.Contains(skill.TypeNumber)), null, terms);

    /// <summary>The smaller twin of a skill, or the greater one; most have none.</summary>
    public static SpecialSkillType GetSubType(SpecialSkillType specialSkillType) => specialSkillType switch
    {
        SpecialSkillType.AttackUp => SpecialSkillType.SubAttackUp,
        SpecialSkillType.CriticalUp => SpecialSkillType.SubCriticalUp,
        SpecialSkillType.LifeUp => SpecialSkillType.SubLifeUp,
        SpecialSkillType.SubAttackUp => SpecialSkillType.AttackUp,
        SpecialSkillType.SubCriticalUp => SpecialSkillType.CriticalUp,
        SpecialSkillType.SubLifeUp => SpecialSkillType.LifeUp,
        _ => SpecialSkillType.None,
    };

    public override void SetEarnedSkill(SpecialSkillData specialSkillData)
    {
        // Counting comes first because the base class raises ChangeSkillCallback, whose listeners
        // should find the new totals. The cast throws for a skill that isn't a
        // BattleSpecialSkillData.
        Count((BattleSpecialSkillData)specialSkillData, 1);
        base.SetEarnedSkill(specialSkillData);
    }

    public override void UnfastenSkill(SpecialSkillData specialSkillData)
    {
        // The base class stops its own count at zero, but the shared counts have no such floor;
        // without this return they would turn negative.
        if (specialSkillData.GettingCount == 0)
            return;
        Count((BattleSpecialSkillData)specialSkillData, -1);
        base.UnfastenSkill(specialSkillData);
    }

    /// <summary>Takes up the skills of a saved battle.</summary>
    public void SetSuspendData(SuspendBattleData suspendBattleData)
    {
        // Every entry is earned once, so a skill listed twice counts twice. Entries with no
        // matching skill are passed over.
        foreach (var saved in suspendBattleData.SpecialSkillDataList)
            if (TotalSpecialSkillDataList.FirstOrDefault(skill => skill.SpecialSkillType == saved.SpecialSkillType) is { } skill)
                SetEarnedSkill(skill);
        SkillManager.SetIntactCount(suspendBattleData.SpecialSkillDataList);
    }

    void Count(BattleSpecialSkillData changed, int change)
    {
        // Only ordinary skills are counted by type number; the small ones stay at 0 and never
        // reach a limit.
        foreach (var variant in specialSkillDataList)
            if (variant.TypeNumber == changed.TypeNumber)
                variant.TypeNumberGettingCount += change;
        changed.TotalGettingCount += change;
        // Twins carry the same total: two AttackUp and one SubAttackUp show 3 on both. The search
        // covers the whole list, so the twin may belong to either group.
        var twin = GetSubType(changed.SpecialSkillType);
        if (twin != SpecialSkillType.None && TotalSpecialSkillDataList.FirstOrDefault(skill => skill.SpecialSkillType == twin) is { } found)
            found.TotalGettingCount += change;
    }

    /// <summary>
    /// A skill type that has no content yet gives null here, which counts as possible; only a
    /// content that refuses blocks it.
    /// </summary>
    bool IsAddPossible(SkillType type) =>
        !(type == SkillType.LastChance && IsMagicSkillRevival) && SkillManager.SkillContentList.GetValueOrDefault(type)?.IsAddPossible != false;

    sealed record Kind(int TypeNumber, float Rate);
}
