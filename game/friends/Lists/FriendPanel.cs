namespace Tessaron.Friend;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A list of other players. It comes and goes while the picture is dark for a moment, and leads on to a profile.</summary>
public abstract class FriendPanel<TSlot> : Component where TSlot : FriendSlot
{
    /// <summary>The row for one of them.</summary>
    [Field] protected TSlot friendSlotTemplate;

    [Field] protected CommonInfiniteScroll commonInfiniteScroll;
    [Field] protected BackButton backButton;
    [Field] protected SceneObject noneFriendMessage;

    Action? inactiveCallback;
    Action<FriendData, Action>? updateDeckDataCallback;
    Action<FriendData>? openFriendDetail;
    InputPause pause;

    /// <summary>Whoever leaves the list drops out by themselves: it is asked anew each time.</summary>
    public IEnumerable<FriendData> FriendDataList { get; private set; } = [];

    /// <param name="inactiveCallback">Called when the list has gone and no profile follows.</param>
    /// <param name="updateDeckDataCallback">Fetches a basket, and calls back only if it has come.</param>
    public void Initialize(Action inactiveCallback, Action<FriendData, Action> updateDeckDataCallback, Action<FriendData> openFriendDetail)
    {
        (this.inactiveCallback, this.updateDeckDataCallback, this.openFriendDetail) = (inactiveCallback, updateDeckDataCallback, openFriendDetail);
        backButton.SetClick(() => Inactive(null));
    }

    /// <param name="friendData">Whose profile follows; null for nobody's.</param>
    public void Inactive(FriendData? friendData)
    {
        if (friendData == null)
            FadeOut(() => inactiveCallback?.Invoke());
        else
            updateDeckDataCallback?.Invoke(friendData, () => FadeOut(() => openFriendDetail?.Invoke(friendData)));
    }

    /// <summary>The picture is dark until <see cref="FadeIn"/>.</summary>
    protected void Appear(IEnumerable<FriendData> friendDataList)
    {
        Object.IsActiveSelf = true;
        Director.I.BackKey.AddKeyCallback(Object, () => Inactive(null), true);
        FriendDataList = friendDataList;
    }

    protected void FadeIn()
    {
        HoldInput();
        Director.I.Fade.FadeIn(ReleaseInput, FadeManager.FadeTime);
    }

    /// <summary>Lets nobody touch anything while something moves.</summary>
    protected void HoldInput()
    {
        pause.HoldBackKey();
        pause.HoldCover();
    }

    protected void ReleaseInput() => pause.End();

    protected void SetFriendData(TSlot row, FriendData friendData) => row.SetFriendData(friendData, commonInfiniteScroll.Scroll, () => Inactive(friendData));

    protected override void OnDisabled() => ReleaseInput();

    protected override void OnDestroyed() => inactiveCallback = null;

    /// <summary>Only now the back key is given up: as long as a basket is awaited, the player may have to stay.</summary>
    void FadeOut(Action then)
    {
        Director.I.BackKey.RemoveKeyCallback(Object);
        HoldInput();
        Director.I.Fade.FadeOut(() =>
        {
            ReleaseInput();
            then();
            Object.IsActiveSelf = false;
        }, FadeManager.FadeTime, isMark: true);
    }
}
