namespace Tessaron.Character.CharacterDetail;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Util;

// Seeds and grafts of the hero who is shown: what they are called and cost.
public sealed partial class CharacterDetailSingleManager
{
    public const int StatusUpMaxTimes = 10;

    /// <summary>In gold: for the first seed, and more for each one planted before.</summary>
    public const int CostBase = 1000, CostGrowth = 200;

    public const ItemType LimitItemType = ItemType.LimitOver, SeedItemType = ItemType.StatusUp;

    /// <summary>Seeds that were taken back from a hero.</summary>
    public const ItemType ResetSeedType = ItemType.Special;

    public int GetStatusUpUseItemCount() => 1;

    public int GetStatusUpUseCost(SeedStatus seedStatus) => CostBase + CostGrowth * GetStatusUpCount(seedStatus);

    /// <summary>How many were planted.</summary>
    public int GetStatusUpCount(SeedStatus seedStatus) => seedStatus switch
    {
        SeedStatus.Hp => UserCharacterData.UpCountHp,
        SeedStatus.Attack => UserCharacterData.UpCountAttack,
        _ => UserCharacterData.UpCountLuck,
    };

    public int GetStatusUpItemId(SeedStatus seedStatus) => (int)(seedStatus switch
    {
        SeedStatus.Hp => ItemKind.HpSeed,
        SeedStatus.Attack => ItemKind.AttackSeed,
        _ => ItemKind.LuckSeed,
    });

    public int GetResetSeedId(SeedStatus seedStatus) => (int)(seedStatus switch
    {
        SeedStatus.Hp => ItemKind.HpSeedReset,
        SeedStatus.Attack => ItemKind.AttackSeedReset,
        _ => ItemKind.LuckSeedReset,
    });

    public long GetResetSeedCount(SeedStatus seedStatus) => ItemPatternBehaviourManager.I.GetStockCount(ResetSeedType, GetResetSeedId(seedStatus));

    public long GetSeedCount(SeedStatus seedStatus) => ItemPatternBehaviourManager.I.GetStockCount(SeedItemType, GetStatusUpItemId(seedStatus));

    /// <summary>What stands in for twins of this hero.</summary>
    public int GetLimitUpItemId() => ItemPatternBehaviourManager.I.GetCharacterChangeItemId(CharacterData.Rarity);

    internal static void SetStatusUpCount(UserCharacterData user, SeedStatus seedStatus, int count)
    {
        switch (seedStatus)
        {
            case SeedStatus.Hp: user.UpCountHp = count; break;
            case SeedStatus.Attack: user.UpCountAttack = count; break;
            case SeedStatus.Luck: user.UpCountLuck = count; break;
        }
    }
}
