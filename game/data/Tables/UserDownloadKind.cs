namespace Tessaron.Define;

/// <summary>The values kept in DownloadFile.json.</summary>
public enum UserDownloadKind { MasterData, AssetBundle }

public static partial class Define
{
    static readonly ConstantTable<UserDownloadKind> downloadSaveKeys = new(typeof(DownloadSaveKey));

    public static string KeyName(UserDownloadKind kind) => downloadSaveKeys[kind];

    /// <summary>The keys of DownloadFile.json. The players' files hold these very texts.</summary>
    public static class DownloadSaveKey
    {
        public const string MasterData = "001_MasterData";
        public const string AssetBundle = "002_AssetBundle";
    }
}
