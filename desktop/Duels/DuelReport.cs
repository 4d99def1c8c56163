namespace Tessaron.Desktop;

using System.Globalization;

/// <summary>How a duel went. Of two numbers the first belongs to the player's side.</summary>
sealed class DuelReport
{
    /// <summary>Hearts that are left, in percent, as the result has them.</summary>
    public int[] Hearts { get; set; } = [0, 0];

    public float Seconds { get; set; }

    /// <summary>The moments at which somebody else took the lead.</summary>
    public List<float> Changes { get; set; } = [];

    /// <summary>Seconds for which each led.</summary>
    public float[] Lead { get; set; } = [0, 0];

    public int[] Level { get; set; } = [0, 0];
    public int[] Weapons { get; set; } = [0, 0];
    public int Waves { get; set; }
    public int FoeLevel { get; set; }

    /// <summary>How often each great move was made.</summary>
    public Dictionary<string, int> Knacks { get; set; } = [];

    /// <summary>The longest time for which somebody ran and got nowhere, and where.</summary>
    public float Stuck { get; set; }

    public string StuckAt { get; set; } = "";

    /// <summary>The longest time for which somebody stayed in one place: safe ones make duels dull.</summary>
    public float Rest { get; set; }

    /// <summary>What wasn't the same in its replay; null when nobody looked or all was.</summary>
    public string? Difference { get; set; }

    /// <summary>1 or 2; 0 for a draw.</summary>
    public int Winner => Hearts[0] > Hearts[1] ? 1 : Hearts[0] < Hearts[1] ? 2 : 0;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{(Winner == 0 ? "draw" : $"{Winner}P wins")} {Hearts[0]}:{Hearts[1]} % after {Seconds:0} s, led {Lead[0]:0}:{Lead[1]:0} s, changes at {string.Join(' ', Changes.Select(at => at.ToString("0", CultureInfo.InvariantCulture)))}, level {Level[0]}:{Level[1]}, weapons {Weapons[0]}:{Weapons[1]}, {Waves} waves up to level {FoeLevel}, {Knacks.Values.Sum()} knacks, rested {Rest:0} s, stuck {Stuck:0.0} s{(Stuck > 5 ? $" at {StuckAt}" : "")}{(Difference == null ? "" : $"\n      NOT REPEATED: {Difference}")}");
}
