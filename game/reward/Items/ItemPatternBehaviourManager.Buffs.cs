namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;
using Define = Tessaron.Define.Define;

// Jams and other things that work for a while. One that is open doesn't count as stock.
public sealed partial class ItemPatternBehaviourManager
{
    /// <summary>Opens one. A second one begins anew.</summary>
    /// <returns>False, and nothing has changed, if there is none.</returns>
    public bool StartBuff(ItemData itemData)
    {
        if (!userItemDataDic.TryGetValue(itemData.Id, out var item) || item.Quantity < 1)
            return false;
        Change(item, () =>
        {
            item.Quantity--;
            item.IsUse = true;
            if (itemData.ItemUseType == ItemUseType.Count)
                item.EndTime = itemData.Time;
            else if (itemData.ItemUseType == ItemUseType.Time)
                item.EndTime = Status.GetNowTime() + itemData.Time * UserCommonManager.UnitMinute;
        });
        return true;
    }

    /// <summary>Puts one back that lasts for some battles. Once a battle was fought with it, it is gone.</summary>
    /// <returns>False, and nothing has changed, if none is open.</returns>
    public bool CancelBuff(ItemData itemData)
    {
        if (itemData.ItemUseType != ItemUseType.Count || userItemDataDic.GetValueOrDefault(itemData.Id) is not { IsUse: true } item)
            return false;
        Change(item, () =>
        {
            if (item.EndTime >= itemData.Time)
                item.Quantity = Math.Min(item.Quantity + 1, Define.MaxItem);
            (item.IsUse, item.EndTime) = (false, 0);
        });
        return true;
    }

    public void EndBuff(UserItemData item) => Change(item, () => (item.IsUse, item.EndTime) = (false, 0));

    /// <summary>Whether it works still; one whose time is over is ended.</summary>
    public bool CheckBuff(ItemData itemData)
    {
        if (userItemDataDic.GetValueOrDefault(itemData.Id) is not { IsUse: true } item)
            return false;
        long end = itemData.ItemUseType switch { ItemUseType.Count => 0, ItemUseType.Time => Status.GetNowTime(), _ => long.MinValue };
        if (item.EndTime > end)
            return true;
        EndBuff(item);
        return false;
    }

    void Change(UserItemData item, Action change)
    {
        Commit(() =>
        {
            change();
            DataStore.Item.SaveItem(item);
        });
        UpdateStockCountEvent();
    }
}
