namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;

// What is taken. Whoever asks for a cost looks first whether it is there.
public sealed partial class ItemPatternBehaviourManager
{
    public void RemoveItemToUser(ItemPatternData data) => RemoveItemToUser(data.Type, data.Id, data.Quantity);

    public void RemoveItemToUser(ItemType type, int id, int count) => throw new NotImplementedException();

    public void RemoveItemToUser(IList<ItemPatternData> datas) => throw new NotImplementedException();

    public void RemoveItemToUser(ItemType[] types, int[] ids, int[] counts) => throw new NotImplementedException();

    /// <summary>One of each listed item; gives the records that changed.</summary>
    public List<UserItemData> UseItem(List<int> idList) => throw new NotImplementedException();
}
