namespace Tessaron.Pvp.UI;

using Tessaron.Battle;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Counts down before the fight, and again after each pause.</summary>
public sealed class StartCountDown : Component
{
    /// <summary>The ring is full so long before the end.</summary>
    const float EndNoneCountTime = 0.1f;

    [Field] Image circle;

    /// <summary>One a second, from the highest number on.</summary>
    [Field] List<Widget> scaleChangeImageList;

    /// <summary>Size and clearness of the numbers over all the time.</summary>
    [Field] Curve scaleAnimationCurve, colorAnimationCurve;

    bool firstCountDown = true;
    float stopWatch;

    /// <summary>Raised with whether this was the first count that came to its end.</summary>
    public event Action<bool>? CountEndCallback;

    public bool IsCountEnd { get; private set; }
    public bool IsCountDown => Object.IsActive;

    float Length => scaleChangeImageList.Count;

    /// <param name="isTimePause">Whether the match stands still meanwhile.</param>
    public void CountStart(bool isTimePause, bool isCountSkip)
    {
        if (isCountSkip)
        {
            CountEnd();
            return;
        }
        IsCountEnd = false;
        Object.IsActiveSelf = true;
        stopWatch = 0;
        Show();
        for (int i = 0; i < scaleChangeImageList.Count; i++)
            BattleUtility.I.Sound.PlaySe(SeDefine.PvpCountDown, i);
        Director.I.Overlay.SetEnableCover(true);
        Director.I.BackKey.SetEnabled(false);
        if (isTimePause)
            BattleUtility.I.Time.GameStop(Object);
    }

    public void CountEnd()
    {
        IsCountEnd = true;
        BattleUtility.I.Time.ResetTimeScale(Object);
        Object.IsActiveSelf = false;
        Director.I.Overlay.SetEnableCover(false);
        Director.I.BackKey.SetEnabled(true);
        bool isFirst = firstCountDown;
        firstCountDown = false;
        CountEndCallback?.Invoke(isFirst);
    }

    /// <summary>Breaks it off; another one will follow.</summary>
    public void CountReset()
    {
        IsCountEnd = true;
        Object.IsActiveSelf = false;
        BattleUtility.I.Sound.StopSe(SeDefine.PvpCountDown);
    }

    protected override void OnFrame()
    {
        stopWatch += Time.UnscaledDelta;
        if (stopWatch < Length)
            Show();
        else
            CountEnd();
    }

    protected override void OnDestroyed() => CountEndCallback = null;

    void Show()
    {
        float size = scaleAnimationCurve.At(stopWatch), alpha = colorAnimationCurve.At(stopWatch);
        for (int i = 0; i < scaleChangeImageList.Count; i++)
        {
            var number = scaleChangeImageList[i];
            number.Enabled = i == (int)stopWatch;
            number.Color = number.Color.WithAlpha(alpha);
            number.Object.LocalScale = new(size);
        }
        circle.FillAmount = stopWatch / (Length - EndNoneCountTime);
    }
}
