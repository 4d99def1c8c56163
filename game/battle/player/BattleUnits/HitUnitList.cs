namespace Tessaron.Battle.BattleUnit;

/// <summary>Remembers who was hit a short while ago, so that staying inside an attack hurts only now and then.</summary>
/// <param name="removeTime">Seconds after which somebody can be hit again.</param>
public sealed class HitUnitList(float removeTime)
{
    readonly List<(ISoldierUnit Unit, float Timer)> hits = [];

    /// <summary>False for somebody who can't be hit again yet.</summary>
    public bool TryAdd(ISoldierUnit soldierUnit)
    {
        if (Contains(soldierUnit))
            return false;
        hits.Add((soldierUnit, removeTime));
        return true;
    }

    public bool Contains(ISoldierUnit soldierUnit)
    {
        foreach (var (unit, _) in hits)
            if (unit == soldierUnit)
                return true;
        return false;
    }

    public void Update(float deltaTime)
    {
        for (int i = hits.Count - 1; i >= 0; i--)
        {
            hits[i] = (hits[i].Unit, hits[i].Timer - deltaTime);
            if (hits[i].Timer <= 0)
                hits.RemoveAt(i);
        }
    }

    public void Clear() => hits.Clear();
}
