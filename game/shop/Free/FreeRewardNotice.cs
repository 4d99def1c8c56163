namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A card of the shop that says whether a free reward is there, and leads to it.</summary>
public abstract class FreeRewardNotice : Component
{
    [Field] CommonScrollButton button;

    /// <summary>Seen while it can be taken.</summary>
    [Field] SceneObject ableObj;

    [Field] Label timeCountText;
    [Field] RewardJug jug;
    [Field] VideoRewardDialog dialogPfb;

    VideoRewardDialog? dialog;
    long shownAt = long.MinValue;

    /// <summary>The mark on the way to the card.</summary>
    [Derived]
    public NoticeController Corner { get; set; }

    protected abstract long RemainingTime { get; }
    protected abstract long Interval { get; }

    public void Init(ScrollView scroll)
    {
        button.SetScroll(scroll);
        button.SetClick(() => (dialog ??= dialogPfb.Copy(CommonBehaviourManager.I.CanvasSecond)).OpenDialog());
        OnFrame();
    }

    protected override void OnFrame()
    {
        long now = Director.I.UserCommon.GetNowTime();
        if (now == shownAt)
            return;
        shownAt = now;
        Refresh();
    }

    /// <summary>Once a second.</summary>
    protected virtual void Refresh()
    {
        long left = RemainingTime;
        bool isReady = left <= 0;
        if (isReady != ableObj.IsActiveSelf)
            ShopManager.Mark(Corner, isReady);
        ableObj.IsActiveSelf = isReady;
        timeCountText.Object.IsActiveSelf = left is > 0 and < long.MaxValue;
        timeCountText.Text = VideoRewardDialog.Countdown(left);
        button.Get<ButtonLook>()!.SetStone(!isReady);
        jug.Show(left, Interval);
    }
}
