/*
 * Runs the sale screen. The choice lives in WeaponUpManager's MaterialsList; taps, locks, reset
 * and automatic choice change it and then call SetInfo, which derives price, count, scale and OK
 * button from it. OK opens the confirmation, which closes into Sell, and that calls SaleUp and
 * opens the result. Code that changes the list must call SetInfo afterwards, because the sale pays
 * the stored total.
 */
namespace Tessaron.Weapon.WeaponUp.WeaponSale;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Turns weapons into gold. The player chooses them by hand, or lets the plainest ones be chosen.</summary>
public class WeaponSaleUpManager : Component
{
    /// <summary>Weapons in one sale.</summary>
    public const int LimitCount = 50;

    static readonly SeDefine[] SeList = [SeDefine.WeaponSale];

    [Field] WeaponSaleUpDialog confirmateDialog;
    [Field] WeaponSaleUpResultDialog resultDialog;
    [Field] WeaponAutoDialogUp autoDialog;
    [Field] CommonTextAnim priceText;
    [Field] Label countText;

    /// <summary>Seen when there is nothing to sell.</summary>
    [Field] SceneObject noneWeaponTips;

    [Field] SaleScale scale;

    /// <summary>
    /// The price of MaterialsList as of the last SetInfo: the confirmation shows it and SaleUp pays
    /// it.
    /// </summary>
    int totalPrice;

    static WeaponUpManager Hub => WeaponUpManager.I;

    /// <summary>Sells the chosen weapons at once, all or none.</summary>
    public void SaleUp()
    {
        try
        {
            Hub.DeleteWeapon(() =>
            {
                Director.I.UserCommon.AddGold(totalPrice, PaymentType.Free);
                DataStore.Mission.SaveJudgeData(MissionJudge.OnceWeaponSale, totalPrice);
            });
        }
        finally
        {
            // Runs after a failure too, so that the screen matches whatever the list then holds.
            SetInfo(false);
        }
    }

    protected override void OnStarted()
    {
        confirmateDialog.Init(() =>
        {
            // Agreeing does not sell directly. Sell becomes the close action, so the sale starts
            // from the closing of the dialog.
            confirmateDialog.SetCloseAction(Sell);
            confirmateDialog.CloseDialog();
        });
        Init();
        Hub.Init(SeList);
        // A list that is null counts as empty here and hides the button.
        Hub.AutoBtn.Object.IsActiveSelf = Hub.Stock.WeaponList is { Count: > 0 };
    }

    void Init()
    {
        var stock = Hub.Stock;
        stock.SetPageAction(InfoChangeStock, InitStockButton);
        // Only a list that exists and is empty shows the tip; null keeps it hidden.
        stock.SetSortAction(() => noneWeaponTips.IsActiveSelf = stock.WeaponList is { Count: 0 });
        WeaponCommonManager.I.Lock.Init(stock.SetLockMode);
        autoDialog.Init(OnClickAutoAdd);
        Hub.AutoBtn.SetClick(autoDialog.OpenDialog);
        Hub.ResetBtn.SetClick(OnClickReset);
        Hub.OkBtn.SetClick(() => confirmateDialog.SetDataAndOpen(totalPrice));
        SetInfo(false);
    }

    void InitStockButton(WeaponButtonStockUp button) => button.SetWeaponButtonClick(OnClickWeapon, OnClickStockWeaponLock, null);

    void InfoChangeStock(WeaponButtonStockUp button, int scrollIndex)
    {
        button.SetWeaponData(Hub.Stock.WeaponList![scrollIndex], scrollIndex);
        SetEditStatus(button);
    }

    /// <summary>
    /// Brings one button in line with MaterialsList. It serves both taps and buttons that the
    /// scroll fills anew, so it must also clear the mark of a weapon that is not chosen.
    /// </summary>
    void SetEditStatus(WeaponButtonStockUp button)
    {
        bool isChosen = Hub.FindMaterialIndex(button) >= 0;
        button.SetEdited(isChosen);
        button.SetCover(false);
        if (!isChosen)
            return;
        Hub.AddMaterials(button);
        // Places count from 0, the number shown from 1: the third chosen weapon has index 2 and
        // shows 3.
        button.SetEditIndex(Hub.FindMaterialIndex(button) + 1);
    }

