namespace Tessaron.Battle;

using Tessaron.Engine;

/// <summary>What moves by a clock of its own: time stops and slows act on each of them apart.</summary>
public abstract class BaseBattleObject : BaseReuseObject
{
    readonly SlotTable<TimeScaleData> timeScaleObjectList = new();
    float localTimeScale = 1;

    public virtual float LocalTimeScale => localTimeScale;

    /// <summary>Whether it goes on while time stands still for others. Asking a hero, or what belongs to one, uses special attacks.</summary>
    public abstract bool IsAntiTimeStop { get; }

    [Derived] public bool IsTimeStop { get; set; }

    /// <summary>The seconds that pass for it in this step or frame.</summary>
    public float LocalDeltaTime => LocalTimeScale * Time.Delta;

    /// <summary>What its own clock says, whatever a subclass makes of it.</summary>
    protected float OwnTimeScale => localTimeScale;

    /// <summary>The scale and the gray stay until the next request.</summary>
    public override void ContentClear() => timeScaleObjectList.Clear();

    /// <summary>Takes the place of an earlier request of the same source.</summary>
    public void AddTimeScale(object source, TimeScaleData data)
    {
        timeScaleObjectList[source] = data;
        SetTimeScale();
    }

    public void RemoveTimeScale(object source)
    {
        timeScaleObjectList.Remove(source);
        SetTimeScale();
    }

    /// <summary>Puts the requests together anew; live scales are read only now.</summary>
    public void SetTimeScale()
    {
        bool isDeaf = IsAntiTimeStop;
        float grayScale = 0;
        localTimeScale = 1;
        IsTimeStop = false;
        foreach (var (_, request) in timeScaleObjectList)
        {
            if (isDeaf && request.IsTimeStop)
                continue;
            localTimeScale *= request.TimeScale;
            IsTimeStop |= request.IsTimeStop;
            grayScale = Math.Max(grayScale, request.GrayScale);
        }
        SetGrayScale(grayScale);
    }

    /// <summary>One of those who change its time now.</summary>
    protected TSource? FindTimeKeeper<TSource>() where TSource : class
    {
        foreach (var (source, _) in timeScaleObjectList)
            if (source is TSource found)
                return found;
        return null;
    }

    /// <summary>0 leaves its colours, 1 takes them away.</summary>
    public virtual void SetGrayScale(float grayScale) { }
}
