/*
 * Builds the calls to the cooperation server, whose login is kept apart from that of the main
 * server. Init has to come first, because CreateCooperationUser and CooperationLogin put UserId
 * into their bodies as it stands when they are called. The reply to CooperationLogin runs through
 * Begin, which files the token in the shared logins under InvokeUrlKind.Cooperation. Calls made
 * through Send and Tell go out under that same kind.
 */
namespace Tessaron.Network;

using R3;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using static Tessaron.Network.ServerConfig;

public static partial class RestClient
{
    /// <summary>The server that our games share: links between them, and the missions of each for the others.</summary>
    public static class CooperationApi
    {
        /// <summary>The number of this game there.</summary>
        public const int AppId = (int)CooperationAppli.Tessaron;

        /// <summary>
        /// True as soon as Init has been given an id, so it says nothing about whether
        /// CooperationLogin has succeeded.
        /// </summary>
        public static bool IsInitialized => UserId != null;

        /// <summary>The player's id in this game; null before anybody has asked for the server.</summary>
        public static string? UserId { get; private set; }

        /// <summary>The digest of the login proves who asks. The login itself is no business of the other games.</summary>
        static string OwnLogin => Digest.Sha256(GetJWT(InvokeUrlKind.Main));

        /// <summary>Names the player. Somebody else has to log in anew.</summary>
        public static void Init(string userId)
        {
            // The same id again keeps the login: Init("a") twice resets once, and Init("b") after
            // it resets again.
            if (UserId == userId)
                return;
            UserId = userId;
            ResetJWT(InvokeUrlKind.Cooperation);
        }

        public static Observable<ResultData> CooperationMaintenaceInfo() => PostWithApiKey("/cooperation", kind: InvokeUrlKind.Cooperation);

        /// <summary>
        /// OwnLogin is worked out while the body is built, so the digest is of the main login at
        /// the moment of the call, not of the subscription. The reply doesn't pass through Begin,
        /// unlike that of CooperationLogin.
        /// </summary>
        public static Observable<ResultData> CreateCooperationUser(string userName, string password) => PostWithApiKey(
            "/user/create",
            new() { ["appId"] = AppId, ["userId"] = UserId, ["name"] = Clean(userName), ["passwd"] = password, ["login"] = OwnLogin },
            InvokeUrlKind.Cooperation);

        public static Observable<ResultData> CooperationLogin(string password, bool isBackground)
        {
            string body = Json.Write(new JsonMap { ["appId"] = AppId, ["userId"] = UserId, ["passwd"] = password });
            var reply = isBackground
                ? ObservableSendRequestBackGroundWithApiKey(RequestType.Post, "/login", body, kind: InvokeUrlKind.Cooperation)
                : ObservableSendRequestWithApiKey(RequestType.Post, "/login", body, kind: InvokeUrlKind.Cooperation);
            // Do runs Begin before the reply goes on, so whoever continues from it finds the login
            // in place. An exception in Do would otherwise travel as an error that doesn't end the
            // stream; OnErrorResumeAsFailure makes it the failed end.
            return reply.Do(Begin).OnErrorResumeAsFailure();
        }

        public static Observable<ResultData> GetTargetUserName(int targetAppID, string targetUserID) => Tell("/user/name/v2", targetAppID, targetUserID);

        public static Observable<ResultData> ChangeTargetUserName(string userName) => Send("/user/name/update", new() { ["value"] = Clean(userName) });

        public static Observable<ResultData> GetAppList() => Send("/cooperation/app/list");

        /// <summary>
        /// Like the three calls after it, this differs from its neighbours just in the path:
        /// CooperationApply(3, "x") sends {"target":{"appId":3,"userId":"x"}}.
        /// </summary>
        public static Observable<ResultData> CooperationApply(int targetAppID, string targetUserID) =>
            Tell("/cooperation/apply", targetAppID, targetUserID);

        public static Observable<ResultData> CooperationReject(int targetAppID, string targetUserID) =>
            Tell("/cooperation/application/reject", targetAppID, targetUserID);

        public static Observable<ResultData> CooperationRelease(int targetAppID, string targetUserID) =>
            Tell("/cooperation/release", targetAppID, targetUserID);

        public static Observable<ResultData> CooperationAccept(int targetAppID, string targetUserID) =>
            Tell("/cooperation/accept", targetAppID, targetUserID);

        /// <summary>
        /// Select is lazy, so the entries are made when the body is enumerated. The array and its
        /// missions must stay unchanged until then.
        /// </summary>
        public static Observable<ResultData> UpdateAchievement(CooperationMissionInfo[] missions, bool isBackground) =>
            Send("/cooperation/achievement/update", new() { ["missionList"] = missions.Select(DescribeAchievement) }, isBackground);

        public static Observable<ResultData> GetAchievementList() => Send("/cooperation/achievement/list");

        /// <summary>
        /// Several lists of one game become one entry: lists for app 2 with a, app 3 with b and app
        /// 2 with c give 2 with a and c, then 3 with b. An empty array gives an empty receivedList,
        /// and a mission named twice stays in twice.
        /// </summary>
        public static Observable<ResultData> ReceiveReward(CooperationReceivedMissionList[] missions) => Send("/cooperation/reward/receive", new()
        {
            ["receivedList"] = missions.GroupBy(list => list.AppId).Select(app => new JsonMap
            {
                ["appId"] = app.Key,
                ["missionList"] = app.SelectMany(list => list.MissionList).Select(Describe),
            }),
        });

        static void Begin(ResultData reply)
        {
            if (reply.JsonObject is not { } data)
                throw new InvalidJWTException(UnreadableLogin);
            // A token that is missing, empty or no string clears the login, so that one from an
            // earlier reply doesn't live on.
            if (data.GetValueOrDefault("token") is string { Length: > 0 } login)
                logins[InvokeUrlKind.Cooperation] = login;
            else
                ResetJWT(InvokeUrlKind.Cooperation);
        }

        static Observable<ResultData> Send(string path, JsonMap? body = null, bool isBackground = false) =>
            Post(path, body, isBackground, InvokeUrlKind.Cooperation);

        /// <summary>Calls about the player of another game.</summary>
        static Observable<ResultData> Tell(string path, int appId, string userId) =>
            Send(path, new() { ["target"] = new JsonMap { ["appId"] = appId, ["userId"] = userId } });

        static JsonMap Describe(CooperationMissionInfo mission) => new() { ["type"] = mission.Type, ["id"] = mission.Id };

        /// <summary>Only missions that come back have an end.</summary>
        static JsonMap DescribeAchievement(CooperationMissionInfo mission)
        {
            // Describe makes a new map at each call, so the entry added here can't turn up in the
            // maps that ReceiveReward sends.
            var achievement = Describe(mission);
            // Special missions go out without the key, not with a null in it.
            if (mission.Type != CooperationMissionType.Special)
                achievement["deadline"] = mission.Deadline;
            return achievement;
        }
    }
}
