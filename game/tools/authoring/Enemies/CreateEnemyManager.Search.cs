/*
 * Finds enemies, behaviours, moves and attacks, by number or by equal content. A search by number
 * tries the rows first; for enemies, behaviours and attacks it then asks the part below the
 * manager whose temporary number fits. Rows come from LoadMasterData and parts from
 * CreateObjectUpdate, so the answers are only as fresh as the last call of these two. A search by
 * content takes all rows while isDevelopmentOutput is set, else just those below
 * DevelopmentDataId.
 */
namespace Tessaron.CreateEnemy;

using Tessaron.Battle.Enemy;

// Rows that there are, or what stands for them below the manager.
public sealed partial class CreateEnemyManager
{
    /// <param name="isIgnoreCreateEnemyStatus">Looks only among the rows.</param>
    public EnemyData? GetEnemyData(int id, bool isIgnoreCreateEnemyStatus) =>
        statuses.Find(row => row.Id == id) ?? (isIgnoreCreateEnemyStatus ? null
            : statusObjects.Find(item => item.TemporaryEnemyStatusId == id)?.GetEnemyData(id, CreateEnemyAttack.NoneDuplication));

    /// <summary>
    /// A status part without a figure counts as missing, because its GetEnemyData gives null.
    /// </summary>
    public bool IsExistEnemyData(int id) => GetEnemyData(id, isIgnoreCreateEnemyStatus: false) != null;

    /// <summary>
    /// EnemyData.Equals leaves out Id, so the row found may bear another number than the enemy
    /// passed in. With several equal rows the first in the list wins.
    /// </summary>
    public EnemyData? GetEqualEnemyData(EnemyData enemy) => (isDevelopmentOutput ? statuses : productionStatuses).Find(enemy.Equals);

    /// <summary>
    /// Works on a clone, so a source that is a row of the table keeps its own Id and ActionId.
    /// </summary>
    public EnemyData CopyEnemyData(EnemyData source, int id, int actionId)
    {
        var copy = source.CopyEnemyData();
        (copy.Id, copy.ActionId) = (id, actionId);
        return copy;
    }

    /// <param name="isIgnoreCreateEnemyAction">Looks only among the rows.</param>
    public EnemyActionData? GetEnemyActionData(int id, bool isIgnoreCreateEnemyAction) =>
        actions.Find(row => row.Id == id) ?? (isIgnoreCreateEnemyAction ? null : FindActionObject(id)?.GetEnemyActionData(id));

    public bool IsExistEnemyActionData(int id) => GetEnemyActionData(id, isIgnoreCreateEnemyAction: false) != null;

    public EnemyActionData? GetEqualEnemyActionData(EnemyActionData action) => (isDevelopmentOutput ? actions : productionActions).Find(action.Equals);

    /// <summary>
    /// Looks among the rows alone: the manager gathers no parts that are moves.
    /// </summary>
    public EnemyMoveData? GetEnemyMoveData(int id) => moves.Find(row => row.Id == id);

    public bool IsExistEnemyMoveData(int id) => GetEnemyMoveData(id) != null;

    public EnemyMoveData? GetEqualEnemyMoveData(EnemyMoveData move) => (isDevelopmentOutput ? moves : productionMoves).Find(move.Equals);

    public bool IsExistEqualEnemyMoveData(EnemyMoveData move) => GetEqualEnemyMoveData(move) != null;

    public EnemyAttackData? GetEnemyAttackData(int id) =>
        attacks.Find(row => row.Id == id) ?? attackObjects.Find(item => item.TemporaryEnemyAttackId == id)?.GetEnemyAttackData(CreateEnemyAttack.NoneDuplication);

    public bool IsExistEnemyAttackData(int id) => GetEnemyAttackData(id) != null;

    /// <param name="ignoreCreateEnemyAttack">Looks only among the rows.</param>
    public EnemyAttackData? GetEqualEnemyAttackData(EnemyAttackData attack, bool ignoreCreateEnemyAttack) =>
        (isDevelopmentOutput ? attacks : productionAttacks).Find(attack.Equals)
        ?? (ignoreCreateEnemyAttack ? null : attackObjects.Select(item => item.GetEnemyAttackData(CreateEnemyAttack.NoneDuplication)).FirstOrDefault(attack.Equals));

    /// <summary>
    /// Sees the parts as of the last CreateObjectUpdate; one added since then isn't found.
    /// </summary>
    CreateEnemyAction? FindActionObject(int id) => actionObjects.Find(item => item.TemporaryEnemyActionId == id);
}
