namespace Tessaron.Weapon;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>The player's weapons beside the deck that is edited: narrowed by type and filters, and in order.</summary>
public class WeaponStockDeck : Component
{
    public static readonly string WeaponSortWardsPath = "WeaponSortWards";

    [Field] VisibilityScroll stockScroll;

    [Field] SortFilterButton sortBtn, filterBtn;
    [Field] Label sortTypeText, stockCountText, filterCountText;
    [Field] CanvasRect weaponButtonPfb;

    /// <summary>New ones that have been seen by now.</summary>
    readonly List<UserWeaponData> newUserWeaponDataList = [];

    Action<WeaponButtonStockDeck, int>? infoChangeCallback;
    Action<WeaponButtonStockDeck>? buttonInitCallback;
    Action? sortCallback;
    WeaponType weaponFliterType;
    bool isDescendingOrder, isChangeDescending;

    /// <summary>As it is shown; null before the first time.</summary>
    public List<UserWeaponData>? WeaponList { get; private set; }

    public List<WeaponButtonStockDeck> WeaponBtnList { get; } = [];

    static WeaponSortDialog SortDialog => WeaponCommonManager.I.SortDialog;
    static WeaponFilterDialog FilterDialog => WeaponCommonManager.I.FilterDialog;

    /// <param name="infoChangeCallback">Fills a button for a place of the list.</param>
    /// <param name="buttonInitCallback">Gets each button that is made.</param>
    /// <param name="sortCallback">Called when the list has another order or other weapons.</param>
    public void Init(Action<WeaponButtonStockDeck, int>? infoChangeCallback, Action<WeaponButtonStockDeck>? buttonInitCallback, Action? sortCallback)
    {
        (this.infoChangeCallback, this.buttonInitCallback, this.sortCallback) = (infoChangeCallback, buttonInitCallback, sortCallback);
        stockScroll.Init(weaponButtonPfb, InfoChange, 0, WeaponVisibility, SetStockButtonList);
        stockScroll.Scroll.Viewport.Resized += AutoSetSize;
        SortDialog.Init(index =>
        {
            isChangeDescending = true;
            OnClickSortButton(index);
            isChangeDescending = false;
        });
        sortBtn.SetClick(SortDialog.OpenDialog);
        filterBtn.SetClick(FilterDialog.OpenDialog);
        FilterDialog.SetFilterOkButtonAction(FilterListUp);
        WeaponBehaviourManager.I.SetDetailsDialogCloseCallBack(weapon =>
        {
            foreach (var button in WeaponBtnList.Where(button => button.UserWeapon == weapon))
                button.ViewLock();
        });
    }

    public void SetTypeFilter(WeaponType type)
    {
        weaponFliterType = type;
        FilterListUp();
    }

    /// <summary>Chooses the weapons that are shown anew.</summary>
    public void FilterListUp()
    {
        var store = WeaponBehaviourManager.I;
        var filter = FilterDialog;
        WeaponList = [.. filter.GetFilterWeaponList(store.UserWeaponDataList)
            .Where(weapon => weaponFliterType == WeaponType.None || store.GetWeapon(weapon.WeaponId).WeaponType == weaponFliterType)];
        OnClickSortButton((int)store.SortIndex);
        filterBtn.SetSprite(filter.GetFilterIsOn());
        filterCountText.Text = filter.GetFilterCount() is > 0 and var count ? count.ToString(CultureInfo.InvariantCulture) : "";
        stockCountText.Text = string.Create(CultureInfo.InvariantCulture, $"{WeaponList.Count}/{Define.MaxWeapon}");
        CloseAndReveal(filter);
    }

    /// <summary>The order that is chosen already turns round when it is tapped again.</summary>
    public void OnClickSortButton(int buttonIndex)
    {
        var store = WeaponBehaviourManager.I;
        var buttons = SortDialog.SortButtonList;
        buttons[(int)store.SortIndex].SetOff();
        buttons[buttonIndex].SetOn();
        if (isChangeDescending)
            isDescendingOrder = buttonIndex == (int)store.SortIndex && !isDescendingOrder;
        store.SetSortIndex((WeaponSortType)buttonIndex);
        WeaponList = SortDialog.SortRefineList(WeaponList!, buttonIndex, isDescendingOrder);
        stockScroll.ResetCount(WeaponList.Count);
        string key = Localization.GetText(LocalizeSheet.MainMenu, WeaponSortWardsPath, buttonIndex);
        sortTypeText.Text = $"{Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 4)}：{key} {(isDescendingOrder ? "↓" : "↑")}";
        sortCallback?.Invoke();
        if (WeaponDeckManager.I.SelectWeapon is { } selected && selected.IsStock())
            selected.ClearSelected();
        CloseAndReveal(SortDialog);
    }

    public void InfoChange(CanvasRect item, int scrollIndex)
    {
        if (WeaponList == null)
            return;
        var button = item.Get<WeaponButtonStockDeck>()!;
        infoChangeCallback?.Invoke(button, scrollIndex);
        WeaponDeckManager.I.SelectWeapon.SetSelectedWeapon(button);
        button.SetNewImgActive();
    }

    /// <summary>It has come into view.</summary>
    public void WeaponVisibility(CanvasRect item)
    {
        if (item.Get<WeaponButtonStockDeck>()!.UserWeapon is { IsNew: true } weapon && !newUserWeaponDataList.Contains(weapon))
            newUserWeaponDataList.Add(weapon);
    }

    public void SetStockButtonList(List<CanvasRect> list)
    {
        WeaponBtnList.Clear();
        foreach (var item in list)
        {
            var button = item.Get<WeaponButtonStockDeck>()!;
            WeaponBtnList.Add(button);
            button.Init(stockScroll.Scroll);
            buttonInitCallback?.Invoke(button);
        }
    }

    /// <summary>Makes as many buttons as there is room for now.</summary>
    public void AutoSetSize() => stockScroll.ResetCount(WeaponList?.Count ?? 0);

    /// <summary>What has been seen is no longer new.</summary>
    public void ClearNewWeapon()
    {
        if (newUserWeaponDataList.Count == 0)
            return;
        foreach (var weapon in newUserWeaponDataList)
            weapon.IsNew = false;
        DataStore.Weapon.SaveLists(newUserWeaponDataList);
        newUserWeaponDataList.Clear();
    }

    /// <summary>If the list was changed from a dialog, its weapons wait until that has gone.</summary>
    void CloseAndReveal(CommonDialog dialog)
    {
        if (!dialog.Object.IsActive)
            return;
        foreach (var button in WeaponBtnList)
            button.PlayNoneAnime();
        dialog.SetCloseAction(() =>
        {
            foreach (var button in WeaponBtnList)
                button.PlayPickUpAnime();
            dialog.SetCloseAction(null);
        });
        dialog.CloseDialog();
    }
}
