/*
 * Holds the table that joins each store id to what the player gets for it. StartPurchase hands its
 * products to the store, the buying methods go from a gem type or item kind to an id, and a
 * finished purchase goes from its id back to the ShopData. That data's BuyKind then picks the
 * callbacks that give and show the goods. The table is built once and doesn't change afterwards.
 */
namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

// What is sold for money. The ids are those that stores know; the numbers in them say nothing about the gems.
public sealed partial class PurchaseManager
{
    public const string
        Gem120ItemName = "tessaron.gem120",
        Gem515ItemName = "tessaron.gem515",
        Gem1078ItemName = "tessaron.gem1078",
        Gem2254ItemName = "tessaron.gem2254",
        Gem4704ItemName = "tessaron.gem4704",
        Gem7475ItemName = "tessaron.gem7475",
        Gem13000ItemName = "tessaron.gem13000",
        BasicPackItemName = "tessaron.basicpack",
        RarePackItemName = "tessaron.rarepack",
        LuxuryPackItemName = "tessaron.luxurypack",
        JewelryPackItemName = "tessaron.jewelrypack",
        BattlePackItemName = "tessaron.battlepack",
        TreasurePackItemName = "tessaron.treasurepack",
        SeedPackItemName = "tessaron.seedpack",
        BeginnerPack1ItemName = "tessaron.beginnerpack1",
        SuperCharacterTicketItemName = "tessaron.supercharaticket",
        SuperWeaponTicketItemName = "tessaron.superweaponticket",
        UltraCharacterTicketItemName = "tessaron.ultracharacterticket",
        UltraWeaponTicketItemName = "tessaron.ultraweaponticket",
        LegendaryCharacterTicketItemName = "tessaron.legendarycharacterticket",
        LegendaryWeaponTicketItemName = "tessaron.legendaryweaponticket",
        DailyGemPackItemName = "tessaron.dailygempack",
        DailyGoldPackItemName = "tessaron.dailygoldpack",
        AdvertisementSkipPackItemName = "tessaron.advertisementskip";

    /// <summary>
    /// GetSaveAction and CreateDialog choose by this. A new kind needs a case in both: without one
    /// no save action is found, and OnPurchased only logs a warning and leaves the purchase
    /// unconfirmed.
    /// </summary>
    public enum BuyKind { None, Gem, ItemPack, GachaTicket, DailyPack, NonConsumable }

    /// <summary>
    /// Lookups stop at the first match, so an id, gem type or item kind must not appear in two
    /// rows; the second would never be found.
    /// </summary>
    public static IReadOnlyList<(StoreItem Product, ShopData Data)> PurchaseItemList { get; } =
    [
        Gems(Gem120ItemName, ShopGemItem.ShopGem150, 150),
        Gems(Gem515ItemName, ShopGemItem.ShopGem650, 650),
        Gems(Gem1078ItemName, ShopGemItem.ShopGem1320, 1320),
        Gems(Gem2254ItemName, ShopGemItem.ShopGem2800, 2800),
        Gems(Gem4704ItemName, ShopGemItem.ShopGem5800, 5800),
        Gems(Gem7475ItemName, ShopGemItem.ShopGem9200, 9200),
        Gems(Gem13000ItemName, ShopGemItem.ShopGem16000, 16000),
        Item(BasicPackItemName, BuyKind.ItemPack, ItemKind.PackBasicMaterial),
        Item(RarePackItemName, BuyKind.ItemPack, ItemKind.PackRareMaterial),
        Item(LuxuryPackItemName, BuyKind.ItemPack, ItemKind.PackLuxuryMaterial),
        Item(JewelryPackItemName, BuyKind.ItemPack, ItemKind.PackJewelryA),
        Item(BattlePackItemName, BuyKind.ItemPack, ItemKind.PackBattle),
        Item(TreasurePackItemName, BuyKind.ItemPack, ItemKind.PackTreasure),
        Item(SeedPackItemName, BuyKind.ItemPack, ItemKind.PackPowerUpSeed),
        Item(BeginnerPack1ItemName, BuyKind.ItemPack, ItemKind.PackBeginnerSpecial1),
        Item(SuperCharacterTicketItemName, BuyKind.GachaTicket, ItemKind.SuperRareCharacterConfirmedTicket),
        Item(SuperWeaponTicketItemName, BuyKind.GachaTicket, ItemKind.SuperRareWeaponConfirmedTicket),
        Item(UltraCharacterTicketItemName, BuyKind.GachaTicket, ItemKind.UltraRareCharacterConfirmedTicket),
        Item(UltraWeaponTicketItemName, BuyKind.GachaTicket, ItemKind.UltraRareWeaponConfirmedTicket),
        Item(LegendaryCharacterTicketItemName, BuyKind.GachaTicket, ItemKind.LegendaryCharacterConfirmedTicket),
        Item(LegendaryWeaponTicketItemName, BuyKind.GachaTicket, ItemKind.LegendaryWeaponConfirmedTicket),
        Item(DailyGemPackItemName, BuyKind.DailyPack, ItemKind.DailyGem),
        Item(DailyGoldPackItemName, BuyKind.DailyPack, ItemKind.DailyGold),
        Item(AdvertisementSkipPackItemName, BuyKind.NonConsumable, ItemKind.AdvertisementSkipPack),
    ];

