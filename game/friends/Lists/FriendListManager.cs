namespace Tessaron.Friend;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Engine;

/// <summary>All friends, in one of three orders.</summary>
public sealed partial class FriendListManager : FriendPanel<FriendSlot>
{
    /// <summary>Friends, and how many there is room for.</summary>
    const string FriendCountString = "{0}/{1}";

    [Field] Label friendCountText;

    /// <summary>Begins with the highest ranks. From now on Home knows all who are seen here.</summary>
    public void Active(int friendLimitCount, IEnumerable<FriendData> friendDataList)
    {
        Appear(friendDataList);
        int count = FriendDataList.Count();
        noneFriendMessage.IsActiveSelf = count == 0;
        friendCountText.Text = string.Format(CultureInfo.InvariantCulture, FriendCountString, count, friendLimitCount);
        SetButtonAnimation(SortType.Rank, isAnimation: false);
        ListSorting(SortType.Rank, isAnimation: false);
        commonInfiniteScroll.Init(friendSlotTemplate.RectTransform, ChangeFriendData, count, SettingFriendSlotList);
        DataStore.User.SaveFriendIdList([.. FriendDataList.Select(friend => friend.UserId)]);
        FadeIn();
    }
}
