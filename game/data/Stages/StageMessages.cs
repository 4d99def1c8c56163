namespace Tessaron.Data.Network;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>An event that can be played now.</summary>
public sealed class QuestEventData
{
    [JsonKey("id"), RowOf<EventStageNameData>] public int QuestId;
    [JsonKey("tc")] public int TryLimitCount;

    /// <summary>When a try counts.</summary>
    [JsonKey("mtc")] public TrackPoint TrackPoint;

    [JsonKey("ctd")] public CoolTimeDisplay CoolTimeDisplay;
    [JsonKey("ct")] public int CoolTime;
    [JsonKey("rt")] public long RemainingTime;
    [JsonKey("ver")] public int Version;

    /// <summary>Names the period for which the tries count.</summary>
    [JsonKey("ut")] public long UpdateToken;
}

/// <summary>What a quest says while it can't be played.</summary>
public enum CoolTimeDisplay { None, RemainingTime }
