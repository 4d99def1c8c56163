/*
 * Carries out the deletion of a player's data and waits for its end. StartDeletingUserData sets
 * the flag and sends the request; once that is accepted, the progress dialog opens and its open
 * action starts the polling. A later start of the game joins at the polling. Finish then leads
 * either to Forget, which resets the device, or to GiveUp, which clears the flag and shows why;
 * both ways lead on to the splash scene.
 */
namespace Tessaron.UserDataDelete;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;

// From the last button on. The flag outlives the game: as long as it is set, each start asks what has become of the deletion.
public sealed partial class UserDataDeleteManager
{
    [Field] CommonDialog userDataDeletingDialog, deleteCompleteDialog;

    /// <summary>Covers the last dialog.</summary>
    [Field] Button fullScreenButton;

    /// <summary>At the start of the game, when a deletion was under way.</summary>
    public void StartCheckUserSaveDataDeletingStatus()
    {
        Director.I.BackKey.ClearList();
        // Goes straight to the polling and sends no second request to delete.
        CheckUserSaveDataDeletingStatus();
    }

    void StartDeletingUserData()
    {
        Director.I.BackKey.ClearList();
        finalConfirmationDialog.CloseDialog();
        // Saved before the request goes out: if the game ends before the answer, the next start
        // still asks. GiveUp takes it back if the server refuses.
        DataStore.User.SaveUserDataDeleteFlag(true);
        AppRestClient.StartUserSaveDataDeleting(() =>
        {
            Log.Info("User data deletion program started successfully");
            CheckUserSaveDataDeletingStatus();
        }, errorCode =>
        {
            // For error 40300 this adds a line such as "(label : 40300)" below the message.
            string code = string.Format(CultureInfo.InvariantCulture, "\n({0} : {1})", Localization.GetText(LocalizeSheet.ErrorMessageList, "CommonList", 0), errorCode);
            GiveUp(Message(2) + code);
        });
    }

    void CheckUserSaveDataDeletingStatus()
    {
        userDataDeletingDialog.IsBakckey = deleteCompleteDialog.IsBakckey = false;
        // Set before OpenDialog, because the polling starts from this action.
        userDataDeletingDialog.SetOpenAction(() =>
        {
            // The dialog says that something is being done; no mark has to.
            Director.I.Dialog.IsLoadingManual = true;
            StartRoutine(Ask());
        });
        userDataDeletingDialog.OpenDialog();
    }

    /// <summary>
    /// One round of polling. The next starts only from the reply, so questions don't overlap: with
    /// replies after 0.3 seconds, one goes out about every 1.3 seconds.
    /// </summary>
    IEnumerator<Wait> Ask()
    {
        yield return Wait.RealSeconds(1);
        AppRestClient.GetUserSaveDataDeletingStatus(status =>
        {
            if (status == DeletingStatus.Running)
                StartRoutine(Ask());
            else
                Finish(status);
        });
    }

    void Finish(DeletingStatus status)
    {
        // Takes back what the open action set, whatever the outcome.
        Director.I.Dialog.IsLoadingManual = false;
        if (status == DeletingStatus.Succeeded)
            Forget();
        else
            GiveUp(Message(status switch
            {
                DeletingStatus.Failed => 3,
                DeletingStatus.TimedOut => 4,
                DeletingStatus.Aborted => 5,
                _ => 6,
            }));
    }

    void Forget()
    {
        Log.Info("User data on the server has been successfully deleted.");
        // Comes only after the server has reported success, so a failed deletion leaves the
        // device's data alone.
        Director.I.UserCommon.ResetToStartNewGame();
        fullScreenButton.Clicked = GotoSplash;
        GoOn(userDataDeletingDialog, deleteCompleteDialog.OpenDialog);
        Log.Info("All user data has been successfully deleted.");
    }

    /// <summary>Everything on this device stays as it is.</summary>
    void GiveUp(string message)
    {
        // Cleared before the dialog opens, so quitting while it is shown doesn't make the next
        // start ask again.
        DataStore.User.SaveUserDataDeleteFlag(false);
        Director.I.Dialog.EndLoading();
        // The dialog has no button; the way to the splash scene hangs on its closing.
        Director.I.Dialog.OpenNoButtonDialog(Message(1), message).AddCloseAction(GotoSplash);
    }

    static void GotoSplash() => Director.I.Fade.FadeOut(static () => Director.I.Scene.ChangeScene(SceneName.Splash, true), FadeManager.FadeTime, isMark: true);

    /// <summary>
    /// 1 is the title, 2 a refused start, 3 to 6 the outcomes that Finish tells apart.
    /// </summary>
    static string Message(int index) => Localization.GetText(LocalizeSheet.MainMenu, "DeleteError", index);
}
