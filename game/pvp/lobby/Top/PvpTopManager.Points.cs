namespace Tessaron.PvpTop;

using Tessaron.Define;

// What a duel is worth.
public sealed partial class PvpTopManager
{
    public const int HigherRankWinAdditionRate = 10, HigherRankWinPoint = 10, SameRankWinPoint = 8, LowerRankWinPoint = 6;
    public const int PvpBattleDrawPoint = 3, PvpBattleDefeatPoint = 1;

    /// <summary>From so many points ahead or behind on, the other one counts as stronger or weaker.</summary>
    public const int HigherJudgGapPoint = 10, LowerJudgGapPoint = -30;

    /// <summary>The points of the league that a duel brings for each ticket.</summary>
    public static int GettingBattlePoint(PvpResultType resultType, int ownUserPoint, int matchingUserPoint) => resultType switch
    {
        PvpResultType.Lose => PvpBattleDefeatPoint,
        PvpResultType.Draw => PvpBattleDrawPoint,
        PvpResultType.Win or PvpResultType.Entry => (matchingUserPoint - ownUserPoint) switch
        {
            >= HigherJudgGapPoint and var gap => HigherRankWinPoint + gap / HigherRankWinAdditionRate,
            <= LowerJudgGapPoint => LowerRankWinPoint,
            _ => SameRankWinPoint,
        },
        _ => 0,
    };
}
