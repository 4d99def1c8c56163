namespace Tessaron.Desktop;

using System.Globalization;

/// <summary>What each call costs a server with many accounts, beside the same call with few. All of them stand in one class.</summary>
static class CrowdBench
{
    const int Few = 1_000, Many = 50_000, Tries = 9, Most = 3;

    /// <summary>In milliseconds. What takes less isn't worth a comparison.</summary>
    const double Least = 0.2;

    /// <summary>These look at many others. Of the rest only the one that grows most is told.</summary>
    static readonly string[] told = ["POST /login", "POST /pvp/users", "POST /pvp/leagues/ranking", "POST /pvp/rivals/list", "POST /pvp/rivals/friends", "POST /pvp/results/list"];

    /// <param name="isOnce">Whether each call is asked once, and of fewer accounts.</param>
    public static IEnumerable<string> Lines(bool isOnce)
    {
        var (accounts, tries) = isOnce ? (Few * 2, 1) : (Many, Tries);
        using var few = new ServerCrowd(Few);
        using var many = new ServerCrowd(accounts);
        var all = few.Calls.Zip(many.Calls, (one, other) => Compare(one.Name, one.Ask, other.Ask, tries)).ToList();
        yield return $"a server with {Few:N0} accounts, and with {accounts:N0}";
        foreach (var cost in all.Where(cost => told.Contains(cost.Name)))
            yield return cost.Tell(cost.Name);
        var worst = all.MaxBy(cost => cost.Growth)!;
        yield return worst.Tell($"most of {all.Count}: {worst.Name}");
    }

    /// <summary>In turns, so that both meet the same weather on the machine.</summary>
    static Cost Compare(string name, Action few, Action many, int tries)
    {
        var times = Enumerable.Range(0, tries).Select(_ => (Few: Frames.MeasureAll(few), Many: Frames.MeasureAll(many))).ToList();
        return new(name, Median(times.Select(time => time.Few)), Median(times.Select(time => time.Many)));

        double Median(IEnumerable<double> times) => times.Order().ElementAt(tries / 2);
    }

    sealed record Cost(string Name, double Few, double Many)
    {
        public double Growth => Math.Max(Many, Least) / Math.Max(Few, Least);

        public string Tell(string name) => string.Create(CultureInfo.InvariantCulture, $"  {name,-42}{Few,9:0.000} ms{Many,13:0.000} ms{Growth,8:0.00}  (at most {Most})");
    }
}
