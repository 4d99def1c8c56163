namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>An event that the player has opened for some time or some tries.</summary>
public sealed class UserOpenStageData
{
    [JsonKey("a")] public int Id;
    [JsonKey("b")] public StageKind StageKind;
    [JsonKey("c")] public int TryLimitCount;

    /// <summary>When it was opened, in Unix seconds of the server's clock.</summary>
    [JsonKey("d")] public long OpenTiming;

    /// <summary>In seconds; −1 has no end.</summary>
    [JsonKey("e")] public long OpenPeriod;
}
