/*
 * Numbers the attack patterns from 1 to 10, so an unset 0 matches none.
 */
namespace Tessaron.Define.Battle;

public enum EnemyAttackPattern
{
    NoneAttack = 1, WayShot, WayLaserShot, RotatingBallShot, Shotgun, Explosion, Slash, Increase, EnemyCharge,
    PursuingShot,
}
