/*
 * Checks the judgement on a player when a league ends, without a game or a server. LeagueEnd.Judge
 * picks a direction from the points or the place and the conditions of the class;
 * LeagueEnd.Conclude turns it into the next class and the gifts that are due. DefenceCount adds up
 * what attacks by others have brought, and takes along which ones it has already counted.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.PvpTop;
using static Tessaron.Define.PvpClassUpDirectionType;

/// <summary>What becomes of players when league 20 begins.</summary>
public sealed class LeagueEndTests
{
    /// <summary>
    /// The league that begins. A player whose UpdateToken is one less took part in the league just
    /// over; a smaller one means that at least one league was missed.
    /// </summary>
    const int League = 20;

    /// <summary>In Silver points count and nobody falls, in Gold II they count both ways, from Platinum III on places do; nobody leaves Full Bloom upwards.</summary>
    static readonly PvpRewardData[] rows =
    [
        Row(PvpClass.Silver, PvpClassUpType.PvpPoint, 180, -1), Row(PvpClass.Gold2, PvpClassUpType.PvpPoint, 260, 60),
        Row(PvpClass.Platinum3, PvpClassUpType.Ranking, 50, 90), Row(PvpClass.God, PvpClassUpType.Ranking, -1, 40),
    ];

    /// <summary>The class that follows, and what is due: a gift for the class, one for the place.</summary>
    [Theory]
    [InlineData(PvpClass.Silver, 180, 70, 1, RankUp, PvpClass.Gold3, true, false)]
    [InlineData(PvpClass.Silver, 0, -1, 1, RankStay, PvpClass.Silver, false, false)]
    [InlineData(PvpClass.Silver, 500, 1, 3, NonParticipationStay, PvpClass.Silver, false, false)]
    [InlineData(PvpClass.Gold2, 61, 70, 1, RankStay, PvpClass.Gold2, false, false)]
    [InlineData(PvpClass.Gold2, 60, 70, 1, RankDown, PvpClass.Gold3, false, false)]
    [InlineData(PvpClass.Gold2, 259, 10, 1, RankTop, PvpClass.Gold2, false, true)]
    [InlineData(PvpClass.Gold2, 260, 11, 1, RankUp, PvpClass.Gold1, true, false)]
    [InlineData(PvpClass.Gold2, 500, 1, 2, NonParticipationDown, PvpClass.Gold3, false, false)]
    [InlineData(PvpClass.Gold2, 500, 1, 9, NonParticipationDown, PvpClass.Gold3, false, false)]
    [InlineData(PvpClass.Platinum3, 9, 50, 1, RankUp, PvpClass.Platinum2, true, false)]
    [InlineData(PvpClass.Platinum3, 9, 2, 1, RankUp, PvpClass.Platinum2, true, true)]
    [InlineData(PvpClass.Platinum3, 9, 51, 1, RankStay, PvpClass.Platinum3, false, false)]
    [InlineData(PvpClass.Platinum3, 9, 90, 1, RankDown, PvpClass.Gold1, false, false)]
    [InlineData(PvpClass.Platinum3, 9, -1, 1, RankDown, PvpClass.Gold1, false, false)]
    [InlineData(PvpClass.God, 900, 1, 1, RankTop, PvpClass.God, false, true)]
    [InlineData(PvpClass.Bronze, 900, 12, 1, RankStay, PvpClass.Bronze, false, false)]
    public void Points_or_places_decide_and_whoever_was_away_falls_one_class(
        PvpClass pvpClass, int points, int place, int leaguesAgo, PvpClassUpDirectionType direction, PvpClass newClass, bool isClassGift, bool isPlaceGift)
    {
        var own = new PvpOwnUserData { PvpClassType = pvpClass, BattlePoint = points, ClassOrder = place, UpdateToken = League - leaguesAgo };
        // The limits themselves count. In Gold II 260 points rise, 259 and 61 stay, and 60 fall;
        // in Platinum III place 50 rises, 51 stays, and place 90 falls, as does -1, which is no
        // place at all. For Bronze no row is found, and the class stays even with 900 points.
        var judged = LeagueEnd.Judge(own, League, Array.Find(rows, row => row.Id == (int)pvpClass));
        var (result, reached) = LeagueEnd.Conclude(new() { ReachedClass = pvpClass }, own, judged);
        // The two flags say that a gift is settled, so one that is still due has false there and
        // is turned round for the comparison.
        Assert.Equal((direction, newClass, isClassGift, isPlaceGift), (result.ClassUpDirection, reached, !result.IsClassUpReward, !result.IsTopRankReward));
        // Points and place of somebody who was away belong to an older league, so the report shows
        // no place and no points instead.
        Assert.Equal(direction is NonParticipationStay or NonParticipationDown ? (-1, 0) : (place, points), (result.BeforeClassOrder, result.BeforeBattlePoint));
    }

    [Fact]
    public void A_class_pays_once_however_often_one_gets_there()
    {
        var own = new PvpOwnUserData { PvpClassType = PvpClass.Silver, BattlePoint = 200, ClassOrder = 30, UpdateToken = League - 1 };
        // Gold III was reached before, so the rise from Silver leads there again, but its gift is
        // marked as settled from the start.
        var (result, _) = LeagueEnd.Conclude(new() { ReachedClass = PvpClass.Gold3 }, own, RankUp);
        Assert.Equal((true, PvpClass.Gold3), (result.IsClassUpReward, result.ReachedClass));
    }

    /// <summary>The rules may change with a league.</summary>
    [Fact]
    public void Old_conditions_hold_until_their_league_is_over()
    {
        var own = new PvpOwnUserData { PvpClassType = PvpClass.Silver, BattlePoint = 150, UpdateToken = League - 1 };
        var row = new PvpRewardData { UpdateToken = League + 1, BeforeClassUpValue = 100, BeforeClassDownValue = -1, AfterClassUpValue = 200, AfterClassDownValue = -1 };
        // The row takes effect with league 21, so league 20 is still judged by the values before
        // it: 150 points reach 100. Once the row belongs to league 20 itself, the later value of
        // 200 applies, and 150 are too few.
        Assert.Equal(RankUp, LeagueEnd.Judge(own, League, row));
        row.UpdateToken = League;
        Assert.Equal(RankStay, LeagueEnd.Judge(own, League, row));
    }

    /// <summary>Each attack: its league, how it ended for the attacker, and the tickets.</summary>
    [Fact]
    public void Attacks_count_once_and_only_in_their_league()
    {
        List<PvpOtherUserDataLog> attacks =
        [
            Attack(1, League, PvpResultType.Lose, 0), Attack(2, League, PvpResultType.Entry, 3), Attack(3, League, PvpResultType.Draw, 2), Attack(4, League, PvpResultType.Win, 5),
            Attack(5, League - 1, PvpResultType.Lose, 1),
        ];
        var first = new DefenceCount(attacks, League, null);
        // A defeat of the attacker is a win at home and gives 3 points per ticket, a draw 1 per
        // ticket. No ticket counts as one, so the first attack gives 3, the second 3 * 3 = 9 and
        // the third 2. An attack that was won gives nothing, and the fifth belongs to another
        // league.
        Assert.Equal((2, 1, 3 + 9 + 2), (first.Wins, first.Draws, first.Points));
        attacks.Insert(0, Attack(6, League, PvpResultType.Lose, 1));
        var second = new DefenceCount(attacks, League, first.Counted);
        // The list still holds the old attacks, but only the new one gives points. Four are
        // remembered now: the three that had scored, and this one.
        Assert.Equal((1, 0, 3, 4), (second.Wins, second.Draws, second.Points, second.Counted.DefensePoints.Count));
    }

    /// <summary>
    /// The result is that of the attacker, and the time tells one attack of the same user from
    /// another.
    /// </summary>
    static PvpOtherUserDataLog Attack(int time, int league, PvpResultType result, int tickets) =>
        new() { UserId = "7", Date = time, UpdateToken = league, ResultOppponent = result, RawBetCnt = tickets };

    /// <summary>
    /// Token 1 is older than any league judged here, so the values for afterwards apply.
    /// </summary>
    static PvpRewardData Row(PvpClass pvpClass, PvpClassUpType type, int up, int down) =>
        new() { Id = (int)pvpClass, UpdateToken = 1, AfterClassUpType = type, AfterClassUpValue = up, AfterClassDownType = type, AfterClassDownValue = down };
}
