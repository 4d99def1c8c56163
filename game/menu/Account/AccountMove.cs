namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;

/// <summary>What both ends of a move to another device share.</summary>
public static class AccountMove
{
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

    /// <summary>Whether the server says that there is no such move any more.</summary>
    internal static bool IsOver(int errorCode) => errorCode is 40406 or 40044;

    internal static void Tell(string title, string text, Action? closed) =>
        Director.I.Dialog.OpenDialog(Texts.Find($"MainMenu/{title}"), Texts.Find($"MainMenu/{text}"), Texts.Find("Common/CommonList_13"), closed);

    internal static void ReturnToSplash() => Director.I.Scene.ChangeScene(SceneName.Splash, true);
}
