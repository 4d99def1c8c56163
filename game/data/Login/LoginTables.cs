namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>What a player gets for logging in on a day.</summary>
[Table(MasterKind.LoginBonus)]
public sealed class LoginBonusData : MasterDataBase
{
    [JsonKey("a")] public int Id;

    /// <summary>The series; −1 for that of beginners.</summary>
    [JsonKey("b")] public int Version;

    [JsonKey("c")] public int Day;
    [JsonKey("d")] public List<ItemPatternData> ItemList = [];
}

public static partial class DataStore
{
    public static class LoginBonus
    {
        public static List<LoginBonusData> LoadMaster() => Master.Load<LoginBonusData>();
    }
}
