namespace Tessaron.Character;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The signs that say whom a trait helps.</summary>
public sealed class MagicSkillTargetSymbolLoader : SingletonComponent<MagicSkillTargetSymbolLoader>
{
    [Field] Sprite symbolAll, symbolUnique, symbolChara;
    [Field] Sprite symbolSword, symbolLargeSword, symbolBomb, symbolCane, symbolMagic, symbolBow, symbolSpear, symbolBoomerang, symbolShield;

    /// <summary>
    /// A target without an arm of its own gets the sword sign, so a newly added one shows a sword
    /// until it is listed here.
    /// </summary>
    public Sprite GetTarSymbolImage(MagicSkillTarget target) => target switch
    {
        MagicSkillTarget.CharacterWeapon => symbolUnique,
        MagicSkillTarget.LargeSword => symbolLargeSword,
        MagicSkillTarget.Bomb => symbolBomb,
        MagicSkillTarget.Cane => symbolCane,
        MagicSkillTarget.Magic => symbolMagic,
        MagicSkillTarget.Bow => symbolBow,
        MagicSkillTarget.Spear => symbolSpear,
        MagicSkillTarget.Boomerang => symbolBoomerang,
        MagicSkillTarget.Shield => symbolShield,
        MagicSkillTarget.All => symbolAll,
        MagicSkillTarget.Own or MagicSkillTarget.Only => symbolChara,
        _ => symbolSword,
    };
}
