namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Says how long an offer is still there, and when it has ended.</summary>
public sealed class OfferClock : Component
{
    [Field] Label timeText;
    [Field] SceneObject timeObj;

    Action? ended;
    long end, shownAt;

    /// <param name="time">Seconds that were left at the moment <paramref name="dataGetTiming"/>.</param>
    /// <param name="ended">Called once. Null for an offer without a clock.</param>
    public void Begin(long time, long dataGetTiming, Action? ended)
    {
        (this.ended, end, shownAt) = (ended, time + dataGetTiming, -1);
        timeObj.IsActiveSelf = ended != null && time < ShopManager.RemainingTimeViewLimit;
        OnFrame();
    }

    /// <summary>In place of the time.</summary>
    public void Show(string text)
    {
        timeObj.IsActiveSelf = true;
        timeText.Text = text;
    }

    protected override void OnFrame()
    {
        long now = Director.I.UserCommon.GetNowTime();
        if (ended == null || now == shownAt)
            return;
        shownAt = now;
        string left = UserCommonManager.GetTimeFormatDay(end - now);
        if (left != "")
        {
            timeText.Text = OfferText.Of(6, left);
            return;
        }
        var action = ended;
        ended = null;
        action();
    }
}
