namespace Tessaron.PvpTop;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Network;
using Tessaron.Pvp;
using Tessaron.Util;

// The player as the server knows them: class, points, place, and the basket that others fight.
public sealed partial class PvpTopDataManager
{
    /// <summary>Instead of points: those that the player has.</summary>
    public const int SamePoint = -100;

    /// <summary>Tells the server what the device has decided, and reads what has come of it.</summary>
    /// <param name="classType">None for the present one.</param>
    /// <param name="battlePoint"><see cref="SamePoint"/> for the present ones.</param>
    /// <param name="isRefreshToken">Takes the player into the present league.</param>
    public void UpdateOwnUserData(PvpClass classType, int battlePoint, bool isRefreshToken, Action? onComplete, Action<int>? onError) =>
        PvpRestClient.UpdatePvpOwnData(
            classType == PvpClass.None ? OwnUserData.PvpClassType : classType, battlePoint == SamePoint ? OwnUserData.BattlePoint : battlePoint, isRefreshToken,
            () =>
            {
                DataStore.PvpBattle.DeleteUnsentLeague();
                UpdatePvpOwnData(onComplete, onError, false);
            },
            code => onError?.Invoke(code));

    /// <param name="wrongIsError">Whether a basket of another version ends the visit; else it is replaced once.</param>
    public void UpdatePvpOwnData(Action? onComplete, Action<int>? onError, bool wrongIsError) => PvpRestClient.GetPvpOwnData(data =>
    {
        if (data.DeckData.DeckVersion != PvpManager.PvpVersion)
        {
            if (wrongIsError)
                RefuseBasket();
            else
                PvpRestClient.UpdatePvpOwnDeck(() => UpdatePvpOwnData(onComplete, onError, true), onError);
            return;
        }
        if (DataStore.PvpBattle.GetUnsentLeague() is { } league && league == data.UpdateToken)
        {
            SendPoints(data, () => UpdatePvpOwnData(onComplete, onError, wrongIsError), onError);
            return;
        }
        OwnUserData = data;
        DataStore.Commit(() =>
        {
            DataStore.PvpBattle.DeleteUnsentLeague();
            DataStore.PvpBattle.SavePoint(data.BattlePoint);
        });
        onComplete?.Invoke();
    }, onError);

    /// <summary>The server hasn't heard of the last points yet.</summary>
    static void SendPoints(PvpOwnUserData data, Action completed, Action<int>? onError) =>
        PvpRestClient.UpdatePvpOwnData(data.PvpClassType, DataStore.PvpBattle.GetPoint(), false, () =>
        {
            DataStore.PvpBattle.DeleteUnsentLeague();
            completed();
        }, onError);

    static void RefuseBasket()
    {
        Dialog.EndLoading();
        // The screen may still be dark, and the dialog would lie below.
        Director.I.Fade.FadeIn(null, 0);
        Dialog.OpenNoButtonDialog(
            Localization.GetText(LocalizeSheet.MainMenu, "PvpTopList", 55), Localization.GetText(LocalizeSheet.MainMenu, "PvpTopList", 56)).AddCloseAction(PvpTopManager.OnClose);
    }
}
