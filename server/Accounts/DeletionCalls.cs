namespace Tessaron.Server;

using Tessaron.Engine;

/// <summary>Forgets players for good. Only their ids stay, so that nobody gets them again.</summary>
sealed class DeletionCalls(ServerFile file, Logins logins)
{
    public void AddTo(CallTable calls)
    {
        calls.Add("POST /account/delete", CallTable.Caller.AnyToken, Delete);
        calls.Open("POST /account/state", TellState);
    }

    object Delete(ServerCall call)
    {
        string token = Secrets.DigestOf(call.Token);
        if (logins.FindPlayer(call.Token) is { } player)
        {
            // Whatever belongs to the player goes with this row.
            file.RunForGood($"DELETE FROM players WHERE id = {player}");
            file.RunForGood($"INSERT INTO deleted (player, token) VALUES ({player}, {token})");
        }
        // The game asks again if it didn't hear the answer; its token is dead by then.
        else if (!file.Exists($"SELECT 1 FROM deleted WHERE token = {token}"))
            throw Refusal.TokenRunOut;
        return new JsonMap();
    }

    object TellState(ServerCall call) =>
        new JsonMap { ["status"] = file.Exists($"SELECT 1 FROM deleted WHERE player = {call.Text("uid")}") ? "SUCCEEDED" : "ABORTED" };
}
