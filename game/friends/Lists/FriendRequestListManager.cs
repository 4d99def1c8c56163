/*
 * Shows the people still waiting for an answer in a scroll list, fills each row by its index in
 * FriendDataList, and gives the rows Resorting as their callback, so that an answer makes the list
 * count itself again.
 */
namespace Tessaron.Friend;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Those who would like to be friends. Whoever gets an answer leaves the list.</summary>
public sealed class FriendRequestListManager : FriendPanel<FriendRequestSlot>
{
    public void Active(IEnumerable<FriendData> friendDataList)
    {
        Appear(friendDataList);
        int count = ShowNone();
        commonInfiniteScroll.Init(friendSlotTemplate.RectTransform, ChangeFriendData, count, SettingFriendSlotList);
        FadeIn();
    }

    /// <summary>Closes the gap.</summary>
    public void Resorting()
    {
        commonInfiniteScroll.ResetCount(ShowNone());
        StartRoutine(InputPause.OutlastDoubleStroke());
    }

    int ShowNone()
    {
        int count = FriendDataList.Count();
        noneFriendMessage.IsActiveSelf = count == 0;
        return count;
    }

    void SettingFriendSlotList(List<CanvasRect> items)
    {
        foreach (var item in items)
        {
            var row = item.Get<FriendRequestSlot>()!;
            // Approval clears IsRequest and rejection sets IsDelete. Either can change who still
            // belongs here, so both end in the same recount.
            row.SetCompleteApproval(Resorting);
            row.SetCompleteRejection(Resorting);
        }
    }

    void ChangeFriendData(CanvasRect item, int index) => SetFriendData(item.Get<FriendRequestSlot>()!, FriendDataList.ElementAt(index));
}
