/*
 * Drives an enemy's behaviour as a state machine over the flags in actionState. SetEnemyAction
 * builds the two lists from data, ActionUpdate picks a pattern by isNotice, and SetActionPattern
 * starts its move. Action then makes one pass through move, attack and wind-up and, once no flag
 * is left, the wait, after which WaitAction picks the next pattern. OnAnimationComplete carries a
 * wind-up into the attack and closes the attack when its end motion is over. SetEnemyAction must
 * have filled the lists before anything is chosen from them.
 */
namespace Tessaron.Battle.Enemy;

using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

// Its mind: it goes through lists of actions, one before and one after it has seen the hero. Each action is a move, a wind-up, an
// attack and a wait.
public partial class EnemyObject
{
    readonly List<EnemyActionPattern> beforeNoticeActionPatternList = [], afterNoticeActionPatternList = [];
    ActionPatternType beforeActionPatternType, afterActionPatternType;
    /// <summary>
    /// In a list played in order this is the place of the next pattern, in a random one that of the
    /// last drawn.
    /// </summary>
    int beforeNoticeActionIndex, afterNoticeActionIndex;
    EnemyActionPattern lastAction = new(), hitPointRateAction = new();
    /// <summary>
    /// Flags, not a single state: an attack on the move holds Move together with AttackStay or
    /// Attack. Zero means that these are done and the wait can begin.
    /// </summary>
    EnemyActionPhase actionState;
    float waitTimer;
    bool isNotice, isHitPointRateAction;

    /// <summary>What it does now.</summary>
    public EnemyActionPattern ActionPattern { get; private set; } = new();

    /// <summary>Whether something else may come in between.</summary>
    public bool IsPossibleChangeAction { get; private set; } = true;

    /// <summary>Among these it chooses now.</summary>
    protected IReadOnlyList<EnemyActionPattern> ActionPatterns => isNotice ? afterNoticeActionPatternList : beforeNoticeActionPatternList;

    public bool IsMoveAction => (actionState & EnemyActionPhase.Move) != 0;
    public bool IsAttackStayAction => (actionState & EnemyActionPhase.AttackStay) != 0;
    public bool IsAttackAction => (actionState & EnemyActionPhase.Attack) != 0;
    public bool IsWaitAction => (actionState & EnemyActionPhase.Wait) != 0;

    public void SetEnemyAction(int actionId)
    {
        var data = BattleUtility.I.GetEnemyActionData(actionId);
        if (data == null)
            Log.Error($"Enemy {enemyID} has no action {actionId} and does nothing.");
        SetEnemyAction(data ?? new());
    }

    /// <summary>From now on it behaves so.</summary>
    public virtual void SetEnemyAction(EnemyActionData enemyActionData)
    {
        (beforeActionPatternType, afterActionPatternType) = (enemyActionData.BeforeActionType, enemyActionData.AfterActionType);
        // SetPatterns appends, so the old patterns have to be gone first.
        DestroyActions();
        SetPatterns(beforeNoticeActionPatternList, enemyActionData.BeforeActionPatterns);
        SetPatterns(afterNoticeActionPatternList, enemyActionData.AfterActionPatterns);
        SetEnemyPatternData(enemyActionData.LastAction, out lastAction);
        SetEnemyPatternData(enemyActionData.HitPointRateAction, out hitPointRateAction);
        // Each draws its chances here, in this very order.
        foreach (var pattern in beforeNoticeActionPatternList)
            pattern.SetEnemyObject(this);
        foreach (var pattern in afterNoticeActionPatternList)
            pattern.SetEnemyObject(this);
        lastAction.SetEnemyObject(this);
        hitPointRateAction.SetEnemyObject(this);
        // The new lists may be shorter than the old places in them.
        beforeNoticeActionIndex = afterNoticeActionIndex = 0;
    }

