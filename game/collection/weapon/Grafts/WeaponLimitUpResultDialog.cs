/*
 * Shows the outcome of a graft for as long as the panel is open. Show turns the panel on, lends
 * the tappable weapon button to the caller's parent and fills in the values; Hide takes the button
 * back and turns the panel off. The new level and rings are read from the weapon itself, so it
 * must come in already grafted, with the old ones passed beside it as numbers.
 */
namespace Tessaron.Weapon.WeaponUp.WeaponOverLimit;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Engine;

/// <summary>What a weapon has become by a graft: its values count up from the old ones.</summary>
public sealed class WeaponLimitUpResultDialog : Component
{
    [Field] WeaponInfoGroup infoGroup;
    [Field] WeaponLvStatusGroup statusGroup;
    [Field] WeaponUpStatusGroup upStatusGroup;
    [Field] WeaponClickButton targetWeaponBtn;
    [Field] SceneObject targetWeaponParentNormalResult;
    [Field] Label lvText, lvMaxText;
    [Field] LimitCountGrounp limitCount;
    [Field] SceneObject obj;

    public SceneObject Obj => obj;

    /// <param name="weaponParent">Where the weapon can be tapped.</param>
    public void Show(UserWeaponData userWeapon, int beforeLv, int beforeLimit, SceneObject weaponParent)
    {
        obj.IsActiveSelf = true;
        targetWeaponBtn.Object.SetParent(weaponParent, keepWorldPlace: false);
        SetData(userWeapon, beforeLv, beforeLimit);
    }

    public void Hide()
    {
        // Undoes the move made by Show, so that the button doesn't stay behind under the caller's
        // object.
        targetWeaponBtn.Object.SetParent(targetWeaponParentNormalResult, keepWorldPlace: false);
        obj.IsActiveSelf = false;
    }

    void SetData(UserWeaponData userWeapon, int beforeLv, int beforeLimit)
    {
        var row = WeaponBehaviourManager.I.GetWeapon(userWeapon.WeaponId);
        var (level, limit) = (userWeapon.WeaponLevel, userWeapon.LimitBreak);
        targetWeaponBtn.SetWeaponData(userWeapon);
        infoGroup.SetWeaponData(row, userWeapon);
        statusGroup.SetStatus(row, beforeLv, beforeLimit);
        // Old values go in here and new ones in the next call: a weapon raised from level 20 with
        // 2 rings to level 35 with 5 gives 20 and 2, then 35 and 5.
        upStatusGroup.SetStatus(row, beforeLv, beforeLimit);
        upStatusGroup.SetStatusUp(row, level, limit);
        limitCount.SetLimitOverCount(beforeLimit, limit);
        lvText.Text = level.ToString(CultureInfo.InvariantCulture);
        lvMaxText.Text = row.MaxLevel.ToString(CultureInfo.InvariantCulture);
    }
}
