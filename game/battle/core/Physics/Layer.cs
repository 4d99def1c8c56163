/*
 * Turns layer names into ids and bit masks by asking Physics.Layers at each reading. Nothing is
 * kept here, so the names must have been defined, as CollisionMatrix.Apply does with these same
 * constants, before a mask is read.
 */
namespace Tessaron.Battle;

using Tessaron.Engine;

/// <summary>The physics layers of a battle by name, and the masks that ground checks, reflections and hit ranges use.</summary>
public static class Layer
{
    public const string ShadowPlayer = "Shadow Player";
    public const string InvinciblePlayer = "Invincible Player";
    public const string Player = "Player";
    public const string Enemy = "Enemy";
    public const string PlayerHitAttack = "PlayerHitAttack";
    public const string EnemyHitAttack = "EnemyHitAttack";
    public const string AllHitAttack = "AllHitAttack";
    public const string Ground = "Ground";
    public const string Platform = "Platform";
    public const string NotIgnoreGround = "NotIgnoreGround";
    public const string GroundCheck = "GroundCheck";
    public const string NoneCollision = "NoneCollision";
    public const string Gimmick = "Gimmick";

    public static int GroundLayerMask => Mask(Ground) | Mask(NotIgnoreGround);
    public static int PlatformLayerMask => Mask(Platform);
    /// <summary>
    /// With ids 3, 4 and 5 for Ground, Platform and NotIgnoreGround this would be 8 | 16 | 32 = 56,
    /// while GroundLayerMask alone would be 40.
    /// </summary>
    public static int GroundPlatformLayerMask => GroundLayerMask | PlatformLayerMask;
    public static int NotIgnoreGroundLayerMask => Mask(NotIgnoreGround);
    public static int AttackObjectLayerMask => Mask(PlayerHitAttack) | Mask(EnemyHitAttack) | Mask(AllHitAttack);

    /// <summary>Heroes and enemies.</summary>
    public static int UnitLayerMask => Mask(Player) | Mask(ShadowPlayer) | Mask(InvinciblePlayer) | Mask(Enemy);

    /// <summary>Hazards, chests, buds and what lies about.</summary>
    public static int GimmickLayerMask => Mask(Gimmick);

    public static int GetLayerID(string layer) => Physics.Layers.Find(layer);

    public static bool IsLayer(int layerId, string[] layerNameList) => layerNameList.Contains(Physics.Layers.NameOf(layerId));

    /// <summary>
    /// One bit per layer. A shift of an int uses only the low five bits of the id, so ids must lie
    /// in 0 to 31: 32 would give bit 0 again.
    /// </summary>
    static int Mask(string layer) => 1 << GetLayerID(layer);
}
