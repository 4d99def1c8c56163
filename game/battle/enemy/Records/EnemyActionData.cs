/*
 * Gathers an enemy's whole behaviour in one record: a list of patterns and a way of choosing for
 * the time before and after it has seen the hero, and two single patterns for death and for low
 * hit points. SetStatus fills it from a data row, resolving the ids of moves and attacks through
 * the two tables it is given. The copy constructor makes new patterns throughout, and Equals
 * compares behaviour by value.
 */
namespace Tessaron.Battle.Enemy;

using Tessaron.Define;

/// <summary>How an enemy behaves before and after it has seen the hero.</summary>
public sealed class EnemyActionData : IEquatable<EnemyActionData>
{
    /// <summary>What the lists are made for; they may be longer.</summary>
    public const int BeforeActionPatternCount = 3, AfterActionPatternCount = 10;

    public EnemyActionData() { }

    public EnemyActionData(EnemyActionData other)
    {
        (Id, BeforeActionType, AfterActionType) = (other.Id, other.BeforeActionType, other.AfterActionType);
        (LastAction, HitPointRateAction) = (new(other.LastAction), new(other.HitPointRateAction));
        // Each pattern is copied, not only the list, so a change to a pattern here doesn't reach
        // the other enemy's.
        BeforeActionPatterns.AddRange(other.BeforeActionPatterns.Select(pattern => new EnemyActionPatternData(pattern)));
        AfterActionPatterns.AddRange(other.AfterActionPatterns.Select(pattern => new EnemyActionPatternData(pattern)));
    }

    public EnemyActionData(Data.EnemyActionData row, BattleTable<EnemyMoveData> moves, BattleTable<EnemyAttackData> attacks) =>
        SetStatus(row, moves, attacks);

    public int Id { get; set; }
    public ActionPatternType BeforeActionType { get; set; }
    public ActionPatternType AfterActionType { get; set; }

    /// <summary>When it dies.</summary>
    public EnemyActionPatternData LastAction { get; set; } = new();

    /// <summary>
    /// The count is only the capacity to begin with; Fill adds as many patterns as the row has.
    /// </summary>
    public List<EnemyActionPatternData> BeforeActionPatterns { get; } = new(BeforeActionPatternCount);
    public List<EnemyActionPatternData> AfterActionPatterns { get; } = new(AfterActionPatternCount);

    /// <summary>Once, when its hit points fall to the pattern's rate.</summary>
    public EnemyActionPatternData HitPointRateAction { get; set; } = new();

    /// <summary>
    /// Overwrites all that the record holds, so it can be called again on one in use. The tables
    /// are only searched, and must hold the moves and attacks that the row names.
    /// </summary>
    public void SetStatus(Data.EnemyActionData row, BattleTable<EnemyMoveData> moves, BattleTable<EnemyAttackData> attacks)
    {
        Id = row.Id;
        (BeforeActionType, AfterActionType) = (Known(row.BeforeActionType), Known(row.AfterActionType));
        (LastAction, HitPointRateAction) = (Read(row.LastAction), Read(row.HpRateAction));
        Fill(BeforeActionPatterns, row.BeforeActionPatterns);
        Fill(AfterActionPatterns, row.AfterActionPatterns);

        EnemyActionPatternData Read(Data.EnemyActionPatternData pattern) => new(pattern, moves, attacks);

        void Fill(List<EnemyActionPatternData> patterns, List<Data.EnemyActionPatternData> rows)
        {
            // Without this, a second SetStatus would add the new patterns behind the old ones.
            patterns.Clear();
            patterns.AddRange(rows.Select(Read));
        }
    }

    /// <summary>Whether an enemy would behave alike; their numbers don't count.</summary>
    public bool Equals(EnemyActionData? other) =>
        other != null && BeforeActionType == other.BeforeActionType && AfterActionType == other.AfterActionType
        && LastAction.Equals(other.LastAction) && HitPointRateAction.Equals(other.HitPointRateAction)
        && BeforeActionPatterns.SequenceEqual(other.BeforeActionPatterns) && AfterActionPatterns.SequenceEqual(other.AfterActionPatterns);

    /// <summary>
    /// A number in the data that the enum doesn't name becomes Fixed, so later code meets only
    /// defined types.
    /// </summary>
    static ActionPatternType Known(ActionPatternType type) => Enum.IsDefined(type) ? type : ActionPatternType.Fixed;
}
