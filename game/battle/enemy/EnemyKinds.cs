/*
 * Turns the pattern named in an enemy's data into the object that carries it out. Each call makes
 * a new one, so enemies with the same pattern don't share its counters and other state. A new kind
 * can't be created here until it has an arm in the matching switch.
 */
namespace Tessaron.Battle.Enemy;

using Tessaron.Define.Battle;
using Tessaron.Pvp.Enemy;

/// <summary>All kinds of moves and attacks; null where there is none.</summary>
static class EnemyKinds
{
    /// <summary>
    /// NoneMove gives a real object, while a pattern without an arm gives null, so callers have to
    /// check for it.
    /// </summary>
    public static EnemyMove? CreateMove(EnemyMovePattern pattern) => pattern switch
    {
        EnemyMovePattern.NoneMove => new NoneMove(),
        EnemyMovePattern.OneDirectionMove => new OneDirectionMove(),
        EnemyMovePattern.RandomDirectionMove => new RandomDirectionMove(),
        EnemyMovePattern.PlayerDirectionMove => new PlayerDirectionMove(),
        EnemyMovePattern.RandomWarp => new RandomWarp(),
        EnemyMovePattern.PlayerWarp => new PlayerWarp(),
        EnemyMovePattern.JumpMove => new JumpMove(),
        EnemyMovePattern.DetourMove => new DetourMove(),
        EnemyMovePattern.ChargeDashMove => new ChargeDashMove(),
        EnemyMovePattern.EscapeMove => new EscapeMove(),
        EnemyMovePattern.PvpBossChangeAction => new PvpBossChangeAction(),
        _ => null,
    };

    /// <summary>
    /// An attack also names its own pattern, as WayShot does in AttackPattern; that name and the
    /// arm here have to agree.
    /// </summary>
    public static EnemyAttack? CreateAttack(EnemyAttackPattern pattern) => pattern switch
    {
        EnemyAttackPattern.NoneAttack => new NoneAttack(),
        EnemyAttackPattern.WayShot => new WayShot(),
        EnemyAttackPattern.WayLaserShot => new WayLaserShot(),
        EnemyAttackPattern.RotatingBallShot => new RotatingBallShot(),
        EnemyAttackPattern.Shotgun => new Shotgun(),
        EnemyAttackPattern.Explosion => new EnemyExplosion(),
        EnemyAttackPattern.Slash => new Slash(),
        EnemyAttackPattern.Increase => new Increase(),
        EnemyAttackPattern.EnemyCharge => new EnemyCharge(),
        EnemyAttackPattern.PursuingShot => new PursuingShot(),
        _ => null,
    };
}
