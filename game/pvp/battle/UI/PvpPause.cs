namespace Tessaron.Pvp.UI;

using Tessaron.Battle;
using Tessaron.Engine;

/// <summary>The screen over a match that stands still.</summary>
public class PvpPause : Component
{
    /// <summary>The match goes on.</summary>
    public event Action? RestartCallback;

    public virtual void PauseStart()
    {
        if (Object.IsActive)
            return;
        Object.IsActiveSelf = true;
        BattleUtility.I.Time.GameStop(Object);
    }

    public virtual void Restart()
    {
        Object.IsActiveSelf = false;
        BattleUtility.I.Time.ResetTimeScale(Object);
        RestartCallback?.Invoke();
    }

    /// <summary>It is there at once.</summary>
    public void AnimationComplete() { }

    protected override void OnDestroyed() => RestartCallback = null;
}
