/*
 * Finds one player by id and shows them in a second dialog, where they can be chosen like a friend
 * in the list. BindSearch ties the buttons and the input field to the methods here. The field
 * turns the search button on for a whole id and off otherwise; the button starts the loading sign
 * and ScerchFriend, whose answer goes to Show or to an error dialog. The close action of the
 * result dialog is shared state: it holds a new search back until the old result has closed.
 */
namespace Tessaron.PvpTop;

using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Network;
using Tessaron.Util;

// Knocks at the door of whoever has a given id.
public sealed partial class ChooseMathcingFriendsManager
{
    [Field] IdInputFieldGroup friendSearchInputField;
    [Field] CommonButton friendSearchButton, friendSearchCloseButton;
    [Field] CommonDialog friendSearchDialog;

    /// <summary>Shows who has opened.</summary>
    [Field] CommonDialog searchFriendDialog;
    [Field] PvpSelectMatchingPlayerButton searchFriendSelectButton;

    /// <summary>The last whole one that was typed.</summary>
    string inputSearchUserId = "";

    static DialogManager Dialog => Director.I.Dialog;

    public void OnClickSearchButton()
    {
        friendSearchInputField.ResetInfo();
        UncompleteFriendSearchInputField();
        friendSearchDialog.OpenDialog();
        searchFriendDialog.Object.IsActiveSelf = false;
    }

    public void CompleteFriendSearchInputField(string id)
    {
        inputSearchUserId = id;
        friendSearchButton.IsEnable = true;
        friendSearchButton.SetColor(ColorDefine.YesButton);
    }

    public void UncompleteFriendSearchInputField()
    {
        friendSearchButton.IsEnable = false;
        friendSearchButton.SetColor(ColorDefine.DefaultButton);
    }

    /// <summary>Whoever was found before goes first.</summary>
    public void OnClickFriendSearchButton()
    {
        Dialog.IsLoadingManual = true;
        Dialog.ShowLoadingDialogManual();
        if (!searchFriendDialog.Object.IsActiveSelf)
        {
            ScerchFriend();
            return;
        }
        searchFriendDialog.SetCloseAction(ScerchFriend);
        searchFriendDialog.CloseDialog();
    }

    public void ScerchFriend()
    {
        // Takes back the close action that OnClickFriendSearchButton may have set; otherwise
        // closing the next result would send the search again.
        searchFriendDialog.SetCloseAction(null);
        PvpRestClient.GetPvpOpponentUserData(inputSearchUserId, Show, code => Dialog.OpenErrorDialog(code));
    }

    void BindSearch()
    {
        searchButton.SetClick(OnClickSearchButton);
        friendSearchButton.SetClick(OnClickFriendSearchButton);
        friendSearchCloseButton.SetClick(CloseSearch);
        friendSearchInputField.SetCompleteCallBack(CompleteFriendSearchInputField, UncompleteFriendSearchInputField);
        // It gets no scroll, since it stands in a dialog and not in the list.
        searchFriendSelectButton.Initialize(null, Select, player => detailButtonClickCallback?.Invoke(player));
    }

    void Show(PvpOtherUserData player)
    {
        Dialog.EndLoading();
        // A player whose deck has no weapon slots can't be chosen: a message comes instead, and
        // the result dialog isn't opened.
        if (player.DeckData.WeaponSlots.Count == 0)
        {
            Dialog.OpenNoButtonDialog(Localization.GetText(LocalizeSheet.MainMenu, "PvpTopList", 33), Localization.GetText(LocalizeSheet.MainMenu, "PvpTopList", 36));
            return;
        }
        searchFriendDialog.OpenDialog();
        searchFriendSelectButton.SetUserData(PvpTopDataManager.I.OwnUserData, player, true);
    }

    void CloseSearch()
    {
        // A new search may be waiting for the result dialog to close; without this, leaving would
        // set it off.
        searchFriendDialog.SetCloseAction(null);
        // CloseScene comes here even when no search was opened, so only dialogs that are showing
        // are closed.
        foreach (var dialog in (CommonDialog[])[searchFriendDialog, friendSearchDialog])
            if (dialog.Object.IsActive)
                dialog.CloseDialog();
    }
}
