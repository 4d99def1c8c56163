namespace Tessaron.Character;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Util;

/// <summary>What levels and grafts cost, and how far they go.</summary>
public sealed class CharacterLevelLimitDataManager : SingletonComponent<CharacterLevelLimitDataManager>
{
    Dictionary<int, CharacterLevelUpData> levelUpDic = [];

    /// <summary>The steps of each rarity by the graft that they reach.</summary>
    Dictionary<Rarity, Dictionary<int, CharaOverLimitData>> limitDics = [];

    public int MaxLv { get; private set; }

    public int MaxLimitRare => GetMaxLimit(Rarity.Rare);
    public int MaxLimitSuperRare => GetMaxLimit(Rarity.SuperRare);
    public int MaxLimitUltraRare => GetMaxLimit(Rarity.UltraRare);
    public int MaxLimitLegendary => GetMaxLimit(Rarity.Legendary);

    /// <summary>Reads the tables anew; whoever begins a scene does so.</summary>
    public void Init()
    {
        var levels = DataStore.CharacterLevelUp.LoadMaster();
        if (levels.Count == 0)
            return;
        levelUpDic = levels.ToDictionary(row => row.Level);
        MaxLv = levels.Max(row => row.Level);
        var limits = DataStore.CharacterOverLimit.LoadMaster();
        limitDics = new()
        {
            [Rarity.Rare] = Steps(row => (row.RareCount, row.RareCharacterCount, row.RareGold)),
            [Rarity.SuperRare] = Steps(row => (row.SuperRareCount, row.SuperRareCharacterCount, row.SuperRareGold)),
            [Rarity.UltraRare] = Steps(row => (row.UltraRareCount, row.UltraRareCharacterCount, row.UltraRareGold)),
            [Rarity.Legendary] = Steps(row => (row.LegendaryCount, row.LegendaryCharacterCount, row.LegendaryGold)),
        };

        Dictionary<int, CharaOverLimitData> Steps(Func<CharacterOverLimitData, (int Count, int Twins, int Gold)> read) =>
            limits.Select(read).Where(step => step.Count != 0).ToDictionary(step => step.Count, step => new CharaOverLimitData(step.Twins, step.Gold));
    }

    /// <summary>True, and nothing to pay, for a hero at the highest level.</summary>
    public bool GetLevelUpData(CharacterData master, UserCharacterData user, out CharaLevelUpData data)
    {
        data = default;
        if (user.Level >= MaxLv)
            return true;
        if (levelUpDic.GetValueOrDefault(user.Level + 1) is { } row)
            data = master.Rarity switch
            {
                Rarity.Rare => new(row.RareUserRank, row.RareItemCount, row.RareGold),
                Rarity.SuperRare => new(row.SuperRareUserRank, row.SuperRareItemCount, row.SuperRareGold),
                Rarity.UltraRare => new(row.UltraRareUserRank, row.UltraRareItemCount, row.UltraRareGold),
                Rarity.Legendary => new(row.LegendaryUserRank, row.LegendaryItemCount, row.LegendaryGold),
                _ => default,
            };
        return false;
    }

    /// <summary>True, and nothing to pay, for a hero who can't be grafted any further.</summary>
    public bool GetLimitUpData(CharacterData master, UserCharacterData user, out CharaOverLimitData data)
    {
        data = default;
        if (user.OverLimitCount >= GetMaxLimit(master.Rarity))
            return true;
        data = limitDics[master.Rarity].GetValueOrDefault(user.OverLimitCount + 1);
        return false;
    }

    /// <summary>0 for a rarity without grafts.</summary>
    public int GetMaxLimit(Rarity rarity) => limitDics.GetValueOrDefault(rarity)?.Keys.DefaultIfEmpty().Max() ?? 0;

    /// <summary>The twins that lead from a graft to the last one.</summary>
    public int GetLimitMaxNeedCharaCount(Rarity rarity, int limit) =>
        limitDics.GetValueOrDefault(rarity)?.Where(step => step.Key > limit).Sum(step => step.Value.ChararCount) ?? 0;
}
