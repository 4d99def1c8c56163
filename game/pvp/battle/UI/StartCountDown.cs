namespace Tessaron.Pvp.UI;

using Tessaron.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Counts down before the fight, and again after each pause.</summary>
public class StartCountDown : Component
{
    const float Length = 3;

    bool firstCountDown = true;

    /// <summary>Raised with whether this was the first count that came to its end.</summary>
    public event Action<bool>? CountEndCallback;

    public bool IsCountEnd { get; private set; }
    public bool IsCountDown => Object.IsActive;

    /// <param name="isTimePause">Whether the match stands still meanwhile.</param>
    public void CountStart(bool isTimePause, bool isCountSkip)
    {
        if (isCountSkip)
        {
            CountEnd();
            return;
        }
        Object.IsActiveSelf = true;
        StartRoutine(Count());
        Director.I.Overlay.SetEnableCover(true);
        Director.I.BackKey.SetEnabled(false);
        if (isTimePause)
            BattleUtility.I.Time.GameStop(Object);
        IsCountEnd = false;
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
    }

    protected override void OnDestroyed() => CountEndCallback = null;

    IEnumerator<Wait> Count()
    {
        yield return Wait.RealSeconds(Length);
        CountEnd();
    }
}
