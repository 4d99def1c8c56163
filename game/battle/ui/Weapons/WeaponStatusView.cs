namespace Tessaron.Battle.UI;

using Tessaron.Battle.Weapon;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>What a weapon of the battle is and can do, as a part of the panels that offer some.</summary>
public sealed class WeaponStatusView : Component
{
    // By rarity and by the other enumerations.
    [Field] List<Sprite> rarityStarSpriteList, weaponSymbolSpriteList, attrabuteSpriteList;

    [Field] Label nameText;
    [Field] Image rarityStarImage, weaponSymbol, weaponAttrabuteIcon;
    [Field] ParameterList weaponParameterList;

    /// <summary>All its traits; gone when it has none.</summary>
    [Field] SceneObject skills;

    /// <summary>The first one is the pattern for all others.</summary>
    [Field] List<Image> weaponSkillImageList;

    public void SetWeaponData(PlayerWeaponData weapon)
    {
        if (weapon.WeaponType is > WeaponType.None and <= WeaponType.Shield)
            weaponSymbol.Sprite = weaponSymbolSpriteList[weapon.WeaponType - WeaponType.Sword];
        weaponAttrabuteIcon.Sprite = attrabuteSpriteList[(int)weapon.Attribute];
        nameText.Text = weapon.Name;
        rarityStarImage.Sprite = rarityStarSpriteList[(int)weapon.Rarity];
        rarityStarImage.SetNativeSize();
        weaponParameterList.Show(Define.DescribeWeapon(weapon.WeaponData, weapon.Level, weapon.LimitBreak));
        skills.IsActiveSelf = weapon.MagicSkillDataList.Count > 0;
        weaponSkillImageList.Show(weapon.MagicSkillDataList, static (image, skill) => image.Sprite = skill.IconSprite);
    }
}
