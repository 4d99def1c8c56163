namespace Tessaron.Pvp.Skill;

using Tessaron.Battle;
using Tessaron.Battle.Skill;
using Tessaron.Define;

/// <summary>The boons of one side of a match. Nobody chooses: they come by themselves, round by round of the match's list.</summary>
public sealed class PvpSpecialSkillManager : BaseSpecialSkillManager
{
    readonly BattleRandom random = new();

    /// <summary>Those that are still to come in this round.</summary>
    readonly List<SpecialSkillData> tempSpecialSkillDataList = [];

    SpecialSkillAcquisitionType specialSkillAcquisitionType;

    /// <summary>Each side has copies of its own, for they count how often the hero got them.</summary>
    public IReadOnlyList<SpecialSkillData> SpecialSkillDataList { get; private set; } = [];

    /// <param name="skillIdList">Those that the tables don't have are passed over.</param>
    public void Initialize(int seed, IReadOnlyList<int> skillIdList, SpecialSkillAcquisitionType specialSkillAcquisitionType)
    {
        random.SetSeed(seed);
        SpecialSkillDataList =
        [
            .. from id in skillIdList
               let skill = BattleUtility.I.GetSpecialSkillData((SpecialSkillType)id)
               where skill != null
               select new SpecialSkillData(skill.OriginSpecialSkillData),
        ];
        this.specialSkillAcquisitionType = specialSkillAcquisitionType;
        BeginRound();
    }

    /// <summary>The next one comes; none if there are none at all.</summary>
    public void GettingSpecialSkill()
    {
        if (tempSpecialSkillDataList.Count == 0)
            return;
        int place = specialSkillAcquisitionType == SpecialSkillAcquisitionType.Random ? random.Range(0, tempSpecialSkillDataList.Count) : 0;
        var skill = tempSpecialSkillDataList[place];
        tempSpecialSkillDataList.RemoveAt(place);
        if (tempSpecialSkillDataList.Count == 0)
            BeginRound();
        SetEarnedSkill(skill);
    }

    void BeginRound()
    {
        tempSpecialSkillDataList.Clear();
        tempSpecialSkillDataList.AddRange(SpecialSkillDataList);
    }
}
