/*
 * Builds the requests for login, game data, downloads, gacha, events and account deletion, each as
 * an observable that AppRestClient subscribes to through Tell. Some go through the helpers with an
 * API key, login among them, and others through plain Get and Post; replies that need it pass
 * through Unpack before they are read. Login is the one request that changes state: Begin stores
 * the token in logins and the count and weekly flag in DataStore.
 */
namespace Tessaron.Network;

using System.Globalization;
using R3;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

public static partial class RestClient
{
    /// <summary>What the game asks as a whole: login, status, downloads, gacha and events.</summary>
    public static class AppApi
    {
        /// <summary>Which of a player's devices; there is one.</summary>
        public const string DataDeleteDid = "default";

        /// <summary>
        /// Begin runs inside the stream, so the token is stored before any subscriber sees the
        /// reply. If Begin throws, OnErrorResumeAsFailure ends the stream as failed, and an
        /// unreadable login reaches the caller as an error and not as a success.
        /// </summary>
        public static Observable<ResultData> Login(LoginInfo info) =>
            ObservableSendRequestWithApiKey(RequestType.Post, "/login", JsonRecord.Write(info)).Do(Begin).OnErrorResumeAsFailure();

        public static Observable<ResultData> GetAppData() => GetWithApiKey("/appdata");

        public static Observable<ResultData> GetNoticeInfo() => Unpack(GetWithApiKey("/webview"));

        public static Observable<ResultData> GetManifest() => Unpack(GetWithApiKey("/manifest"));

        public static Observable<ResultData> GetAssetAndMasterSize(string platform) =>
            Unpack(PostWithApiKey("/assetsize", new() { ["pf"] = platform }));

        /// <summary>
        /// Both branches ask the same path with the API key; only the way of sending differs.
        /// </summary>
        public static Observable<ResultData> GetServerTime(bool isBackGround) => isBackGround
            ? ObservableSendRequestBackGroundWithApiKey(RequestType.Get, "/time")
            : GetWithApiKey("/time");

        /// <summary>
        /// The id is escaped because it becomes part of the address: "a b&amp;c" is sent as
        /// "a%20b%26c", where a bare &amp; would begin another parameter.
        /// </summary>
        public static Observable<ResultData> GetGachaData(string gachaId) => Unpack(Get($"/gacha?gacha_id={Uri.EscapeDataString(gachaId)}"));

        /// <summary>Logs what the device has drawn.</summary>
        public static Observable<ResultData> SaveGachaResult(string gachaId, List<string> resultList, bool isBackGround) =>
            Post("/gacha", new() { ["gid"] = gachaId, ["data"] = resultList }, isBackGround);

        public static Observable<ResultData> GetGachaEventHeld(bool isBackGround) => Get("/gacha/event/isheld", isBackGround);

        public static Observable<ResultData> GetEventQuestList(bool isBackGround) => Unpack(Get("/quests/list", isBackGround));

        public static Observable<ResultData> StartUserSaveDataDeleting() => Post("/account/delete", new() { ["did"] = DataDeleteDid });

        /// <summary>
        /// Goes with the API key and names the player in the body, whereas the start request sends
        /// only the device. Both must use the same DataDeleteDid.
        /// </summary>
        public static Observable<ResultData> GetUserSaveDataDeletingStatus() =>
            PostWithApiKey("/account/state", new() { ["uid"] = DataStore.User.GetId(), ["did"] = DataDeleteDid });

        static void Begin(ResultData reply)
        {
            // The event is tracked before the reply is checked, so a login with an unreadable
            // reply is counted as well.
            Director.I.Tracking.TrackEventAnalytics(AnalyticsTrackingDefine.Login, 0);
            // These tests come before anything is stored, so a reply without a token, a weekly
            // flag or a count leaves the earlier login in place. The token must be text and the
            // flag a true boolean; for the count only its presence is tested.
            if (reply.JsonObject is not { } data || !data.TryGetValue("lcnt", out object? count)
                || data.GetValueOrDefault("token") is not string login || data.GetValueOrDefault("rw") is not bool isNewWeek)
                throw new InvalidJWTException(UnreadableLogin);
            logins[ServerConfig.InvokeUrlKind.Main] = login;
            // The count comes as an untyped object, so it is converted rather than cast: a boxed
            // long can't be cast straight to int, but 5L converts to 5.
            DataStore.Login.SetLoginCount(Convert.ToInt32(count, CultureInfo.InvariantCulture));
            DataStore.Login.EnableResetWeekly(isNewWeek);
        }
    }
}
