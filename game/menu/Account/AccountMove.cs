namespace Tessaron.MainMenu;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;

/// <summary>What both ends of a move to another device share.</summary>
public static class AccountMove
{
    /// <summary>The server's number for an id and password that don't belong together.</summary>
    public const int WrongLogin = 10005;

    /// <summary>
    /// Tells the server that the account has arrived. If that fails, the transfer id stays without the lock of a device that gives
    /// its account away, and the next start tries again.
    /// </summary>
    /// <param name="next">Called in either case, at once where nothing is open.</param>
    public static void Complete(Action next)
    {
        string transferId = DataStore.User.GetTransferId();
        if (transferId == "" || DataStore.User.GetAccountLock())
        {
            next();
            return;
        }
        UserRestClient.CompleteMigration(DataStore.User.GetId(), transferId, () =>
        {
            DataStore.User.DeleteTransferId();
            next();
        }, errorCode =>
        {
            if (IsOver(errorCode))
                DataStore.User.DeleteTransferId();
            next();
        });
    }

    /// <summary>
    /// For logins that are refused. Whoever brings an account here and ends the game before the server hears of it loses it again
    /// if the old device calls the move back: then only a new game is left here, and nothing is deleted without a yes.
    /// </summary>
    public static void ExplainRefusal(int errorCode)
    {
        if (errorCode != WrongLogin || DataStore.User.GetTransferId() == "" || DataStore.User.GetAccountLock())
        {
            RestClient.ErrorReturnTop(null, errorCode.ToString(CultureInfo.InvariantCulture));
            return;
        }
        Director.I.Dialog.EndLoading();
        Director.I.BackKey.SetEnabled(true);
        var question = Director.I.Dialog.OpenDialog(
            Texts.Find("MainMenu/OptionList_26"), Texts.Find("MainMenu/Move_CalledBack"),
            Texts.Find("ErrorMessageList/CommonList_5"), ReturnToSplash, Texts.Find("MainMenu/Move_StartAnew"), StartAnew).WarnOfLoss();
        question.StartRoutine(InputPause.OutlastSurprise());
    }

    /// <summary>Whether the server says that there is no such move any more.</summary>
    internal static bool IsOver(int errorCode) => errorCode is 40406 or 40044;

    internal static void Tell(string title, string text, Action? closed) =>
        Director.I.Dialog.OpenDialog(Texts.Find($"MainMenu/{title}"), Texts.Find($"MainMenu/{text}"), Texts.Find("Common/CommonList_13"), closed);

    internal static void ReturnToSplash() => Director.I.Scene.ChangeScene(SceneName.Splash, true);

    static void StartAnew()
    {
        Director.I.UserCommon.ResetToStartNewGame();
        ReturnToSplash();
    }
}
