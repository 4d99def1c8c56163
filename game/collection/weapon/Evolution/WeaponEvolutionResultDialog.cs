namespace Tessaron.Weapon.WeaponUp.WeaponPowerUp.Evolution;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Engine;

/// <summary>Tells what a weapon has evolved into. It lies within the dialog that evolves it, whose animation reveals it.</summary>
public sealed class WeaponEvolutionResultDialog : Component
{
    [Field] WeaponInfoGroup infoGroup;
    [Field] WeaponLvStatusGroup statusGroup;
    [Field] WeaponClickButton targetWeaponBtn;

    /// <summary>Where the weapon is out of reach, and where it can be tapped.</summary>
    [Field] SceneObject targetWeaponParentNormal, targetWeaponParentCanClick;

    /// <summary>Only seen with limit breaks.</summary>
    [Field] SceneObject limitGroup;

    [Field] Label limitText, lvText, lvMaxText;

    public SceneObject TargetWeaponParentNormal => targetWeaponParentNormal;
    public SceneObject TargetWeaponParentCanClick => targetWeaponParentCanClick;
    public WeaponClickButton TargetWeaponBtn => targetWeaponBtn;

    public void SetDataAndOpen(UserWeaponData userWeapon)
    {
        var row = WeaponBehaviourManager.I.GetWeapon(userWeapon.WeaponId);
        targetWeaponBtn.SetWeaponData(userWeapon);
        infoGroup.SetWeaponData(row, userWeapon);
        statusGroup.SetStatus(row, userWeapon.WeaponLevel, userWeapon.LimitBreak);
        lvText.Text = ToText(userWeapon.WeaponLevel);
        lvMaxText.Text = ToText(row.MaxLevel);
        limitGroup.IsActiveSelf = userWeapon.LimitBreak > 0;
        limitText.Text = string.Create(CultureInfo.InvariantCulture, $"{userWeapon.LimitBreak}<size=15>/{row.OverLimitMaxCount}</size>");
    }

    static string ToText(int value) => value.ToString(CultureInfo.InvariantCulture);
}
