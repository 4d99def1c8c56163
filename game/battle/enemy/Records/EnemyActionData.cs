namespace Tessaron.Battle.Enemy;

using Tessaron.Define;

/// <summary>How an enemy behaves before and after it has seen the hero.</summary>
public sealed class EnemyActionData
{
    public EnemyActionData() { }

    public EnemyActionData(Data.EnemyActionData row, BattleTable<EnemyMoveData> moves, BattleTable<EnemyAttackData> attacks)
    {
        (Id, BeforeActionType, AfterActionType) = (row.Id, row.BeforeActionType, row.AfterActionType);
        LastAction = Read(row.LastAction);
        HitPointRateAction = Read(row.HpRateAction);
        BeforeActionPatterns.AddRange(row.BeforeActionPatterns.Select(Read));
        AfterActionPatterns.AddRange(row.AfterActionPatterns.Select(Read));

        EnemyActionPatternData Read(Data.EnemyActionPatternData pattern) => new(pattern, moves, attacks);
    }

    public int Id { get; set; }
    public ActionPatternType BeforeActionType { get; set; }
    public ActionPatternType AfterActionType { get; set; }

    /// <summary>When it dies.</summary>
    public EnemyActionPatternData LastAction { get; set; } = new();

    public List<EnemyActionPatternData> BeforeActionPatterns { get; } = [];
    public List<EnemyActionPatternData> AfterActionPatterns { get; } = [];

    /// <summary>Once, when its hit points fall to the pattern's rate.</summary>
    public EnemyActionPatternData HitPointRateAction { get; set; } = new();
}
