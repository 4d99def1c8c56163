/*
 * Collects the export as text in four buffers, one each for bodies, behaviours, moves and attacks.
 * SettingCopyBuffer empties them and has the behaviour written before the body, because the body's
 * row carries the behaviour's number. Every new row also goes through an Add method into the lists
 * in memory, which moves the next free number on. So a number has to be fetched and its row added
 * before the next one of that kind is fetched, or two rows share it.
 */
namespace Tessaron.CreateEnemy;

using Tessaron.Battle.Enemy;
using Tessaron.Engine;

// Writes the rows that an enemy needs and the tables lack, those of whatever it turns into first.
public sealed partial class CreateEnemyManager
{
    const string NotNewAction = "\t新規行動はありません。", NotNewMove = "\t新規移動はありません。", NotNewAttack = "\t新規攻撃はありません。";

    /// <summary>Writes the chosen enemy. See <see cref="CanCopyBuffer"/>.</summary>
    public void SettingCopyBuffer()
    {
        statusCopyBufferText = actionCopyBufferText = moveCopyBufferText = attackCopyBufferText = "";
        SettingEnemyCopyBuffer(enemyStatusId, enemyActionId);
        actionsInWork.Clear();
        lastActionId = 0;
        // Only after all rows are written, since they are appended and would otherwise stand
        // behind the placeholder.
        actionCopyBufferText = OrElse(actionCopyBufferText, NotNewAction);
        moveCopyBufferText = OrElse(moveCopyBufferText, NotNewMove);
        attackCopyBufferText = OrElse(attackCopyBufferText, NotNewAttack);
        LoadMasterData();

        static string OrElse(string text, string placeholder) => text == "" ? placeholder : text;
    }

    /// <returns>The number of the body; the least of all where there is no such body or behaviour.</returns>
    public int SettingEnemyCopyBuffer(int enemyStatusId, int enemyActionId) =>
        SettingActionCopyBuffer(enemyActionId) is not CreateEnemyAttack.NoneDuplication and var actionId
            ? SettingStatusCopyBuffer(enemyStatusId, actionId)
            : CreateEnemyAttack.NoneDuplication;

    /// <returns>Its number; the least of all where there is no such body.</returns>
    public int SettingStatusCopyBuffer(int enemyStatusId, int actionId)
    {
        // Fetched after the behaviour is finished: writing that may have added bodies for later
        // forms, which use up numbers.
        int id = GetEnemyStatusOutputId();
        var enemy = GetEnemyData(enemyStatusId, isIgnoreCreateEnemyStatus: false) is { } status ? CopyEnemyData(status, id, actionId)
            : enemyObjects.Find(item => item.TemporaryEnemyDataID == enemyStatusId)?.GetEnemyData(id);
        if (enemy == null)
        {
            Log.Warning("対応する敵ステータスが存在しません。");
            return CreateEnemyAttack.NoneDuplication;
        }
        statusCopyBufferText += EnemyRowText.Of(enemy);
        AddEnemyData(enemy);
        // Not the number fetched above, since an enemy object may answer with a known row that
        // keeps its own.
        return enemy.Id;
    }

    /// <summary>
    /// With production rows 3 and 7 the next number is 8; for development it is the start plus the
    /// count, which each added row raises by one.
    /// </summary>
    public int GetEnemyStatusOutputId() => isDevelopmentOutput ? startEnemyStatusId + countEnemyStatusId : LastOf(productionStatuses, row => row.Id) + 1;
    public int GetEnemyMoveOutputId() => isDevelopmentOutput ? startEnemyMoveId + countEnemyMoveId : LastOf(productionMoves, row => row.Id) + 1;
    public int GetEnemyAttackOutputId() => isDevelopmentOutput ? startEnemyAttackId + countEnemyAttackId : LastOf(productionAttacks, row => row.Id) + 1;

    public void AddEnemyData(EnemyData enemy) => Add(enemy, enemy.Id, statuses, productionStatuses, ref countEnemyStatusId);

    public void AddEnemyActionData(EnemyActionData action)
    {
        actions.RemoveAll(row => row.Id == action.Id);
        Add(action, action.Id, actions, productionActions, ref countEnemyActionId);
    }

    public void AddEnemyMoveData(EnemyMoveData move) => Add(move, move.Id, moves, productionMoves, ref countEnemyMoveId);

    public void AddEnemyAttackData(EnemyAttackData attack) => Add(attack, attack.Id, attacks, productionAttacks, ref countEnemyAttackId);

    public string GetMoveText(EnemyMoveData move, int id) => EnemyRowText.Of(move, id);

    public string GetAttackText(EnemyAttackData attack, int id) => EnemyRowText.Of(attack, id);

    public static string SetTab(string text) => text + "\t";

    /// <summary>
    /// Max throws on an empty list of numbers; 0 makes the first row number 1.
    /// </summary>
    static int LastOf<T>(List<T> rows, Func<T, int> id) => rows.Count == 0 ? 0 : rows.Max(id);

    void Add<T>(T row, int id, List<T> all, List<T> production, ref int count)
    {
        all.Add(row);
        count++;
        // Higher numbers stay out of the production list, or the next production number would
        // follow on from them.
        if (id < DevelopmentDataId)
            production.Add(row);
    }
}
