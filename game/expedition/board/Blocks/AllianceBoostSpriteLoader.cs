/*
 * Picks the icon that a block of the alliance board shows beside its percentage, from sprites set
 * on the component.
 */
namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The pictures of what the alliance strengthens.</summary>
public sealed class AllianceBoostSpriteLoader : SingletonComponent<AllianceBoostSpriteLoader>
{
    [Field] Sprite sword, largeSword, bomb, cane, magic, bow, spear, boomerang, character, hp;

    /// <summary>
    /// The first matching arm wins, so HP gives its own picture whatever the target is; a target
    /// without an arm gets the character picture.
    /// </summary>
    public Sprite GetBoostImage(AllianceTarget target, AllianceType type) => (type, target) switch
    {
        (AllianceType.HP, _) => hp,
        (_, AllianceTarget.Sword) => sword,
        (_, AllianceTarget.LargeSword) => largeSword,
        (_, AllianceTarget.Bomb) => bomb,
        (_, AllianceTarget.Cane) => cane,
        (_, AllianceTarget.Magic) => magic,
        (_, AllianceTarget.Bow) => bow,
        (_, AllianceTarget.Spear) => spear,
        (_, AllianceTarget.Boomerang) => boomerang,
        _ => character,
    };
}
