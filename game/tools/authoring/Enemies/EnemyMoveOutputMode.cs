/*
 * Keeps one move object of each kind, with movePattern choosing the one in use. GetEnemyMoveData
 * writes the chosen move into a new record, and SetEnemyAttackData, which takes a move record
 * here, sets the pattern and fills the matching object. The inspector reads the chosen move and
 * writes its time back through Change. A new pattern needs its own object and a case in
 * GetEnemyMove.
 */
namespace Tessaron.CreateEnemy;

using Tessaron.Battle.Enemy;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Pvp.Enemy;

/// <summary>A move that is being put together: one of each kind stands ready, and the pattern chooses among them.</summary>
public sealed class EnemyMoveOutputMode : IInspected
{
    /// <summary>
    /// Set it before reading or filling: the other members reach the move through it. The kinds
    /// that aren't chosen keep their values.
    /// </summary>
    public EnemyMovePattern movePattern = EnemyMovePattern.NoneMove;

    public readonly NoneMove noneMove = new();
    public readonly OneDirectionMove oneDirectionMove = new();
    public readonly RandomDirectionMove randomDirectionMove = new();
    public readonly PlayerDirectionMove playerDirectionMove = new();
    public readonly RandomWarp randomWarp = new();
    public readonly PlayerWarp playerWarp = new();
    public readonly JumpMove jumpMove = new();
    public readonly DetourMove detourMove = new();
    public readonly ChargeDashMove chargeDashMove = new();
    public readonly EscapeMove escapeMove = new();
    public readonly PvpBossChangeAction pvpBossChangeAction = new();

    /// <summary>Each begins with its usual parameters.</summary>
    public EnemyMoveOutputMode()
    {
        // Runs over the whole enum by way of the field, since GetEnemyMove takes no argument.
        // Patterns without a case reset noneMove again.
        foreach (var pattern in Enum.GetValues<EnemyMovePattern>())
        {
            movePattern = pattern;
            GetEnemyMove().StatusReset();
        }
        // Puts the choice back, which the loop has left at the last pattern.
        movePattern = EnemyMovePattern.NoneMove;
    }

    public IEnumerable<InspectedValue> InspectedValues =>
    [
        .. InspectedValue.FieldsOf(this),
        new("MoveTime", typeof(float), () => GetEnemyMove().MoveTime, time => Change(record => record.MoveTime = (float)time!)),
        .. ParameterForm.Of<EnemyMoveData>(GetEnemyMove()),
    ];

    /// <summary>
    /// Gives noneMove for patterns that have no case, so callers needn't check for null.
    /// </summary>
    public EnemyMove GetEnemyMove() => movePattern switch
    {
        EnemyMovePattern.OneDirectionMove => oneDirectionMove,
        EnemyMovePattern.RandomDirectionMove => randomDirectionMove,
        EnemyMovePattern.PlayerDirectionMove => playerDirectionMove,
        EnemyMovePattern.RandomWarp => randomWarp,
        EnemyMovePattern.PlayerWarp => playerWarp,
        EnemyMovePattern.JumpMove => jumpMove,
        EnemyMovePattern.DetourMove => detourMove,
        EnemyMovePattern.ChargeDashMove => chargeDashMove,
        EnemyMovePattern.EscapeMove => escapeMove,
        EnemyMovePattern.PvpBossChangeAction => pvpBossChangeAction,
        _ => noneMove,
    };

    /// <summary>Takes over a move that there is.</summary>
    public void SetEnemyAttackData(EnemyMoveData enemyMoveData)
    {
        // The pattern goes first; in the other order the values would land in the move that was
        // chosen before.
        movePattern = enemyMoveData.EnemyMovePattern;
        // Hands over a new record made from the caller's, not the caller's own.
        GetEnemyMove().SetStatus(new EnemyMoveData(enemyMoveData), isOutput: false);
    }

    /// <summary>
    /// Holds the chosen move only; what was entered for other kinds doesn't get into the record.
    /// </summary>
    public EnemyMoveData GetEnemyMoveData()
    {
        var record = new EnemyMoveData();
        GetEnemyMove().SetStatus(record, isOutput: true);
        return record;
    }

    /// <summary>
    /// Changes one value of the chosen move and hands the others through.
    /// </summary>
    void Change(Action<EnemyMoveData> change)
    {
        // Starts from the move's present values; an empty record would overwrite the others when
        // it is taken back.
        var record = GetEnemyMoveData();
        change(record);
        GetEnemyMove().SetStatus(record, isOutput: false);
    }
}