    void OnClickWeapon(WeaponButtonStockUp button)
    {
        var weapon = button.UserWeapon!;
        Hub.SelectWeapon.SetSelect(button);
        // Asked before lock and limit, so that a chosen weapon can be taken back even when all 50
        // places are full. The two refusals return early and leave list and totals as they were.
        if (Hub.FindMaterialIndex(button) >= 0)
            Hub.RemoveMaterials(weapon);
        else if (weapon.IsLock)
        {
            WeaponUpManager.Refuse(Localization.GetText(LocalizeSheet.MainMenu, "WeaponLockList", 3));
            return;
        }
        else if (Hub.MaterialsList.Count >= LimitCount)
        {
            WeaponUpManager.Refuse(string.Format(WeaponUpManager.Text(14), LimitCount));
            return;
        }
        else
            Hub.AddMaterials(button);
        SetEditStatus(button);
        SetInfo(true);
    }

    /// <summary>A weapon that is locked is no longer for sale.</summary>
    void OnClickStockWeaponLock(WeaponButtonStockUp button)
    {
        button.SwitchLock();
        Hub.SelectWeapon.SetSelect(button);
        // For a weapon outside the sale the lock changes nothing here, so list and totals stay.
        if (Hub.FindMaterialIndex(button) < 0)
            return;
        Hub.RemoveMaterials(button.UserWeapon!);
        SetEditStatus(button);
        SetInfo(false);
    }

    void OnClickReset()
    {
        Hub.SelectWeapon.ClearSelected();
        // Emptied before the stock is filled anew, because InfoChangeStock looks into this list to
        // mark its buttons.
        Hub.ClearMaterials();
        Hub.Stock.ResetInfo();
        SetInfo(false);
    }

    /// <summary>Adds the first ones that nobody would miss, as many as there is room for.</summary>
    void OnClickAutoAdd(IEnumerable<UserWeaponData> candidates)
    {
        var chosen = Hub.MaterialsList;
        // Keeps the order of the candidates: with 47 chosen, the first 3 that pass are taken. The
        // result is a list of its own, finished before the first weapon is added, because MaySell
        // looks into the list that is about to grow.
        List<UserWeaponData> added = [.. candidates.Where(MaySell).Take(Math.Max(0, LimitCount - chosen.Count))];
        if (added.Count == 0)
        {
            WeaponUpManager.Refuse(WeaponUpManager.Text(15));
            return;
        }
        added.ForEach(Hub.AddMaterialList);
        // Only existing buttons are marked here; others get their mark in InfoChangeStock when
        // they are filled.
        foreach (var button in Hub.Stock.WeaponBtnList)
            SetEditStatus(button);
        SetInfo(true);

        bool MaySell(UserWeaponData weapon)
        {
            var row = WeaponBehaviourManager.I.GetWeapon(weapon.WeaponId);
            // Spares locked and already chosen weapons, those whose index is in EditInDeckList,
            // and those with a highest level of 1 unless they are shields.
            return !weapon.IsLock && !chosen.Contains(weapon) && !Hub.EditInDeckList.Contains(weapon.Index)
                && (row.MaxLevel != 1 || row.WeaponType == WeaponType.Shield);
        }
    }

    void SetInfo(bool isUseAnimation)
    {
        var chosen = Hub.MaterialsList;
        totalPrice = chosen.Sum(WeaponBehaviourManager.I.GetPrice);
        countText.Text = string.Create(CultureInfo.InvariantCulture, $"{chosen.Count}/{LimitCount}");
        // The label receives the bare number with a format, so the thousands format has to stand
        // in the text in place of {0}.
        string format = Localization.GetText(LocalizeSheet.Common, "CommonList", 23).Replace("{0}", Thousands.Format);
        if (isUseAnimation)
            priceText.ChangeValue(totalPrice, format: format, isSe: true);
        else
            priceText.SetText(totalPrice, format);
        scale.Show(chosen, totalPrice);
        Hub.OkBtn.Object.IsActiveSelf = chosen.Count > 0;
    }

    /// <summary>The confirmation has gone.</summary>
    void Sell()
    {
        // Removed first, so that closing the dialog another time does not sell again.
        confirmateDialog.SetCloseAction(null);
        // Price and gold are noted before SaleUp, which changes the gold and ends in a SetInfo
        // that overwrites totalPrice.
        int addGold = totalPrice;
        long beforeGold = DataStore.User.GetTotalGold();
        SaleUp();
        resultDialog.OpenDialog();
        resultDialog.SetData(addGold, beforeGold);
    }
}