    /// <summary>False when there is no such move or attack.</summary>
    public bool SetEnemyPatternData(EnemyActionPatternData data, out EnemyActionPattern enemyActionPattern)
    {
        // Even on false the caller gets a pattern: lastAction and hitPointRateAction take it as it
        // is, while SetPatterns leaves it out. An unknown attack keeps the move but not the wait,
        // the rate and AfterId.
        enemyActionPattern = new();
        if (GetMatchEnemyMove(data.EnemyMoveData.EnemyMovePattern) is not { } move)
            return false;
        enemyActionPattern.SetMove(move);
        move.SetStatus(data.EnemyMoveData, isOutput: false);
        if (GetMatchEnemyAttack(data.EnemyAttackData.EnemyAttackPattern) is not { } attack)
            return false;
        enemyActionPattern.SetAttack(attack);
        attack.SetStatus(data.EnemyAttackData, isOutput: false);
        (enemyActionPattern.WaitTime, enemyActionPattern.HitPointRate, enemyActionPattern.AfterId) = (data.Wait, data.HitPointRate, data.AfterId);
        return true;
    }

    /// <summary>Null for what only the referee of a match does.</summary>
    public virtual EnemyMove? GetMatchEnemyMove(EnemyMovePattern enemyMovePattern) =>
        enemyMovePattern == EnemyMovePattern.PvpBossChangeAction ? null : EnemyKinds.CreateMove(enemyMovePattern);

    public virtual EnemyAttack? GetMatchEnemyAttack(EnemyAttackPattern enemyAttackPattern) => EnemyKinds.CreateAttack(enemyAttackPattern);

    /// <summary>Chooses what to do next.</summary>
    public virtual void ActionUpdate()
    {
        if (isNotice)
            SetActionPattern(Choose(afterNoticeActionPatternList, afterActionPatternType, ref afterNoticeActionIndex), isPossibleChangeAction: true);
        else
            SetActionPattern(Choose(beforeNoticeActionPatternList, beforeActionPatternType, ref beforeNoticeActionIndex), isPossibleChangeAction: true);
    }

    /// <summary>Drops what it did and does this.</summary>
    public void SetActionPattern(EnemyActionPattern enemyActionPattern, bool isPossibleChangeAction)
    {
        sideNotice.Clear();
        feetNotice.Clear();
        AttackNotice.Clear();
        // Must run while ActionPattern is still the old one, since it ends that one's move and
        // attack.
        ActionForceEnd();
        (ActionPattern, IsPossibleChangeAction) = (enemyActionPattern, isPossibleChangeAction);
        var move = enemyActionPattern.Move;
        // Assigned, not added, so that no phase of the dropped action lives on.
        actionState = EnemyActionPhase.Move;
        move.MoveStart();
        // Such a move sets no motion here, and its attack on the move starts later from
        // MoveAction, when IsAttack says so.
        if (!move.IsRunAnimation)
            return;
        changingLook?.RiseFromNap();
        SetAnimation(AnimationRun, isLoop: true, isActionStartAnimation: true);
        if (enemyActionPattern.IsMovementAttack)
            StartMovementAttack(move);
    }

    /// <summary>Its hit points are down to where something happens to it, perhaps a change into another enemy.</summary>
    public virtual void SetHitPointRateAction()
    {
        isHitPointRateAction = true;
        SetActionPattern(hitPointRateAction, isPossibleChangeAction: false);
        SetAnimation(AnimationWait, isLoop: true);
        if (BattleUtility.I.GetEnemyData(hitPointRateAction.AfterId) is { } after)
            TurnInto(after);
        hitPointRateAction.HitPointRate = -1;
    }

    void TurnInto(Data.EnemyData after)
    {
        EnemyData = after;
        SetStatus();
        beforeNoticeActionIndex = afterNoticeActionIndex = 0;
        // Taken before the callback puts the new figure in, because TurnFrom needs the old one to
        // change from.
        var before = skeletonAnimation.Data;
        SetSkeletonData?.Invoke(
            figure =>
            {
                SetAnimationData(figure, isOverride: true);
                changingLook?.TurnFrom(before, BurstSkin);
            },
            after.ModelName);
        if (after.Attack == 0)
            OnDisarmedCallback?.Invoke();
    }

    /// <summary>
    /// The root turns an area into a length: 9 gives 3, and whatever is below 1 gives 1.
    /// </summary>
    void BurstSkin() => BattleUtility.I.Effect.GetEffect(EffectType.EnemyDelete, SeenCenter.Value, MathF.Sqrt(Math.Max(ColliderArea, 1)));

