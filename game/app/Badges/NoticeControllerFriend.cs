namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Engine;
using Tessaron.Network;

/// <summary>Asks the game server whether somebody wants to be a friend, or has become one.</summary>
public sealed class NoticeControllerFriend : NoticeController
{
    public void Init(bool isFriendRequest, bool isFriendList)
    {
        SetActive(false);
        if (isFriendRequest)
            FriendRestClient.GetFriendRequestCount(count => ShowIf(count != 0), Report, isBackGround: true);
        if (isFriendList)
            FriendRestClient.GetFriendList(reply => ShowIf(HasNew(reply.Friends)), Report, isBackGround: true);
    }

    /// <summary>The other answer may have shown it already, or the screen has gone meanwhile.</summary>
    void ShowIf(bool isNews)
    {
        if (isNews && this.IsAlive())
            SetActive(true);
    }

    static bool HasNew(List<UserData> friends)
    {
        var known = DataStore.User.GetFriendIdList();
        return friends.Exists(friend => !known.Contains(friend.UserId));
    }
}
