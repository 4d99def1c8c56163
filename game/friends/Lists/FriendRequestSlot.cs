/*
 * Adds two answers to a friend row: a tap hands the player shown just now and the stored callback
 * to FriendManager, which asks the server and calls back after it has agreed.
 */
namespace Tessaron.Friend;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Somebody who would like to be a friend, with a yes and a no.</summary>
public class FriendRequestSlot : FriendSlot
{
    [Field] protected CommonButton approvalButton, rejectionButton;

    /// <summary>Called when the server has noted the answer.</summary>
    protected Action? onClickApprovalButton, onClickRejectionButton;

    public override void SetFriendData(FriendData friendData, ScrollView? scrollRect, Action? detailButtonOnClick)
    {
        base.SetFriendData(friendData, scrollRect, detailButtonOnClick);
        approvalButton.SetClick(OnClickApprovalButton);
        rejectionButton.SetClick(OnClickRejectionButton);
        // The profile passes no scroll view, and its buttons stay plain. The casts below pass over
        // a button that can't scroll.
        if (scrollRect == null)
            return;
        (approvalButton as CommonScrollButton)?.SetScroll(scrollRect);
        (rejectionButton as CommonScrollButton)?.SetScroll(scrollRect);
    }

    /// <summary>
    /// The field is read at the tap, so a callback set after SetFriendData still counts.
    /// </summary>
    public void SetCompleteApproval(Action? action) => onClickApprovalButton = action;

    public void SetCompleteRejection(Action? action) => onClickRejectionButton = action;

    public void OnClickApprovalButton() => FriendManager.I.AcceptFriendRequest(FriendData, onClickApprovalButton);

    public void OnClickRejectionButton() => FriendManager.I.DeleteFriendRequest(FriendData, onClickRejectionButton);

    protected override void OnDestroyed() => onClickApprovalButton = onClickRejectionButton = null;
}
