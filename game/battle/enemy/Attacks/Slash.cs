/*
 * Strikes once by switching on a collider for a moment. AttackStart clears the notice, hangs
 * SlashHit on it and turns to the target; AttackUpdate switches the notice's object on and leaves
 * it to EndBlow to switch it off and clear the notice. In between, SlashHit gets what is touched
 * and hurts the player or, if isDestroy is set, an obstacle. Initialize has to come before all
 * this, as it provides the notice.
 */
namespace Tessaron.Battle.Enemy;

using System.Numerics;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Player;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Hits whatever stands in reach of its blow.</summary>
public class Slash : EnemyAttack, IAttackerUnit
{
    readonly Action<Collider> slashHit;
    readonly Action endBlow;
    float hitbackRate = 1;
    bool isDestroy = true;
    Notice attackNotice = null!;
    Attribute attribute;

    /// <summary>
    /// Kept in fields, because turning a method into a delegate makes a new object each time.
    /// </summary>
    public Slash() => (slashHit, endBlow) = (SlashHit, EndBlow);

    public override EnemyAttackPattern AttackPattern => EnemyAttackPattern.Slash;
    public virtual AttackerType AttackerType => AttackerType.Enemy;
    public virtual Vector2 AttackPosition => Position;

    /// <param name="attackNotice">Feels what stands in reach.</param>
    public void Initialize(EnemyAttackStatusData enemyAttackStatusData, Notice attackNotice, Attribute attribute)
    {
        Initialize(enemyAttackStatusData);
        (this.attackNotice, this.attribute) = (attackNotice, attribute);
    }

    public override void AttackStart(Action? callback)
    {
        IsEnd = false;
        attackNotice.Clear();
        attackNotice.PutOnTriggerEnter(slashHit);
        TargetDirection();
        base.AttackStart(callback);
    }

    /// <summary>The blow lands in this step.</summary>
    public override void AttackUpdate()
    {
        attackNotice.Object.IsActiveSelf = true;
        (attackNotice.Collider2D as FigureCollider)?.Follow();
        // EndBlow has to wait: called here, it would switch the object off before anything could
        // be touched. IsEnd is already true when it runs.
        WaitForBattleUpdate.Update.Call(OwnerComponent, endBlow);
        IsEnd = true;
    }

    public override void StatusReset()
    {
        base.StatusReset();
        (hitbackRate, isDestroy) = (1, true);
    }

    protected override void BindItems(ParameterCursor items)
    {
        items.Next(ref hitbackRate);
        items.Next(ref isDestroy);
    }

    protected virtual void OnHitPlayer(PlayerObject playerObject) => playerObject.ReceiveAttack(
        SoldierUnit.GetAttackRelay(this, AttackerType.Player, Attack * attackRate, attribute, abilityManager: null, hitbackRate * ProvideHitback));

    void SlashHit(Collider other)
    {
        // The tag is read from the object touched, the component from its main object; without a
        // matching component nothing happens. Obstacles get plain damage, without attribute or
        // hitback.
        var components = BattleUtility.I.Component;
        if (other.Object.Tag == "Player" && components.GetComponent<PlayerObject>(other.MainObject()) is { } player)
            OnHitPlayer(player);
        else if (isDestroy && other.Object.Tag == "Gimmick" && components.GetComponent<GimmickObject>(other.MainObject()) is { IsObstacle: true } obstacle)
            obstacle.ReceiveAttack(Attack * attackRate);
    }

    void EndBlow()
    {
        attackNotice.Object.IsActiveSelf = false;
        attackNotice.Clear();
    }
}
