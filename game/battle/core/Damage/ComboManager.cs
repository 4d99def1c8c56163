namespace Tessaron.Battle;

using Tessaron.Data;
using Tessaron.Define;

/// <summary>Counts hits that follow each other closely.</summary>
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

    /// <summary>Counts only what its owner does itself; further elements of a hit don't count again.</summary>
    public void OnHitAttack(AttackRelay attackRelay)
    {
        if (attackRelay.SoldierUnit != soldierUnit || attackRelay.AttackerUnit is AttackRelay.AdditionAttack)
            return;
        ComboCount++;
        MaxCombo = Math.Max(MaxCombo, ComboCount);
        Timer = TotalComboTime;
        OnComboCallback?.Invoke(attackRelay);
    }

    /// <summary>One step towards the end of the combo.</summary>
    public void Update()
    {
        if (BattleUtility.I.Time.IsStop || Timer <= 0)
            return;
        Timer -= BattleUtility.I.Time.DeltaTime;
        if (Timer <= 0)
            ResetCombo();
    }

    public void ResetCombo()
    {
        (ComboCount, Timer) = (0, 0);
        OnComboResetCallback?.Invoke();
    }

    public void SaveMaxCombo()
    {
        if (IsSave)
            DataStore.Mission.SaveJudgeData(MissionJudge.OnceMaxComboCount, MaxCombo);
    }
}
