namespace Tessaron.Battle.SpecialAttack;

using Tessaron.Battle.Enemy;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Player;
using Tessaron.Define.Battle;

/// <summary>A special attack that acts on the whole field; only heroes can have it.</summary>
public abstract class ExceptionalSpecialAttackData : SpecialAttackData
{
    protected CameraMove cameraMove = null!;
    protected PlayerManager playerManager = null!;
    protected EnemyManager enemyManager = null!;
    protected BaseGimmickManager gimmickManager = null!;

    /// <summary>Comes before <see cref="SpecialAttackData.Initialize"/>.</summary>
    public virtual void ExceptionalInitialize(CameraMove cameraMove, PlayerManager playerManager, EnemyManager enemyManager, BaseGimmickManager gimmickManager) =>
        (this.cameraMove, this.playerManager, this.enemyManager, this.gimmickManager) = (cameraMove, playerManager, enemyManager, gimmickManager);

    /// <summary>Whether it reaches somebody or something. Its owner's side is spared.</summary>
    protected virtual bool IsOpponent(object unit, AttackerType attackerType) => attackerType != SoldierUnit.AttackerType;
}
