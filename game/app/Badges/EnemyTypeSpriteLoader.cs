/*
 * Turns the number of a foe's type into its seal, reachable from other components through the
 * singleton.
 */
namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Gives every screen the seals of what foes are made of.</summary>
public sealed class EnemyTypeSpriteLoader : SingletonComponent<EnemyTypeSpriteLoader>
{
    [Field] Sprite physical, spiritual, demiHuman, holyAndEvil, creature, random;

    /// <summary>
    /// The cast accepts numbers that Type doesn't define; like other unmatched values they get the
    /// random seal.
    /// </summary>
    public Sprite GetEnemyTypeImage(int type) => (Type)type switch
    {
        Type.Physical => physical,
        Type.Spiritual => spiritual,
        Type.DemiHuman => demiHuman,
        Type.HolyAndEvil => holyAndEvil,
        Type.Creature => creature,
        _ => random,
    };
}
