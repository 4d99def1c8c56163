/*
 * Sends the requests that concern the whole game through RestClient.AppApi and turns the replies
 * into records, lists or plain values. Each method builds a request and hands it to Tell with the
 * caller's callbacks and, where the reply is needed, a reader for it. ReadSizes and ReadStatus are
 * the readers for replies that need more than a plain record or list. The class keeps no state of
 * its own; what a login brings is stored by RestClient.AppApi before the caller hears of it.
 */
namespace Tessaron.Network;

using System.Globalization;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Asks the game server what concerns the game as a whole, and calls back with records.</summary>
public static class AppRestClient
{
    const string PlatformType = "Android";

    /// <summary>
    /// Takes the login info that UserCommonManager gives and goes on through the overload below, so
    /// both ways of logging in store the same things. AppApi.Login has kept the token and the login
    /// count by the time completed runs.
    /// </summary>
    public static void Login(Action? completed, Action<int>? onError) => Login(UserCommonManager.GetLoginInfo(), completed, onError);

    /// <param name="info">Of an account that may not be saved here yet.</param>
    public static void Login(LoginInfo info, Action? completed, Action<int>? onError) => RestClient.AppApi.Login(info).Tell(completed, onError);

    public static void GetAppData(Action<AppData> completed, Action<int>? onError) =>
        RestClient.AppApi.GetAppData().Tell(ReplyReading.ReadRecord<AppData>, completed, onError);

    public static void GetNoticeInfo(Action<List<NoticeData>> completed, Action<int>? onError) =>
        RestClient.AppApi.GetNoticeInfo().Tell(reply => reply.ReadList<NoticeData>(), completed, onError);

    public static void GetManifest(Action<Manifest> completed, Action<int>? onError) =>
        RestClient.AppApi.GetManifest().Tell(ReplyReading.ReadRecord<Manifest>, completed, onError);

    /// <summary>The bytes of each download.</summary>
    public static void GetAssetAndMasterSize(Action<Dictionary<string, double>> completed, Action<int>? onError) =>
        RestClient.AppApi.GetAssetAndMasterSize(PlatformType).Tell(ReadSizes, completed, onError);

    /// <summary>In seconds since 1970.</summary>
    public static void GetServerTime(Action<long> completed, Action<int>? onError, bool isBackGround) =>
        RestClient.AppApi.GetServerTime(isBackGround).Tell(reply => reply.ReadNumber("time"), completed, onError);

    /// <summary>
    /// The reply is read as a list, but only its first entry is passed on. An empty list gives a
    /// new GachaData with its default values, so completed doesn't get null and can't tell that the
    /// server had no entry.
    /// </summary>
    public static void GetGachaData(string gachaId, Action<GachaData> completed, Action<int>? onError) =>
        RestClient.AppApi.GetGachaData(gachaId).Tell(reply => reply.ReadList<GachaData>().FirstOrDefault() ?? new(), completed, onError);

    public static void SaveGachaResult(string gachaId, List<string> idList, Action? completed, Action<int>? onError, bool isBackGround) =>
        RestClient.AppApi.SaveGachaResult(gachaId, idList, isBackGround).Tell(completed, onError);

    public static void GetGachaEventHeld(Action<GachaEventHeldData> completed, Action<int>? onError, bool isBackGround) =>
        RestClient.AppApi.GetGachaEventHeld(isBackGround).Tell(ReplyReading.ReadRecord<GachaEventHeldData>, completed, onError);

    /// <summary>With the time of the server.</summary>
    public static void GetEventQuestList(Action<(long Time, List<QuestEventData> Quests)> completed, Action<int>? onError, bool isBackGround) =>
        RestClient.AppApi.GetEventQuestList(isBackGround).Tell(reply => (reply.ReadNumber("time"), reply.ReadList<QuestEventData>()), completed, onError);

    /// <summary>
    /// The callback comes with the reply to the start request. How far the deletion has got is
    /// asked with GetUserSaveDataDeletingStatus.
    /// </summary>
    public static void StartUserSaveDataDeleting(Action? complete, Action<int>? onError) =>
        RestClient.AppApi.StartUserSaveDataDeleting().Tell(complete, onError);

    /// <summary>
    /// There is no onError here: a failed request arrives as DeletingStatus.Error through the same
    /// callback. Error thus means that no status could be had, while Failed is an answer of the
    /// server.
    /// </summary>
    public static void GetUserSaveDataDeletingStatus(Action<DeletingStatus> complete) =>
        RestClient.AppApi.GetUserSaveDataDeletingStatus().Tell(ReadStatus, complete, _ => complete(DeletingStatus.Error));

    static Dictionary<string, double> ReadSizes(JsonMap reply)
    {
        var sizes = new Dictionary<string, double>();
        // Numbers and numeric text both pass, because each value is made text first, with the
        // invariant culture both ways so that the device's language can't change the decimal
        // point. 2048 and "2048" both give 2048.0; null becomes empty text and is left out, as is
        // a word. A missing name therefore means an unreadable size, not zero.
        foreach (var (name, value) in reply)
            if (double.TryParse(Convert.ToString(value, CultureInfo.InvariantCulture), CultureInfo.InvariantCulture, out double size))
                sizes.Add(name, size);
        return sizes;
    }

    /// <summary>
    /// The match is exact, capitals included: "RUNNING" gives Running, but "running", null or a
    /// number gives Unknown.
    /// </summary>
    static DeletingStatus ReadStatus(JsonMap reply) => reply["status"] switch
    {
        "RUNNING" => DeletingStatus.Running,
        "SUCCEEDED" => DeletingStatus.Succeeded,
        "FAILED" => DeletingStatus.Failed,
        "TIMED_OUT" => DeletingStatus.TimedOut,
        "ABORTED" => DeletingStatus.Aborted,
        _ => DeletingStatus.Unknown,
    };
}
