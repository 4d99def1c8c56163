/*
 * Builds the calls about friends and friend requests, which go to the server under Post's and
 * Get's default kind. Reading is done with Get, and changes go out with Post. Where a single other
 * player is meant, Tell puts the id into the body. Nothing is kept here between calls.
 */
namespace Tessaron.Network;

using R3;

public static partial class RestClient
{
    /// <summary>The player's friends, and who wants to be one.</summary>
    public static class FriendApi
    {
        public static Observable<ResultData> InitializeFriend() => Post("/friends/init");

        public static Observable<ResultData> GetFriendCount() => Get("/friends/count");

        /// <summary>
        /// This list and that of the requests pass through Unpack; the counts and the limit are
        /// handed on as they come.
        /// </summary>
        public static Observable<ResultData> GetFriendList(bool isBackGround) => Unpack(Get("/friends/list", isBackGround));

        public static Observable<ResultData> DeleteFriend(string friendId) => Tell("/friends/delete", friendId);

        public static Observable<ResultData> GetFriendLimit() => Get("/friends/limit");

        public static Observable<ResultData> ChangeFriendLimit(int newLimit) => Post("/friends/limit", new() { ["newLimits"] = newLimit });

        public static Observable<ResultData> GetFriendRequestCount(bool isBackGround) => Get("/friends/requests/count", isBackGround);

        public static Observable<ResultData> GetFriendRequestList() => Unpack(Get("/friends/requests/list"));

        public static Observable<ResultData> SendFriendRequest(string friendId) => Tell("/friends/requests/send", friendId);

        public static Observable<ResultData> AcceptFriendRequest(string friendId) => Tell("/friends/requests/accept", friendId);

        public static Observable<ResultData> DeleteFriendRequest(string friendId) => Tell("/friends/requests/delete", friendId);

        /// <summary>
        /// The id travels in the body as fid, never in the path. DeckApi and UserApi use the same
        /// key for a player who is looked up.
        /// </summary>
        static Observable<ResultData> Tell(string path, string friendId) => Post(path, new() { ["fid"] = friendId });
    }
}
