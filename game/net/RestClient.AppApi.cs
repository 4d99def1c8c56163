/*
 * Sends the game's general requests and prepares their replies. Calls that must work before login
 * carry the API key, the others the token that Begin stores in logins, so Login has to come first.
 * Foreground calls pass through Ask, which turns a declined retry into the way back to the title;
 * background calls just end empty when no answer comes. Replies whose contents are packed go
 * through Unpack before the caller sees them.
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
        /// Must be digits: ReplyReading parses a failure's message as a number, so onError gets
        /// 50016.
        /// </summary>
        const string UnreadableLogin = "50016";

        /// <summary>
        /// Begin runs before the reply is handed on, so whoever hears it finds the token stored.
        /// What Begin throws would only be an error along the way; the last step makes it the end
        /// of the stream. A declined retry isn't caught here but reaches the caller.
        /// </summary>
        public static Observable<ResultData> Login(LoginInfo info) =>
            ObservableSendRequestWithApiKey(RequestType.Post, "/login", JsonRecord.Write(info)).Do(Begin).OnErrorResumeAsFailure();

        public static Observable<ResultData> GetAppData() => Ask(ObservableSendRequestWithApiKey(RequestType.Get, "/appdata"));

        public static Observable<ResultData> GetNoticeInfo() => Unpack(Ask(ObservableSendRequestWithApiKey(RequestType.Get, "/webview")));

        public static Observable<ResultData> GetManifest() => Unpack(Ask(ObservableSendRequestWithApiKey(RequestType.Get, "/manifest")));

        public static Observable<ResultData> GetAssetAndMasterSize(string platform) =>
            Unpack(Ask(ObservableSendRequestWithApiKey(RequestType.Post, "/assetsize", Json.Write(new JsonMap { ["pf"] = platform }))));

        /// <summary>
        /// Only the foreground call can ask the player, so only it needs Ask.
        /// </summary>
        public static Observable<ResultData> GetServerTime(bool isBackGround) => isBackGround
            ? ObservableSendRequestBackGroundWithApiKey(RequestType.Get, "/time")
            : Ask(ObservableSendRequestWithApiKey(RequestType.Get, "/time"));

        /// <summary>
        /// The id is escaped because it stands in a query: "a&amp;b" goes out as "a%26b".
        /// </summary>
        public static Observable<ResultData> GetGachaData(string gachaId) =>
            Unpack(Ask(ObservableSendRequestWithJWT(RequestType.Get, $"/gacha?gacha_id={Uri.EscapeDataString(gachaId)}")));

        /// <summary>Logs what the device has drawn.</summary>
        public static Observable<ResultData> SaveGachaResult(string gachaId, List<string> resultList, bool isBackGround) =>
            SendWithJWT(RequestType.Post, "/gacha", isBackGround, new JsonMap { ["gid"] = gachaId, ["data"] = resultList });

        public static Observable<ResultData> GetGachaEventHeld(bool isBackGround) => SendWithJWT(RequestType.Get, "/gacha/event/isheld", isBackGround);

        public static Observable<ResultData> GetEventQuestList(bool isBackGround) => Unpack(SendWithJWT(RequestType.Get, "/quests/list", isBackGround));

        public static Observable<ResultData> StartUserSaveDataDeleting() =>
            SendWithJWT(RequestType.Post, "/account/delete", false, new JsonMap { ["did"] = DataDeleteDid });

        /// <summary>
        /// Sent with the API key, so it works at the start of the game, before any login; the
        /// player's id therefore travels in the body.
        /// </summary>
        public static Observable<ResultData> GetUserSaveDataDeletingStatus() =>
            Ask(ObservableSendRequestWithApiKey(RequestType.Post, "/account/state", Json.Write(new JsonMap { ["uid"] = DataStore.User.GetId(), ["did"] = DataDeleteDid })));

        /// <summary>
        /// Also runs when a call logs in anew after its token was refused.
        /// </summary>
        static void Begin(ResultData reply)
        {
            Director.I.Tracking.TrackEventAnalytics(AnalyticsTrackingDefine.Login, 0);
            // JsonObject is null when the reply's data isn't an object. The count need only be
            // present, but the token must be a string and "rw" a real bool; a text "true" is
            // refused.
            if (reply.JsonObject is not { } data || !data.TryGetValue("lcnt", out object? count)
                || data.GetValueOrDefault("token") is not string login || data.GetValueOrDefault("rw") is not bool isNewWeek)
                throw new InvalidJWTException(UnreadableLogin);
            // Overwrites the token of an earlier login; from here on ExistJWT is true for Main.
            logins[ServerConfig.InvokeUrlKind.Main] = login;
            DataStore.Login.SetLoginCount(Convert.ToInt32(count, CultureInfo.InvariantCulture));
            DataStore.Login.EnableResetWeekly(isNewWeek);
        }
    }

    /// <summary>
    /// Without a Main login even a background call opens the dialog that leads to the title.
    /// </summary>
    static Observable<ResultData> SendWithJWT(RequestType type, string resourcePath, bool isBackGround, JsonMap? body = null)
    {
        string? text = body == null ? null : Json.Write(body);
        return isBackGround ? ObservableSendRequesBackGroundWithJWT(type, resourcePath, text) : Ask(ObservableSendRequestWithJWT(type, resourcePath, text));
    }

    /// <summary>Who doesn't want to try again goes back to the title.</summary>
    static Observable<ResultData> Ask(Observable<ResultData> reply) => reply.Catch((RetryCancelException _) => ReturnTop());

    /// <summary>
    /// A stream that ended empty stays empty, as nothing is there to unpack.
    /// </summary>
    static Observable<ResultData> Unpack(Observable<ResultData> reply) => reply.Then(packed => packed.InflateAndDeserializeObservable());
}
