namespace Tessaron.Battle.SpecialAttack;

/// <summary>The special attacks of one type, the strongest first and of equal ones the older first.</summary>
sealed class SpecialAttackList
{
    readonly List<SpecialAttackData> items = [];

    /// <summary>The last answer; one type is always asked for as the same class, so it is made once.</summary>
    Array? answer;

    public SpecialAttackList() { }

    /// <summary>Shares what the other one holds now.</summary>
    public SpecialAttackList(SpecialAttackList other) => items.AddRange(other.items);

    public void Add(SpecialAttackData item) => items.Insert(items.FindLastIndex(other => other.Priority >= item.Priority) + 1, item);

    public T? Invoke<T>() where T : SpecialAttackData
    {
        foreach (var item in items)
            if (item is T match && (Glance.IsOpen ? match.IsPossibility : match.Invoke()))
                return match;
        return null;
    }

    public ReadOnlySpan<T> TotalInvoke<T>(bool isAllInvoke) where T : SpecialAttackData
    {
        if (answer?.GetType() != typeof(T[]) || answer.Length < items.Count)
            answer = new T[items.Capacity];
        var found = (T[])answer;
        int count = 0;
        foreach (var item in items)
            if (item is T { IsPossibility: true } match)
            {
                if (isAllInvoke && !Glance.IsOpen)
                    match.Invoke();
                found[count++] = match;
            }
        return found.AsSpan(0, count);
    }

    public void Update(float deltaTime)
    {
        for (int i = 0; i < items.Count; i++)
            items[i].Update(deltaTime);
        items.RemoveAll(static item => item.IsImpossibility);
    }

    public void End()
    {
        foreach (var item in items)
            item.End();
    }

    public void Destroy()
    {
        foreach (var item in items)
            item.Destroy();
    }
}
