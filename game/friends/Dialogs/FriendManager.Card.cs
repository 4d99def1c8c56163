/*
 * Lets the player edit the comment on the own card and share an invitation. A comment passes the
 * check for taboo words, then goes to the server, and is stored here only after the server has
 * accepted it. BindDialogs prepares all this and also binds the search and the places, so it has
 * to run before any of these buttons is used.
 */
namespace Tessaron.Friend;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;

// What the player tells others: a line on the own card, and an invitation.
public sealed partial class FriendManager
{
    /// <summary>In Shift_JIS, where wide letters count two.</summary>
    const int MaxCommentByte = 40;

    readonly TabooWordCheck tabooWordCheck = new();
    readonly SnsShare snsShare = new();

    [Field] CommonButton menuComentEditButton, commentDialogChangeButton, menuInvitationButton, snsShareButton;
    [Field] CommonDialog commentEditingDialog, friendInvitationDialog;
    [Field] TextField commentDialogInputField;

    /// <summary>Pops up beside a comment that was saved.</summary>
    [Field] SceneObject commentSavedMark;

    /// <summary>The invitation.</summary>
    [Field] Label messageText;

    public void OpenCommentEditingDialog()
    {
        commentDialogInputField.Text = DataStore.User.GetUserComment();
        // Hidden on each opening, since the mark of an earlier save says nothing about this one.
        commentSavedMark.IsActiveSelf = false;
        commentEditingDialog.OpenDialog();
    }

    public void OnClickCommentChangeButton()
    {
        // Read once, so that what is checked, sent and stored is the same text, even if the player
        // types on meanwhile.
        string comment = commentDialogInputField.Text;
        if (tabooWordCheck.IsMatch(comment))
            Dialog.OpenDialog(Text("OptionList_25"), Text("OptionList_24"), Localization.GetText(LocalizeSheet.Common, "CommonList", 13), null);
        else
            UserRestClient.ChangeComment(comment, () =>
            {
                // Comment and mission progress are written in one commit, and the mark appears
                // after it.
                DataStore.Commit(() =>
                {
                    DataStore.User.SetUserComment(comment);
                    DataStore.Mission.SaveJudgeData(MissionJudge.OnceFriendComment, 1);
                });
                commentSavedMark.IsActiveSelf = true;
            }, code => Dialog.OpenErrorDialog(code));
    }

    public void OnClickSnsShareButton()
    {
        Log.Info("SNS共有");
        _ = snsShare.Share(messageText.Text, null, () => DataStore.Mission.SaveJudgeData(MissionJudge.OnceFriendInvite, 1));
    }

    void BindDialogs()
    {
        // Composed once here; sharing later sends just what this label shows.
        messageText.Text = Format(
            "FriendList_37", UserCommonManager.GetFormattedId(userId), UrlDefine.ShareFriend, Common("ShareGameTitleEnglish"), Common("ShareGameTitleLocalize"));
        menuInvitationButton.SetClick(friendInvitationDialog.OpenDialog);
        snsShareButton.SetClick(OnClickSnsShareButton);
        tabooWordCheck.Init();
        menuComentEditButton.SetClick(OpenCommentEditingDialog);
        // By the count above, 20 wide letters fill the line, or 40 narrow ones.
        PublicLine.Restrict(commentDialogInputField, MaxCommentByte);
        commentDialogInputField.Changed += _ => commentSavedMark.IsActiveSelf = false;
        commentDialogChangeButton.SetClick(OnClickCommentChangeButton);
        BindSearch();
        BindPlaces();
    }

    static string Common(string term) => Localization.GetText(LocalizeSheet.Common, term, -1);
}
