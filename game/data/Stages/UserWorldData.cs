namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>The player's tries in a world.</summary>
public sealed class UserWorldData
{
    [JsonKey("a")] public int Id;
    [JsonKey("b")] public StageKind StageKind;

    /// <summary>In the present period.</summary>
    [JsonKey("c")] public int TryCount;

    [JsonKey("d")] public TrackPoint TrackPoint;

    /// <summary>Of the event, when the player last saw it.</summary>
    [JsonKey("e")] public int Version;

    /// <summary>When the server changes it, the tries begin anew.</summary>
    [JsonKey("f")] public long UpdateToken;

    /// <summary>Of the last try, in Unix seconds of the server's clock.</summary>
    [JsonKey("g")] public long TryTiming;

    /// <summary>The difficulty last chosen here.</summary>
    [JsonKey("h")] public int SelectDifficulty;
}
