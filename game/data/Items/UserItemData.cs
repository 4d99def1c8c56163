namespace Tessaron.Data;

using Tessaron.Engine;

/// <summary>An item that the player has.</summary>
public sealed class UserItemData
{
    /// <summary>Of its row among the items.</summary>
    [JsonKey("a")] public int Id;

    [JsonKey("b")] public int Quantity;

    /// <summary>Whether one is at work just now.</summary>
    [JsonKey("c")] public bool IsUse;

    /// <summary>When its work ends, in Unix seconds of the server's clock; for items that last for some battles, their number.</summary>
    [JsonKey("d")] public long EndTime;
}
