namespace Tessaron.Battle.SpecialAttack;

using System.Numerics;
using Tessaron.Define.Battle;

/// <summary>The special attacks of one owner.</summary>
// To come: keeping, using and ending them. Now there are none.
public class SpecialAttackManager
{
    /// <summary>Raised once; then nobody listens any more.</summary>
    public event Action? OnClearCallback;

    public float Attack { get; set; }
    public SpecialAttackInvokeType SpecialAttackInvokeType { get; set; }
    public OpponentSearch SearchUnitLocalMethod { get; set; } = static (_, _, _, _) => null;

    public void Initialize(
        float attack, Reference<Vector2> position, ISoldierUnit soldierUnit, SpecialAttackInvokeType specialAttackInvokeType, OpponentSearch searchUnitLocalMethod) =>
        (Attack, SpecialAttackInvokeType, SearchUnitLocalMethod) = (attack, specialAttackInvokeType, searchUnitLocalMethod);

    /// <summary>Takes over everything but the special attacks themselves.</summary>
    public void Initialize(SpecialAttackManager other) { }

    public void AddSpecialAttack(SpecialAttackData specialAttackData) => AddSpecialAttack(Attack, specialAttackData);

    public virtual void AddSpecialAttack(float attack, SpecialAttackData specialAttackData) { }

    /// <summary>Shares the other's special attacks of one type.</summary>
    public void SetSpecialAttackData(SpecialAttackManager other, SpecialAttackType specialAttackType) { }

    public bool Invoke(SpecialAttackType specialAttackType) => Invoke<SpecialAttackData>(specialAttackType, out _);

    /// <summary>Uses the first one that can still be used.</summary>
    public bool Invoke<T>(SpecialAttackType specialAttackType, out T? value) where T : SpecialAttackData
    {
        value = null;
        return false;
    }

    /// <summary>All that can still be used, the strongest first.</summary>
    /// <param name="isAllInvoke">Whether each of them is used once.</param>
    /// <param name="values">Hold until the next question.</param>
    public bool TotalInvoke<T>(SpecialAttackType specialAttackType, bool isAllInvoke, out ReadOnlySpan<T> values) where T : SpecialAttackData
    {
        values = [];
        return false;
    }

    public void Update(float deltaTime) { }

    public void EnforceEnd(params ReadOnlySpan<SpecialAttackType> specialAttackTypeList) { }

    public void Clear()
    {
        OnClearCallback?.Invoke();
        OnClearCallback = null;
    }
}
