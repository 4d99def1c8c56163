/*
 * Sends the requests about linking this game with others through RestClient.CooperationApi, and
 * reads each reply as a whole record or as a list under a named key. Accounts come first:
 * CreatePassword makes a password, CreateCooperationUser sends it with a name, and
 * CooperationLogin sends it again later. The other calls look up users and games, change the links
 * between them, and exchange achievements and rewards. Nothing is saved here, neither passwords
 * nor replies, so callers must keep what they need again.
 */
namespace Tessaron.Network;

using System.Security.Cryptography;
using Tessaron.Data.Network;

/// <summary>Asks the server that our games share, and calls back with records.</summary>
public static class CooperationRestClient
{
    /// <summary>
    /// With 62 signs to choose from, ten places give 62^10, about 8.4 × 10^17 passwords. Each place
    /// is drawn independently, so a sign may occur more than once.
    /// </summary>
    const int PasswordLength = 10;
    const string PasswordSigns = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";

    /// <summary>For an account that is still to be made.</summary>
    public static string CreatePassword() => RandomNumberGenerator.GetString(PasswordSigns, PasswordLength);

    /// <summary>
    /// The whole reply is the record here, unlike the list calls below, which read one key of it.
    /// </summary>
    public static void GetCooperationMaintenaceInfo(Action<CooperationMaintenanceInfo> completed, Action<int>? onError) =>
        RestClient.CooperationApi.CooperationMaintenaceInfo().Tell(ReplyReading.ReadRecord<CooperationMaintenanceInfo>, completed, onError);

    /// <summary>
    /// The password goes out as given and isn't stored here. The caller has to keep it, since
    /// CooperationLogin asks for it again.
    /// </summary>
    public static void CreateCooperationUser(string userName, string password, Action<CooperationUserCreateData> completed, Action<int>? onError) =>
        RestClient.CooperationApi.CreateCooperationUser(userName, password).Tell(ReplyReading.ReadRecord<CooperationUserCreateData>, completed, onError);

    /// <summary>
    /// Only the password is passed, not the user name. With isBackground the request is made as a
    /// background one.
    /// </summary>
    public static void CooperationLogin(string password, Action<CooperationLoginData> completed, Action<int>? onError, bool isBackground) =>
        RestClient.CooperationApi.CooperationLogin(password, isBackground).Tell(ReplyReading.ReadRecord<CooperationLoginData>, completed, onError);

    /// <param name="targetAppID">The number of another game; the player's id there follows. So it is with all calls.</param>
    public static void GetTargetUserName(int targetAppID, string targetUserID, Action<CooperationUserNameData> completed, Action<int>? onError) =>
        RestClient.CooperationApi.GetTargetUserName(targetAppID, targetUserID).Tell(ReplyReading.ReadRecord<CooperationUserNameData>, completed, onError);

    /// <summary>
    /// In spite of its name it takes no game number and no id of another player, only the new name,
    /// and it calls back without a record.
    /// </summary>
    public static void ChangeTargetUserName(string userName, Action? completed, Action<int>? onError) =>
        RestClient.CooperationApi.ChangeTargetUserName(userName).Tell(completed, onError);

    /// <summary>
    /// The games stand under "appList". The four calls that change a link read the same key, so one
    /// handler can serve all five.
    /// </summary>
    public static void GetAppList(Action<List<CooperationAppInfo>> completed, Action<int>? onError) =>
        RestClient.CooperationApi.GetAppList().Tell(reply => reply.ReadList<CooperationAppInfo>("appList"), completed, onError);

    /// <summary>
    /// Apply, reject, release and accept share one shape: they name the other game and the player
    /// there, and call back with the list from the reply. A caller can show that list without
    /// asking GetAppList again.
    /// </summary>
    public static void CooperationApply(int targetAppID, string targetUserID, Action<List<CooperationAppInfo>> completed, Action<int>? onError) =>
        RestClient.CooperationApi.CooperationApply(targetAppID, targetUserID).Tell(reply => reply.ReadList<CooperationAppInfo>("appList"), completed, onError);

    public static void CooperationReject(int targetAppID, string targetUserID, Action<List<CooperationAppInfo>> completed, Action<int>? onError) =>
        RestClient.CooperationApi.CooperationReject(targetAppID, targetUserID).Tell(reply => reply.ReadList<CooperationAppInfo>("appList"), completed, onError);

    public static void CooperationRelease(int targetAppID, string targetUserID, Action<List<CooperationAppInfo>> completed, Action<int>? onError) =>
        RestClient.CooperationApi.CooperationRelease(targetAppID, targetUserID).Tell(reply => reply.ReadList<CooperationAppInfo>("appList"), completed, onError);

    public static void CooperationAccept(int targetAppID, string targetUserID, Action<List<CooperationAppInfo>> completed, Action<int>? onError) =>
        RestClient.CooperationApi.CooperationAccept(targetAppID, targetUserID).Tell(reply => reply.ReadList<CooperationAppInfo>("appList"), completed, onError);

    /// <summary>Tells what the player has achieved in this game.</summary>
    public static void UpdateAchievement(
        CooperationMissionInfo[] missions, Action<List<CooperationMissionInfo>> completed, Action<int>? onError, bool isBackground) =>
        RestClient.CooperationApi.UpdateAchievement(missions, isBackground)
            .Tell(reply => reply.ReadList<CooperationMissionInfo>("missionList"), completed, onError);

    /// <summary>What the player has achieved in the other games.</summary>
    public static void GetAchievementList(Action<List<CooperationAchievementMissionList>> completed, Action<int>? onError) =>
        RestClient.CooperationApi.GetAchievementList()
            .Tell(reply => reply.ReadList<CooperationAchievementMissionList>("achievementList"), completed, onError);

    /// <summary>
    /// What is sent and what comes back have the same element type, but completed gets the list
    /// read from "receivedList", not the array passed in. Go by the callback's list when marking
    /// rewards as received.
    /// </summary>
    public static void ReceiveReward(
        CooperationReceivedMissionList[] missions, Action<List<CooperationReceivedMissionList>> completed, Action<int>? onError) =>
        RestClient.CooperationApi.ReceiveReward(missions)
            .Tell(reply => reply.ReadList<CooperationReceivedMissionList>("receivedList"), completed, onError);
}
