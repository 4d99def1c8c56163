namespace Tessaron.Define;

using Tessaron.Data;
using Tessaron.Data.Network;

public static partial class Define
{
    /// <summary>Presents of a server as rewards of the game.</summary>
    public static List<ItemPatternData> GetItemPatternData(IEnumerable<MessageItemData> serverDataList) =>
        [.. serverDataList.Select(item => new ItemPatternData(item.Type, item.Id, item.Quantity))];
}
