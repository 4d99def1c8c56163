/*
 * Describes a row of the cooperation mission table, which ties a mission number and type to
 * another app and to a reward.
 */
namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A mission that is shared with another app.</summary>
[Table(MasterKind.CooperationMission)]
public sealed class MasterCooperationMissionData : MasterDataBase
{
    [JsonKey("a")] public int Id;
    [JsonKey("b")] public CooperationAppli Appli;
    [JsonKey("c")] public int MissionId;
    [JsonKey("d"), Flag] public bool IsEnabled;
    [JsonKey("e")] public CooperationMissionType MissionType;
    [JsonKey("f")] public CooperationMissionReward RewardItem;
    /// <summary>
    /// How many of RewardItem the mission gives.
    /// </summary>
    [JsonKey("g")] public int RewardAmount;
}
