namespace Tessaron.Network;

using System.Text;
using R3;
using Tessaron.Engine;
using Tessaron.Util;

public static partial class RestClient
{
    /// <summary>A call to the developers' own server. It knows no keys and no logins, and takes as long as it takes.</summary>
    static Observable<WebReply> ObservableSendRequest(string path, JsonMap body)
    {
        Log.Info(path);
        return ShowLoading(Web.Send(new WebCall(HttpMethod.Post, ServerConfig.InvokeDebugUrl + path)
        {
            Body = Encoding.UTF8.GetBytes(Json.Write(body)),
            Headers = { ["Content-Type"] = "application/json" },
            TimeLimit = Timeout.InfiniteTimeSpan,
        }));
    }

    /// <summary>What developers ask their server: slots for saved games, and backups of players.</summary>
    public static class DebugApi
    {
        public static Observable<WebReply> DownloadData(int id) => ObservableSendRequest("/sd/download", new() { ["id"] = id });

        /// <param name="title">Goes out escaped, and comes back so.</param>
        public static Observable<WebReply> UploadData(int id, string title, string saveData, string md5) => ObservableSendRequest(
            "/sd/upload", new() { ["no"] = id, ["title"] = title.ConvertJsonString(""), ["savedata"] = saveData, ["md5"] = md5 });

        public static Observable<WebReply> UpdateDataList(int startIdx) => ObservableSendRequest("/sd/list", new() { ["startIdx"] = startIdx });

        public static Observable<WebReply> SearchBackUpData(string id, string env) => ObservableSendRequest("/bk/list", new() { ["id"] = id, ["env"] = env });

        public static Observable<WebReply> DownloadBackUpData(string id, string key, string env) =>
            ObservableSendRequest("/bk/download", new() { ["id"] = id, ["sid"] = key, ["env"] = env });
    }
}
