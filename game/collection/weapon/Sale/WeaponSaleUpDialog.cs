/*
 * Confirms a sale in two steps: SetDataAndOpen fills the dialog from the materials that
 * WeaponUpManager holds, and the OK button asks once more before it runs the action from Init. The
 * caution is read at the tap, so Init may come before any text is known.
 */
namespace Tessaron.Weapon.WeaponUp.WeaponSale;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Shows once more what is about to be sold, and what it brings.</summary>
public class WeaponSaleUpDialog : CommonDialog
{
    [Field] CommonButton okButton;
    [Field] CommonInfiniteScroll scroll;
    [Field] CanvasRect materialPfb;
    [Field] Label materialCountText, warningTips, priceText;

    string cautionText = "";

    /// <param name="action">Sells the weapons.</param>
    public void Init(Action action) => okButton.SetClick(() => WeaponUpManager.AskOnceMore(cautionText, 2, action));

    public void SetDataAndOpen(int price)
    {
        OpenDialog();
        // With no close action left, closing the dialog without OK sells nothing.
        SetCloseAction(null);
        int count = WeaponUpManager.I.MaterialsList.Count;
        priceText.Text = Thousands.Write(price);
        materialCountText.Text = string.Format(WeaponUpManager.Text(8), count);
        warningTips.Text = cautionText = WeaponUpManager.I.GetCautionTips();
        scroll.Init(materialPfb, InfoChange, count, ItemInit);
    }

    void ItemInit(List<CanvasRect> items) => items.ForEach(item => item.Get<WeaponClickButton>()!.Init(scroll.Scroll));

    /// <summary>
    /// Reads the shared list by place, while the count was fixed on opening, so the list must not
    /// shrink as long as items are filled.
    /// </summary>
    void InfoChange(CanvasRect item, int index) => item.Get<WeaponClickButton>()!.SetWeaponData(WeaponUpManager.I.MaterialsList[index]);
}
