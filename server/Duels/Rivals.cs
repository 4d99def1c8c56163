namespace Tessaron.Server;

using Tessaron.Define;

/// <summary>
/// Chooses opponents: one stronger, one level, one weaker, as far as there are such. One of them is a neighbour, or somebody with
/// many accounts and the best of all baskets could be all that a player ever meets. Nor do new accounts take the place of older
/// players, and none is the stronger one, who brings the most points.
/// </summary>
sealed class Rivals(Standings standings)
{
    const int Stronger = 10, Weaker = -30;

    /// <summary>Behind so many new accounts an older one is still found.</summary>
    const int MostNew = 100;

    static readonly Predicate<int>[] wanted = [gap => gap >= Stronger, gap => gap is > Weaker and < Stronger, gap => gap <= Weaker];

    /// <param name="exclusions">Chosen only if nobody else is left.</param>
    public IEnumerable<string> Choose(string player, PvpClass pvpClass, HashSet<string> exclusions)
    {
        int points = standings.Find(player) is { } own && own.League == standings.Now ? own.Points : 0;
        // Players come first, of them those who aren't new, then those who are nearest.
        List<Standings.Rival> others = [.. ListOthers(player, points, pvpClass, exclusions)
            .OrderBy(other => exclusions.Contains(other.Id)).ThenBy(other => NeighbourVillage.IsNeighbour(other.Id)).ThenBy(other => other.IsNew)
            .ThenBy(other => Math.Abs(other.Points - points)).ThenByDescending(other => other.Points).ThenBy(other => other.Id, StringComparer.Ordinal)];
        var chosen = new List<Standings.Rival>();
        foreach (var isWanted in wanted)
            Take(other => isWanted(other.Points - points) && !exclusions.Contains(other.Id) && (other.Points - points < Stronger || !other.IsNew));
        while (chosen.Count < wanted.Length && Take(_ => true)) { }
        return chosen.Select(rival => rival.Id);

        bool Take(Predicate<Standings.Rival> isFit)
        {
            bool needsNeighbour = chosen.Count == wanted.Length - 1 && !chosen.Exists(rival => NeighbourVillage.IsNeighbour(rival.Id));
            int place = others.FindIndex(other => isFit(other) && (!needsNeighbour || NeighbourVillage.IsNeighbour(other.Id)));
            if (place < 0)
                return false;
            chosen.Add(others[place]);
            others.RemoveAt(place);
            return true;
        }
    }

    /// <summary>All who could be chosen: of the players of a class only the nearest are ever needed, but new ones may stand before them.</summary>
    IEnumerable<Standings.Rival> ListOthers(string player, long points, PvpClass pvpClass, HashSet<string> exclusions)
    {
        int most = wanted.Length + MostNew;
        var skipped = exclusions.Append(player);
        return new[]
        {
            standings.ListUpwards(points + Stronger, pvpClass, skipped, most),
            standings.ListUpwards(points, pvpClass, skipped, most),
            standings.ListDownwards(points - 1, pvpClass, skipped, most),
            standings.ListDownwards(points + Weaker, pvpClass, skipped, most),
            standings.ListAmong(exclusions.Where(other => other != player), pvpClass),
            standings.ListNeighbours(standings.Now, pvpClass),
        }.SelectMany(rivals => rivals).Distinct();
    }
}
