namespace Tessaron.Battle;

using System.Globalization;
using Tessaron.Battle.UI;
using Tessaron.Battle.Weapon;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>One of the two places of a choice, with the weapon that is offered there.</summary>
public sealed class WeaponSlotData : Component
{
    public WeaponIcon weaponSlot;

    /// <summary>Where the mark of the choice belongs.</summary>
    public SceneObject cursorPosition;

    [Field] Label nameText, attackText, jokeText;
    [Field] Image attackIcon;
    [Field] Sprite attackSprite, shieldSprite, traitSprite;

    bool isTraitsShown;

    public void SetWeaponData(PlayerWeaponData weapon)
    {
        weaponSlot.SetWeaponData(weapon);
        nameText.Text = weapon.Name;
        jokeText.Text = weapon.WeaponData.WeaponDescription;
        ShowValue(weapon);
    }

    /// <summary>While icons tell how many traits there are, the card does so, too. Otherwise it tells the attack.</summary>
    public void SetWeaponViewType(WeaponSortType weaponViewType)
    {
        isTraitsShown = weaponViewType == WeaponSortType.MagicSkill;
        if (weaponSlot.PlayerWeaponData is { } weapon)
            ShowValue(weapon);
    }

    void ShowValue(PlayerWeaponData weapon)
    {
        (attackIcon.Sprite, attackText.Text) = isTraitsShown ? (traitSprite, ToText(weapon.MagicSkillDataList.Count))
            : weapon.WeaponType == WeaponType.Shield ? (shieldSprite, ToText(weapon.Shield)) : (attackSprite, ToText(weapon.Attack) + weapon.CountText);

        static string ToText(int value) => value.ToString(CultureInfo.InvariantCulture);
    }
}
