namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Battle.Enemy;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Player;

/// <summary>The hero's special attacks: some of them reach the whole field.</summary>
// To come: handing the field to them.
public sealed class ExceptionalSpecialAttackManager : SpecialAttackManager
{
    public void ExceptionalInitialize(CameraMove cameraMove, PlayerManager playerManager, EnemyManager enemyManager, BaseGimmickManager gimmickManager) { }
}
