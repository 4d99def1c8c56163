namespace Tessaron.Battle.UI;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Lets the player choose the value that all icons of weapons tell in battle.</summary>
public sealed class WeaponViewStatusDialog : CommonDialog
{
    [Field] List<ViewStatusButton> viewStatusButtonDataList;

    public override void OpenDialog()
    {
        ShowChoice();
        base.OpenDialog();
    }

    /// <param name="weaponViewType">One that isn't offered stands for the first.</param>
    public void SetViewStatusType(WeaponSortType weaponViewType)
    {
        BattleUtility.I.WeaponViewStatusType =
            (viewStatusButtonDataList.Find(entry => entry.viewStatusType == weaponViewType) ?? viewStatusButtonDataList[0]).viewStatusType;
        ShowChoice();
        CloseDialog();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var entry in viewStatusButtonDataList)
            entry.button.SetClick(() => SetViewStatusType(entry.viewStatusType));
    }

    void ShowChoice()
    {
        foreach (var entry in viewStatusButtonDataList)
            entry.chosenMark.IsActiveSelf = entry.viewStatusType == BattleUtility.I.WeaponViewStatusType;
    }
}
