namespace Tessaron.Battle;

/// <summary>Counts hits that follow each other closely.</summary>
// To come: the window that closes, and the best count for missions.
public sealed class ComboManager
{
    public const float ComboTime = 1.8f;

    ISoldierUnit? soldierUnit;
    Reference<float> addComboTime = new();

    public event Action<AttackRelay>? OnComboCallback;
    public event Action? OnComboResetCallback;

    /// <summary>Whether the best count is kept for missions.</summary>
    public bool IsSave { get; set; } = true;

    public int MaxCombo { get; private set; }
    public int ComboCount { get; private set; }

    /// <summary>Seconds left for the next hit.</summary>
    public float Timer { get; private set; }

    public float TotalComboTime => addComboTime + ComboTime;

    public void Initialize(ISoldierUnit soldierUnit, Reference<float> addComboTime) => (this.soldierUnit, this.addComboTime) = (soldierUnit, addComboTime);

    public void OnHitAttack(AttackRelay attackRelay) => OnComboCallback?.Invoke(attackRelay);

    public void Update() { }

    public void ResetCombo() => OnComboResetCallback?.Invoke();

    public void SaveMaxCombo() { }
}
