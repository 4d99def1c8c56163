namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A rank of the player.</summary>
[Table(MasterKind.UserRank, IsBuiltIn = true)]
public sealed class UserRankData : MasterDataBase
{
    [JsonKey("a")] public int Level;
    [JsonKey("c")] public int MaxStamina;

    /// <summary>So many levels of potentials, all together.</summary>
    [JsonKey("d")] public int PotentialBoostLimit;

    [JsonKey("f")] public List<ItemPatternData> ItemList = [];

    /// <summary>The experience at which the rank begins, in each version of the table, the newest last: players who earned theirs by an older one keep their rank and their way from its start.</summary>
    [JsonKey("bb")] public List<int> TotalExperiences = [];

    /// <summary>The newest version of the experience table.</summary>
    public int ExperienceVersion => Math.Max(0, TotalExperiences.Count - 1);

    /// <summary>The experience at which the rank begins.</summary>
    public int TotalExperience => SwitchPreviousExperience(ExperienceVersion);

    /// <summary>The experience at which the rank begins, in the version in which a player earned it.</summary>
    public int SwitchPreviousExperience(int userVersion) =>
        TotalExperiences.Count == 0 ? 0 : TotalExperiences[Math.Min(ExperienceVersion, userVersion)];
}

public static partial class DataStore
{
    public static class UserRank
    {
        public static List<UserRankData> LoadMaster() => Master.Load<UserRankData>();
    }
}
