namespace Tessaron.Data;

using Tessaron.Engine;

/// <summary>What has gathered while the player was away. Times are Unix seconds of the server's clock.</summary>
public sealed class UserOffLineData
{
    [JsonKey("a")] public int Experience;
    [JsonKey("b")] public long FinalCalculationTime;
    [JsonKey("c")] public long Gold;
    [JsonKey("d")] public long FinalReceiveTime;
}
