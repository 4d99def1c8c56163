namespace Tessaron.Data.Network;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>What comes on top of a draw.</summary>
public sealed class Present
{
    [JsonKey("id")] public int Id;
    [JsonKey("type")] public ItemType Type;
    [JsonKey("n")] public int Quantity;
}
