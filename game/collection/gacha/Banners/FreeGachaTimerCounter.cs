/*
 * Turns a number of seconds into a fixed end time, rewrites the label when the remainder changes,
 * and runs the callback once when nothing is left. Until Init, and again after the end, OnFrame
 * does nothing because completed is null.
 */
namespace Tessaron.Gacha;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Counts down to the next free shake.</summary>
public sealed class FreeGachaTimerCounter : Component
{
    [Field] SceneObject obj;
    [Field] Label timeText;

    Action? completed;
    long end, shownLeft;

    /// <param name="coolTime">Seconds from now on.</param>
    public void Init(long coolTime, Action completed)
    {
        (this.completed, end, shownLeft) = (completed, Director.I.UserCommon.GetNowTime() + coolTime, long.MaxValue);
        obj.IsActiveSelf = true;
    }

    protected override void OnCreated() => obj.IsActiveSelf = false;

    protected override void OnFrame()
    {
        long left = end - Director.I.UserCommon.GetNowTime();
        if (completed == null || left == shownLeft)
            return;
        shownLeft = left;
        if (left > 0)
        {
            // Hours, minutes, seconds: 3725 left gives 1, 2 and 5.
            timeText.Text = string.Format(GachaCommonManager.Text("ShopList", 27), left / 3600, left % 3600 / 60, left % 60);
            return;
        }
        obj.IsActiveSelf = false;
        // Cleared before the call, so that a callback which calls Init again keeps its new
        // countdown.
        var action = completed;
        completed = null;
        action();
    }
}
