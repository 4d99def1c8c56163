namespace Tessaron.Item.ItemExchange;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>What a trade costs and what it brings. What is missing is red.</summary>
public sealed class ExchangeIconGroup : Component
{
    /// <summary>More costs than this stand closer together.</summary>
    const int FewCosts = 2;

    public static readonly ByteColor EnoughColorText = new(15, 20, 77), NotEnoughColorText = new(255, 54, 14);

    [Field] CommonItemIcon getItemIcon;
    [Field] CommonItemIcon[] baseItemIconArray;
    [Field] float slotWidth, wideSlotWidth;

    /// <summary>Whether the player has all that it costs.</summary>
    public bool IsAllEnough { get; private set; }

    static ItemPatternBehaviourManager Road => ItemPatternBehaviourManager.I;

    /// <param name="isHideOne">Whether a single thing has no number.</param>
    /// <param name="multiple">How often it is done.</param>
    public void SetViewData(ExchangeItemData data, bool isHideOne, int multiple)
    {
        var goods = data.ExchangeItem;
        Show(getItemIcon, goods);
        getItemIcon.SetRare(goods.Type, Road.GetRare(goods));
        getItemIcon.SetStockCount(Road.GetStockCount(goods), goods.Type);
        long count = (long)goods.Quantity * multiple;
        if (isHideOne)
            getItemIcon.SetCountHideOne(count, "×{0}");
        else
            getItemIcon.SetCountViewOne(count, "{0}");

        IsAllEnough = true;
        var costs = data.ItemList.FindAll(cost => !Road.CheckIsNonItem(cost));
        for (int i = 0; i < baseItemIconArray.Length; i++)
        {
            var icon = baseItemIconArray[i];
            icon.SetActive(i < costs.Count);
            if (i >= costs.Count)
                continue;
            var slot = icon.Get<CanvasRect>()!;
            slot.Size = slot.Size with { X = costs.Count > FewCosts ? slotWidth : wideSlotWidth };
            Show(icon, costs[i]);
            long stock = Road.GetStockCount(costs[i]), needed = (long)costs[i].Quantity * multiple;
            icon.SetCountAndStockCount(stock, needed);
            icon.SetCountColor(stock < needed ? NotEnoughColorText : EnoughColorText);
            IsAllEnough &= stock >= needed;
        }
    }

    /// <param name="scroll">The list, which a drag on an icon moves.</param>
    public void SetScroll(ScrollView? scroll)
    {
        getItemIcon.SetButtonScroll(scroll);
        foreach (var icon in baseItemIconArray)
            icon.SetButtonScroll(scroll);
    }

    /// <summary>A tap tells more of it.</summary>
    static void Show(CommonItemIcon icon, ItemPatternData item)
    {
        icon.SetImageByTypePath(item.Type, Road.GetIconPath(item));
        icon.SetName(Road.GetItemName(item));
        icon.SetButtonClick(() => Road.OpenItemDetailDialog(item));
        Road.SetItemDetailEnable(icon, item);
    }
}
