/*
 * Describes the rows of two master tables, shared missions and linked apps, and loads each as a
 * list through Master.Load. Rows of both tables name their game by the same Appli values.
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
    /// <summary>
    /// FindCooperationMissionDeadLine turns such a type into a period: Repeat_Weekly ends one
    /// second before three o'clock on the next Monday of the shared clock.
    /// </summary>
    [JsonKey("e")] public CooperationMissionType MissionType;
    [JsonKey("f")] public CooperationMissionReward RewardItem;
    /// <summary>
    /// Counted in the unit that RewardItem names.
    /// </summary>
    [JsonKey("g")] public int RewardAmount;
}

/// <summary>Another app of the maker, as players of one language see it.</summary>
[Table(MasterKind.CooperationAppli)]
public sealed class MasterCooperationAppliData : MasterDataBase
{
    [JsonKey("a")] public int Id;
    /// <summary>
    /// One Appli can have a row for each language.
    /// </summary>
    [JsonKey("b")] public LocalizeType Language;
    [JsonKey("c")] public CooperationAppli Appli;

    /// <summary>A page that a tap opens.</summary>
    [JsonKey("g")] public string DeepLink = "";

    [JsonKey("h"), Asset(Define.ResourceLoad.CooperationTapBannerPath)] public string TapBanner = "";
}

public static partial class DataStore
{
    public static partial class Cooperation
    {
        public static List<MasterCooperationAppliData> LoadAppliMaster() => Master.Load<MasterCooperationAppliData>();
        public static List<MasterCooperationMissionData> LoadMissionMaster() => Master.Load<MasterCooperationMissionData>();
    }
}
