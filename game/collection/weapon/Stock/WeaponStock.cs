namespace Tessaron.Weapon;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>The player's weapons on a screen that takes some of them: narrowed by type and filters, and in order.</summary>
/// <typeparam name="T">The buttons that show them.</typeparam>
public abstract class WeaponStock<T> : Component where T : WeaponButtonStock
{
    public static readonly string WeaponSortWardsPath = "WeaponSortWards";

    /// <summary>New ones that have been seen by now.</summary>
    readonly List<UserWeaponData> newWeaponList = [];

    [Field] VisibilityScroll stockScroll;
    [Field] SortFilterButton sortBtn, filterBtn;
    [Field] Label sortTypeText, stockCountText, filterCountText;

    /// <summary>Wears the number of filters while there are any.</summary>
    [Field] SceneObject filterDot;
    [Field] CanvasRect weaponButtonPfb;

    WeaponType weaponFliterType;
    bool isDescendingOrder, isChangeDescending;

    /// <summary>It shows other weapons than before, or the same ones anew.</summary>
    public event Action? Refilled;

    /// <summary>As it is shown; null before the first time.</summary>
    public List<UserWeaponData>? WeaponList { get; private set; }

    public List<T> WeaponBtnList { get; } = [];

    /// <summary>Fills a button for a place of the list.</summary>
    protected Action<T, int>? InfoChangeCallback { get; set; }

    /// <summary>Gets each button that is made.</summary>
    protected Action<T>? ButtonInitCallback { get; set; }

    /// <summary>Called when the list has another order or other weapons.</summary>
    protected Action? SortCallback { get; set; }

    static WeaponSortDialog SortDialog => WeaponCommonManager.I.SortDialog;
    static WeaponFilterDialog FilterDialog => WeaponCommonManager.I.FilterDialog;

    public void SetTypeFilter(WeaponType type)
    {
        weaponFliterType = type;
        FilterListUp();
    }

    /// <summary>Chooses the weapons that are shown anew.</summary>
    public void FilterListUp()
    {
        var filter = FilterDialog;
        WeaponList = GetWeaponList();
        OnClickSortButton((int)WeaponBehaviourManager.I.SortIndex);
        filterBtn.SetSprite(filter.GetFilterIsOn());
        int filters = filter.GetFilterCount();
        filterDot.IsActiveSelf = filters > 0;
        filterCountText.Text = filters.ToString(CultureInfo.InvariantCulture);
        stockCountText.Text = $"{Thousands.Write(WeaponList.Count)}/{Thousands.Write(Define.MaxWeapon)}";
        CloseAndReveal(filter);
        Refilled?.Invoke();
    }

    /// <summary>The order that is chosen already turns round when it is tapped again.</summary>
    public void OnClickSortButton(int buttonIndex)
    {
        var store = WeaponBehaviourManager.I;
        var buttons = SortDialog.SortButtonList;
        buttons[(int)store.SortIndex].SetOff();
        buttons[buttonIndex].SetOn();
        sortBtn.SetSprite(buttons[buttonIndex].GetSprite());
        if (isChangeDescending)
            isDescendingOrder = buttonIndex == (int)store.SortIndex && !isDescendingOrder;
        store.SetSortIndex((WeaponSortType)buttonIndex);
        WeaponList = Sort(WeaponList!, buttonIndex, isDescendingOrder);
        stockScroll.ResetCount(WeaponList.Count);
        string key = Localization.GetText(LocalizeSheet.MainMenu, WeaponSortWardsPath, buttonIndex);
        sortTypeText.Text = $"{Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 4)}：{key} {(isDescendingOrder ? "↓" : "↑")}";
        SortCallback?.Invoke();
        ClearSelected();
        CloseAndReveal(SortDialog);
    }

    public void InfoChange(CanvasRect item, int scrollIndex)
    {
        if (WeaponList is null or { Count: 0 })
            return;
        var button = item.Get<T>()!;
        InfoChangeCallback?.Invoke(button, scrollIndex);
        button.ViewLock();
        SetSelectedWeapon(button);
        button.SetNewImgActive();
    }

    /// <summary>It has come into view.</summary>
    public void WeaponVisibility(CanvasRect item)
    {
        if (item.Get<T>()!.UserWeapon is { IsNew: true } weapon && !newWeaponList.Contains(weapon))
            newWeaponList.Add(weapon);
    }

    public void SetStockButtonList(List<CanvasRect> list)
    {
        WeaponBtnList.Clear();
        foreach (var item in list)
        {
            var button = item.Get<T>()!;
            WeaponBtnList.Add(button);
            button.Init(stockScroll.Scroll);
            button.IsLockMode = WeaponCommonManager.I.Lock.IsLockMode;
            ButtonInitCallback?.Invoke(button);
        }
    }

    /// <summary>Makes as many buttons as there is room for now.</summary>
    public void AutoSetSize() => stockScroll.ResetCount(WeaponList?.Count ?? 0);

    /// <summary>Stops the list and fills its buttons anew.</summary>
    public void ResetInfo()
    {
        stockScroll.Scroll.Stop();
        stockScroll.ResetInfo();
    }

    /// <summary>The mode in which taps change locks has begun or ended.</summary>
    public void SetLockMode(bool isLockMode)
    {
        foreach (var button in WeaponBtnList)
        {
            button.IsLockMode = isLockMode;
            button.ViewLock();
        }
    }

    /// <summary>What has been seen is no longer new. What has gone since is left alone.</summary>
    public void ClearNewWeapon()
    {
        var owned = WeaponBehaviourManager.I.UserWeaponDataList;
        newWeaponList.RemoveAll(weapon => owned.ElementAtOrDefault(weapon.Index) != weapon);
        if (newWeaponList.Count == 0)
            return;
        foreach (var weapon in newWeaponList)
            weapon.IsNew = false;
        DataStore.Weapon.SaveLists(newWeaponList);
        newWeaponList.Clear();
    }

    /// <summary>Called once, when the screen starts.</summary>
    protected void Prepare()
    {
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

    /// <summary>Before they are ordered.</summary>
    protected virtual List<UserWeaponData> GetWeaponList() => Narrow(WeaponBehaviourManager.I.UserWeaponDataList);

    protected virtual List<UserWeaponData> Sort(List<UserWeaponData> weapons, int sortIndex, bool isDescending) =>
        SortDialog.SortRefineList(weapons, sortIndex, isDescending);

    /// <summary>Keeps what the filters and the wheel let through.</summary>
    protected List<UserWeaponData> Narrow(IEnumerable<UserWeaponData> weapons)
    {
        var store = WeaponBehaviourManager.I;
        return [.. FilterDialog.GetFilterWeaponList(weapons)
            .Where(weapon => weaponFliterType == WeaponType.None || store.GetWeapon(weapon.WeaponId).WeaponType == weaponFliterType)];
    }

    /// <summary>Takes back the choice of a weapon of this list.</summary>
    protected abstract void ClearSelected();

    /// <summary>Marks the button if it shows the chosen weapon.</summary>
    protected abstract void SetSelectedWeapon(T button);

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
                button.PlayOpenAnime();
            dialog.SetCloseAction(null);
        });
        dialog.CloseDialog();
    }
}
