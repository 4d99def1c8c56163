/*
 * Fills a small window with one weapon's values. Both OpenDialog and ReOpenDialog write the values
 * through SetStatus before the base class shows the window, so it doesn't appear with those of the
 * weapon before. The weapon stays in PlayerWeaponData until CloseDialog.
 */
namespace Tessaron.Battle.UI;

using System.Globalization;
using Tessaron.Battle.Weapon;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Tells in short what a weapon is and can do.</summary>
public sealed class WeaponDetailSimpleDialog : CommonDialogNoneBackKey
{
    const int LevelFontSize = 20;

    /// <summary>By rarity.</summary>
    [Field] List<Sprite> rarityBackSpriteList;

    [Field] WeaponStatusView status;
    [Field] Label rarityNameText, levelText, limitText;
    [Field] Image rarityBackImage;
    [Field] SceneObject limitBadge;

    public PlayerWeaponData? PlayerWeaponData { get; private set; }

    public void OpenDialog(PlayerWeaponData playerWeaponData)
    {
        SetStatus(playerWeaponData);
        OpenDialog();
    }

    public void ReOpenDialog(PlayerWeaponData playerWeaponData)
    {
        SetStatus(playerWeaponData);
        ReOpenDialog();
    }

    public override void CloseDialog()
    {
        base.CloseDialog();
        // Cleared even if the window wasn't active and the base call did nothing.
        PlayerWeaponData = null;
    }

    void SetStatus(PlayerWeaponData weapon)
    {
        PlayerWeaponData = weapon;
        status.SetWeaponData(weapon);
        rarityNameText.ShowRarity(weapon.Rarity, weapon.WeaponData.EvolutionCount);
        // The rarity's number is the index, so the list needs a picture for each rarity a weapon
        // can have, in the order of the enum.
        rarityBackImage.Sprite = rarityBackSpriteList[(int)weapon.Rarity];
        limitBadge.IsActiveSelf = weapon.LimitBreak > 0;
        limitText.Text = weapon.LimitBreak.ToString(CultureInfo.InvariantCulture);
        levelText.Text = string.Format(
            CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.Common, "CommonList", 25), $"<size={LevelFontSize}>{weapon.Level}</size>");
    }
}
