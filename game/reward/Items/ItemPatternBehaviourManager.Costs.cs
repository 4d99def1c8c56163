namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

// What is taken. Whoever gives something for it uses Pay; the others look themselves whether it is there.
public sealed partial class ItemPatternBehaviourManager
{
    /// <summary>Takes the costs and does what they pay for, all at one stroke.</summary>
    /// <param name="times">How often the costs are paid.</param>
    /// <returns>False, and nothing has changed, if something is missing.</returns>
    public bool Pay(IList<ItemPatternData> costs, Action goods, int times = 1)
    {
        if (!CheckIsEnough(costs, times))
            return false;
        Commit(() =>
        {
            Take(PriceOf(costs, times));
            goods();
        });
        return true;
    }

    /// <summary>Whether the player has all of it, also where a thing is asked for twice.</summary>
    public bool CheckIsEnough(IList<ItemPatternData> costs, int times = 1)
    {
        var price = PriceOf(costs, times);
        return price.IsPrice && price.Gold <= DataStore.User.GetTotalGold() && price.Gems <= DataStore.User.GetTotalGem()
            && price.Items.All(cost => cost.Value <= QuantityOf(cost.Key));
    }

    public void RemoveItemToUser(ItemPatternData data) => RemoveItemToUser(data.Type, data.Id, data.Quantity);

    public void RemoveItemToUser(ItemType type, int id, long count) => Commit(() => Take(new([(type, id, count)])));

    public void RemoveItemToUser(IList<ItemPatternData> datas) => Commit(() => Take(PriceOf(datas, 1)));

    public void RemoveItemToUser(ItemType[] types, int[] ids, int[] counts) => Commit(() => Take(new(Join(types, ids, counts))));

    /// <summary>Takes one of each listed item.</summary>
    /// <returns>The records that changed.</returns>
    public List<UserItemData> UseItem(List<int> idList) => TakeItems(idList.CountBy(id => id).ToDictionary(count => count.Key, count => (long)count.Value));

    static Gift PriceOf(IList<ItemPatternData> costs, int times) => new(costs.Select(cost => (cost.Type, cost.Id, (long)cost.Quantity * times)));

    void Take(Gift price)
    {
        if (price.Weapons.Count > 0)
            Log.Warning("武器がアイテムから消耗しようとする");
        if (price.Characters.Count > 0)
            Log.Warning("キャラクターがアイテムから消耗しようとする");
        if (price.Experience > 0)
            Log.Warning("経験値消耗しようとする");
        if (price.DuelTickets + price.AlliancePoints > 0)
            Log.Warning("特殊アイテム消耗しようとする");
        if (price.Gold > 0)
            Status.UseGold(price.Gold);
        if (price.Gems > 0)
            Status.UseGem(price.Gems);
        if (price.Items.Count > 0)
            TakeItems(price.Items);
    }

    List<UserItemData> TakeItems(Dictionary<int, long> counts)
    {
        var changed = new List<UserItemData>();
        foreach (var (id, count) in counts)
        {
            if (!userItemDataDic.TryGetValue(id, out var item))
            {
                Log.Warning("持ってないアイテムを消耗しようとする");
                continue;
            }
            if (!IsForEver(id))
                item.Quantity = (int)Math.Max(item.Quantity - count, 0);
            changed.Add(item);
        }
        DataStore.Item.SaveItemLists(changed);
        UpdateStockCountEvent();
        return changed;
    }

    /// <summary>One is enough, and it is never used up.</summary>
    static bool IsForEver(int id) => (ItemKind)id == ItemKind.AdvertisementSkipTicket;
}
