namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A bought pack that pays out a part each day.</summary>
public sealed class DailyPackData
{
    [JsonKey("a")] public DailyPackType Type;
    [JsonKey("b")] public int TotalDays;

    /// <summary>Days still to come.</summary>
    [JsonKey("c")] public int Remaining;

    /// <summary>Of all days together.</summary>
    [JsonKey("d")] public int Quantity;
}
