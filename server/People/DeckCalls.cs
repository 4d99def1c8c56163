namespace Tessaron.Server;

using Tessaron.Data.Network;
using Tessaron.Engine;

/// <summary>Keeps what each player last climbed with, and shows it to others.</summary>
sealed class DeckCalls(ServerFile file, People people)
{
    public void AddTo(CallTable calls)
    {
        calls.ForPlayers("POST /users/deck/update", Keep);
        calls.ForPlayers("POST /users/deck/get", call => people.FindBasket(call.Text("fid")) ?? throw Refusal.Nobody);
    }

    /// <summary>Whatever can be read is accepted: no climb begins without it.</summary>
    object Keep(ServerCall call)
    {
        call.Record<DeckSerialization>("deck");
        call.Record<PotentialBoostSerialization>("potent");
        file.Run($"""
            INSERT OR REPLACE INTO decks (player, deck, character, characterLevel, potentials)
            VALUES ({call.Player}, {call.Text("deck")}, {call.Number("cid")}, {call.Number("clv")}, {call.Text("potent")})
            """);
        return new JsonMap();
    }
}
