namespace Tessaron.Battle;

using Tessaron.Engine;
using static Layer;

/// <summary>Which layers meet. A pair may stand in either row.</summary>
public static class CollisionMatrix
{
    static readonly string[] grounds = [Ground, Platform, NotIgnoreGround];

    /// <summary>To be called once, before the first scene with colliders.</summary>
    public static void Apply() => Physics.Layers.Define(
        // No grounds: units walk on them by rays and by the boxes on GroundCheck.
        (Player, [Enemy, PlayerHitAttack, AllHitAttack, Gimmick]),
        // After a hit it walks out through enemies. Attacks still touch it: a beam that it stays in hits once, not at each change.
        (InvinciblePlayer, [PlayerHitAttack, AllHitAttack, Gimmick]),
        (ShadowPlayer, [Gimmick]),
        (Enemy, [Enemy, EnemyHitAttack, AllHitAttack]),
        // Blasts and gas don't ask for sides, so the layers must keep them from their own.
        (PlayerHitAttack, grounds),
        (EnemyHitAttack, grounds),
        (AllHitAttack, grounds),
        (Ground, [GroundCheck]),
        (Platform, [GroundCheck]),
        (NotIgnoreGround, [GroundCheck]),
        (GroundCheck, []),
        // Sensors with a mask of their own, and water.
        (NoneCollision, []),
        (Gimmick, []));
}
