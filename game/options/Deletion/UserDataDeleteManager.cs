/*
 * Runs the deletion as a chain of dialogs in which closing one step opens the next. DeleteStart
 * has to come first: it fills processInfoList, sets the button handlers and shows the first
 * notice. ShowMessage, CountDown and OnClickNextProsessMessage then go round until the list is
 * empty, which opens the id dialog. A matching id leads to the final dialog, whose button calls
 * StartDeletingUserData.
 */
namespace Tessaron.UserDataDelete;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>
/// Leads out of the game for good: three notices that take their time, the player's own id, a last question, and then the deletion.
/// Up to the last question nothing happens, and each dialog can be closed.
/// </summary>
public sealed partial class UserDataDeleteManager : Component
{
    [Field] CommonDialog messageDialog, idInputDialog, finalConfirmationDialog;
    [Field] CommonButton nextProsessButton, idInputCompletionButton, finalConfirmationButton;
    [Field] IdInputFieldGroup idInputFieldGroup;

    /// <summary>The id that is to be typed.</summary>
    [Field] Label userIdText;

    /// <summary>The notices that haven't been read yet.</summary>
    readonly List<ProcessInfo> processInfoList = [];

    /// <summary>
    /// The countdown of the notice opened last, kept so that DeleteStart can stop it.
    /// </summary>
    Routine? interval;

    public void DeleteStart()
    {
        // The entries are made anew on each start because CountDown uses up the seconds stored in
        // them.
        processInfoList.Clear();
        processInfoList.AddRange([new(3, "Delete_Message1"), new(5, "Delete_Message2"), new(5, "Delete_Message3")]);
        // A countdown still running from an earlier pass writes to the same button and would
        // unlock it too early.
        interval?.Stop();
        userIdText.Text = UserCommonManager.GetFormattedId(DataStore.User.GetId());
        idInputFieldGroup.ResetInfo();
        idInputFieldGroup.SetCompleteCallBack(CompleteIdInputField, UncompleteIdInputField);
        UncompleteIdInputField();
        nextProsessButton.SetClick(OnClickNextProsessMessage);
        idInputCompletionButton.SetClick(OnClickIdInputCompletionButton);
        finalConfirmationButton.SetClick(StartDeletingUserData);
        ShowMessage(processInfoList[0]);
    }

    void ShowMessage(ProcessInfo info)
    {
        // All notices share this button, and the one before has left it unlocked.
        Lock(nextProsessButton, isLocked: true);
        ShowWait(info);
        messageDialog.SetContent(Texts.Find($"MainMenu/{info.Message}")!);
        messageDialog.SetOpenAction(() => interval = StartRoutine(CountDown(info)));
        messageDialog.OpenDialog();
    }

    /// <summary>
    /// With 3 seconds, ShowMessage has already put 3 on the button; 2 and 1 follow after a second
    /// each. The third second brings 0, which isn't shown: the loop ends, and the button gets its
    /// usual text and is unlocked.
    /// </summary>
    IEnumerator<Wait> CountDown(ProcessInfo info)
    {
        while (true)
        {
            yield return Wait.RealSeconds(1);
            info.InactiveTime--;
            if (info.InactiveTime <= 0)
                break;
            ShowWait(info);
        }
        nextProsessButton.SetText(Localization.GetText(LocalizeSheet.Common, "CommonList", 13));
        Lock(nextProsessButton, isLocked: false);
    }

    void OnClickNextProsessMessage()
    {
        // Removed before the dialog closes, so that the action below sees what is left: 2, 1 and
        // then 0 entries, and 0 leads on to the id.
        processInfoList.RemoveAt(0);
        GoOn(messageDialog, () =>
        {
            if (processInfoList.Count > 0)
                ShowMessage(processInfoList[0]);
            else
                idInputDialog.OpenDialog();
        });
    }

    void CompleteIdInputField(string id) => Lock(idInputCompletionButton, isLocked: false);

    void UncompleteIdInputField() => Lock(idInputCompletionButton, isLocked: true);

    void OnClickIdInputCompletionButton()
    {
        // Compares with the plain id, not with the formatted text in userIdText. On a mismatch the
        // input dialog stays open for another try.
        if (idInputFieldGroup.InputId == DataStore.User.GetId())
            GoOn(idInputDialog, finalConfirmationDialog.OpenDialog);
        else
            Director.I.Dialog.OpenNoButtonDialog("", Texts.Find("MainMenu/DeleteError_7"));
    }

    void ShowWait(ProcessInfo info) => nextProsessButton.SetText(info.InactiveTime.ToString(CultureInfo.InvariantCulture));

    static void Lock(CommonButton button, bool isLocked)
    {
        button.IsEnable = !isLocked;
        button.SetColor(isLocked ? ColorDefine.DefaultButton : ColorDefine.YesButton);
    }

    /// <summary>The next step waits until the dialog has gone.</summary>
    static void GoOn(CommonDialog dialog, Action next)
    {
        dialog.SetCloseAction(() =>
        {
            // The action takes itself off first. The message dialog is used again, and closing it
            // by hand must not lead to the next step.
            dialog.SetCloseAction(null);
            next();
        });
        dialog.CloseDialog();
    }

    /// <param name="inactiveTime">The seconds for which its button stays locked.</param>
    sealed class ProcessInfo(int inactiveTime, string message)
    {
        public int InactiveTime = inactiveTime;
        public string Message => message;
    }
}
