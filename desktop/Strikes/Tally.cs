namespace Tessaron.Desktop;

using Tessaron.Battle;
using Tessaron.Engine;

/// <summary>What came of the attacks that were watched.</summary>
sealed class Tally
{
    const float Never = float.PositiveInfinity;

    /// <summary>When each foe was struck last.</summary>
    readonly Dictionary<object, double> last = [];

    /// <summary>How often the attack that is going on has struck each foe.</summary>
    readonly Dictionary<object, int> current = [];

    public int Attacks { get; private set; }

    /// <summary>Attacks that struck somebody.</summary>
    public int Hits { get; private set; }

    /// <summary>Times that somebody took aim and then didn't attack.</summary>
    public int BrokenOff { get; set; }

    /// <summary>Most hits that one attack had on the same foe.</summary>
    public int MostOnOne { get; private set; }

    /// <summary>Shortest time between two hits on the same foe, in seconds.</summary>
    public float ShortestPause { get; private set; } = Never;

    public double Damage { get; private set; }

    /// <summary>How long it was watched.</summary>
    public double Seconds { get; set; }

    public float Share => (float)Hits / Math.Max(1, Attacks);
    public double DamageASecond => Seconds > 0 ? Damage / Seconds : 0;

    public void BeginAttack()
    {
        Attacks++;
        current.Clear();
    }

    /// <summary>An attack that is still under way counts only if it has struck already.</summary>
    public void End()
    {
        if (Attacks > 0 && current.Count == 0)
            Attacks--;
    }

    public void Strike(object target, DamageData damage)
    {
        if (current.Count == 0 && Attacks > 0)
            Hits++;
        current[target] = current.GetValueOrDefault(target) + 1;
        MostOnOne = Math.Max(MostOnOne, current[target]);
        if (last.TryGetValue(target, out double before))
            ShortestPause = Math.Min(ShortestPause, (float)(Time.Now - before));
        last[target] = Time.Now;
        Damage += damage.Value;
    }

    /// <summary>Takes in another one that was watched under other conditions.</summary>
    public Tally Add(Tally other)
    {
        (Attacks, Hits, BrokenOff) = (Attacks + other.Attacks, Hits + other.Hits, BrokenOff + other.BrokenOff);
        (MostOnOne, ShortestPause) = (Math.Max(MostOnOne, other.MostOnOne), Math.Min(ShortestPause, other.ShortestPause));
        (Damage, Seconds) = (Damage + other.Damage, Seconds + other.Seconds);
        return this;
    }
}
