namespace Tessaron.Battle.SpecialAttack;

using System.Numerics;
using Tessaron.Define.Battle;

/// <summary>The special attacks of one owner.</summary>
public class SpecialAttackManager
{
    internal static readonly OpponentSearch NoOpponent = static (_, _, _, _) => null;

    /// <summary>In the order in which the types first came, which decides who draws its chances first.</summary>
    readonly OrderedDictionary<SpecialAttackType, SpecialAttackList> specialAttackDataList = [];

    Reference<Vector2> position = new();

    /// <summary>Raised once; then nobody listens any more.</summary>
    public event Action? OnClearCallback;

    /// <summary>For whom they are made.</summary>
    public ISoldierUnit? SoldierUnit { get; private set; }

    /// <summary>What special attacks count on that come without an attack of their own.</summary>
    public float Attack { get; set; }

    public SpecialAttackInvokeType SpecialAttackInvokeType { get; set; }
    public OpponentSearch SearchUnitLocalMethod { get; set; } = NoOpponent;

    public void Initialize(
        float attack, Reference<Vector2> position, ISoldierUnit soldierUnit, SpecialAttackInvokeType specialAttackInvokeType, OpponentSearch searchUnitLocalMethod)
    {
        (Attack, this.position, SoldierUnit) = (attack, position, soldierUnit);
        (SpecialAttackInvokeType, SearchUnitLocalMethod) = (specialAttackInvokeType, searchUnitLocalMethod);
    }

    /// <summary>Takes over everything but the special attacks themselves.</summary>
    public void Initialize(SpecialAttackManager other)
    {
        (Attack, position, SoldierUnit) = (other.Attack, other.position, other.SoldierUnit);
        (SpecialAttackInvokeType, SearchUnitLocalMethod) = (other.SpecialAttackInvokeType, other.SearchUnitLocalMethod);
    }

    public void AddSpecialAttack(SpecialAttackData specialAttackData) => AddSpecialAttack(Attack, specialAttackData);

    public virtual void AddSpecialAttack(float attack, SpecialAttackData specialAttackData)
    {
        if (!specialAttackDataList.TryGetValue(specialAttackData.SpecialAttackType, out var list))
            specialAttackDataList.Add(specialAttackData.SpecialAttackType, list = new());
        specialAttackData.Initialize(attack, position, SoldierUnit!, SearchUnitLocalMethod);
        list.Add(specialAttackData);
    }

    /// <summary>Shares the other's special attacks of one type.</summary>
    public void SetSpecialAttackData(SpecialAttackManager other, SpecialAttackType specialAttackType)
    {
        if (other.specialAttackDataList.TryGetValue(specialAttackType, out var list))
            specialAttackDataList[specialAttackType] = new(list);
    }

    public bool Invoke(SpecialAttackType specialAttackType) => Invoke<SpecialAttackData>(specialAttackType, out _);

    /// <summary>Uses the first one that can still be used.</summary>
    public bool Invoke<T>(SpecialAttackType specialAttackType, out T? value) where T : SpecialAttackData
    {
        value = specialAttackDataList.TryGetValue(specialAttackType, out var list) ? list.Invoke<T>() : null;
        return value != null;
    }

    public bool TotalInvoke(SpecialAttackType specialAttackType) => TotalInvoke<SpecialAttackData>(specialAttackType, true, out _);

    /// <summary>All that can still be used, the strongest first.</summary>
    /// <param name="isAllInvoke">Whether each of them is used once.</param>
    /// <param name="values">Hold until the next question about this type.</param>
    public bool TotalInvoke<T>(SpecialAttackType specialAttackType, bool isAllInvoke, out ReadOnlySpan<T> values) where T : SpecialAttackData
    {
        values = specialAttackDataList.TryGetValue(specialAttackType, out var list) ? list.TotalInvoke<T>(isAllInvoke) : [];
        return values.Length > 0;
    }

    /// <summary>One step of all of them; those that are used up go.</summary>
    public void Update(float deltaTime)
    {
        for (int i = 0; i < specialAttackDataList.Count; i++)
            specialAttackDataList.GetAt(i).Value.Update(deltaTime);
    }

    /// <summary>Ends all of these types.</summary>
    public void EnforceEnd(params ReadOnlySpan<SpecialAttackType> specialAttackTypeList)
    {
        foreach (var type in specialAttackTypeList)
            if (specialAttackDataList.TryGetValue(type, out var list))
                list.End();
    }

    /// <summary>Forgets all of them and its owner.</summary>
    public void Clear()
    {
        foreach (var (_, list) in specialAttackDataList)
            list.Destroy();
        specialAttackDataList.Clear();
        (SoldierUnit, SearchUnitLocalMethod) = (null, NoOpponent);
        var callback = OnClearCallback;
        OnClearCallback = null;
        callback?.Invoke();
    }
}
