/*
 * Checks how the number lists of enemy moves, attacks and actions are read, compared and copied.
 * Move wraps a raw row in a record, GetItem turns one number into the type of its out parameter,
 * and Equals and the copying constructors work on the same CommonItems list. The error count of
 * Log is shared by the whole game, so it is reset before and after each case.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

[Collection("game")]
public sealed class EnemyRecordTests : IDisposable
{
    public EnemyRecordTests() => Log.ResetErrors();

    public void Dispose() => Log.ResetErrors();

    [Fact]
    public void Numbers_become_what_a_parameter_is()
    {
        // Halves of the rules: 0.5 is no true but 1 is, and 2.7 and -2.7 are cut towards zero. 99
        // names no pattern and becomes the default.
        var record = Move(0.5f, 1, 2.7f, -2.7f, 4, 99);
        record.GetItem(0, out bool half);
        record.GetItem(1, out bool one);
        record.GetItem(2, out int up);
        record.GetItem(3, out int down);
        record.GetItem(4, out EnemyMovePattern known);
        record.GetItem(5, out EnemyMovePattern unknown);
        // Only six numbers exist, so reading index 8 gives 0 and lengthens the list to nine.
        record.GetItem(8, out float missing);
        Assert.Equal((false, true, 2, -2, EnemyMovePattern.PlayerDirectionMove, default, 0f), (half, one, up, down, known, unknown, missing));
        Assert.Equal((9, 1), (record.CommonItems.Count, Log.ErrorCount));
    }

    /// <summary>
    /// Missing numbers at the end count as zeros, so 2, 5 equals 2, 5, 0 but not 2, 5, 1.
    /// </summary>
    [Theory]
    [InlineData(new float[] { 2, 5 }, new float[] { 2, 5, 0 }, true)]
    [InlineData(new float[] { 2, 5 }, new float[] { 2, 5, 1 }, false)]
    [InlineData(new float[] { 2, 5, 1 }, new float[] { 2, 5 }, false)]
    public void Equal_records_behave_alike_whatever_their_numbers(float[] first, float[] second, bool areEqual)
    {
        Assert.Equal(areEqual, Move(first).Equals(Move(second)));
        // The ids differ on purpose, as equality must not depend on them.
        var rows = (new Data.EnemyAttackData { Id = 1, CommonItems = [.. first] }, new Data.EnemyAttackData { Id = 2, CommonItems = [.. second] });
        Assert.Equal(areEqual, new EnemyAttackData(rows.Item1).Equals(rows.Item2));
    }

    [Fact]
    public void Actions_own_copies_of_their_moves_and_attacks()
    {
        var moves = new BattleTable<EnemyMoveData>([Move(1, 2)], move => move.Id);
        var attacks = new BattleTable<EnemyAttackData>([], attack => attack.Id);
        var row = new Data.EnemyActionData { Id = 3, BeforeActionPatterns = [new() { MovePattern = 7, AttackPattern = 8 }], AfterActionType = (ActionPatternType)9 };
        var action = new EnemyActionData(row, moves, attacks);
        Assert.Equal((1, ActionPatternType.Fixed), (Log.ErrorCount, action.AfterActionType));
        var copy = new EnemyActionData(action) { Id = 4 };
        Assert.True(copy.Equals(action));
        // Shared lists would carry this 3 into the action and the table, where the number must
        // stay 2.
        copy.BeforeActionPatterns[0].EnemyMoveData.CommonItems[1] = 3;
        Assert.False(copy.Equals(action));
        Assert.Equal(2, moves.Find(7)!.CommonItems[1]);
    }

    static EnemyMoveData Move(params float[] items) => new(new Data.EnemyMoveData { Id = 7, CommonItems = [.. items] });
}
