namespace Tessaron.Server;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;

/// <summary>What can be drawn from each gacha. The game draws evenly from lists, so what is likelier stands there more often.</summary>
sealed class GachaPots(ServerTables tables)
{
    /// <summary>Of four finds of its rarity, three are the favourite.</summary>
    const int FavouriteShare = 3;

    /// <summary>One, or none if nobody knows it.</summary>
    public List<GachaData> Find(string id) => [.. tables.Rows<GachaContents>().Where(row => row.GachaId == id).Select(Describe)];

    public GachaType TypeOf(string id) => tables.Rows<GachaOffer>().FirstOrDefault(offer => offer.Banner.GachaId == id)?.Banner.GachaType ?? GachaType.None;

    /// <summary>What a gacha is called: a name of its own, or that of its favourite.</summary>
    public LocalText TitleOf(GachaShopData banner) =>
        tables.Rows<GachaContents>().FirstOrDefault(row => row.GachaId == banner.GachaId) is { Favourite: > 0 } row ? NameOf(row.Favourite, banner.GachaType) : banner.Description.NowText;

    /// <summary>Of a weapon or a hero.</summary>
    public LocalText NameOf(int id, GachaType type) => (type == GachaType.Character
        ? tables.Rows<CharacterData>().FirstOrDefault(hero => hero.Id == id)?.CharacterName
        : tables.Rows<WeaponData>().FirstOrDefault(weapon => weapon.Id == id)?.WeaponName) ?? new();

    GachaData Describe(GachaContents row)
    {
        var stars = Enumerable.Range(0, 5).Select(_ => new List<string>()).ToArray();
        foreach (var (id, rarity) in ListDrawable(row))
            if (rarity > Rarity.None)
                stars[rarity - Rarity.Normal].Add(id.ToString(CultureInfo.InvariantCulture));
        string favourite = row.Favourite.ToString(CultureInfo.InvariantCulture);
        if (Array.Find(stars, ids => ids.Contains(favourite)) is { Count: > 1 } rivals)
            rivals.AddRange(Enumerable.Repeat(favourite, FavouriteShare * (rivals.Count - 1) - 1));
        return new()
        {
            Id = row.GachaId,
            IdList = new() { StarOneList = stars[0], StarTwoList = stars[1], StarThreeList = stars[2], StarFourList = stars[3], StarFiveList = stars[4] },
            Probability = row.Rates,
            ExtraIdList = ListLast(row.LastRates, stars),
            PresentList = row.Presents,
        };
    }

    IEnumerable<(int Id, Rarity Rarity)> ListDrawable(GachaContents row)
    {
        var all = TypeOf(row.GachaId) == GachaType.Character
            ? tables.Rows<CharacterData>().Select(hero => (hero.Id, hero.Rarity, IsInAll: true))
            : tables.Rows<WeaponData>().Select(weapon => (weapon.Id, weapon.Rarity, IsInAll: weapon.IsFound()));
        return all.Where(one => row.Ids.Count > 0 ? row.Ids.Contains(one.Id) : one.IsInAll).Select(one => (one.Id, one.Rarity));
    }

    /// <summary>Each id stands here as often as the rates ask for.</summary>
    static List<string> ListLast(List<int> rates, List<string>[] stars)
    {
        var filled = stars.Zip(rates).Where(pair => pair.First.Count > 0 && pair.Second > 0).Select(pair => (Ids: pair.First, Rate: pair.Second)).ToList();
        int common = filled.Aggregate(1, (common, star) => LeastCommonMultiple(common, star.Ids.Count));
        int[] times = [.. filled.Select(star => star.Rate * (common / star.Ids.Count))];
        int divisor = times.Aggregate(0, GreatestCommonDivisor);
        return [.. filled.Zip(times).SelectMany(star => star.First.Ids.SelectMany(id => Enumerable.Repeat(id, star.Second / divisor)))];
    }

    static int LeastCommonMultiple(int a, int b) => a / GreatestCommonDivisor(a, b) * b;

    static int GreatestCommonDivisor(int a, int b) => b == 0 ? a : GreatestCommonDivisor(b, a % b);
}
