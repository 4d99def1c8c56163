namespace Tessaron.Pvp.TechnicalAttack;

using Tessaron.Battle;
using Tessaron.Battle.TechnicalAttack;
using Tessaron.Define.Battle;

/// <summary>The knacks of one side of a match: they go for the other hero as well as for foes.</summary>
public class PvpTechnicalAttackManager : TechnicalAttackManager
{
    Reference<int> enemyLevel = new(static () => 1);

    protected override AttackerType TargetType => AttackerType.PlayerAndEnemy;

    public void SetEnemyLevel(Reference<int> enemyLevel) => this.enemyLevel = enemyLevel;
}
