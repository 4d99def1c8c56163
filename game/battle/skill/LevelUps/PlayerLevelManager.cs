namespace Tessaron.Battle.Player;

using Tessaron.Engine;

/// <summary>Shows the level of the battle and what it brings.</summary>
// To come: all of it.
public class PlayerLevelManager : Component
{
    /// <summary>Raised with each level that is reached, and what to call when it has been dealt with.</summary>
    public event Action<int, Action>? LevelUpCallBack;

    /// <summary>The gauge has moved.</summary>
    public event Action? IncreaseCallback;

    /// <summary>The level up to which skills were offered.</summary>
    public int EventLevel { get; protected set; }

    public Reference<bool> IsPlayBattle { get; } = new();
    public Reference<float> GettingExp { get; } = new();

    public void Initialize(PlayerObject playerObject) { }

    protected override void OnDestroyed()
    {
        (LevelUpCallBack, IncreaseCallback) = (null, null);
        GettingExp.ClearReference();
        IsPlayBattle.ClearReference();
    }
}
