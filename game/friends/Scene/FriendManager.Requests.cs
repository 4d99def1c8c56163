/*
 * Begins and ends friendships. The server is asked first, and the flags of FriendData and the
 * caller's callback follow once it has agreed; a request that it refuses goes to
 * RequestErrorHandling and doesn't call back. Sending and accepting also reload the profile and
 * normally call back when the player closes the dialog. Rejecting and deleting call back straight
 * away.
 */
namespace Tessaron.Friend;

using System.Globalization;
using Tessaron.Define;
using Tessaron.Network;
using Tessaron.Util;

// How friendships begin and end.
public sealed partial class FriendManager
{
    /// <summary>Whoever has asked the player meanwhile is a friend at once.</summary>
    /// <param name="callback">Called when the player has read that it is under way.</param>
    public void SendFriendRequest(FriendData friendData, Action? callback)
    {
        // The outcome is told even if the profile can't be reloaded, since the request itself has
        // gone through. IsFriend then keeps its former value.
        FriendRestClient.SendFriendRequest(friendData.UserId, () => friendData.UpdateUserData(TellOutcome, _ => TellOutcome()), RequestErrorHandling);

        void TellOutcome()
        {
            if (friendData.IsFriend)
                Celebrate(friendData, callback);
            else
                Tell("FriendRequest_Titile", "FriendRequest_Body", friendData, callback);
        }
    }

    /// <inheritdoc cref="SendFriendRequest"/>
    public void AcceptFriendRequest(FriendData friendData, Action? completed)
    {
        ShowLoading();
        FriendRestClient.AcceptFriendRequest(friendData.UserId, () => FriendRestClient.GetFriendCount(_ =>
        {
            // Comes before the reload: it marks the friendship in the data at hand, which has to
            // serve if the reload fails, and clears IsRequest, which the reload doesn't touch.
            friendData.RequestApproval();
            friendData.UpdateUserData(() => Celebrate(friendData, completed), code =>
            {
                // They are friends all the same.
                RequestErrorHandling(code);
                // The list still has to be counted again, or the profile to change its buttons,
                // though no celebration is shown.
                completed?.Invoke();
            });
        }, null), RequestErrorHandling);
    }

    public void DeleteFriendRequest(FriendData friendData, Action? completed) => FriendRestClient.DeleteFriendRequest(friendData.UserId, () =>
    {
        friendData.RequestRejection();
        completed?.Invoke();
    }, RequestErrorHandling);

    /// <param name="callback">Called when they are friends no longer.</param>
    public void DeleteFriend(FriendData friendData, Action? callback) => Dialog.OpenDialog(
        Text("FriendList_31"), FormatName("FriendDelete_Body", friendData),
        Localization.GetText(LocalizeSheet.Common, "CommonList", 8), ColorDefine.NoButton, null,
        Localization.GetText(LocalizeSheet.Common, "CommonList", 7), ColorDefine.YesButton, () => FriendRestClient.DeleteFriend(friendData.UserId, () =>
        {
            // Set before the callback, which closes the profile and has the friend list filtered
            // by this flag.
            friendData.FriendDelete();
            callback?.Invoke();
        }, RequestErrorHandling)).WarnOfLoss();

    void Celebrate(FriendData friendData, Action? closed)
    {
        noticeControllerNewFriend.SetActive(true);
        Dialog.EndLoading();
        Tell("FriendList_5", "FriendApproval_Body", friendData, closed);
    }

    static void Tell(string title, string body, FriendData friendData, Action? closed) =>
        Dialog.OpenNoButtonDialog(Text(title), FormatName(body, friendData)).AddCloseAction(() => closed?.Invoke());

    /// <summary>
    /// Only the term is read as a format. A name such as {0} is put in as it stands and isn't
    /// filled in again.
    /// </summary>
    static string FormatName(string term, FriendData friendData) => string.Format(CultureInfo.InvariantCulture, Text(term), NameInText.Of(friendData.UserName));
}
