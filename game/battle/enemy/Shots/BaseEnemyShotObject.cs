namespace Tessaron.Battle.BattleUnit;

using Tessaron.Define;

/// <summary>Bullets of enemies.</summary>
// To come: flying, what a bullet sets off, and being thrown back.
public abstract class BaseEnemyShotObject : BaseEnemyAttackObject
{
    /// <summary>From now on it fights for whoever threw it back.</summary>
    public virtual void Reflection(ISoldierUnit soldierUnit, Attribute attribute, float damageUpperLimit) { }
}