    /// <summary>The attack is ready: shows that it comes, and strikes at once or when that is over.</summary>
    internal void AttackStayAction(EnemyActionPattern enemyActionPattern)
    {
        // Beams call back late, and the enemy may do something else by then.
        if (enemyActionPattern != ActionPattern || !IsAttackStayAction)
            return;
        // With no attack to make, a pattern whose move is over has no flag left, and Action goes
        // on to the wait.
        if (enemyActionPattern.Attack.IsNone)
        {
            RemoveActionStatus(EnemyActionPhase.AttackStay);
            return;
        }
        SetAnimation(AnimationAttackStart, isLoop: false);
        // A preliminary attack keeps AttackStay until OnAnimationComplete sees the start motion
        // end. Others, and attacks on the move without a motion of their own, strike in this same
        // call.
        if (enemyActionPattern.Attack.IsPreliminary && !enemyActionPattern.IsMovementAttackNoneAttackMotion)
            return;
        RemoveActionStatus(EnemyActionPhase.AttackStay);
        AttackPhaseStart();
    }

    /// <summary>One pass through the phases; true when the step is used up.</summary>
    bool Action()
    {
        bool isStepUsed = IsMoveAction && MoveAction();
        if (IsAttackAction)
        {
            AttackAction();
            isStepUsed = true;
        }
        isStepUsed |= IsAttackStayAction;
        // Reached when move, wind-up and attack are all over. The wait begins in this same pass,
        // so a WaitTime of 0 leads straight to the next action.
        if (actionState == 0)
            (actionState, waitTimer) = (EnemyActionPhase.Wait, ActionPattern.WaitTime);
        return IsWaitAction && WaitAction() || isStepUsed;
    }

    bool MoveAction()
    {
        var (pattern, move) = (ActionPattern, ActionPattern.Move);
        move.MoveUpdate();
        if (move.IsEnd)
        {
            EndMove(pattern);
            // EndMove may have chosen another pattern, so ActionPattern is read anew here.
            return ActionPattern.Move.MoveTime > 0;
        }
        if (!pattern.IsMovementAttack || IsAttackStayAction || IsAttackAction)
            return true;
        if (move.IsAttack())
            StartMovementAttack(move);
        else if (move.IsAttackMotion)
            SetAnimation(AnimationRun, isLoop: true);
        return true;
    }

    void EndMove(EnemyActionPattern pattern)
    {
        if (pattern.IsMovementAttack)
        {
            // An attack still running keeps its own flag and is played to its end before the wait.
            RemoveActionStatus(EnemyActionPhase.Move);
            return;
        }
        // What it has just noticed, or lost, makes it skip this pattern's attack and choose from
        // the other list. Where no change is allowed, IsNoticeChange isn't even asked.
        if (IsPossibleChangeAction && IsNoticeChange())
        {
            ActionUpdate();
            return;
        }
        SetAnimation(AnimationWait, isLoop: true);
        // Set before StartAttack, because AttackStayAction turns away a call that comes without
        // this flag.
        actionState = EnemyActionPhase.AttackStay;
        pattern.StartAttack();
    }

    void StartMovementAttack(EnemyMove move)
    {
        if (move.IsAttackMotion)
            SetAnimation(AnimationWait, isLoop: true);
        // Added to Move, which goes on meanwhile, and before StartAttack for the same reason as in
        // EndMove.
        actionState |= EnemyActionPhase.AttackStay;
        ActionPattern.StartAttack();
    }

    void AttackPhaseStart()
    {
        actionState |= EnemyActionPhase.Attack;
        // The loop takes over from the start motion; if something else is playing, it is left
        // alone.
        if (skeletonAnimation.FirstItem is { } playing && GetDefaultAnimationName(playing.Name) == AnimationAttackStart)
            SetAnimation(AnimationAttack, isLoop: true);
    }

    void AttackAction()
    {
        var attack = ActionPattern.Attack;
        if (!attack.IsEnd)
            attack.AttackUpdate();
        // Asked again, since the update may just have ended it. With an end motion the Attack flag
        // stays on, and this is reached in each step until OnAnimationComplete clears it.
        if (!attack.IsEnd)
            return;
        // Comes before attack.IsDead, or a last action whose attack costs the enemy its life would
        // start itself over. Death here skips the flight.
        if (isDead)
            EnemyDeath();
        else if (attack.IsDead)
            SetLastAction();
        else if (ActionPattern.IsMovementAttackNoneAttackMotion)
            RemoveActionStatus(EnemyActionPhase.Attack);
        else
            SetAnimation(AnimationAttackEnd, isLoop: false);
    }

