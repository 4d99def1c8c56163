namespace Tessaron.Pvp.UI;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Network;

/// <summary>Tells the server how a match has ended. If its record doesn't arrive, a shorter word may.</summary>
/// <param name="failed">Nothing at all has arrived.</param>
sealed class ResultReport(PvpUserData own, PvpUserData other, PvpResultType result, Action completed, Action<int> failed)
{
    const int MostTries = 3, StubTry = 100;

    public void Send(PvpReplayLogData record) => Send(record, 1);

    void Send(PvpReplayLogData record, int count) => PvpRestClient.SendPvpResult(
        own.PvpClass, other.Id, DataStore.PvpBattle.GetPreviousTicket(), result, record, completed, _ => TryAgain(record, count));

    void TryAgain(PvpReplayLogData record, int count)
    {
        if (count < MostTries)
            Send(record, count + 1);
        else if (count < StubTry)
            Send(new() { ReplayVersion = PvpManager.UnreplayableVersion }, StubTry);
        else
            PvpRestClient.UpdatePvpOwnData(own.PvpClass, DataStore.PvpBattle.GetPoint(), true, () =>
            {
                DataStore.PvpBattle.DeleteUnsentLeague();
                completed();
            }, failed);
    }
}
