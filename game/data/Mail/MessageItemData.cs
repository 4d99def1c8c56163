/*
 * Carries one present of a mail as id, type and quantity; Define.GetItemPatternData turns such
 * presents into rewards of the game.
 */
namespace Tessaron.Data.Network;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A present that comes with a mail.</summary>
public sealed class MessageItemData
{
    [JsonKey("iid")] public int Id;
    [JsonKey("type")] public ItemType Type;
    [JsonKey("n")] public int Quantity;

    public MessageItemData() { }

    public MessageItemData(int id, ItemType type, int quantity) => (Id, Type, Quantity) = (id, type, quantity);
}
