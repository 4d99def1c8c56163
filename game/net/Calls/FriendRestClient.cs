/*
 * Sends friend and friend request calls through RestClient.FriendApi and reads counts and user
 * lists from the replies. Fetching the friend count or the friend list also saves the number of
 * friends for the missions, before the caller is called back. The three calls that send, accept or
 * delete a request pass their errors through RequestErrorHandling, which chooses between the
 * caller and an error dialog; the other calls give errors straight to onError.
 */
namespace Tessaron.Network;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Util;

/// <summary>Asks the game server about the player's friends, and calls back with records.</summary>
public static class FriendRestClient
{
    /// <summary>The player has as many friends as there is room for.</summary>
    public const int ListFull = 40040, NoRoomForAnother = 40041;

    public static void InitializeFriend(Action? completed, Action<int>? onError) => RestClient.FriendApi.InitializeFriend().Tell(completed, onError);

    public static void GetFriendCount(Action<int> completed, Action<int>? onError) =>
        RestClient.FriendApi.GetFriendCount().Tell(reply => (int)reply.ReadNumber("count"), count =>
        {
            // Saved before completed runs, so a caller that looks at missions in its callback
            // already finds the new count.
            TellMissions(count);
            completed(count);
        }, onError);

    public static void GetFriendList(Action<(int Limit, List<UserData> Friends)> completed, Action<int>? onError, bool isBackGround) =>
        RestClient.FriendApi.GetFriendList(isBackGround).Tell(reply => ((int)reply.ReadNumber("limits"), reply.ReadList<UserData>()), answer =>
        {
            // The missions get the number of friends in the list, not the limit: with a limit of
            // 50 and 12 friends, 12 is saved. Item2 is the list, because the tuple built by the
            // reader has no names.
            TellMissions(answer.Item2.Count);
            completed(answer);
        }, onError);

    /// <summary>
    /// Doesn't renew the number kept for the missions; that happens when the count or the list is
    /// fetched next.
    /// </summary>
    public static void DeleteFriend(string friendId, Action? completed, Action<int>? onError) =>
        RestClient.FriendApi.DeleteFriend(friendId).Tell(completed, onError);

    /// <summary>
    /// The limit comes under "count" here, but under "limits" in the reply to GetFriendList.
    /// </summary>
    public static void GetFriendLimitCount(Action<int> completed, Action<int>? onError) =>
        RestClient.FriendApi.GetFriendLimit().Tell(reply => (int)reply.ReadNumber("count"), completed, onError);

    /// <summary>
    /// The new limit is passed on unchecked, and nothing is stored here; GetFriendLimitCount reads
    /// it back from the server.
    /// </summary>
    public static void ChangeFriendLimit(int newLimit, Action? completed, Action<int>? onError) =>
        RestClient.FriendApi.ChangeFriendLimit(newLimit).Tell(completed, onError);

    public static void GetFriendRequestCount(Action<int> completed, Action<int>? onError, bool isBackGround) =>
        RestClient.FriendApi.GetFriendRequestCount(isBackGround).Tell(reply => (int)reply.ReadNumber("count"), completed, onError);

    public static void GetFriendRequestList(Action<List<UserData>> completed, Action<int>? onError) =>
        RestClient.FriendApi.GetFriendRequestList().Tell(reply => reply.ReadList<UserData>(), completed, onError);

    /// <param name="onError">Hears only that a list is full; of all else the player is told. So it is with every request.</param>
    public static void SendFriendRequest(string friendId, Action? completed, Action<int>? onError) =>
        RestClient.FriendApi.SendFriendRequest(friendId).Tell(completed, code => RequestErrorHandling(code, onError));

    /// <summary>
    /// A new friend isn't counted for the missions here. Fetch the count or the list afterwards if
    /// they should know.
    /// </summary>
    public static void AcceptFriendRequest(string friendId, Action? completed, Action<int>? onError) =>
        RestClient.FriendApi.AcceptFriendRequest(friendId).Tell(completed, code => RequestErrorHandling(code, onError));

    public static void DeleteFriendRequest(string friendId, Action? completed, Action<int>? onError) =>
        RestClient.FriendApi.DeleteFriendRequest(friendId).Tell(completed, code => RequestErrorHandling(code, onError));

    static void TellMissions(int friends) => DataStore.Mission.SaveJudgeData(MissionJudge.OnceFriendCount, friends);

    static void RequestErrorHandling(int code, Action<int>? onError)
    {
        // The "or" belongs to the pattern, so the null test holds for both codes. 40040 with a
        // handler goes to the handler and opens no dialog; 40040 without one opens the dialog, and
        // so does any other code, in which case the handler isn't called.
        if (code is ListFull or NoRoomForAnother && onError != null)
            onError(code);
        else
            Director.I.Dialog.OpenErrorDialog(code);
    }
}
