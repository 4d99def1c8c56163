namespace Tessaron.Pvp.UI;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.PvpTop;
using Tessaron.Util;

/// <summary>How a match has ended, seen from the watched side, and what that is worth.</summary>
/// <param name="Own">What is left of the hearts, in percent.</param>
public readonly record struct MatchOutcome(int Own, int Other)
{
    public PvpResultType Result => Own > Other ? PvpResultType.Win : Own < Other ? PvpResultType.Lose : PvpResultType.Draw;

    public bool IsFallen => Own < 1 || Other < 1;

    public static MatchOutcome Of(float ownRate, float otherRate) => new(ToPercent(ownRate), ToPercent(otherRate));

    /// <summary>Only untouched hearts are full, and only a fallen hero has nothing.</summary>
    public static int ToPercent(float rate)
    {
        int percent = (int)MathF.Ceiling(Math.Max(rate, 0) * 100);
        return percent == 100 && rate < 1 ? 99 : percent;
    }

    /// <summary>Saves all that a league match has brought in one go, before anybody is told of it. The server hears of the points at the next visit to the lobby.</summary>
    public MatchGain Settle(PvpUserData own, PvpUserData other)
    {
        int gold = Result == PvpResultType.Win ? FindGold(own.PvpClass) : 0;
        int points = DataStore.PvpBattle.GetPreviousTicket() * PvpTopManager.GettingBattlePoint(Result, own.BattlePoint, other.BattlePoint);
        int total = DataStore.PvpBattle.GetPoint() + points;
        bool isWon = Result == PvpResultType.Win;
        DataStore.Commit(() =>
        {
            if (gold > 0)
                Director.I.UserCommon.AddGold(gold, PaymentType.Free);
            if (isWon)
                DataStore.Mission.SaveJudgeData(MissionJudge.DailyPvpVictory, 1);
            DataStore.PvpBattle.SaveUnsentPoint(total, DataStore.PvpBattle.GetEntryLeague());
        });
        return new(points, total, gold);
    }

    static int FindGold(PvpClass pvpClass) =>
        DataStore.PvpReward.LoadMaster().Find(row => row.Id == (int)pvpClass)?.WinItems is [var first, ..] ? Math.Max(first.Quantity, 0) : 0;
}
