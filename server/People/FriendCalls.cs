/*
 * Answers the calls about friends: checks them against the stored friends, requests and limits,
 * then lets Friendships make the change. AddTo registers the calls, some through AddAfterVisits,
 * which settles the caller's visits first so that the answer reads what Settle leaves. Ask and
 * Accept finish their checks before Friendships writes anything for them.
 */
namespace Tessaron.Server;

using Tessaron.Data.Network;
using Tessaron.Engine;

/// <summary>Players find each other and become friends.</summary>
sealed class FriendCalls(ServerFile file, People people, Friendships friendships, NeighbourVisits visits)
{
    const int LastLimit = 50;

    public void AddTo(CallTable calls)
    {
        calls.ForPlayers("POST /users/search", call => people.Find(call.Text("fid"), call.Player) ?? throw Refusal.Nobody);
        calls.ForPlayers("POST /friends/init", Begin);
        AddAfterVisits("GET /friends/count", call => Count(friendships.CountFriends(call.Player)));
        AddAfterVisits("GET /friends/list", call => JsonServer.Pack(new JsonMap
        {
            ["limits"] = friendships.LimitOf(call.Player),
            ["list"] = Describe(friendships.ListFriends(call.Player), call.Player),
        }));
        AddAfterVisits("GET /friends/requests/count", call => Count(friendships.ListReceived(call.Player).Count));
        AddAfterVisits("GET /friends/requests/list", call => JsonServer.Pack(new JsonMap { ["list"] = Describe(friendships.ListReceived(call.Player), call.Player) }));
        AddAfterVisits("POST /friends/requests/send", Ask);
        AddAfterVisits("POST /friends/requests/accept", Accept);
        // The sender comes first: this deletes a request that the caller received, not one that
        // the caller sent.
        calls.ForPlayers("POST /friends/requests/delete", call => Do(() => friendships.Decline(call.Text("fid"), call.Player)));
        calls.ForPlayers("POST /friends/delete", call => Do(() => friendships.Part(call.Player, call.Text("fid"))));
        calls.ForPlayers("GET /friends/limit", call => Count(friendships.LimitOf(call.Player)));
        calls.ForPlayers("POST /friends/limit", RaiseLimit);

        void AddAfterVisits(string call, Func<ServerCall, object> answer) => calls.ForPlayers(call, asked =>
        {
            visits.Settle(asked.Player);
            return answer(asked);
        });
    }

    static JsonMap Count(int count) => new() { ["count"] = count };

    static JsonMap Do(Action action)
    {
        action();
        return [];
    }

    /// <summary>
    /// A friendLimit of 0 marks a player who hasn't begun. Only such a row matches, so the first
    /// call sets 30, and a second one changes no row and is refused.
    /// </summary>
    object Begin(ServerCall call) =>
        file.Run($"UPDATE players SET friendLimit = {Friendships.FirstLimit} WHERE id = {call.Player} AND friendLimit = 0") > 0 ? new JsonMap() : throw Refusal.FriendsExist;

    /// <summary>
    /// Ids that People.Find doesn't know drop out, so the list can be shorter than the count from
    /// CountFriends.
    /// </summary>
    List<UserData> Describe(List<string> ids, string asker) => [.. ids.Select(id => people.Find(id, asker)).OfType<UserData>()];

    /// <summary>Who asks somebody who has already asked is a friend at once.</summary>
    object Ask(ServerCall call)
    {
        string other = call.Text("fid");
        if (other == call.Player)
            throw Refusal.Unreadable;
        if (people.Find(other, call.Player) == null)
            throw Refusal.Nobody;
        if (friendships.AreFriends(call.Player, other))
            return new JsonMap();
        // Even a mere request needs a free place on both sides.
        CheckPlaces(call.Player, other);
        return Do(() =>
        {
            if (friendships.HasAsked(other, call.Player))
                friendships.Join(call.Player, other);
            else
                friendships.Ask(call.Player, other);
        });
    }

    object Accept(ServerCall call)
    {
        string other = call.Text("fid");
        // Join deletes the request, so without this check a repeated accept would end in Nobody.
        if (friendships.AreFriends(call.Player, other))
            return new JsonMap();
        if (!friendships.HasAsked(other, call.Player))
            throw Refusal.Nobody;
        CheckPlaces(call.Player, other);
        return Do(() => friendships.Join(call.Player, other));
    }

    /// <summary>
    /// The caller's list is checked first: if both are full, OwnListIsFull is thrown.
    /// </summary>
    void CheckPlaces(string player, string other)
    {
        if (!friendships.HasPlace(player))
            throw Refusal.OwnListIsFull;
        if (!friendships.HasPlace(other))
            throw Refusal.TheirListIsFull;
    }

    /// <summary>
    /// Takes 30 to 50 inclusive; 29 and 51 are refused. A limit below the present one gets an empty
    /// answer too, but lowers nothing.
    /// </summary>
    object RaiseLimit(ServerCall call) => call.Number("newLimits") is >= Friendships.FirstLimit and <= LastLimit and var limit
        ? Do(() => friendships.RaiseLimit(call.Player, limit))
        : throw Refusal.Unreadable;
}
