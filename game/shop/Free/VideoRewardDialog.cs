namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Something for a clip, every few hours. Between two clips it says how long one has to wait.</summary>
public abstract class VideoRewardDialog : CommonDialog
{
    [Field] protected CommonButton okButton;

    /// <summary>Seen while there is something to take.</summary>
    [Field] protected SceneObject freeMessageObject;

    [Field] protected Label timeCountText;

    long shownTime = -1;
    bool isWaiting;

    /// <summary>The seconds until it is there again; less than 1 when it is.</summary>
    protected abstract long RemainingTime { get; }

    /// <summary>As in "Ready in 1:02:03".</summary>
    public static string Countdown(long seconds) => string.Format(
        Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 34),
        seconds / UserCommonManager.UnitHour, seconds % UserCommonManager.UnitHour / UserCommonManager.UnitMinute, seconds % UserCommonManager.UnitMinute);

    public override void OpenDialog()
    {
        base.OpenDialog();
        VideoActivity(RemainingTime < 1);
        FollowClock();
    }

    /// <summary>Switches between taking and waiting.</summary>
    public virtual void VideoActivity(bool isActive)
    {
        isWaiting = !isActive;
        okButton.Object.IsActiveSelf = true;
        okButton.IsEnable = isActive;
        freeMessageObject.IsActiveSelf = isActive;
        timeCountText.Object.IsActiveSelf = !isActive;
    }

    public abstract void OnClickVideoButton();

    /// <summary>How the time is shown that one has to wait.</summary>
    protected virtual string Format(long seconds) => Countdown(seconds);

    protected override void OnCreated()
    {
        base.OnCreated();
        okButton.SetClick(OnClickVideoButton);
    }

    protected override void OnFrame() => FollowClock();

    /// <summary>Nothing more is to be had or to be waited for until it is opened again.</summary>
    protected void StopClock() => isWaiting = false;

    void FollowClock()
    {
        if (!isWaiting || RemainingTime == shownTime)
            return;
        shownTime = RemainingTime;
        if (shownTime < 1)
            VideoActivity(true);
        else
            timeCountText.Text = Format(shownTime);
    }
}
