namespace Tessaron.PvpTop;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;

/// <summary>The rules by which players change their class when a league ends.</summary>
public static class LeagueEnd
{
    /// <param name="own">As the player stood when it ended.</param>
    /// <param name="league">The new one.</param>
    /// <param name="row">Of the player's class; without one nobody moves.</param>
    public static PvpClassUpDirectionType Judge(PvpOwnUserData own, int league, PvpRewardData? row)
    {
        if (row == null)
            return PvpClassUpDirectionType.RankStay;
        var (upType, up, downType, down) = league < row.UpdateToken
            ? (row.BeforeClassUpType, row.BeforeClassUpValue, row.BeforeClassDownType, row.BeforeClassDownValue)
            : (row.AfterClassUpType, row.AfterClassUpValue, row.AfterClassDownType, row.AfterClassDownValue);
        if (own.UpdateToken < league - 1)
            return down >= 0 ? PvpClassUpDirectionType.NonParticipationDown : PvpClassUpDirectionType.NonParticipationStay;
        return up >= 0 && (upType == PvpClassUpType.Ranking ? own.ClassOrder >= 1 && own.ClassOrder <= up : own.BattlePoint >= up) ? PvpClassUpDirectionType.RankUp
            : down >= 0 && (downType == PvpClassUpType.Ranking ? own.ClassOrder < 0 || own.ClassOrder >= down : own.BattlePoint <= down) ? PvpClassUpDirectionType.RankDown
            : PvpClassUpDirectionType.RankStay;
    }

    /// <summary>What it means for the player: the new class, and what is due and to be told.</summary>
    public static (UserPvpData Result, PvpClass NewClass) Conclude(UserPvpData before, PvpOwnUserData own, PvpClassUpDirectionType direction)
    {
        var result = before.Copy();
        var pvpClass = own.PvpClassType;
        (result.BeforePvpClassType, result.BeforeClassOrder, result.BeforeBattlePoint) = (pvpClass, own.ClassOrder, own.BattlePoint);
        (result.ClassUpDirection, result.IsClassUpReward, result.IsTopRankReward) = (direction, true, true);
        var newClass = direction switch
        {
            PvpClassUpDirectionType.RankUp => PvpTopManager.GetUpClassType(pvpClass),
            PvpClassUpDirectionType.RankDown or PvpClassUpDirectionType.NonParticipationDown => PvpTopManager.GetDownClassType(pvpClass),
            _ => pvpClass,
        };
        if (direction == PvpClassUpDirectionType.RankUp && result.ReachedClass < newClass)
            (result.IsClassUpReward, result.ReachedClass) = (false, newClass);
        // Whoever wasn't there has no place and no points.
        if (direction is PvpClassUpDirectionType.NonParticipationDown or PvpClassUpDirectionType.NonParticipationStay)
            (result.BeforeClassOrder, result.BeforeBattlePoint) = (-1, 0);
        if (PvpTopRankingReward.Find(pvpClass, result.BeforeClassOrder).Count > 0)
        {
            result.IsTopRankReward = false;
            if (direction != PvpClassUpDirectionType.RankUp)
                result.ClassUpDirection = PvpClassUpDirectionType.RankTop;
        }
        return (result, newClass);
    }
}
