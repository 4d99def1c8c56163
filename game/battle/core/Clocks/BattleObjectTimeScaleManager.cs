namespace Tessaron.Battle;

/// <summary>The time requests that a manager keeps for objects that come later.</summary>
public sealed class BattleObjectTimeScaleManager<T>
{
    public SlotTable<BattleObjectTimeScaleData> TimeScaleObjectList { get; } = new();

    public void AddTimeScale(object source, TimeScaleData data, Predicate<T> terms) => TimeScaleObjectList[source] = new(data, terms);

    public void RemoveTimeScale(object source) => TimeScaleObjectList.Remove(source);

    /// <param name="terms">Whom it concerns.</param>
    public sealed class BattleObjectTimeScaleData(TimeScaleData data, Predicate<T> terms) : TimeScaleData(data.IsTimeStop, data.TimeScale, data.GrayScale)
    {
        public Predicate<T> Terms { get; } = terms;
    }
}
