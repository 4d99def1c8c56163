namespace Tessaron.Data.Network;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>From what a gacha draws, and with which chances.</summary>
public sealed class GachaData
{
    [JsonKey("id")] public string? Id;
    [JsonKey("item")] public RarityItem? IdList;
    [JsonKey("probability")] public Probability? Probability;
    [JsonKey("extra")] public List<string>? ExtraIdList;
    [JsonKey("presents")] public List<Present>? PresentList;
}

/// <summary>How often each number of stars is drawn, in shares of their sum.</summary>
public sealed class Probability
{
    [JsonKey("starOne")] public int StarOneProbability;
    [JsonKey("starTwo")] public int StarTwoProbability;
    [JsonKey("starThree")] public int StarThreeProbability;
    [JsonKey("starFour")] public int StarFourProbability;
    [JsonKey("starFive")] public int StarFiveProbability;
}

/// <summary>What can be drawn, by its number of stars.</summary>
public sealed class RarityItem
{
    [JsonKey("starOne")] public List<string> StarOneList = [];
    [JsonKey("starTwo")] public List<string> StarTwoList = [];
    [JsonKey("starThree")] public List<string> StarThreeList = [];
    [JsonKey("starFour")] public List<string> StarFourList = [];
    [JsonKey("starFive")] public List<string> StarFiveList = [];
}

/// <summary>What comes on top of a draw.</summary>
public sealed class Present
{
    [JsonKey("id"), RowByType(nameof(Type))] public int Id;
    [JsonKey("type")] public ItemType Type;
    [JsonKey("n")] public int Quantity;
}

/// <summary>What is cheaper just now.</summary>
public sealed class GachaEventHeldData
{
    [JsonKey("freeGacha")] public bool IsFreeGacha;
    [JsonKey("halfPriceGacha")] public List<HalfPriceGachaData> HalfPriceGachaDatas = [];
    [JsonKey("time")] public long ServerTime;
}

/// <summary>A gacha that costs half until its end.</summary>
public sealed class HalfPriceGachaData
{
    [JsonKey("gid")] public string GachaId = "";
    [JsonKey("ver")] public int Version;
    [JsonKey("end")] public long EndTime;
}

/// <summary>A gacha on offer, with the prices of its two buttons.</summary>
public sealed class GachaShopData
{
    [JsonKey("gid")] public string GachaId = "";
    [JsonKey("desc")] public LocalizeText Description = new();
    [JsonKey("price")] public int SinglePrice;

    /// <summary>The picture of the banner in each language.</summary>
    [JsonKey("imgID")] public LocalizeText ImageName = new();

    [JsonKey("payType")] public GachaPayType SinglePayType;
    [JsonKey("btnText")] public LocalizeText SingleButtonText = new();
    [JsonKey("btnDesc")] public LocalizeText SingleButtonDescription = new();

    /// <summary>How often the second button draws.</summary>
    [JsonKey("shotNum")] public int MultiCount;

    [JsonKey("nPrice")] public int MultiPrice;
    [JsonKey("nPayType")] public GachaPayType MultiPayType;
    [JsonKey("nBtnText")] public LocalizeText MultiButtonText = new();
    [JsonKey("nBtnDesc")] public LocalizeText MultiButtonDescription = new();

    /// <summary>The order on the page.</summary>
    [JsonKey("priority")] public int Priority;

    /// <summary>The page that tells the odds, in each language.</summary>
    [JsonKey("url")] public LocalizeText Url = new();

    /// <summary>How many seconds it is still there.</summary>
    [JsonKey("time")] public long RemainingTime;

    [JsonKey("type"), Fallback<GachaType>(GachaType.None)] public GachaType GachaType;
    [JsonKey("halfPrice")] public bool IsHalfPrice;
}

public enum GachaPayType { Gem, Gold, Ticket }
