namespace Tessaron.Weapon.WeaponUp;

using Tessaron.Data;

/// <summary>The player's weapons in the workshop. Each of its screens says which of them it can use.</summary>
public class WeaponStockUp : WeaponStock<WeaponButtonStockUp>
{
    /// <summary>Restricts the list before the player's own filters do.</summary>
    public Func<IEnumerable<UserWeaponData>, IEnumerable<UserWeaponData>>? filterAddConditions { get; set; }

    /// <summary>Gives the whole list as it is shown: filters, wheel and order don't count.</summary>
    public Func<List<UserWeaponData>>? filterOverwriteConditions { get; set; }

    public void Init()
    {
        Prepare();
        FilterListUp();
    }

    /// <param name="infoChangeCallback">Fills a button for a place of the list.</param>
    /// <param name="buttonInitCallBack">Gets each button, also those that are there.</param>
    public void SetPageAction(Action<WeaponButtonStockUp, int>? infoChangeCallback, Action<WeaponButtonStockUp>? buttonInitCallBack)
    {
        (InfoChangeCallback, ButtonInitCallback) = (infoChangeCallback, buttonInitCallBack);
        foreach (var button in WeaponBtnList)
            buttonInitCallBack?.Invoke(button);
    }

    /// <param name="callback">Called when the list has another order or other weapons.</param>
    public void SetSortAction(Action? callback) => SortCallback = callback;

    protected override List<UserWeaponData> GetWeaponList()
    {
        if (filterOverwriteConditions != null)
            return filterOverwriteConditions();
        var owned = WeaponBehaviourManager.I.UserWeaponDataList;
        return Narrow(filterAddConditions?.Invoke(owned) ?? owned);
    }

    protected override List<UserWeaponData> Sort(List<UserWeaponData> weapons, int sortIndex, bool isDescending) =>
        filterOverwriteConditions != null ? weapons : base.Sort(weapons, sortIndex, isDescending);

    protected override void ClearSelected() => WeaponUpManager.I.SelectWeapon.ClearSelected();

    protected override void SetSelectedWeapon(WeaponButtonStockUp button) => WeaponUpManager.I.SelectWeapon.SetSelectedWeapon(button);
}
