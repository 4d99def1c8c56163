namespace Tessaron.PvpTop;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;

/// <summary>What the basket at home has won in a league since it was last counted.</summary>
public sealed class DefenceCount
{
    public int Wins { get; }
    public int Draws { get; }
    public int Points { get; }

    /// <summary>All attacks of the league that count now.</summary>
    public UserPvpDefensePointList Counted { get; } = new();

    /// <param name="counted">The attacks that count already.</param>
    public DefenceCount(IEnumerable<PvpOtherUserDataLog> attacks, int league, UserPvpDefensePointList? counted)
    {
        var known = (counted?.DefensePoints ?? []).Select(attack => (attack.UserId, attack.Time)).ToHashSet();
        foreach (var attack in attacks)
        {
            if (attack.UpdateToken != league || attack.ResultOwn == PvpResultType.Lose)
                continue;
            Counted.DefensePoints.Add(new() { UserId = attack.UserId, Time = attack.Date });
            if (known.Contains((attack.UserId, attack.Date)))
                continue;
            bool isDraw = attack.ResultOwn == PvpResultType.Draw;
            if (isDraw)
                Draws++;
            else
                Wins++;
            // Whoever runs away and sends no result has lost.
            Points += attack.BetCnt * (isDraw ? PvpTopManager.DefenceDrawPoint : PvpTopManager.DefenceWinPoint);
        }
    }
}
