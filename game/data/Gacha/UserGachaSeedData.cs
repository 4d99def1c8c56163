namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>From which the next draw of a gacha comes, so that a restart changes nothing.</summary>
public sealed class UserGachaSeedData
{
    [JsonKey("a")] public string Id = "";
    [JsonKey("b")] public GachaMode Mode;
    [JsonKey("c")] public int Seed;
    [JsonKey("d")] public GachaTicketType TicketRarity;
}
