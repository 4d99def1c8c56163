namespace Tessaron.Server;

using Tessaron.Define;

/// <summary>
/// Chooses opponents: one stronger, one level, one weaker by their points, as far as there are such. Whoever would win
/// almost always there, as those do who begin to duel late, finds the stronger one in the class of their equals.
/// </summary>
sealed class Rivals(Standings standings, Duelists duelists)
{
    const int Stronger = 10, Weaker = -30;

    static readonly Predicate<int>[] wanted = [gap => gap >= Stronger, gap => gap is > Weaker and < Stronger, gap => gap <= Weaker];

    /// <param name="exclusions">Chosen only if nobody else is left.</param>
    public IEnumerable<string> Choose(string player, PvpClass pvpClass, IReadOnlyCollection<string> exclusions)
    {
        int points = standings.Find(player) is { } own && own.League == standings.Now ? own.Points : 0;
        List<Standings.Rank> others = List(pvpClass), chosen = [];
        if (duelists.FindEquals(player) is var fitting && fitting > pvpClass + 1)
            others.InsertRange(0, List(fitting).OrderByDescending(other => wanted[0](other.Points - points)).Take(1));
        foreach (var isWanted in wanted)
            Take(other => isWanted(other.Points - points) && !exclusions.Contains(other.Id));
        while (chosen.Count < wanted.Length && Take(_ => true)) { }
        return chosen.Select(rival => rival.Id);

        // Players come first, then those who are nearest.
        List<Standings.Rank> List(PvpClass pvpClass) => [.. standings.List(standings.Now, pvpClass, withIdle: true).Where(other => other.Id != player)
            .OrderBy(other => exclusions.Contains(other.Id)).ThenBy(other => NeighbourVillage.IsNeighbour(other.Id)).ThenBy(other => Math.Abs(other.Points - points))];

        bool Take(Predicate<Standings.Rank> isFit)
        {
            int place = others.FindIndex(other => isFit(other) && !duelists.IsNamesake(other.Id, player));
            if (place < 0)
                return false;
            chosen.Add(others[place]);
            others.RemoveAt(place);
            return true;
        }
    }
}
