namespace Tessaron.Pvp;

using Tessaron.Battle.Enemy;
using Tessaron.Battle.Weapon;

/// <summary>Passes the enemies of its own side.</summary>
public sealed class PvpLargeSword : LargeSword
{
    public override void OnHitEnemy(EnemyObject enemyObject)
    {
        if (PvpSides.AreOpponents(SoldierUnit, enemyObject))
            base.OnHitEnemy(enemyObject);
    }
}
