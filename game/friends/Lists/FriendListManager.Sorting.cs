namespace Tessaron.Friend;

using Tessaron.Engine;

// The orders of the list. With a new one its rows go, one after the other, and come back as somebody else.
public sealed partial class FriendListManager
{
    /// <summary>Seconds from one row to the next.</summary>
    const float RowInterval = 0.1f;

    [Field] FriendSortingButton rankButton, combatButton, loginButton;

    /// <summary>The button that stands out. The order itself follows a moment after the tap.</summary>
    SortType chosenButton = SortType.Rank;

    List<FriendData> sortingFriendDataList = [];
    List<FriendSlot> friendSlotList = [];
    Routine? fading;

    public enum SortType { Rank, Combat, Login }

    public void ListSorting(SortType newSortType, bool isAnimation)
    {
        sortingFriendDataList = newSortType switch
        {
            SortType.Combat => [.. FriendDataList.OrderByDescending(friend => friend.CombatPoint)],
            SortType.Login => [.. FriendDataList.OrderBy(friend => friend.DifferenceLast)],
            _ => [.. FriendDataList.OrderByDescending(friend => friend.Rank)],
        };
        if (!isAnimation)
            return;
        // Hasty fingers choose another order before the rows begin to go.
        fading?.Stop();
        fading = StartRoutine(FadeRowsOut());
    }

    /// <summary>The present order can't be chosen again.</summary>
    public void SetButtonAnimation(SortType newSortType, bool isAnimation)
    {
        FriendSortingButton before = GetButton(chosenButton), after = GetButton(newSortType);
        chosenButton = newSortType;
        if (isAnimation)
        {
            before.StartDiminishAnimation();
            after.StartExtendAnimation();
        }
        else
        {
            before.DiminishComplete();
            after.ExtendComplete();
        }
        foreach (var type in Enum.GetValues<SortType>())
            GetButton(type).IsEnable = type != newSortType;
    }

    protected override void OnCreated()
    {
        foreach (var type in Enum.GetValues<SortType>())
        {
            var button = GetButton(type);
            button.SetPointerUp(() => SetButtonAnimation(type, isAnimation: true));
            button.SetClick(() => ListSorting(type, isAnimation: true));
            button.IsCover = false;
        }
    }

    FriendSortingButton GetButton(SortType type) => type switch
    {
        SortType.Combat => combatButton,
        SortType.Login => loginButton,
        _ => rankButton,
    };

    void SettingFriendSlotList(List<CanvasRect> items) => friendSlotList = [.. items.Select(item => item.Get<FriendSlot>()!)];

    void ChangeFriendData(CanvasRect item, int index) => SetFriendData(item.Get<FriendSlot>()!, sortingFriendDataList[index]);

    IEnumerator<Wait> FadeRowsOut()
    {
        if (friendSlotList.Count == 0)
            yield break;
        commonInfiniteScroll.Scroll.Stop();
        HoldInput();
        yield return Wait.For(PlayRows((row, end) => row.StartFadeOut(end)));
        commonInfiniteScroll.SetPositionByIndex(0);
        commonInfiniteScroll.ResetInfo();
        yield return Wait.For(PlayRows((row, end) => row.StartFadeIn(end)));
        ReleaseInput();
    }

    /// <summary>From the top down, until the last one is done.</summary>
    IEnumerator<Wait> PlayRows(Action<FriendSlot, Action> play)
    {
        int moving = friendSlotList.Count;
        foreach (var row in friendSlotList.OrderByDescending(row => row.RectTransform.Offset.Y).ToList())
        {
            play(row, () => moving--);
            yield return Wait.RealSeconds(RowInterval);
        }
        yield return Wait.Until(() => moving == 0);
    }
}
