namespace Tessaron.Item.ItemUse.ItemStock;

using Tessaron.Data;
using Tessaron.Define;

// What lies where in the pantry, and what can be done with it.
public sealed partial class ItemStockManager
{
    /// <summary>For kinds that don't lie in the pantry.</summary>
    const int NoOrder = 99;

    public static bool CheckIsCanUse(ItemType type, int id) =>
        (ItemKind)id != ItemKind.AdvertisementSkipTicket && type is ItemType.Buff or ItemType.StatusUp or ItemType.Ticket or ItemType.QuestKey or ItemType.Expend;

    public static bool CheckIsSaleInShop(ItemData itemData) =>
        itemData.ItemType == ItemType.Buff && (ItemKind)itemData.Id != ItemKind.BiteOfTheGoodOne || (ItemKind)itemData.Id == ItemKind.StaminaRecoveryItem;

    public static int GetSortNumber(ItemType type) => type switch
    {
        ItemType.Expend => 1,
        ItemType.Buff => 2,
        ItemType.Ticket => 3,
        ItemType.QuestKey => 4,
        ItemType.StatusUp => 5,
        ItemType.LimitOver => 6,
        ItemType.Material => 7,
        _ => NoOrder,
    };

    /// <summary>Seeds that came back lie beside new ones.</summary>
    public static int GetResetSeedSortNumber(int id) => (ItemKind)id switch
    {
        ItemKind.AttackSeedReset => 2,
        ItemKind.LuckSeed => 3,
        ItemKind.LuckSeedReset => 4,
        ItemKind.HpSeed => 5,
        ItemKind.HpSeedReset => 6,
        _ => 1,
    };

    static bool IsGachaTicket(ItemData item) => Road.GetGachaType((ItemKind)item.Id) != GachaType.None;
}
