namespace Tessaron.Server;

using System.Globalization;
using System.Text.RegularExpressions;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>
/// Writes the page that tells the odds of the medal machine, the Little Tree and the free gems. Its words stand in pages/…/medalgacha,
/// all numbers come from the tables by which the game draws.
/// </summary>
sealed partial class OddsPage(ServerTables tables)
{
    /// <param name="language">Its folder.</param>
    public string? Write(string language)
    {
        string words = Content.PathOf($"pages/{language}/medalgacha/medalgacha_001.html");
        if (!File.Exists(words))
            return null;
        var holes = new Dictionary<string, string>();
        // Of the machine comes one thing out of all, of the tree so many of each class.
        Measure(holes, "Medal", tables.Rows<MedalGachaProbabilityData>(), tables.Rows<MedalGachaItemData>(), _ => 0);
        Measure(holes, "Free", tables.Rows<FreeGachaProbabilityData>(), tables.Rows<FreeGachaItemData>(), row => row.Type is ItemType.Character or ItemType.Weapon or ItemType.Money ? (int)row.Type : 0);
        foreach (var (place, (count, weight)) in FreeGems.Odds.Index())
        {
            holes[$"Gems{place + 1}"] = Percent(100d * weight / FreeGems.Odds.Sum(entry => entry.Weight));
            holes[$"Gems{place + 1}Amount"] = count.ToString(CultureInfo.InvariantCulture);
        }
        return Hole.Replace(File.ReadAllText(words), hole => holes.GetValueOrDefault(hole.Groups[1].Value, Percent(0)));
    }

    static void Measure(Dictionary<string, string> holes, string name, IReadOnlyList<GachaProbabilityData> odds, IReadOnlyList<GachaItemData> items, Func<GachaProbabilityData, int> classOf)
    {
        foreach (var row in odds)
        {
            string key = $"{name}{row.Type}{row.RareSection}";
            holes[key] = Percent(100d * row.Probability / odds.Where(other => classOf(other) == classOf(row)).Sum(other => other.Probability));
            if (items.FirstOrDefault(item => item.Type == row.Type && item.RareSection == row.RareSection) is { } item)
                holes[key + "Amount"] = $"{Thousands.Write(item.MinCount)}–{Thousands.Write(item.MaxCount)}";
        }
    }

    static string Percent(double share) => share.ToString("0.##", CultureInfo.InvariantCulture) + "%";

    [GeneratedRegex("{([A-Za-z]+[1-5](?:Amount)?)}")]
    private static partial Regex Hole { get; }
}
