namespace Tessaron.Engine;

using R3;

/// <summary>Notices that arrive only while the game runs: on the player's desktop, or as a passing note where that shows none.</summary>
/// <param name="desktop">Null for notes only.</param>
public sealed class RunningNotices(DesktopNotices? desktop = null) : INotices
{
    /// <summary>The next one comes first.</summary>
    readonly List<DeviceNotice> scheduled = [];

    /// <summary>They pass one by one, and only while the player looks.</summary>
    readonly List<DeviceNotice> notes = [];

    DeviceNotice? arriving;
    PassingNote? note;
    IDisposable? watch;

    public event Action<DeviceNotice>? Arrived;

    public Task RequestPermission() => Services.Later(true);

    public void Schedule(DeviceNotice notice)
    {
        Cancel(notice.Id);
        int place = scheduled.FindIndex(other => other.Time > notice.Time);
        scheduled.Insert(place < 0 ? scheduled.Count : place, notice);
        watch ??= Observable.EveryUpdate().Subscribe(_ => Advance());
    }

    public void Cancel(int id)
    {
        if (arriving?.Id == id)
            arriving = null;
        scheduled.RemoveAll(notice => notice.Id == id);
        notes.RemoveAll(notice => notice.Id == id);
        desktop?.Withdraw(id);
    }

    public void CancelAll()
    {
        arriving = null;
        scheduled.Clear();
        notes.Clear();
        desktop?.WithdrawAll();
    }

    /// <summary>Hands out what is due. Frames do it; where none run, somebody else has to.</summary>
    public void Deliver()
    {
        while (scheduled.Count > 0 && scheduled[0].Time <= Time.Date)
        {
            var notice = arriving = scheduled[0];
            scheduled.RemoveAt(0);
            Arrived?.Invoke(notice);
            if (arriving != null)
                _ = Tell(notice);
        }
    }

    void Advance()
    {
        Deliver();
        if (notes.Count == 0 || note.IsAlive() || !Input.HasFocus)
            return;
        note = PassingNote.Show("services/Notice", notes[0].Title, notes[0].Text);
        notes.RemoveAt(0);
    }

    async Task Tell(DeviceNotice notice)
    {
        if (desktop == null || !await desktop.Show(notice))
            notes.Add(notice);
    }
}
