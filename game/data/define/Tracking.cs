namespace Tessaron.Define;

/// <summary>The events that tell where players came from and how far they got.</summary>
public enum AttributionTrackingDefine
{
    None = 0,
    Tutorial1 = 1,
    Tutorial10 = 2,
    CreateUser = 3,
    Rank2 = 4,
    Rank3 = 5,
    Rank4 = 6,
    Rank5 = 7,
    Rank7 = 8,
    Rank9 = 9,
    Rank11 = 10,
    Rank13 = 11,
    Rank15 = 12,
    Rank20 = 13,
    Rank25 = 14,
    Rank30 = 15,
    CP1000 = 16,
    CP2000 = 17,
    CP3000 = 18,
    CP4000 = 19,
    CP5000 = 20,
    CP6000 = 21,
    CP7000 = 22,
    CP8000 = 23,
    CP9000 = 24,
    CP10000 = 25,
    CP12000 = 26,
    CP14000 = 27,
    CP16000 = 28,
    CP18000 = 29,
    CP20000 = 30,
    CP25000 = 31,
    CP30000 = 32,
    CP35000 = 33,
    CP40000 = 34,
    CP45000 = 35,
    CP50000 = 36,
    CP60000 = 37,
    CP70000 = 38,
    CP80000 = 39,
    CP90000 = 40,
    CP100000 = 41,
    ClearWorld1 = 42,
    ClearWorld2 = 43,
    ClearWorld3 = 44,
    ClearWorld4 = 45,
    ClearWorld5 = 46,
    ClearWorld6 = 47,
    ClearWorld7 = 48,
    ClearWorld8 = 49,
    ClearWorld9 = 50,
    ClearWorld10 = 51,
    ClearWorld15 = 52,
    ClearWorld20 = 53,
    ClearWorld25 = 54,
    ClearWorld30 = 55,
    ClearEventMonday = 56,
    ClearEventTuesday = 57,
    ClearEventWednesday = 58,
    ClearEventThursday = 59,
    ClearEventFriday = 60,
    ClearEventSaturday = 61,
    ClearEventSunday = 62,
    ClearEventGoldRush = 63,
    ClearEventSuperGoldRush = 64,
    ClearEventGetMaterial = 65,
    ClearEventGetRareMaterial = 66,
    ClearEventLevelUpWeapon = 67,
    ClearEventCollectWeapon = 68,
    ClearEventLevelUpWeaponGuerrilla = 69,
    ClearEventDrippingDrops = 70,
    ClearEventSunBlessing = 71,
    GachaCharaSingle = 72,
    GachaCharaMulti = 73,
    GachaWeaponSingle = 74,
    GachaWeaponMulti = 75,
    Gold16000 = 76,
    Gold32000 = 77,
    Gold48000 = 78,
    Gold118000 = 79,
    Gold196000 = 80,
    Gem120 = 81,
    Gem515 = 82,
    Gem1078 = 83,
    Gem2254 = 84,
    Gem4704 = 85,
    Gem7475 = 86,
    Gem13000 = 87,
    Gem150 = 88,
    Gem650 = 89,
    Gem1320 = 90,
    Gem2800 = 91,
    Gem5800 = 92,
    Gem9200 = 93,
    Gem16000 = 94,
    BuyVarkelEnergy = 95,
    BuyPowerDrug = 96,
    BuySpeedDrug = 97,
    BuyCriticalDrug = 98,
    BuyEversionDrug = 99,
    BuyManekiNeko = 100,
    BuyExperienceAmulet = 101,
    BuyTreasureBell = 102,
    BuyKingProof = 103,
    BuyPackBasicMaterial = 104,
    BuyPackRareMaterial = 105,
    BuyPackLuxuryMaterial = 106,
    BuyPackJewelryA = 107,
    BuyPackBattle = 108,
    BuyPackTreasure = 109,
    BuyPackPowerUpSeed = 110,
    BuyPackBeginnerSpecial1 = 111,
    PerchaseFlag = 112,
    BuySuperRareCharacterConfirmedTicket = 113,
    BuySuperRareWeaponConfirmedTicket = 114,
    BuyUltraRareCharacterConfirmedTicket = 115,
    BuyUltraRareWeaponConfirmedTicket = 116,
    BuyLegendaryCharacterConfirmedTicket = 117,
    BuyLegendaryWeaponConfirmedTicket = 118,
    BuyDailyGem = 119,
    BuyDailyGold = 120,
    BuyVideoAdsSkip = 121,
}

