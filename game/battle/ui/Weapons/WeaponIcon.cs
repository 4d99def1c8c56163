/*
 * Shows one weapon of the battle on an icon, with the value that weaponViewType picks and a
 * picture that may come later. SetWeaponData keeps the weapon, passes its values on to the longer
 * overload and then has SetIcon ask for the picture. Initialize and SetWeaponViewType go by the
 * kept weapon and skip their weapon part while there is none.
 */
namespace Tessaron.Battle.UI;

using Tessaron.Battle.Weapon;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A weapon of the battle in a panel, as a button.</summary>
public class WeaponIcon : WeaponBaseIcon
{
    public BattleButton battleButton;

    /// <summary>The value that it tells.</summary>
    [Field] protected WeaponSortType weaponViewType = WeaponSortType.Level;

    public PlayerWeaponData? PlayerWeaponData { get; private set; }

    public override void Initialize(
        IReadOnlyList<CharacterMagicSkillData> magicSkillList, IReadOnlyList<WeaponSkillData> skillDataList, CharacterWeaponData characterWeaponData)
    {
        base.Initialize(magicSkillList, skillDataList, characterWeaponData);
        if (PlayerWeaponData is { } weapon)
            SetAttribureTypeMatch(weapon.WeaponData);
    }

    public virtual void SetWeaponData(PlayerWeaponData playerWeaponData)
    {
        // Kept before SetIcon runs, which does nothing without a weapon and whose callback
        // compares against this one.
        PlayerWeaponData = playerWeaponData;
        SetWeaponData(playerWeaponData.WeaponData, playerWeaponData.Level, playerWeaponData.LimitBreak, weaponViewType);
        SetIcon();
    }

    public void SetIcon()
    {
        if (PlayerWeaponData is not { } weapon)
            return;
        // Switched on before the callback is handed over, so that a callback that runs at once can
        // still switch it off.
        SetLoading(true);
        weapon.SetCompleteCallback(() =>
        {
            // Another one may be shown by now.
            if (!this.IsAlive() || weapon != PlayerWeaponData)
                return;
            SetLoading(false);
            weaponIcon.Sprite = weapon.IconSprite;
        });
    }

    public override void SetWeaponViewType(WeaponData weaponData, int weaponLevel, int limitBreak, WeaponSortType weaponViewType)
    {
        // The base goes first, as the count is appended to the text that statusText holds
        // afterwards.
        base.SetWeaponViewType(weaponData, weaponLevel, limitBreak, weaponViewType);
        if (weaponViewType == WeaponSortType.Attack)
            statusText.Text += weaponData.CountText;
    }

    public void SetWeaponViewType(WeaponSortType weaponViewType)
    {
        // Kept even without a weapon, so that the next SetWeaponData shows this value.
        this.weaponViewType = weaponViewType;
        if (PlayerWeaponData is { } weapon)
            SetWeaponViewType(weapon.WeaponData, weapon.Level, weapon.LimitBreak, weaponViewType);
    }
}
