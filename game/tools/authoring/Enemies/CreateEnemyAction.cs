namespace Tessaron.CreateEnemy;

using Tessaron.Battle.Enemy;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>How an enemy behaves, while that is being put together.</summary>
public sealed class CreateEnemyAction : Component
{
    /// <inheritdoc cref="CreateEnemyAttack.NoneDuplication"/>
    public const int NoneDuplication = CreateEnemyAttack.NoneDuplication;

    public ActionPatternType beforeActionPatternType, afterActionPatternType;

    /// <summary>Before and after it has seen the hero; the first 3 and 10 are written.</summary>
    public List<EnemyActionPatternOutputMode> beforeNoticeActionPatternListOutputMode = [], afterNoticeActionPatternListOutputMode = [];

    /// <summary>When it dies.</summary>
    public EnemyActionPatternOutputMode lastActionPatternOutputMode = new();

    /// <summary>What it turns into when it is beaten. Rows that are written have no cell for it: it is added by hand.</summary>
    public int lastStatusId;

    /// <summary>In percent; never at 0.</summary>
    public int hitPointRate;

    public EnemyActionPatternOutputMode hitPointRateActionPatternOutputMode = new();

    /// <summary>Whether rows are written for what it turns into.</summary>
    public bool isStatusChange;

    public int afterStatusId, afterActionId;

    public int TemporaryEnemyActionId => -Object.SiblingIndex;

    public EnemyActionData GetEnemyActionData(int id)
    {
        var action = new EnemyActionData
        {
            Id = id, LastAction = Make(lastActionPatternOutputMode), BeforeActionType = beforeActionPatternType, AfterActionType = afterActionPatternType,
            HitPointRateAction = Make(hitPointRateActionPatternOutputMode),
        };
        (action.HitPointRateAction.HitPointRate, action.HitPointRateAction.AfterId, action.LastAction.AfterId) = (hitPointRate, afterStatusId, lastStatusId);
        action.BeforeActionPatterns.AddRange(beforeNoticeActionPatternListOutputMode.Select(Make));
        action.AfterActionPatterns.AddRange(afterNoticeActionPatternListOutputMode.Select(Make));
        return action;
    }

    public List<EnemyActionPatternOutputMode> GetAllEnemyActionPatternOutputModeList() =>
        [.. beforeNoticeActionPatternListOutputMode, .. afterNoticeActionPatternListOutputMode, lastActionPatternOutputMode, hitPointRateActionPatternOutputMode];

    /// <summary>Puts the row of a pattern's attack on the clipboard.</summary>
    public void EnemyAttackOutput(EnemyActionPatternOutputMode pattern, int id) => CreateEnemyAttack.Copy(Make(pattern).EnemyAttackData, id);

    /// <summary>Takes over the behaviour of an enemy that there is.</summary>
    public void SetEnemyActionData(EnemyActionData action)
    {
        (beforeActionPatternType, afterActionPatternType) = (action.BeforeActionType, action.AfterActionType);
        beforeNoticeActionPatternListOutputMode = action.BeforeActionPatterns.ConvertAll(Take);
        afterNoticeActionPatternListOutputMode = action.AfterActionPatterns.ConvertAll(Take);
        (lastActionPatternOutputMode, hitPointRateActionPatternOutputMode) = (Take(action.LastAction), Take(action.HitPointRateAction));
        (hitPointRate, afterStatusId, lastStatusId) = (action.HitPointRateAction.HitPointRate, action.HitPointRateAction.AfterId, action.LastAction.AfterId);
        isStatusChange = false;
    }

    static EnemyActionPatternOutputMode Take(EnemyActionPatternData pattern)
    {
        var taken = new EnemyActionPatternOutputMode { waitTime = pattern.Wait };
        taken.move.SetEnemyAttackData(pattern.EnemyMoveData);
        taken.attack.SetEnemyAttackData(pattern.EnemyAttackData);
        return taken;
    }

    /// <summary>With known moves and attacks in place of those that are the same.</summary>
    static EnemyActionPatternData Make(EnemyActionPatternOutputMode pattern)
    {
        var manager = CreateEnemyManager.I;
        var (move, attack) = (pattern.move.GetEnemyMoveData(), pattern.attack.GetEnemyAttackData());
        if (manager.GetEqualEnemyMoveData(move) is { } known)
            (move, pattern.duplicationMoveId) = (known, known.Id);
        return new() { EnemyMoveData = move, EnemyAttackData = manager.GetEqualEnemyAttackData(attack, ignoreCreateEnemyAttack: true) ?? attack, Wait = pattern.waitTime };
    }
}
