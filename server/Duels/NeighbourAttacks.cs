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
        if (log.FindLast(player) is not { } last)
            return;
        int own = duelists.PowerOf(player);
        string[] equals = [.. NeighbourVillage.ListIds(duelists.FindEquals(player), standings.Now)];
        for (long time = last + Pause; time < Math.Min(clock.Now(), standings.Now.End); time += Pause)
        {
            var random = new RandomGenerator((int)time);
            string neighbour = equals[random.Range(0, equals.Length)];
            // Twice the power wins two duels of three, much as when both are really fought.
            int power = duelists.PowerOf(neighbour);
            log.Add(neighbour, player, time, random.Range(0, power + own) < power ? PvpResultType.Win : PvpResultType.Lose);
        }
    }
}
