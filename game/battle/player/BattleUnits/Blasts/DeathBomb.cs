namespace Tessaron.Battle.BattleUnit;

using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>The blast that a killed enemy leaves. It is made with the killing hit and shows when the enemy is gone.</summary>
// To come: all that it does.
public class DeathBomb : BaseAttackObject
{
    public CircleCollider circleCollider2D;

    public override BattleUnitType BattleUnitType => BattleUnitType.NormalDeathBomb;
    public override Collider Collider2D => circleCollider2D;

    /// <param name="occurrenceRate">The chance that each unit gets the condition.</param>
    public void SetStatus(float damage, ConditionData? conditionData, float effectiveRange, float occurrenceRate) { }

    public void Explosion(ISoldierUnit soldierUnit) { }
}