    /// <summary>Empty for gems that nobody sells.</summary>
    public string GetGemProductId(ShopGemItem gemType) => Find(gemType)?.Product.Id ?? "";

    /// <summary>
    /// Read from the row, not from the id: ShopGem650 finds tessaron.gem515 and gives 650. A gem
    /// type without a row gives 0.
    /// </summary>
    public int GetGemQuantity(ShopGemItem gemType) => Find(gemType)?.Data.Quantity ?? 0;

    /// <summary>
    /// Rows made by Item leave GemType at its default, so BuyKind is compared as well to keep packs
    /// and tickets out.
    /// </summary>
    static (StoreItem Product, ShopData Data)? Find(ShopGemItem gemType) => Find(data => data.BuyKind == BuyKind.Gem && data.GemType == gemType);

    /// <summary>
    /// Gem rows leave ItemType at its default. None is turned away first, as it could otherwise
    /// match a gem row; OnRestore relies on this when no restore is pending.
    /// </summary>
    static (StoreItem Product, ShopData Data)? Find(ItemKind kind) => kind == ItemKind.None ? null : Find(data => data.ItemType == kind);

    /// <summary>
    /// A loop instead of FirstOrDefault, which would return a tuple of nulls where callers expect
    /// null for "not sold".
    /// </summary>
    static (StoreItem Product, ShopData Data)? Find(Predicate<ShopData> condition)
    {
        foreach (var entry in PurchaseItemList)
            if (condition(entry.Data))
                return entry;
        return null;
    }

    /// <summary>
    /// Quantity only answers GetGemQuantity; the action that gives the gems receives the GemType.
    /// </summary>
    static (StoreItem, ShopData) Gems(string id, ShopGemItem gemType, int quantity) =>
        (new(id, IsConsumable: true), new() { BuyKind = BuyKind.Gem, GemType = gemType, Quantity = quantity });

    /// <summary>
    /// Only NonConsumable goods are reported to the store as not consumable. During a restore,
    /// StoreIapController confirms such purchases itself and doesn't pass them to OnPurchased.
    /// </summary>
    static (StoreItem, ShopData) Item(string id, BuyKind kind, ItemKind item) =>
        (new(id, IsConsumable: kind != BuyKind.NonConsumable), new() { BuyKind = kind, ItemType = item });

    /// <summary>What the player gets for a product: gems by their heap, all else by its item.</summary>
    public sealed class ShopData
    {
        /// <summary>
        /// Says which of the next two holds the goods: GemType for Gem, ItemType for the other
        /// kinds in the table.
        /// </summary>
        public BuyKind BuyKind { get; init; }
        public ItemKind ItemType { get; init; }
        public ShopGemItem GemType { get; init; }
        /// <summary>
        /// Stays 1 for rows made by Item, which don't set it.
        /// </summary>
        public int Quantity { get; init; } = 1;
    }
}
