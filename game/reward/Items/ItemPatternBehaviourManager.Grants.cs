namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;

// What is given.
public sealed partial class ItemPatternBehaviourManager
{
    public void AddItemToUser(IList<ItemPatternData> datas) => AddItemToUser(datas, PaymentType.Free);

    public void AddItemToUser(IList<ItemPatternData> datas, PaymentType paymentType) => throw new NotImplementedException();

    public void AddItemToUser(ItemPatternData data) => AddItemToUser(data, PaymentType.Free);

    public void AddItemToUser(ItemPatternData data, PaymentType paymentType) => AddItemToUser(data.Type, data.Id, data.Quantity, paymentType);

    public void AddItemToUser(ItemType type, int id, int count) => AddItemToUser(type, id, count, PaymentType.Free);

    public void AddItemToUser(ItemType type, int id, int count, PaymentType paymentType) => throw new NotImplementedException();

    public void AddItemToUser(ItemType[] types, int[] ids, int[] counts, PaymentType paymentType) => throw new NotImplementedException();

    /// <summary>What goes beyond the limit is lost, and the player is told.</summary>
    public void AddGold(long addValue, PaymentType paymentType) => throw new NotImplementedException();

    /// <summary>What goes beyond the limit is lost, and the player is told.</summary>
    public void AddGem(long addValue, PaymentType paymentType) => throw new NotImplementedException();

    /// <summary>Tickets for duels that don't come back by themselves.</summary>
    public void AddPvpBadge(int addValue) => throw new NotImplementedException();
}
