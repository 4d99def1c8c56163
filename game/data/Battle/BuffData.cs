namespace Tessaron.Data;

using Tessaron.Battle.Player;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>What strengthens the player in a saved battle.</summary>
public sealed class BuffData
{
    /// <summary>Seconds left; 0 has no end.</summary>
    [JsonKey("time")] public float BuffTimer;

    [JsonKey("value")] public float Value;
    [JsonKey("type")] public BuffType BuffType;

    /// <summary>Who gave it. That isn't saved.</summary>
    public object? BuffSource;

    public BuffData() { }

    public BuffData(BuffManager.BuffController buff) =>
        (BuffTimer, Value, BuffType, BuffSource) = (buff.BuffTimer, buff.Value, buff.BuffType, buff.BuffSource);
}