    bool WaitAction()
    {
        // Counts in the enemy's own time. A wait of 0.05 at steps of 0.02 holds for three passes,
        // and the fourth goes on.
        if (waitTimer > 0)
        {
            SetAnimation(AnimationWait, isLoop: true);
            waitTimer -= LocalDeltaTime;
            return true;
        }
        // The last action is over without an attack that ended it, so now it flies away.
        if (isDead)
        {
            StartDeadlyMotion();
            return true;
        }
        if (isHitPointRateAction)
            EndHitPointRateAction();
        // The answer doesn't matter, as a new action is chosen either way, but the call has to
        // come before ActionUpdate goes by isNotice.
        IsNoticeChange();
        ActionUpdate();
        return ActionPattern.WaitTime > 0;
    }

    void EndHitPointRateAction()
    {
        // If TurnInto has changed the enemy, EnemyData is already that of the new form, and so the
        // list loaded below is the new one's.
        isHitPointRateAction = false;
        // Its old list would bring the same change again and again.
        if (BattleUtility.I.GetEnemyData(hitPointRateAction.AfterId) != null)
            SetEnemyAction(EnemyData.ActionId);
    }

    /// <summary>
    /// Moves the phases on when a motion ends. The flags are checked too, because a motion may end
    /// when its phase is no longer on.
    /// </summary>
    void OnAnimationComplete(PlayingMotion motion)
    {
        if (!Enabled)
            return;
        string name = GetDefaultAnimationName(motion.Name);
        if (name == AnimationAttackEnd && IsAttackAction)
            RemoveActionStatus(EnemyActionPhase.Attack);
        if (name != AnimationAttackStart || !IsAttackStayAction)
            return;
        RemoveActionStatus(EnemyActionPhase.AttackStay);
        AttackPhaseStart();
    }

    void RemoveActionStatus(EnemyActionPhase phase)
    {
        actionState &= ~phase;
        // The next attack comes an interval after this one.
        if (phase == EnemyActionPhase.Attack && IsMoveAction && ActionPattern.IsMovementAttack)
            ActionPattern.Move.AttackTimerReset();
    }

    /// <summary>
    /// Parts that have already ended are left alone, so calling it again after the end does nothing
    /// more to them.
    /// </summary>
    void ActionForceEnd()
    {
        if (!ActionPattern.Move.IsEnd)
            ActionPattern.Move.AttackForcedTermination();
        if (!ActionPattern.Attack.IsEnd)
            ActionPattern.Attack.AttackForcedTermination();
    }

    /// <summary>
    /// Needs a list that isn't empty, which SetPatterns sees to. Any type but Random goes in order
    /// and starts over: of three patterns it gives 0, 1, 2, 0.
    /// </summary>
    EnemyActionPattern Choose(List<EnemyActionPattern> patterns, ActionPatternType type, ref int index)
    {
        if (type == ActionPatternType.Random)
            return patterns[index = Random.Range(0, patterns.Count)];
        var next = patterns[index];
        index = (index + 1) % patterns.Count;
        return next;
    }

    /// <summary>One that does nothing in no time ends the list.</summary>
    void SetPatterns(List<EnemyActionPattern> patterns, List<EnemyActionPatternData> dataList)
    {
        foreach (var data in dataList)
        {
            if (data is { EnemyMoveData.EnemyMovePattern: EnemyMovePattern.NoneMove, EnemyAttackData.EnemyAttackPattern: EnemyAttackPattern.NoneAttack, Wait: 0 })
                break;
            if (SetEnemyPatternData(data, out var pattern))
                patterns.Add(pattern);
        }
        // Without this filler Choose would index an empty list and divide by zero.
        if (patterns.Count == 0)
            patterns.Add(new());
    }

    void DestroyActions()
    {
        foreach (var pattern in beforeNoticeActionPatternList)
            pattern.Destroy();
        foreach (var pattern in afterNoticeActionPatternList)
            pattern.Destroy();
        beforeNoticeActionPatternList.Clear();
        afterNoticeActionPatternList.Clear();
    }
}
