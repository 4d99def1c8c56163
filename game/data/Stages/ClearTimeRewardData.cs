namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>What a quick climb earns.</summary>
public sealed class ClearTimeRewardData
{
    /// <summary>Earned in so many seconds or fewer.</summary>
    [JsonKey("a")] public float ClearTime;

    [JsonKey("b"), RowByType(nameof(Type))] public int Id;
    [JsonKey("c")] public int Quantity;
    [JsonKey("d")] public ItemType Type;
}
