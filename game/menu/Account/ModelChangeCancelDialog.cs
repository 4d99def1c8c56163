/*
 * Shows the stored user id and transfer id and lets the player cancel the move on the server.
 * Success ends in Stay, which keeps the account here, and failure in Refuse, which tells a move
 * that is over from other errors.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;

/// <summary>Holds up a device whose account is on the way to another one, until the player calls it back.</summary>
public sealed class ModelChangeCancelDialog : CommonDialog
{
    [Field] CommonButton cancelButton;
    [Field] Label idText, transferIdText;

    string userId = "", transferId = "";
    Action? cancelCallBack;

    public void SetCancelCallBack(Action? action) => cancelCallBack = action;

    public void CancelModelChange() => UserRestClient.CancelMigration(userId, transferId, Stay, Refuse);

    protected override void OnCreated()
    {
        base.OnCreated();
        IsBakckey = false;
        cancelButton.SetClick(CancelModelChange);
        (userId, transferId) = (DataStore.User.GetId(), DataStore.User.GetTransferId());
        (idText.Text, transferIdText.Text) = (UserCommonManager.GetFormattedId(userId), transferId);
        SetCloseAction(Object.Destroy);
    }

    void Stay()
    {
        // Goes before the callback, so that whatever runs next finds no open move.
        DataStore.User.DeleteTransferId();
        CloseDialog();
        cancelCallBack?.Invoke();
    }

    void Refuse(int errorCode)
    {
        if (!AccountMove.IsOver(errorCode))
        {
            RestClient.ErrorReturnTop(null, errorCode.ToString());
            return;
        }
        // The move can't be cancelled any more, so the device is reset first. Closing the message
        // then leads to the splash scene.
        Director.I.UserCommon.ResetToStartNewGame();
        AccountMove.Tell("ModelChange_15", "ModelChange_21", AccountMove.ReturnToSplash);
    }
}
