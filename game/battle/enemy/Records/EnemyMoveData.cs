/*
 * Holds a move's kind and time beside the numbers that ParameterRecord keeps for its kind. It is
 * filled from a data row, from another record, or by MoveStatus from a move itself; null gives a
 * NoneMove with time 0. Equals compares all of that but the Id.
 */
namespace Tessaron.Battle.Enemy;

using Tessaron.Define.Battle;

/// <summary>A move of an enemy as battles use it.</summary>
public sealed class EnemyMoveData : ParameterRecord, IEquatable<EnemyMoveData>, IEquatable<Data.EnemyMoveData>
{
    public EnemyMoveData() { }

    public EnemyMoveData(Data.EnemyMoveData? row) => SetStatus(row);

    public EnemyMoveData(EnemyMoveData? other) => SetStatus(other);

    public EnemyMovePattern EnemyMovePattern { get; set; } = EnemyMovePattern.NoneMove;
    /// <summary>
    /// NoneMove takes a time below 0 as the length of a round: at -2 a new one begins whenever the
    /// music's BeatTime passes a multiple of 2.
    /// </summary>
    public float MoveTime { get; set; }

    public void SetStatus(Data.EnemyMoveData? row)
    {
        if (row == null)
        {
            Initialize();
            return;
        }
        (EnemyMovePattern, MoveTime) = (row.MoveType, row.MoveTime);
        CopyItems(row.Id, row.CommonItems);
    }

    public void SetStatus(EnemyMoveData? other)
    {
        if (other == null)
        {
            Initialize();
            return;
        }
        (EnemyMovePattern, MoveTime) = (other.EnemyMovePattern, other.MoveTime);
        CopyItems(other.Id, other.CommonItems);
    }

    public void Initialize()
    {
        ClearItems();
        (EnemyMovePattern, MoveTime) = (EnemyMovePattern.NoneMove, 0);
    }

    /// <summary>What all moves have beside their own parameters.</summary>
    public void MoveStatus(EnemyMovePattern moveType, ref float moveTime, bool isInput)
    {
        // With isInput the caller's kind and time are written into the record. Otherwise the time
        // goes out through the ref, and moveType isn't looked at.
        if (isInput)
            (EnemyMovePattern, MoveTime) = (moveType, moveTime);
        else
            moveTime = MoveTime;
    }

    /// <summary>Whether an enemy would move alike; their numbers don't count.</summary>
    public bool Equals(EnemyMoveData? other) =>
        other != null && EnemyMovePattern == other.EnemyMovePattern && MoveTime == other.MoveTime && HasSameItems(other.CommonItems);

    /// <summary>
    /// Times are compared exactly, without tolerance, which works because SetStatus takes them over
    /// unchanged.
    /// </summary>
    public bool Equals(Data.EnemyMoveData? row) =>
        row != null && EnemyMovePattern == row.MoveType && MoveTime == row.MoveTime && HasSameItems(row.CommonItems);
}
