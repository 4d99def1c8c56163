namespace Tessaron.Battle;

using Tessaron.Engine;

/// <summary>
/// Decides between all who want to stop or slow the whole battle. A pause wins, otherwise the slowest does; whoever asked
/// must take it back.
/// </summary>
public sealed class TimeManager
{
    public const float FixedDeltaTime = Time.FullStep;

    readonly SlotTable<TimeControllData> timeScaleSceneObjectList = new();

    /// <summary>Somebody stops the game.</summary>
    public event Action<SceneObject>? GameStopCallback;

    /// <summary>A stop ended, but the game stays stopped by another one: the last of them, if they are known.</summary>
    public event Action<SceneObject?>? PauseScreenSwitchingCallback;

    /// <summary>A stop ended and the game runs.</summary>
    public event Action? GameRestartCallback;

    public float TimeScale { get; private set; } = 1;

    public bool IsPause { get; private set; }

    public bool IsStop => TimeScale == 0;

    public float DeltaTime => Time.Delta;

    /// <summary>Stops with the game but doesn't slow down.</summary>
    public float UnscaledDeltaTime => Time.Scale == 0 ? 0 : Ignore0UnscaledDeltaTime;

    /// <summary>Goes on while the game stands still.</summary>
    public float Ignore0UnscaledDeltaTime => Time.UnscaledDelta;

    /// <summary>What is due at the end of a step in which battle time runs.</summary>
    internal BattleUpdateCalls UpdateCalls { get; } = new();

    public void Initialize() => SetTimeScale(1);

    public void SetTimeScale(float scale)
    {
        TimeScale = Math.Max(scale, 0);
        Time.Scale = TimeScale;
    }

    public void SetTimeScale(SceneObject requester, float timeScale)
    {
        timeScaleSceneObjectList[requester] = new(timeScale, false);
        SetTimeScale();
    }

    /// <summary>Applies what all who asked agree on.</summary>
    public void SetTimeScale()
    {
        TimeControllData? winner = null;
        foreach (var (_, request) in timeScaleSceneObjectList)
            if (winner is not { } best || request.TimeScale < best.TimeScale || request.TimeScale == best.TimeScale && request.IsPause && !best.IsPause)
                winner = request;
        SetTimeScale(winner?.TimeScale ?? 1);
        IsPause = winner?.IsPause ?? false;
    }

    public void GameStop(SceneObject requester)
    {
        GameStopCallback?.Invoke(requester);
        timeScaleSceneObjectList[requester] = new(0, true);
        SetTimeScale();
    }

    public void ResetTimeScale(SceneObject requester)
    {
        timeScaleSceneObjectList.Remove(requester);
        SetTimeScale();
        if (Time.Scale != 0)
        {
            GameRestartCallback?.Invoke();
            return;
        }
        SceneObject? last = null;
        foreach (var (source, _) in timeScaleSceneObjectList)
            last = (SceneObject)source;
        PauseScreenSwitchingCallback?.Invoke(last);
    }

    /// <summary>Calls back once after so many seconds of running battle; at once when there are none to wait.</summary>
    /// <param name="isUnscale">Whether slow motion doesn't stretch them.</param>
    public void Timer(Action callback, float time, bool isUnscale = false) => BattleUtility.I.StartRoutine(TimerCoroutine(callback, time, isUnscale));

    public IEnumerator<Wait> TimerCoroutine(Action callback, float time, bool isUnscale = false)
    {
        while (time > 0)
        {
            yield return Wait.NextFrame;
            time -= isUnscale ? UnscaledDeltaTime : Time.Delta;
        }
        callback();
    }

    public void Destroy()
    {
        SetTimeScale(1);
        GameStopCallback = null;
        PauseScreenSwitchingCallback = null;
        GameRestartCallback = null;
    }

    public readonly record struct TimeControllData(float TimeScale, bool IsPause);
}
