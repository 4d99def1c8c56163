namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

public static partial class DataStore
{
    /// <summary>Downloaded banners, each under its own id.</summary>
    public static class Banner
    {
        const string File = Define.SaveFileName.BannerFile;

        public static void SaveGacha(UserBannerData banner) => SaveData(File, banner.Id, JsonRecord.Write(banner));

        public static UserBannerData? GetGacha(string id) =>
            GetGachaText(id) is { Length: > 0 } text ? JsonRecord.Read<UserBannerData>(text) : null;

        /// <summary>As it is saved; empty if there is none. Reading it takes its time.</summary>
        public static string GetGachaText(string id) => LoadData(File, id, "");

        /// <inheritdoc cref="GetGachaText"/>
        public static List<(string Id, string Text)> GetAllGachaTexts() => [.. GetFileKeys(File).Select(id => (id, GetGachaText(id))).Where(banner => banner.Item2 != "")];

        public static List<UserBannerData> GetAllGachaData() => GetAllGachaTexts().ConvertAll(banner => JsonRecord.Read<UserBannerData>(banner.Text));

        public static void DeleteGacha(string id) => DeleteFileKey(File, id);

        public static void DeleteAllGacha() => DeleteFile(File);
    }
}

/// <summary>A downloaded picture.</summary>
public sealed class UserBannerData
{
    [JsonKey("a")] public string Id = "";

    /// <summary>On the content server.</summary>
    [JsonKey("b")] public string FileName = "";

    [JsonKey("c")] public byte[] ImageByte = [];

    /// <summary>When it can go, in Unix seconds of this device's clock.</summary>
    [JsonKey("d")] public long Expiry;

    [JsonKey("e")] public LocalizeType LocalizeType;
}
