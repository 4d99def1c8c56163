namespace Tessaron.Data.Network;

using Tessaron.Engine;

/// <summary>A numbered place in which developers share a saved game. Without data its digest is empty, or that of an empty text.</summary>
public class DebugSaveData
{
    [JsonKey("id")] public int Id;

    /// <summary>When it was filled, as it is shown.</summary>
    [JsonKey("cdate")] public string Date = "";

    [JsonKey("md5")] public string MD5 = "";
    [JsonKey("title")] public string Title = "";

    static readonly string emptyDigest = Digest.Md5("");

    public bool HasData => MD5 != "" && MD5 != emptyDigest;
}

/// <summary>A backup of a player's files.</summary>
public sealed class DebugBackUpData
{
    /// <summary>Two digits each for year, month, day, hour, minute and second, and an ending.</summary>
    [JsonKey("key")] public string Key = "";

    [JsonKey("md5")] public string MD5 = "";
    [JsonKey("savedata")] public string SaveData = "";

    /// <summary>The newest has the largest.</summary>
    public long SortKey { get; set; }

    /// <summary>As it is shown.</summary>
    public string Date { get; set; } = "";
}
