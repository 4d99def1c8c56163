/*
 * Checks how a match is judged and how its gains are stored. The first test turns two shares of
 * hit points into shown percentages and a result. The second settles a won league match and uses
 * SavePoints to look at the stored data at its saves, so that no half-saved state goes unseen.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Gallery;
using Tessaron.Pvp.UI;

/// <summary>Who has won a duel, and that all it brings is saved at once.</summary>
[Collection("game")]
public sealed class DuelResultTests
{
    /// <summary>Only untouched hearts are full, and only a fallen hero has nothing; a draw is one of shown numbers.</summary>
    [Theory]
    [InlineData(1, 0.995f, 100, 99, PvpResultType.Win)]
    [InlineData(0.985f, 0.981f, 99, 99, PvpResultType.Draw)]
    [InlineData(0.0001f, 0.5f, 1, 50, PvpResultType.Lose)]
    [InlineData(-0.2f, 0.0001f, 0, 1, PvpResultType.Lose)]
    public void The_fuller_hearts_win(float own, float other, int ownPercent, int otherPercent, PvpResultType result)
    {
        // Shares are expected to be rounded up: 0.981 shows 99 and 0.0001 shows 1. The exceptions
        // are 0.995, which stays at 99 because it is not full, and -0.2, which shows 0.
        var outcome = MatchOutcome.Of(own, other);

        Assert.Equal((ownPercent, otherPercent, result, ownPercent < 1), (outcome.Own, outcome.Other, outcome.Result, outcome.IsFallen));
    }

    [Fact]
    public void A_killed_game_has_all_that_a_league_match_has_brought_or_nothing()
    {
        using var game = new StartedGame();
        FreshTables.Take();
        DataStore.PvpBattle.SavePoint(500);
        DataStore.PvpBattle.SavePreviousTicket(3);
        DataStore.PvpBattle.SaveEntryLeague(7);
        long before = DataStore.User.GetTotalGold();
        // Watching starts after the preparation, so the saves above are not among the states
        // looked at.
        using var saves = new SavePoints(game.Files);

        var gain = new MatchOutcome(60, 40).Settle(new() { PvpClass = PvpClass.Gold1, BattlePoint = 500 }, new() { BattlePoint = 530 });

        Assert.Equal((39, 539), (gain.Points, gain.Total));
        Assert.True(gain.Gold > 0);
        // Exactly two states may appear: nothing changed, or gold, 539 points, league 7 and one
        // victory all together. A state with only some of them would be a third entry and fail.
        Assert.Equal(
            [(before, 500, null, 0), (before + gain.Gold, 539, 7, 1)],
            saves.Look(() => (DataStore.User.GetTotalGold(), DataStore.PvpBattle.GetPoint(), DataStore.PvpBattle.GetUnsentLeague(), DataStore.Mission.GetJudgeData(MissionJudge.DailyPvpVictory))));
    }
}
