namespace Tessaron.Battle;

/// <summary>The time requests of a manager for its objects, also for those that come later.</summary>
public sealed class BattleObjectTimeScaleManager<T> where T : BaseBattleObject
{
    public SlotTable<BattleObjectTimeScaleData> TimeScaleObjectList { get; } = new();

    /// <summary>Slows or stops all that meet the terms.</summary>
    /// <param name="present">The manager's objects.</param>
    public void AddTimeScale(object source, TimeScaleData data, Predicate<T> terms, List<T> present)
    {
        TimeScaleObjectList[source] = new(data, terms);
        foreach (var item in present)
            if (terms(item))
                item.AddTimeScale(source, data);
            else
                item.SetTimeScale();
    }

    public void RemoveTimeScale(object source, List<T> present)
    {
        TimeScaleObjectList.Remove(source);
        foreach (var item in present)
            item.RemoveTimeScale(source);
    }

    /// <summary>A new object slows down with the others.</summary>
    public void AddKnownTimeScales(T newcomer)
    {
        foreach (var (source, request) in TimeScaleObjectList)
            if (request.Terms(newcomer))
                newcomer.AddTimeScale(source, request);
    }

    /// <param name="terms">Whom it concerns.</param>
    public sealed class BattleObjectTimeScaleData(TimeScaleData data, Predicate<T> terms) : TimeScaleData(data.IsTimeStop, data.TimeScale, data.GrayScale)
    {
        public Predicate<T> Terms { get; } = terms;
    }
}
