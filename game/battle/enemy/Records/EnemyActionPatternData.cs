namespace Tessaron.Battle.Enemy;

using Tessaron.Engine;

/// <summary>One thing that an enemy does: a move with an attack, and a wait.</summary>
public sealed class EnemyActionPatternData
{
    public EnemyActionPatternData() { }

    public EnemyActionPatternData(Data.EnemyActionPatternData row, BattleTable<EnemyMoveData> moves, BattleTable<EnemyAttackData> attacks)
    {
        EnemyMoveData = moves.Find(row.MovePattern) ?? Missing<EnemyMoveData>("Move", row.MovePattern);
        EnemyAttackData = attacks.Find(row.AttackPattern) ?? Missing<EnemyAttackData>("Attack", row.AttackPattern);
        (Wait, HitPointRate, AfterId) = (row.Wait, row.Rate, row.AfterId);
    }

    public EnemyMoveData EnemyMoveData { get; set; } = new();
    public EnemyAttackData EnemyAttackData { get; set; } = new();
    public float Wait { get; set; }

    /// <summary>Hit points in percent at which it happens; never at 0.</summary>
    public int HitPointRate { get; set; }

    /// <summary>The enemy that it turns into; 0 for none.</summary>
    public int AfterId { get; set; }

    static T Missing<T>(string kind, int id) where T : new()
    {
        Log.Error($"データなし : {kind}ID {id}");
        return new();
    }
}
