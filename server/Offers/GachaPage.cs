namespace Tessaron.Server;

using System.Globalization;
using Tessaron.Data.Network;
using Tessaron.Define;

/// <summary>
/// Writes the page that explains a gacha. Its words stand in pages/…/gacha; all numbers come from what is really drawn.
/// </summary>
sealed class GachaPage(ServerTables tables)
{
    /// <summary>How often the game tries to find something else than the last time.</summary>
    const int MostRedraws = 10;

    readonly GachaPots pots = new(tables);

    /// <param name="language">Its folder.</param>
    /// <returns>Null if there is no such gacha.</returns>
    public string? Write(string id, string language)
    {
        var type = pots.TypeOf(id);
        if (tables.Rows<GachaOffer>().FirstOrDefault(offer => offer.Banner.GachaId == id) is not { } offer || pots.Find(id) is not [var data])
            return null;
        var holes = Measure(data, offer.Banner.MultiCount, thing => PageWords.In(pots.NameOf(thing, type), language));
        holes["name"] = PageWords.In(pots.TitleOf(offer.Banner), language);
        holes[type == GachaType.Character ? "heroes" : "weapons"] = PageWords.Yes;
        return PageWords.Fill($"{language}/gacha/bough.html", holes);
    }

    static Dictionary<string, string> Measure(GachaData data, int shots, Func<int, string> nameOf)
    {
        float[] rates = data.GetRates(count: 0);
        var lists = data.GetLists();
        var single = new Dictionary<string, double>();
        for (int star = 0; star < lists.Length; star++)
            foreach (string id in lists[star])
                single[id] = single.GetValueOrDefault(id) + rates[star] / lists[star].Count;
        var others = SpreadOut(single, shots - 1);
        var last = data.ExtraIdList is { Count: > 0 } extra ? extra.CountBy(id => id).ToDictionary(count => count.Key, count => 100d * count.Value / extra.Count) : others;
        var holes = new Dictionary<string, string>
        {
            ["step"] = $"{GachaOdds.UpdateNum}",
            ["gain"] = GachaOdds.UpdateRate.ToString(CultureInfo.InvariantCulture),
            ["most"] = $"{GachaOdds.UpdateNumMax}",
        };
        for (int star = 0; star < lists.Length; star++)
        {
            string[] ids = [.. lists[star].Distinct()];
            holes[$"one{star + 1}"] = Percent(ids.Sum(single.GetValueOrDefault));
            holes[$"other{star + 1}"] = Percent(ids.Sum(others.GetValueOrDefault));
            holes[$"last{star + 1}"] = Percent(ids.Sum(last.GetValueOrDefault));
            holes[$"things{star + 1}"] = string.Concat(ids.Where(id => single[id] > 0).OrderByDescending(id => single[id])
                .Select(id => $"<li>{nameOf(int.Parse(id, CultureInfo.InvariantCulture))}: {Percent(single[id])}</li>"));
        }
        return holes;
    }

    /// <summary>Nothing comes twice in a row, so what is likely comes a little less often: the average of so many draws.</summary>
    static Dictionary<string, double> SpreadOut(Dictionary<string, double> single, int shots)
    {
        var sum = single.ToDictionary(one => one.Key, _ => 0d);
        var now = single;
        for (int shot = 0; shot < shots; shot++)
        {
            foreach (var (id, chance) in now)
                sum[id] += chance / shots;
            // Whatever came last is drawn again, up to so many times.
            double others = now.Sum(last => last.Value / 100 * Again(single[last.Key] / 100));
            now = single.ToDictionary(one => one.Key, one =>
                one.Value * (others - now[one.Key] / 100 * Again(one.Value / 100)) + now[one.Key] * Math.Pow(one.Value / 100, MostRedraws + 1));
        }
        return sum;

        // The sum of all chances to get away from it.
        static double Again(double chance) => Enumerable.Range(0, MostRedraws + 1).Sum(tries => Math.Pow(chance, tries));
    }

    static string Percent(double share) => share > 0 ? share.ToString("0.##", CultureInfo.InvariantCulture) + "%" : "";
}
