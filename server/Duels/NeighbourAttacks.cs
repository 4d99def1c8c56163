namespace Tessaron.Server;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Once a player has fought in a league, neighbours try the basket that stays at home. It happens when the player next looks.</summary>
sealed class NeighbourAttacks(DuelLog log, Duelists duelists, Standings standings, TimeProvider clock)
{
    /// <summary>Seconds after the last attack. No whole day, so that they come at all hours.</summary>
    const long Pause = 20 * 60 * 60;

    public void Settle(string player)
    {
        // Somebody may have been away since the last one.
        Settle(player, standings.Now.Last);
        Settle(player, standings.Now);
    }

    void Settle(string player, League league)
    {
        if (log.FindLast(player, league) is not { } last)
            return;
        int own = duelists.PowerOf(player);
        string[] equals = [.. NeighbourVillage.ListIds(duelists.FindEquals(player), league)];
        for (long time = last + Pause; time < Math.Min(clock.Now(), league.End); time += Pause)
        {
            var random = new RandomGenerator((int)time);
            string neighbour;
            do
                neighbour = equals[random.Range(0, equals.Length)];
            while (duelists.IsNamesake(neighbour, player));
            // Twice the power wins two duels of three, much as when both are really fought.
            int power = duelists.PowerOf(neighbour);
            log.Add(neighbour, player, league, time, random.Range(0, power + own) < power ? PvpResultType.Win : PvpResultType.Lose);
        }
    }
}
