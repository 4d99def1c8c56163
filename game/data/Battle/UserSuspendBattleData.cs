namespace Tessaron.Data;

using Tessaron.Engine;

/// <summary>The wrapping in which a battle is saved.</summary>
public sealed class UserSuspendBattleData
{
    [JsonKey("a")] public int Version;

    /// <summary>When it was saved, in ticks of this device's local time.</summary>
    [JsonKey("b")] public long Time;

    /// <summary>A <see cref="SuspendBattleData"/> as JSON, which another version may not understand.</summary>
    [JsonKey("c")] public string SuspendData = "";
}
