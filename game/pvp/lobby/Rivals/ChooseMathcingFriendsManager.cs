/*
 * Lists the friends and hands the chosen one to selectCallback after the panel has closed. Rows of
 * the list and the result of the id search both end in Select, so they leave the same way:
 * CloseSearch puts the search dialogs away, then Vanish darkens the picture and calls back.
 * Initialize must come before the panel is used, as it stores the callbacks and binds the search.
 */
namespace Tessaron.PvpTop;

using Tessaron.Data.Network;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The player's friends, and anybody whose id one knows: all can be met for practice.</summary>
public sealed partial class ChooseMathcingFriendsManager : LobbyPanel
{
    [Field] CommonButton searchButton;
    [Field] SceneObject noneFriendMessage;
    [Field] CommonInfiniteScroll scroll;
    [Field] CanvasRect pvpSelectMatchingFriendButtonPfb;

    Action<PvpOtherUserData>? selectCallback, detailButtonClickCallback;

    public IReadOnlyList<PvpOtherUserData> PvpOtherUserDataList { get; private set; } = [];

    public void Initialize(Action backButtonCallback, Action<PvpOtherUserData> selectCallback, Action<PvpOtherUserData> detailButtonClickCallback)
    {
        (this.selectCallback, this.detailButtonClickCallback) = (selectCallback, detailButtonClickCallback);
        backButton.SetClick(() => CloseScene(backButtonCallback));
        BindSearch();
    }

    public void OpenScene(IReadOnlyList<PvpOtherUserData> pvpOtherUserDataList)
    {
        Appear();
        SetPvpOtherUserDataList(pvpOtherUserDataList);
    }

    /// <summary>The same list stays where it was moved to.</summary>
    public void SetPvpOtherUserDataList(IReadOnlyList<PvpOtherUserData> pvpOtherUserDataList)
    {
        // Compares the list objects, not the people in them: a newly fetched list is built anew
        // even if it names the same friends. IsInit lets the first list through, even if it is the
        // empty one the panel began with.
        if (scroll.IsInit && PvpOtherUserDataList == pvpOtherUserDataList)
            return;
        PvpOtherUserDataList = pvpOtherUserDataList;
        noneFriendMessage.IsActiveSelf = pvpOtherUserDataList.Count == 0;
        scroll.Init(
            pvpSelectMatchingFriendButtonPfb,
            (item, index) => item.Get<PvpSelectMatchingPlayerButton>()!.SetUserData(PvpTopDataManager.I.OwnUserData, PvpOtherUserDataList[index], true),
            pvpOtherUserDataList.Count,
            items => items.ForEach(item => item.Get<PvpSelectMatchingPlayerButton>()!.Initialize(scroll.Scroll, Select, detailButtonClickCallback!)));
    }

    public void CloseScene(Action? callback)
    {
        CloseSearch();
        Vanish(callback);
    }

    void Select(PvpOtherUserData player) => CloseScene(() => selectCallback?.Invoke(player));
}
