namespace Tessaron.Battle.Enemy;

using Tessaron.Define.Battle;

/// <summary>A move of an enemy as battles use it.</summary>
// To come: binding the numbers to what each kind of move makes of them.
public sealed class EnemyMoveData
{
    public EnemyMoveData() { }

    public EnemyMoveData(Data.EnemyMoveData row)
    {
        (Id, EnemyMovePattern, MoveTime) = (row.Id, row.MoveType, row.MoveTime);
        CommonItems.AddRange(row.CommonItems);
    }

    public int Id { get; set; }
    public EnemyMovePattern EnemyMovePattern { get; set; } = EnemyMovePattern.NoneMove;
    public float MoveTime { get; set; }
    public List<float> CommonItems { get; } = [];
}
