namespace Tessaron.Battle;

using Tessaron.Engine;

/// <summary>Which layers meet. A pair may stand in either row.</summary>
public static class CollisionMatrix
{
    static readonly string[] grounds = [Layer.Ground, Layer.Platform, Layer.NotIgnoreGround];

    /// <summary>To be called once, before the first scene with colliders.</summary>
    public static void Apply() => Physics.Layers.Define(
        // No grounds: units walk on them by rays and by the boxes on GroundCheck.
        (Layer.Player, [Layer.Enemy, Layer.PlayerHitAttack, Layer.AllHitAttack, Layer.Gimmick]),
        // After a hit it walks out through enemies. Attacks still touch it: a beam that it stays in hits once, not at each change.
        (Layer.InvinciblePlayer, [Layer.PlayerHitAttack, Layer.AllHitAttack, Layer.Gimmick]),
        (Layer.ShadowPlayer, [Layer.Gimmick]),
        (Layer.Enemy, [Layer.Enemy, Layer.EnemyHitAttack, Layer.AllHitAttack]),
        (Layer.PlayerHitAttack, grounds),
        (Layer.EnemyHitAttack, grounds),
        (Layer.AllHitAttack, grounds),
        (Layer.Ground, [Layer.GroundCheck]),
        (Layer.Platform, [Layer.GroundCheck]),
        (Layer.NotIgnoreGround, [Layer.GroundCheck]),
        (Layer.GroundCheck, []),
        // Sensors with a mask of their own, and water.
        (Layer.NoneCollision, []),
        (Layer.Gimmick, []));
}
