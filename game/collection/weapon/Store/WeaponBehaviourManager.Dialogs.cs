namespace Tessaron.Weapon;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

public partial class WeaponBehaviourManager
{
    [Field] WeaponDetailDialog weaponDetailDialogPfb;

    WeaponDetailDialog? weaponDetailDialog;

    /// <summary>Run with the weapon when its details close.</summary>
    public Action<UserWeaponData>? detailCloseCallBack { get; private set; }

    /// <summary>Whether the player may lock and unlock the weapon in its details; always, if nobody sets it.</summary>
    public Func<UserWeaponData, bool>? detailLockAllowCallBack { get; private set; }

    public void SetDetailsDialogCloseCallBack(Action<UserWeaponData>? action) => detailCloseCallBack = action;

    public void SetDetailsDialogLockAllowCallBack(Func<UserWeaponData, bool>? func) => detailLockAllowCallBack = func;

    /// <summary>Shows all about one of the player's weapons.</summary>
    public void OpenDetailsDialog(UserWeaponData userWeapon)
    {
        var dialog = GetDetailDialog();
        dialog.SetCloseAction(() => detailCloseCallBack?.Invoke(userWeapon));
        dialog.SetWeaponData(userWeapon, true, false, detailLockAllowCallBack?.Invoke(userWeapon) ?? true);
    }

    /// <summary>Shows all about a weapon that the player needn't have.</summary>
    public void OpenDetailsDialog(int id, int limitBreak = 0)
    {
        var dialog = GetDetailDialog();
        dialog.SetCloseAction(null);
        dialog.SetWeaponData(GetWeapon(id), 1, 0, limitBreak, false, true, false, WeaponDetailDialog.LockType.None);
    }

    /// <summary>Whether there are more weapons than the player can keep.</summary>
    public bool CheckWeaponOver() => GetWeaponStockCount() > weaponMaxCount;

    /// <summary>If there are too many, offers to sell some.</summary>
    public bool CheckWeaponOverAndOpenDialog()
    {
        if (!CheckWeaponOver())
            return false;
        Director.I.Dialog.OpenDialog(
            string.Format(Localization.GetText(LocalizeSheet.MainMenu, "WeaponOver", 0), GetWeaponStockCount() - weaponMaxCount),
            Localization.GetText(LocalizeSheet.MainMenu, "WeaponOver", 1),
            Localization.GetText(LocalizeSheet.Common, "CommonList", 8), null,
            Localization.GetText(LocalizeSheet.Common, "CommonList", 7), GoToSale);
        return true;

        static void GoToSale() => Director.I.Fade.FadeOut(() => Director.I.Scene.ChangeScene(SceneName.WeaponSale, true), FadeManager.FadeTime, true);
    }

    WeaponDetailDialog GetDetailDialog() => weaponDetailDialog ??= weaponDetailDialogPfb.Copy(CommonBehaviourManager.I.CanvasSecond);
}
