namespace Tessaron.Server;

using Tessaron.Engine;

/// <summary>Who is whose friend.</summary>
sealed class FriendCalls(ServerFile file)
{
    public void AddTo(CallTable calls) => calls.ForPlayers("POST /friends/init", Begin);

    object Begin(ServerCall call) =>
        file.Run($"UPDATE players SET friendLimit = 30 WHERE id = {call.Player} AND friendLimit = 0") > 0 ? new JsonMap() : throw Refusal.FriendsExist;
}
