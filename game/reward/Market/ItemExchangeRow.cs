/*
 * Shows one offer of the list in ItemExchangeManager and takes the tap on its button. SetScroll
 * wires the row, SetData then gives it an index, and RefreshView draws the same offer again after
 * a change. A tap leads through Ask to a tip or to the confirmation dialog.
 */
namespace Tessaron.Item.ItemExchange;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>One offer of the market.</summary>
public sealed class ItemExchangeRow : Component
{
    public static readonly ByteColor EnoughColorButton = ColorDefine.ExchangeButton, NotEnoughColorButton = ColorDefine.NotEnoughToExchangeButton;

    [Field] CommonScrollButton okButton;
    [Field] ExchangeIconGroup iconGroup;

    int index;

    /// <summary>
    /// Looked up at each read, so the row follows the manager's list; index must lie within it.
    /// </summary>
    ExchangeItemData Trade => ItemExchangeManager.I.ExchangeItemDataList[index];

    /// <param name="scroll">The list, which a drag on the row moves.</param>
    public void SetScroll(ScrollView scroll)
    {
        okButton.SetScroll(scroll);
        okButton.SetClick(Ask);
        iconGroup.SetScroll(scroll);
    }

    public void SetData(int index)
    {
        this.index = index;
        RefreshView();
    }

    public void RefreshView()
    {
        // Must come first: the two lines below read IsAllEnough from the group.
        iconGroup.SetViewData(Trade, true, 1);
        okButton.IsEnable = iconGroup.IsAllEnough;
        okButton.SetColor(iconGroup.IsAllEnough ? EnoughColorButton : NotEnoughColorButton);
    }

    void Ask()
    {
        var (road, goods) = (ItemPatternBehaviourManager.I, Trade.ExchangeItem);
        // Room that just fits is enough: goods of 5 need 5 free places, and with 4 only the tip
        // opens.
        if (road.GetRoom(goods.Type, goods.Id) < goods.Quantity)
            Director.I.Dialog.OpenTipsDialog(string.Format(Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 48), road.GetItemName(goods)));
        else
            ItemExchangeManager.I.OpenItemExchangeConfirmationDialog(index);
    }
}
