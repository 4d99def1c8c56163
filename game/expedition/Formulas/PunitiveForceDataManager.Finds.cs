namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;

// How many chests a party finds, and how good they are.
public sealed partial class PunitiveForceDataManager
{
    public const int CharaLuckLimit = 200;
    public static readonly float DropItemLuckLimt = 300;

    /// <summary>One alone finds so much of what the party could, and each further one adds to it.</summary>
    public static readonly float DropItemCountBase = 0.5f, DropItemCountRate = 0.1f;

    /// <summary>From which rate on there is another star. The first one takes more than nothing.</summary>
    public static readonly IReadOnlyList<float> DropItemStarRateArray = [0, 0.75f, 1.45f];

    const float Percent = 0.01f;

    List<PotentialBoostStatusData>? potentials;

    /// <summary>By this the chance of each chest is multiplied.</summary>
    public float GetDropItemRate(IReadOnlyList<int> members)
    {
        var heroes = Owned(members);
        if (heroes.Count == 0)
            return 0;
        int luck = (int)((float)heroes.Sum(hero => Math.Min(Heroes.GetCurrentLuck(hero), CharaLuckLimit)) / heroes.Count);
        float trait = ValueOf(MagicSkillType.TreasureChestAppearenceRateUp, SumLevels(heroes, MagicSkillType.TreasureChestAppearenceRateUp));
        float luckRate = PotentialOf(PotentialBoostType.LuckUp).LuckRate, treasureRate = PotentialOf(PotentialBoostType.TreasureAppearance).TreasureRate;
        return (treasureRate * Percent + (trait + (luck * (1 + luckRate * Percent) / DropItemLuckLimt + 1)))
            * (DropItemCountBase + DropItemCountRate * (heroes.Count - 1));
    }

    /// <summary>What lists show of a hero and sort by.</summary>
    public int GetCharacterDropRate(UserCharacterData hero)
    {
        float trait = ValueOf(MagicSkillType.TreasureChestAppearenceRateUp, SumLevels([hero], MagicSkillType.TreasureChestAppearenceRateUp));
        return (int)((trait + (Heroes.GetCurrentLuck(hero) / DropItemLuckLimt + 1)) * 100);
    }

    /// <summary>From 0 to 3.</summary>
    public int GetDropItemStarCount(float rate) => DropItemStarRateArray.Count(least => least == 0 ? rate > least : rate >= least);

    /// <summary>By this the better chests weigh more.</summary>
    public float GetItemHighRareRate(IReadOnlyList<int> members) =>
        1 + ValueOf(MagicSkillType.TreasureChestHighRareRateUp, SumLevels(Owned(members), MagicSkillType.TreasureChestHighRareRateUp));

    /// <summary>Traits count from the start, also those that are still shut.</summary>
    static int SumLevels(List<UserCharacterData> heroes, MagicSkillType type)
    {
        int sum = heroes.Sum(hero => Heroes.GetCharaData(hero.Id).MagicSkillList.Where(trait => trait.MagicSkill == (int)type).Sum(trait => trait.MagicSkillLevel));
        return Math.Min(sum, Heroes.SkillDataDic.GetValueOrDefault((int)type)?.MaxLevel ?? sum);
    }

    /// <summary>As a share of 1. Level 0 is worth nothing, as long as a trait begins with what each level adds.</summary>
    static float ValueOf(MagicSkillType type, int level) =>
        Heroes.SkillDataDic.GetValueOrDefault((int)type) is { } row ? (row.Value + row.Rate * (level - 1)) * Percent : 0;

    /// <summary>At the level that the player has bought.</summary>
    PotentialBoostStatusData PotentialOf(PotentialBoostType type)
    {
        potentials ??= [.. DataStore.PotentialBoost.LoadStatusMaster().OrderBy(row => row.Level)];
        int level = DataStore.PotentialBoost.GetPotentialBoost((int)type)?.Level ?? 0;
        return potentials.Count == 0 ? new() : potentials[Math.Clamp(level, 0, potentials.Count - 1)];
    }
}
