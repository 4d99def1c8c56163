namespace Tessaron.Server;

using System.Text.Json;
using Tessaron.Data.Network;
using Tessaron.Engine;

/// <summary>Keeps what each player last climbed with, and shows it to others.</summary>
sealed class DeckCalls(ServerFile file)
{
    public void AddTo(CallTable calls)
    {
        calls.ForPlayers("POST /users/deck/update", Keep);
        calls.ForPlayers("POST /users/deck/get", Show);
    }

    /// <summary>Whatever can be read is accepted: no climb begins without it.</summary>
    object Keep(ServerCall call)
    {
        string deck = call.Text("deck"), potentials = call.Text("potent");
        Read<DeckSerialization>(deck);
        Read<PotentialBoostSerialization>(potentials);
        file.Run($"""
            INSERT OR REPLACE INTO decks (player, deck, character, characterLevel, potentials)
            VALUES ({call.Player}, {deck}, {call.Number("cid")}, {call.Number("clv")}, {potentials})
            """);
        return new JsonMap();
    }

    object Show(ServerCall call) => file.List(
        $"SELECT deck, character, characterLevel, potentials FROM decks WHERE player = {call.Text("fid")}",
        row => new JsonMap { ["deck"] = row.GetString(0), ["cid"] = row.GetInt32(1), ["clv"] = row.GetInt32(2), ["potent"] = row.GetString(3) })
        .FirstOrDefault() ?? throw Refusal.Nobody;

    static T Read<T>(string text)
    {
        try
        {
            return JsonRecord.Read<T>(text);
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException)
        {
            throw Refusal.Unreadable;
        }
    }
}
