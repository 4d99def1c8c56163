/*
 * Answers the calls about a player's letters by handing them to the LetterBox and packing what it
 * gives.
 */
namespace Tessaron.Server;

using Tessaron.Data.Network;
using Tessaron.Engine;

/// <summary>Letters to the players.</summary>
sealed class LetterCalls(LetterBox box)
{
    /// <summary>So many are opened at the next start.</summary>
    const int TooMany = 100;

    public void AddTo(CallTable calls)
    {
        calls.ForPlayers("GET /users/messages/list", call => JsonServer.Pack(new JsonMap { ["mbox"] = box.List(call.Player) }));
        calls.ForPlayers("GET /users/messages/count", Count);
        calls.ForPlayers("POST /users/messages/receive", Open);
    }

    object Count(ServerCall call)
    {
        // Presents aren't counted, though the list call does send them.
        var letters = box.List(call.Player).FindAll(letter => !letter.IsPresent);
        return new MessageCount { Count = letters.Count, IsForce = letters.Count(letter => letter.IsCollectivelyRecieve) >= TooMany };
    }

    JsonMap Open(ServerCall call)
    {
        // Ids that aren't waiting are passed over without an error, so the answer is the same
        // empty map.
        box.Open(call.Player, call.Texts("items"));
        return [];
    }
}
