/*
 * Keeps the field's managers and hands them to those attacks that act on the whole field, before
 * the base class takes the attack in.
 */
namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Battle.Enemy;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Player;

/// <summary>The hero's special attacks: some of them reach the whole field.</summary>
public sealed class ExceptionalSpecialAttackManager : SpecialAttackManager
{
    /// <summary>
    /// Null until ExceptionalInitialize, which therefore has to come before the first field attack
    /// is added.
    /// </summary>
    CameraMove cameraMove = null!;
    PlayerManager playerManager = null!;
    EnemyManager enemyManager = null!;
    BaseGimmickManager gimmickManager = null!;

    public void ExceptionalInitialize(CameraMove cameraMove, PlayerManager playerManager, EnemyManager enemyManager, BaseGimmickManager gimmickManager) =>
        (this.cameraMove, this.playerManager, this.enemyManager, this.gimmickManager) = (cameraMove, playerManager, enemyManager, gimmickManager);

    public override void AddSpecialAttack(float attack, SpecialAttackData specialAttackData)
    {
        // Must stay ahead of the base call, as the attack needs its managers before it is
        // initialized. Other attacks pass straight through.
        if (specialAttackData is ExceptionalSpecialAttackData exceptional)
            exceptional.ExceptionalInitialize(cameraMove, playerManager, enemyManager, gimmickManager);
        base.AddSpecialAttack(attack, specialAttackData);
    }
}
