namespace Tessaron.Engine;

using R3;

/// <summary>Notices that arrive only while the game runs.</summary>
sealed class RunningNotices : INotices
{
    /// <summary>The next one comes first.</summary>
    readonly List<DeviceNotice> scheduled = [];
    IDisposable? watch;

    public event Action<DeviceNotice>? Arrived;

    public Task RequestPermission() => Services.Later(true);

    public void Schedule(DeviceNotice notice)
    {
        Cancel(notice.Id);
        int place = scheduled.FindIndex(other => other.Time > notice.Time);
        scheduled.Insert(place < 0 ? scheduled.Count : place, notice);
        watch ??= Observable.EveryUpdate().Subscribe(_ => Deliver());
    }

    public void Cancel(int id) => scheduled.RemoveAll(notice => notice.Id == id);

    public void CancelAll() => scheduled.Clear();

    void Deliver()
    {
        while (scheduled.Count > 0 && scheduled[0].Time <= Time.Date)
        {
            var notice = scheduled[0];
            scheduled.RemoveAt(0);
            Arrived?.Invoke(notice);
        }
    }
}
