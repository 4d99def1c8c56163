namespace Tessaron.Desktop;

/// <summary>What came of all that one foe did to a hero who behaved in one way.</summary>
sealed class FoeCount
{
    readonly Dictionary<(string Attack, bool IsRight), Tally> tallies = [];

    public IReadOnlyList<string> Attacks => [.. tallies.Keys.Select(static key => key.Attack)];

    public bool IsHarmless => tallies.Values.All(static tally => tally.Hits == 0);

    public double Seconds { get; set; }

    /// <summary>The longest time in which it ran on the spot.</summary>
    public double LongestStandstill { get; set; }

    /// <param name="isRight">It attacked from the hero's right.</param>
    public Tally this[string attack, bool isRight] =>
        tallies.TryGetValue((attack, isRight), out var tally) ? tally : tallies[(attack, isRight)] = new();
}
