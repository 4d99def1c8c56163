namespace Tessaron.CreateEnemy;

using Tessaron.Battle.Enemy;
using Tessaron.Define.Battle;
using Tessaron.Engine;

// Writes behaviours. One may lead to others, and these back to it.
public sealed partial class CreateEnemyManager
{
    /// <summary>By the temporary numbers of their objects.</summary>
    readonly Dictionary<int, ActionInWork> actionsInWork = [];

    /// <summary>Of those that this export wrote.</summary>
    int lastActionId;

    /// <summary>Writes a behaviour unless there is the same.</summary>
    /// <returns>The number by which it is known; the least of all where there is no such behaviour.</returns>
    public int SettingActionCopyBuffer(int enemyActionId)
    {
        if (GetEnemyActionData(enemyActionId, isIgnoreCreateEnemyAction: true) != null)
            return enemyActionId;
        // Whoever leads back to it is told the number that it is going to have.
        if (actionsInWork.TryGetValue(enemyActionId, out var inWork))
            return Refer(inWork);
        if (FindActionObject(enemyActionId) is not { } source)
        {
            Log.Warning($"対応する敵行動が存在しません。: {enemyActionId}");
            return CreateEnemyAttack.NoneDuplication;
        }
        var action = source.GetEnemyActionData(GetEnemyActionOutputId());
        if (GetEqualEnemyActionData(action) is { } known)
            return known.Id;
        if (actionsInWork.Values.FirstOrDefault(other => other.IsNumbered && other.Action.Equals(action)) is { } same)
            return Refer(same);
        var work = actionsInWork[enemyActionId] = new(action);
        int id = Write(work, source, enemyActionId);
        actionsInWork.Remove(enemyActionId);
        return id;
    }

    /// <summary>Those that are being written keep their numbers.</summary>
    public int GetEnemyActionOutputId()
    {
        int id = isDevelopmentOutput ? startEnemyActionId + countEnemyActionId : LastOf(productionActions, row => row.Id) + 1;
        var numbered = actionsInWork.Values.Where(work => work.IsNumbered).ToList();
        return numbered.Count == 0 ? id : Math.Max(id, Math.Max(lastActionId, numbered.Max(work => work.Action.Id)) + 1);
    }

    int Refer(ActionInWork work)
    {
        if (!work.IsNumbered)
            work.Action.Id = GetEnemyActionOutputId();
        work.IsNumbered = work.IsReferredTo = true;
        return work.Action.Id;
    }

    int Write(ActionInWork work, CreateEnemyAction source, int requestedId)
    {
        if (source is { hitPointRate: > 0, isStatusChange: true } && WriteWhatComesAfter(source, requestedId) is { } afterId)
        {
            work.Action.HitPointRateAction.AfterId = afterId;
            if (FindOther(work) is { } known)
                return known.Id;
            if (!work.IsNumbered)
                work.Action = source.GetEnemyActionData(GetEnemyActionOutputId());
            work.Action.HitPointRateAction.AfterId = afterId;
        }
        work.IsNumbered = true;
        var action = work.Action;
        foreach (var pattern in (EnemyActionPatternData[])[.. action.BeforeActionPatterns, .. action.AfterActionPatterns, action.LastAction, action.HitPointRateAction])
            if (pattern.EnemyMoveData.EnemyMovePattern == EnemyMovePattern.PvpBossChangeAction)
            {
                WriteChange(pattern);
                if (FindOther(work) is { } known)
                    return known.Id;
            }
        actionCopyBufferText += MakeRow(action);
        AddEnemyActionData(action);
        lastActionId = Math.Max(lastActionId, action.Id);
        return action.Id;
    }

    /// <summary>The same one among the rows, unless somebody knows this one by its number already.</summary>
    EnemyActionData? FindOther(ActionInWork work) => work.IsReferredTo ? null : GetEqualEnemyActionData(work.Action);

