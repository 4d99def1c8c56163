/*
 * Joins a move and an attack with a wait, a hit point rate and the id of a following enemy. A data
 * row names its move and attack by id only; the constructor looks them up and keeps records of its
 * own, and the second Equals looks them up again to compare a row with what is held here.
 */
namespace Tessaron.Battle.Enemy;

using Tessaron.Engine;

/// <summary>One thing that an enemy does: a move with an attack, and a wait.</summary>
public sealed class EnemyActionPatternData : IEquatable<EnemyActionPatternData>, IEquatable<Data.EnemyActionPatternData>
{
    public EnemyActionPatternData() { }

    public EnemyActionPatternData(EnemyActionPatternData other)
    {
        (EnemyMoveData, EnemyAttackData) = (new(other.EnemyMoveData), new(other.EnemyAttackData));
        (Wait, HitPointRate, AfterId) = (other.Wait, other.HitPointRate, other.AfterId);
    }

    public EnemyActionPatternData(Data.EnemyActionPatternData row, BattleTable<EnemyMoveData> moves, BattleTable<EnemyAttackData> attacks)
    {
        // The record found is wrapped in a new one, so setting its properties here leaves the
        // table's alone. When nothing is found, the constructor gets null and makes a NoneMove
        // with time 0.
        EnemyMoveData = new(Find("Move", moves, row.MovePattern));
        // Likewise, a missing attack becomes a NoneAttack.
        EnemyAttackData = new(Find("Attack", attacks, row.AttackPattern));
        (Wait, HitPointRate, AfterId) = (row.Wait, row.Rate, row.AfterId);
    }

    public EnemyMoveData EnemyMoveData { get; set; } = new();
    public EnemyAttackData EnemyAttackData { get; set; } = new();
    public float Wait { get; set; }

    /// <summary>Hit points in percent at which it happens; never at 0.</summary>
    public int HitPointRate { get; set; }

    /// <summary>The enemy that it turns into; 0 for none.</summary>
    public int AfterId { get; set; }

    public bool Equals(EnemyActionPatternData? other) =>
        other != null && EnemyMoveData.Equals(other.EnemyMoveData) && EnemyAttackData.Equals(other.EnemyAttackData)
        && (Wait, HitPointRate, AfterId) == (other.Wait, other.HitPointRate, other.AfterId);

    /// <summary>
    /// Goes through BattleUtility.I instead of tables passed in, so these must be there before a
    /// row is compared.
    /// </summary>
    public bool Equals(Data.EnemyActionPatternData? row) =>
        row != null && EnemyMoveData.Equals(BattleUtility.I.GetEnemyMoveData(row.MovePattern))
        && EnemyAttackData.Equals(BattleUtility.I.GetEnemyAttackData(row.AttackPattern))
        && (Wait, HitPointRate, AfterId) == (row.Wait, row.Rate, row.AfterId);

    /// <param name="id">0 where an enemy does nothing.</param>
    static T? Find<T>(string kind, BattleTable<T> records, int id) where T : class
    {
        var found = records.Find(id);
        // An id that leads nowhere is logged, but the caller still gets null and goes on with an
        // empty record. Id 0 stays silent.
        if (found == null && id != 0)
            Log.Error($"データなし : {kind}ID {id}");
        return found;
    }
}
