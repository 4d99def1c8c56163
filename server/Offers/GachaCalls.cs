namespace Tessaron.Server;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>What gachas hold and when they are cheap. The game draws; this notes what it has drawn.</summary>
sealed class GachaCalls(ServerFile file, ServerTables tables, TimeProvider clock)
{
    const long FreeDrawPause = 24 * 60 * 60;

    public void AddTo(CallTable calls)
    {
        calls.ForPlayers("GET /gacha", call => JsonServer.Pack(new JsonMap { ["list"] = Find(call.Text("gacha_id")) }));
        calls.ForPlayers("POST /gacha", NoteDraw);
        calls.ForPlayers("GET /gacha/event/isheld", _ => ListEvents());
        calls.ForPlayers("GET /users/freegacha", call => new JsonMap { ["rt"] = Math.Max(0, NextFreeDraw(call.Player) - clock.Now()) });
        calls.ForPlayers("POST /users/freegacha", TakeFreeDraw);
    }

    List<GachaData> Find(string id) => [.. tables.Rows<GachaContents>().Where(row => row.GachaId == id).Select(Describe)];

    GachaData Describe(GachaContents row)
    {
        var stars = Enumerable.Range(0, 5).Select(_ => new List<string>()).ToArray();
        foreach (var (id, rarity) in ListDrawable(row))
            if (rarity > Rarity.None)
                stars[rarity - Rarity.Normal].Add(id.ToString(CultureInfo.InvariantCulture));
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
        var type = tables.Rows<GachaOffer>().FirstOrDefault(offer => offer.Banner.GachaId == row.GachaId)?.Banner.GachaType;
        var all = type == GachaType.Character
            ? tables.Rows<CharacterData>().Select(hero => (hero.Id, hero.Rarity, IsInAll: true))
            : tables.Rows<WeaponData>().Select(weapon => (weapon.Id, weapon.Rarity, IsInAll: weapon.IsFound()));
        return all.Where(one => row.Ids.Count > 0 ? row.Ids.Contains(one.Id) : one.IsInAll).Select(one => (one.Id, one.Rarity));
    }

    /// <summary>The game draws evenly from this list. So each id stands in it as often as the rates ask for.</summary>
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

    JsonMap NoteDraw(ServerCall call)
    {
        string gacha = call.Text("gid"), drawn = string.Join(' ', call.Texts("data"));
        file.Run($"INSERT INTO draws (player, time, gacha, drawn) VALUES ({call.Player}, {clock.Now()}, {gacha}, {drawn})");
        return [];
    }

    GachaEventHeldData ListEvents() => new()
    {
        IsFreeGacha = true,
        HalfPriceGachaDatas = [.. tables.Rows<HalfPriceOffer>().Where(half => half.Schedule.IsOpen(clock)).Select(half => new HalfPriceGachaData
        {
            GachaId = half.GachaId,
            Version = half.Schedule.Period(clock.Today(), never: 1),
            EndTime = half.Schedule.Remaining(clock) is { } remaining ? clock.Now() + remaining : 0,
        })],
        ServerTime = clock.Now(),
    };

    long NextFreeDraw(string player) => (long)file.Find($"SELECT nextFreeDraw FROM players WHERE id = {player}")!;

    /// <summary>Heard twice, it counts from the first time.</summary>
    JsonMap TakeFreeDraw(ServerCall call)
    {
        file.Run($"UPDATE players SET nextFreeDraw = {clock.Now() + FreeDrawPause} WHERE id = {call.Player} AND nextFreeDraw <= {clock.Now()}");
        return [];
    }
}
