namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Weapon;
using Define = Tessaron.Define.Define;

// How much there is of everything, and how much there may be.
public sealed partial class ItemPatternBehaviourManager
{
    public long GetStockCount(ItemPatternData data) => GetStockCount(data.Type, data.Id);

    /// <summary>Of a weapon as many as there are of this one; of a character the twins.</summary>
    public long GetStockCount(ItemType type, int id) => type switch
    {
        ItemType.None => 0,
        ItemType.Money => DataStore.User.GetTotalGold(),
        ItemType.Gem => DataStore.User.GetTotalGem(),
        ItemType.Weapon => UserWeapons.Count(weapon => weapon.WeaponId == id),
        ItemType.Character => DataStore.Character.GetCharacter(id)?.HaveCount ?? 0,
        ItemType.Experience => DataStore.User.GetUserExperience(),
        ItemType.Special when (ItemKind)id == ItemKind.AlliancePoint => DataStore.AllianceBoost.GetAlliancePoint(),
        ItemType.Special when (ItemKind)id == ItemKind.PvpBadge => DataStore.PvpBattle.GetTicketCount(TicketType.Total),
        ItemType.Special when !Gift.IsReturnedSeed(id) => 0,
        _ => QuantityOf(id),
    };

    public long GetStockCountIncludingUseingCount(ItemPatternData data) => GetStockCountIncludingUseingCount(data.Type, data.Id);

    /// <summary>With a jam that is open: it can be put back.</summary>
    public long GetStockCountIncludingUseingCount(ItemType type, int id) =>
        GetStockCount(type, id) + (type == ItemType.Buff && userItemDataDic.GetValueOrDefault(id) is { IsUse: true } ? 1 : 0);

    /// <summary>For weapons, the count of all together.</summary>
    public bool CheckIsStockOverMax(ItemType type, long count) => GetMaxCountOrNull(type, out long maxCount) && count > maxCount;

    /// <summary>False, and 0, for what has no limit.</summary>
    public bool GetMaxCountOrNull(ItemType type, out long maxCount)
    {
        maxCount = type switch
        {
            ItemType.None or ItemType.Character or ItemType.Experience or ItemType.Special => 0,
            ItemType.Money => Define.MaxGold,
            ItemType.Gem => Define.MaxGem,
            ItemType.Weapon => Define.MaxWeapon,
            _ => Define.MaxItem,
        };
        return maxCount > 0;
    }

    /// <summary>How many more the player can keep. Whoever sells something asks before he takes money for it.</summary>
    public long GetRoom(ItemType type, int id)
    {
        if (!GetMaxCountOrNull(type, out long maxCount))
            return long.MaxValue;
        if (IsForEver(id))
            maxCount = 1;
        return Math.Max(0, maxCount - (type == ItemType.Weapon ? UserWeapons.Count(weapon => !weapon.IsDummy) : GetStockCountIncludingUseingCount(type, id)));
    }

    public bool CheckIsNonItem(ItemPatternData? data) => data == null || CheckIsNonItem(data.Type, data.Id, data.Quantity);

    /// <summary>Whether nothing would be given.</summary>
    public bool CheckIsNonItem(ItemType type, int id, int count) =>
        type == ItemType.None || count < 1 || id < 1 && type is not (ItemType.Money or ItemType.Gem);

    public bool CheckIsHaveSeedStatusItem() => QuantityOf((int)ItemKind.AttackSeed) + QuantityOf((int)ItemKind.LuckSeed) + QuantityOf((int)ItemKind.HpSeed) > 0;

    /// <summary>The draw for which a ticket is good.</summary>
    public GachaType GetGachaType(ItemKind itemkind) => itemkind switch
    {
        ItemKind.RareGachaTicket => GachaType.All,
        ItemKind.CharacterGachaTicket or ItemKind.SuperRareCharacterConfirmedTicket
            or ItemKind.UltraRareCharacterConfirmedTicket or ItemKind.LegendaryCharacterConfirmedTicket => GachaType.Character,
        ItemKind.WeaponGachaTicket or ItemKind.SuperRareWeaponConfirmedTicket
            or ItemKind.UltraRareWeaponConfirmedTicket or ItemKind.LegendaryWeaponConfirmedTicket => GachaType.Weapon,
        _ => GachaType.None,
    };

    /// <summary>What replaces twins for whom there is no use any more.</summary>
    public int GetCharacterChangeItemId(Rarity rare) => (int)(rare switch
    {
        Rarity.SuperRare => ItemKind.SuperRareLimitOver,
        Rarity.UltraRare => ItemKind.UltraRareLimitOver,
        Rarity.Legendary => ItemKind.LegendaryLimitOver,
        _ => ItemKind.RareLimitOver,
    });

    public ItemPatternData GetCharacterChangeItem(Rarity rare, int count) => new(ItemType.LimitOver, GetCharacterChangeItemId(rare), count);

    public ItemPatternData[] GetCharacterChangeItem((int count, Rarity rarity)[] over) => [.. over.Select(twins => GetCharacterChangeItem(twins.rarity, twins.count))];

    /// <summary>A new list in which each thing stands once, where it first stood.</summary>
    public List<ItemPatternData> ItemListToMerger(IList<ItemPatternData> itemList)
    {
        var merged = new List<ItemPatternData>();
        foreach (var item in itemList)
        {
            bool hasId = item.Type is not (ItemType.Money or ItemType.Gem or ItemType.Experience);
            if (merged.Find(other => other.Type == item.Type && (!hasId || other.Id == item.Id)) is { } same)
                same.Quantity = (int)Math.Min((long)same.Quantity + item.Quantity, int.MaxValue);
            else
                merged.Add(new(item.Type, item.Id, item.Quantity));
        }
        return merged;
    }

    static List<UserWeaponData> UserWeapons => WeaponBehaviourManager.IsNull ? DataStore.Weapon.GetAllList() : WeaponBehaviourManager.I.UserWeaponDataList;

    int QuantityOf(int id) => userItemDataDic.GetValueOrDefault(id)?.Quantity ?? 0;
}
