namespace Tessaron.Server;

using Tessaron.Define;

/// <summary>Chooses opponents: one stronger, one level, one weaker, as far as there are such.</summary>
sealed class Rivals(Standings standings)
{
    const int Stronger = 10, Weaker = -30;

    static readonly Predicate<int>[] wanted = [gap => gap >= Stronger, gap => gap is > Weaker and < Stronger, gap => gap <= Weaker];

    /// <param name="exclusions">Chosen only if nobody else is left.</param>
    public IEnumerable<string> Choose(string player, PvpClass pvpClass, IReadOnlyCollection<string> exclusions)
    {
        int points = standings.Find(player) is { } own && own.League == standings.Now ? own.Points : 0;
        // Players come first, then those who are nearest.
        List<Standings.Rank> others = [.. standings.List(standings.Now, pvpClass, withIdle: true).Where(other => other.Id != player)
            .OrderBy(other => exclusions.Contains(other.Id)).ThenBy(other => NeighbourVillage.IsNeighbour(other.Id)).ThenBy(other => Math.Abs(other.Points - points))];
        var chosen = new List<Standings.Rank>();
        foreach (var isWanted in wanted)
            Take(other => isWanted(other.Points - points) && !exclusions.Contains(other.Id));
        while (chosen.Count < wanted.Length && Take(_ => true)) { }
        return chosen.Select(rival => rival.Id);

        bool Take(Predicate<Standings.Rank> isFit)
        {
            int place = others.FindIndex(isFit);
            if (place < 0)
                return false;
            chosen.Add(others[place]);
            others.RemoveAt(place);
            return true;
        }
    }
}
