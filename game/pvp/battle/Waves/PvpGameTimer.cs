namespace Tessaron.Pvp.UI;

using Tessaron.Battle;

/// <summary>The clock of a match. It runs down in steps, and everything that a replay notes is noted by it.</summary>
public sealed class PvpGameTimer
{
    /// <summary>Seconds of a match.</summary>
    public const float GameTime = 180;

    bool isCallback;

    /// <summary>Raised once.</summary>
    public event Action? TimeEndCallback;

    /// <summary>Seconds that are left.</summary>
    public float GameTimer { get; private set; } = GameTime;

    public Reference<bool> IsPlayBattle { get; } = new();

    /// <summary>Whether it has begun to run.</summary>
    public bool IsBattleStart => GameTimer < GameTime;

    public void Update()
    {
        if (!IsPlayBattle)
            return;
        GameTimer -= BattleUtility.I.Time.DeltaTime;
        if (GameTimer > 0)
            return;
        GameTimer = 0;
        if (isCallback)
            return;
        isCallback = true;
        TimeEndCallback?.Invoke();
    }

    public void Destroy()
    {
        IsPlayBattle.ClearReference();
        TimeEndCallback = null;
    }
}
