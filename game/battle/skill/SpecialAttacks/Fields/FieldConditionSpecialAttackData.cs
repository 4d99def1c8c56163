/*
 * The first Update strikes, if the attack is possible, and ends it either way. A subclass's
 * Strike() picks sound, condition and time and passes them to the longer Strike, which goes
 * through heroes, enemies and the rest of the field.
 */
namespace Tessaron.Battle.SpecialAttack;

using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>Brings a condition to all opponents at once, immune or not, and is over.</summary>
public abstract class FieldConditionSpecialAttackData : ExceptionalSpecialAttackData, IAttackerUnit
{
    const float FlashTime = 0.1f;

    /// <summary>
    /// Neither count nor time runs out by itself; the End() in Update is what finishes it.
    /// </summary>
    protected FieldConditionSpecialAttackData(SpecialAttackType specialAttackType, object? invokeObject) =>
        SetData(specialAttackType, invokeObject, InfiniteCount, InfiniteTime, null);

    public virtual AttackerType AttackerType => SoldierUnit.AttackerType;
    public virtual Vector2 AttackPosition => SoldierUnit.Center;

    public override void Update(float deltaTime)
    {
        if (IsPossibility)
            Strike();
        End();
    }

    protected abstract void Strike();

    protected void Strike(SeDefine sound, ConditionType conditionType, float time)
    {
        BattleUtility.I.Sound.PlaySe(sound);
        cameraMove.Flash(FlashTime);
        // One hit is built for all and names this attack as its attacker, which answers with the
        // side and centre of its owner.
        var hit = SoldierUnit.GetAttackRelay(this, new ConditionData(conditionType, time, 0), 0, 0);
        foreach (var player in playerManager.PlayerObjectList)
            if (IsOpponent(player, player.AttackerType))
                player.ReceiveAbnormalIgnoreImmunity(hit);
        foreach (var enemy in enemyManager.EnemyList)
            if (IsOpponent(enemy, enemy.AttackerType))
                enemy.ReceiveAbnormalIgnoreImmunity(hit);
        StrikeField(hit);
    }

    /// <summary>Strikes what else stands in the field and can feel it.</summary>
    protected virtual void StrikeField(AttackRelay hit) { }
}
