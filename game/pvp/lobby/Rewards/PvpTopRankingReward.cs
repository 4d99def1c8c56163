/*
 * Builds a table once: for each class but None, ten lists of items, one for each place. Find reads
 * it with place - 1 as the index and gives an empty list for a place outside 1 to 10 or a class
 * that isn't in the table. LeagueGifts asks it with the player's BeforePvpClassType and
 * BeforeClassOrder.
 */
namespace Tessaron.PvpTop;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>What the first ten of each class get when a league ends.</summary>
public static class PvpTopRankingReward
{
    /// <summary>Below the first three, everybody gets the same.</summary>
    const int Places = 10, GemsBelow = 100;

    /// <summary>By class, from the first place on.</summary>
    public static readonly IReadOnlyDictionary<PvpClass, IReadOnlyList<ItemPatternData>[]> PvpRankingReward =
        Enum.GetValues<PvpClass>().Where(pvpClass => pvpClass != PvpClass.None).ToDictionary(pvpClass => pvpClass, ListPlaces);

    /// <summary>Nothing for a place that pays nothing.</summary>
    public static IReadOnlyList<ItemPatternData> Find(PvpClass pvpClass, int place) =>
        place is >= 1 and <= Places && PvpRankingReward.TryGetValue(pvpClass, out var places) ? places[place - 1] : [];

    static IReadOnlyList<ItemPatternData>[] ListPlaces(PvpClass pvpClass)
    {
        IReadOnlyList<ItemPatternData>[] best = pvpClass switch
        {
            PvpClass.Platinum3 or PvpClass.Platinum2 => [[Hero, Weapons(3)], [Hero, Weapons(2)], [Hero, Weapons(1)]],
            PvpClass.Platinum1 => WithGems(200, 150, 100),
            PvpClass.Diamond => WithGems(300, 200, 100),
            PvpClass.Rainbow => WithGems(400, 250, 100),
            PvpClass.God => WithGems(500, 250, 100),
            _ => [[Weapons(3)], [Weapons(2)], [Weapons(1)]],
        };
        // Fills up to ten: three places from best leave seven, so the fourth to the tenth get 100
        // gems each. Those seven share one list object.
        return [.. best, .. Enumerable.Repeat<IReadOnlyList<ItemPatternData>>([Gems(GemsBelow)], Places - best.Length)];
    }

    /// <summary>
    /// Makes one place of each number, in the order given: WithGems(300, 200, 100) pays 200 gems
    /// for the second place. The tickets are the same for all of them.
    /// </summary>
    static IReadOnlyList<ItemPatternData>[] WithGems(params int[] gems) => [.. gems.Select(count => (IReadOnlyList<ItemPatternData>)[Hero, Weapons(3), Gems(count)])];

    static ItemPatternData Hero => new(ItemType.Ticket, (int)ItemKind.CharacterGachaTicket, 1);

    static ItemPatternData Weapons(int count) => new(ItemType.Ticket, (int)ItemKind.WeaponGachaTicket, count);

    static ItemPatternData Gems(int count) => new(ItemType.Gem, 0, count);
}
