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
    [Field] Sprite attackSprite, shieldSprite;

    public void SetWeaponData(PlayerWeaponData weapon)
    {
        weaponSlot.SetWeaponData(weapon);
        nameText.Text = weapon.Name;
        jokeText.Text = weapon.WeaponData.WeaponDescription;
        bool isShield = weapon.WeaponType == WeaponType.Shield;
        attackIcon.Sprite = isShield ? shieldSprite : attackSprite;
        attackText.Text = (isShield ? weapon.Shield : weapon.Attack).ToString(CultureInfo.InvariantCulture);
    }
}