public enum AnalyticsTrackingDefine { Login, BeginTutorial, CompleteTutorial, RankUp }

/// <summary>Which event is told of when a player gets somewhere.</summary>
public static class AttributionTables
{
    public static readonly IReadOnlyDictionary<int, AttributionTrackingDefine> Rank = FindNumbered("Rank");

    /// <summary>By the combat points that the chosen deck has reached.</summary>
    public static readonly IReadOnlyDictionary<int, AttributionTrackingDefine> CombatPoint = FindNumbered("CP");

    /// <summary>By the world that was cleared for the first time.</summary>
    public static readonly IReadOnlyDictionary<int, AttributionTrackingDefine> ClearStage = FindNumbered("ClearWorld");

    /// <summary>By the number of the quest. All up to 16 have names here that belong to them, so the number of a new one begins at 17.</summary>
    public static readonly IReadOnlyDictionary<int, AttributionTrackingDefine> ClearEventStage =
        Enumerable.Range(1, 16).ToDictionary(id => id, id => AttributionTrackingDefine.ClearEventMonday + id - 1);

    /// <summary>By the item that was bought with gems.</summary>
    public static readonly IReadOnlyDictionary<ItemKind, AttributionTrackingDefine> BuyItem = FindPurchases(ItemKind.PowerDrug, ItemKind.KingProof)
        .Append(new(ItemKind.StaminaRecoveryItem, AttributionTrackingDefine.BuyVarkelEnergy)).ToDictionary();

    /// <summary>By the gold that was bought with gems.</summary>
    public static readonly IReadOnlyDictionary<int, AttributionTrackingDefine> BuyGold = FindNumbered("Gold");

    /// <summary>By the ticket or pack that was bought with money.</summary>
    public static readonly IReadOnlyDictionary<ItemKind, AttributionTrackingDefine> BuyPack =
        FindPurchases(ItemKind.SuperRareCharacterConfirmedTicket, ItemKind.LegendaryWeaponConfirmedTicket)
            .Concat(FindPurchases(ItemKind.PackBasicMaterial, ItemKind.DailyGold))
            .Append(new(ItemKind.AdvertisementSkipPack, AttributionTrackingDefine.BuyVideoAdsSkip)).ToDictionary();

    /// <summary>Their events are called like the items.</summary>
    static IEnumerable<KeyValuePair<ItemKind, AttributionTrackingDefine>> FindPurchases(ItemKind first, ItemKind last) =>
        Enum.GetValues<ItemKind>().Where(item => item >= first && item <= last)
            .Select(item => KeyValuePair.Create(item, Enum.Parse<AttributionTrackingDefine>($"Buy{item}")));

    /// <summary>The events that are called like this, by the number after it.</summary>
    static Dictionary<int, AttributionTrackingDefine> FindNumbered(string name) =>
        Enum.GetValues<AttributionTrackingDefine>()
            .Where(happened => happened.ToString().StartsWith(name) && int.TryParse(happened.ToString()[name.Length..], out _))
            .ToDictionary(happened => int.Parse(happened.ToString()[name.Length..]));
}

public static partial class Define
{
    public static string AttributionAppToken => GameSettings.Current.AttributionAppToken;

    /// <summary>The name under which the attribution service knows an event; empty where it knows none.</summary>
    public static string AttributionToken(AttributionTrackingDefine tracked) =>
        GameSettings.Current.AttributionTokens.GetValueOrDefault(tracked, "");
}