    /// <summary>Without a body or a behaviour of its own the later enemy keeps what this one has.</summary>
    int? WriteWhatComesAfter(CreateEnemyAction source, int requestedId)
    {
        bool hasStatus = IsExistEnemyData(source.afterStatusId), hasAction = IsExistEnemyActionData(source.afterActionId);
        if (!hasStatus && !hasAction)
            return null;
        int actionId = SettingActionCopyBuffer(hasAction ? source.afterActionId : requestedId);
        return SettingStatusCopyBuffer(hasStatus ? source.afterStatusId : enemyStatusId, actionId);
    }

    /// <summary>Writes the behaviour to which a referee changes, and names it by its new number.</summary>
    void WriteChange(EnemyActionPatternData pattern)
    {
        var mode = new EnemyMoveOutputMode();
        mode.SetEnemyAttackData(pattern.EnemyMoveData);
        int changeId = mode.pvpBossChangeAction.ChangeActionId;
        if (!IsExistEnemyActionData(changeId))
            return;
        mode.pvpBossChangeAction.SetChangeActionId(SettingActionCopyBuffer(changeId));
        // The move may be a row that others use.
        pattern.EnemyMoveData = mode.GetEnemyMoveData();
    }

    string MakeRow(EnemyActionData action)
    {
        EnemyActionPatternData?[] slots =
        [
            action.LastAction, .. Pad(action.BeforeActionPatterns, EnemyActionData.BeforeActionPatternCount),
            .. Pad(action.AfterActionPatterns, EnemyActionData.AfterActionPatternCount), action.HitPointRateAction,
        ];
        // New moves are numbered before new attacks.
        int[] moveIds = Array.ConvertAll(slots, slot => slot == null ? 0 : WriteMove(slot.EnemyMoveData));
        int[] attackIds = Array.ConvertAll(slots, slot => slot == null ? 0 : WriteAttack(slot.EnemyAttackData));
        object[][] cells = [.. slots.Select((slot, place) => slot == null ? (object[])["", "", ""] : [moveIds[place], attackIds[place], slot.Wait])];
        const int firstAfter = 1 + EnemyActionData.BeforeActionPatternCount;
        return EnemyRowText.Cells(
        [
            action.Id, "", .. cells[0], (int)action.BeforeActionType, .. cells[1..firstAfter].SelectMany(slot => slot),
            (int)action.AfterActionType, .. cells[firstAfter..^1].SelectMany(slot => slot),
            .. action.HitPointRateAction.HitPointRate > 0 ? (object[])[action.HitPointRateAction.HitPointRate, .. cells[^1], action.HitPointRateAction.AfterId] : [],
        ]).TrimEnd('\t') + "\n";
    }

    /// <summary>Who never does anything does so in the first place.</summary>
    static IEnumerable<EnemyActionPatternData?> Pad(List<EnemyActionPatternData> patterns, int count) =>
        Enumerable.Range(0, count).Select(place => patterns.Count == 0 && place == 0 ? new() : patterns.ElementAtOrDefault(place));

    int WriteMove(EnemyMoveData move)
    {
        if (GetEqualEnemyMoveData(move) is { } known)
            return known.Id;
        var added = new EnemyMoveData(move) { Id = GetEnemyMoveOutputId() };
        AddEnemyMoveData(added);
        moveCopyBufferText += GetMoveText(added, added.Id) + "\n";
        return added.Id;
    }

    int WriteAttack(EnemyAttackData attack)
    {
        if (GetEqualEnemyAttackData(attack, ignoreCreateEnemyAttack: true) is { } known)
            return known.Id;
        var added = new EnemyAttackData(attack) { Id = GetEnemyAttackOutputId() };
        AddEnemyAttackData(added);
        attackCopyBufferText += GetAttackText(added, added.Id) + "\n";
        return added.Id;
    }

    sealed class ActionInWork(EnemyActionData action)
    {
        public EnemyActionData Action { get; set; } = action;

        /// <summary>Its number won't change any more.</summary>
        public bool IsNumbered { get; set; }

        /// <summary>A row names it by its number, so it must be written.</summary>
        public bool IsReferredTo { get; set; }
    }
}
