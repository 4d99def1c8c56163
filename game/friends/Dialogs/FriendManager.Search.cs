/*
 * Finds another player by id and leads to the profile, and copies the player's own id. The input
 * field reports whether an id is whole, which switches the search button on or off. A hit is first
 * completed with its deck, then the dialog closes, and only its closing opens the profile.
 */
namespace Tessaron.Friend;

using R3;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Network;
using Tessaron.Util;

// Ids: that of somebody else opens a profile, the player's own one can be given away.
public sealed partial class FriendManager
{
    [Field] CommonButton menuSearchAndApplicationButton, menuUserIdButton, friendSearchButton;
    [Field] CommonDialog friendSearchDialog;
    [Field] IdInputFieldGroup friendSearchInputField;

    /// <summary>The last whole one that was typed.</summary>
    string inputSearchUserId = "";

    public void OnClickMenuSearchAndApplicationButton()
    {
        // Starts with the button off, because the field is about to be emptied.
        UncompleteFriendSearchInputField();
        friendSearchInputField.ResetInfo();
        friendSearchDialog.OpenDialog();
    }

    public void CompleteFriendSearchInputField(string inputSearchUserId)
    {
        this.inputSearchUserId = inputSearchUserId;
        friendSearchButton.IsEnable = true;
        friendSearchButton.SetColor(ColorDefine.YesButton);
    }

    /// <summary>
    /// The last whole id is kept, but with the button off it can't be sent.
    /// </summary>
    public void UncompleteFriendSearchInputField()
    {
        friendSearchButton.IsEnable = false;
        friendSearchButton.SetColor(ColorDefine.DefaultButton);
    }

    public void OnClickFriendSearchButton() => UserRestClient.SearchUser(inputSearchUserId, user =>
    {
        var found = new FriendData(user, isRequest: false);
        ShowLoading();
        // The dialog stays open until the deck has come, since the profile is opened with this
        // same data.
        UpdateDeckData(found, () =>
        {
            Dialog.EndLoading();
            friendSearchDialog.SetCloseAction(() =>
            {
                // Takes itself out first; otherwise each later closing of the dialog would open
                // this profile again.
                friendSearchDialog.SetCloseAction(null);
                MenuInactive(() => OpenFriendDetail(found));
            });
            friendSearchDialog.CloseDialog();
        });
    }, RequestErrorHandling);

    /// <summary>Copies it without the points that make it easier to read.</summary>
    public void OnClickUserId()
    {
        GameLoop.Host.Clipboard = userId;
        Dialog.OpenDialogObservable(Text("FriendList_42"), Text("FriendList_43")).Subscribe();
    }

    void BindSearch()
    {
        menuSearchAndApplicationButton.SetClick(OnClickMenuSearchAndApplicationButton);
        menuUserIdButton.SetClick(OnClickUserId);
        friendSearchInputField.SetCompleteCallBack(CompleteFriendSearchInputField, UncompleteFriendSearchInputField);
        friendSearchButton.SetClick(OnClickFriendSearchButton);
    }
}
