/*
 * Leads from the menu to the two lists and to profiles, and back again. Both lists open in the
 * same order: loading mark, request, FriendData made from the reply, menu faded out, list shown.
 * sceneType is set whenever a list or the menu appears and is left alone by a profile, so that
 * closing the profile can tell which page to bring back. BindPages gives the pages these ways as
 * callbacks and has to run before one of them is opened.
 */
namespace Tessaron.Friend;

using Tessaron.Data.Network;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Network;
using Tessaron.Util;

// The ways from the menu to friends, askers and profiles, and back.
public sealed partial class FriendManager
{
    [Field] CommonButton menuFriendListButton, menuApprovalButton;
    [Field] FriendListManager friendListManager;
    [Field] FriendRequestListManager friendRequestListManager;
    [Field] FriendDetail friendDetail;

    /// <summary>On the ways to the two lists.</summary>
    [Field] NoticeControllerFriend noticeControllerNewFriend, noticeControllerFriendRequest;

    public void OpenFriendListManager()
    {
        ShowLoading();
        FriendRestClient.GetFriendList(reply =>
        {
            // Kept in a field because the list is shown again without a new reply when a profile
            // closes.
            friendLimitCount = reply.Limit;
            var friends = Meet(reply.Friends, isRequest: false);
            Dialog.EndLoading();
            MenuInactive(() =>
            {
                noticeControllerNewFriend.SetActive(false);
                ActiveFriendListManager(friends);
            });
        }, RequestErrorHandling, isBackGround: false);
    }

    public void ActiveFriendListManager(IEnumerable<FriendData> friends)
    {
        // The filter is deferred and reads the flag when the sequence is enumerated. After a
        // profile closes, the list comes through here again, and a friend deleted there is left
        // out.
        friendListManager.Active(friendLimitCount, friends.Where(friend => !friend.IsDelete));
        sceneType = SceneType.FriendList;
    }

    public void OpenFriendRequestListManager()
    {
        ShowLoading();
        FriendRestClient.GetFriendRequestList(reply =>
        {
            var askers = Meet(reply, isRequest: true);
            Dialog.EndLoading();
            MenuInactive(() =>
            {
                noticeControllerFriendRequest.SetActive(false);
                ActiveFriendRequestListManager(askers);
            });
        }, RequestErrorHandling);
    }

    public void ActiveFriendRequestListManager(IEnumerable<FriendData> askers)
    {
        // An accepted asker has lost IsRequest and a rejected one has gained IsDelete, so both
        // fail this test when the page returns from a profile.
        friendRequestListManager.Active(askers.Where(asker => asker is { IsDelete: false, IsRequest: true }));
        sceneType = SceneType.FriendRequestList;
    }

    /// <summary>Afterwards the page is seen again from which the profile was opened.</summary>
    public void OpenFriendDetail(FriendData friendData) => friendDetail.Active(friendData, () =>
    {
        switch (sceneType)
        {
            case SceneType.FriendList: ActiveFriendListManager(friendListManager.FriendDataList); break;
            case SceneType.FriendRequestList: ActiveFriendRequestListManager(friendRequestListManager.FriendDataList); break;
            default: MenuActive(); break;
        }
    });

    /// <summary>Calls back when the basket is there, and not at all if it can't be had.</summary>
    public void UpdateDeckData(FriendData friendData, Action callback)
    {
        // A basket that is already there is used again without asking the server, in which case
        // callback runs before this method returns.
        if (friendData.IsDeckData)
            callback();
        else
            friendData.UpdateDeckData(callback, RequestErrorHandling);
    }

    /// <summary>
    /// Builds the list at once. A lazy query would make new objects at each enumeration, start
    /// loading their icons again and forget flags such as IsDelete.
    /// </summary>
    static List<FriendData> Meet(List<UserData> people, bool isRequest) => [.. people.Select(user => new FriendData(user, isRequest))];

    /// <summary>The mark stays over several calls.</summary>
    static void ShowLoading()
    {
        // Needs an EndLoading later: the two lists call it when the reply has come, and Celebrate
        // does so after an acceptance.
        Dialog.IsLoadingManual = true;
        Dialog.ShowLoadingDialogManual();
    }

    void BindPages()
    {
        noticeControllerFriendRequest.Init(isFriendRequest: true, isFriendList: false);
        noticeControllerNewFriend.Init(isFriendRequest: false, isFriendList: true);
        menuFriendListButton.SetClick(OpenFriendListManager);
        menuApprovalButton.SetClick(OpenFriendRequestListManager);
        friendListManager.Initialize(MenuActive, UpdateDeckData, OpenFriendDetail);
        friendRequestListManager.Initialize(LeaveRequests, UpdateDeckData, OpenFriendDetail);
        friendDetail.Initialize();
    }

    /// <summary>Whoever still waits for an answer raises the mark again.</summary>
    void LeaveRequests()
    {
        noticeControllerFriendRequest.SetActive(friendRequestListManager.FriendDataList.Any());
        MenuActive();
    }
}
