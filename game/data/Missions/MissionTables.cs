namespace Tessaron.Data;

using System.Globalization;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A mission; its category and its number name it.</summary>
[Table(MasterKind.Mission)]
public sealed class MissionData : MasterDataBase
{
    [JsonKey("a")] public int Id;
    [JsonKey("b")] public MissionType Type;
    [JsonKey("c")] public int Category;
    [JsonKey("d")] public int MissionId;

    /// <summary>The mission to be completed first, if any.</summary>
    [JsonKey("e")] public int ReleaseCategory;

    [JsonKey("f")] public int ReleaseId;
    [JsonKey("g")] public MissionJudge Judge;
    [JsonKey("h")] public long StartTime;
    [JsonKey("i")] public long EndTime;
    [JsonKey("j")] public List<ItemPatternData> ItemList = [];

    /// <summary>The mission is done when its counter gets here.</summary>
    [JsonKey("k")] public long TargetValue;

    [JsonKey("l"), Flag(FlagRule.NonZero)] public bool IsBeginner;
    [JsonKey("m")] public int Order;

    /// <summary>The home page shows the lowest one above 0.</summary>
    [JsonKey("n")] public int HomeId;

    [JsonKey("o1", "o2", "o3", "o4", "o5")] public LocalText Title = new();
    [JsonKey("p1", "p2", "p3", "p4", "p5")] public LocalText Condition = new();

    /// <summary>What it asks is locked before.</summary>
    [JsonKey("q")] public int FromRank;

    public string NowTextTitle => Title;

    public string NowTextCondition => DataStore.User.GetUserRank() >= FromRank ? Condition
        : string.Format(CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.MainMenu, "Mission_FromRank", -1), Condition, FromRank);
}

public static partial class DataStore
{
    public static partial class Mission
    {
        public static List<MissionData> LoadMaster() => Master.Load<MissionData>();
    }
}
