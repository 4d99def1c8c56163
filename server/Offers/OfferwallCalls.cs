/*
 * Answers the offerwall calls from the table offerwall, whose rows are picked by player, offer and
 * step. ListEarned reads the player's rows that aren't marked as paid, and Pay marks those the
 * game names, so the next listing leaves them out. Both call CheckName before they touch the
 * table.
 */
namespace Tessaron.Server;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;

/// <summary>Where the advertisers' offers are, and what players have earned there.</summary>
sealed class OfferwallCalls(ServerFile file)
{
    public void AddTo(CallTable calls)
    {
        calls.ForPlayers("GET /ow", _ => new JsonMap { ["default"] = GameSettings.Current.Offerwall });
        calls.ForPlayers("POST /ow/list", call => new JsonMap { ["list"] = ListEarned(call) });
        calls.ForPlayers("POST /ow/reward/receive", Pay);
    }

    List<WebOfferwallResult> ListEarned(ServerCall call)
    {
        CheckName(call);
        return file.List(
            $"SELECT offer, step, points FROM offerwall WHERE player = {call.Player} AND isPaid = 0",
            row => new WebOfferwallResult { AdId = row.GetInt32(0), SurStep = row.GetInt32(1), Point = row.GetInt32(2) });
    }

    JsonMap Pay(ServerCall call)
    {
        CheckName(call);
        // A step without a row for this player matches nothing, and one named twice stays at 1, so
        // sending the same list again ends in the same state.
        foreach (var reward in call.List("list"))
            file.Run($"UPDATE offerwall SET isPaid = 1 WHERE player = {call.Player} AND offer = {reward.Number("adid")} AND step = {reward.Number("sur_no")}");
        return [];
    }

    /// <summary>Advertisers know players by another name, which must be that of whoever asks.</summary>
    static void CheckName(ServerCall call)
    {
        if (call.Text("suid") != Digest.Sha256(call.Player))
            throw Refusal.Unreadable;
    }
}
