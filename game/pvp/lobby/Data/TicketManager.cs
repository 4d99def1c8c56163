namespace Tessaron.PvpTop;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>The tickets that league matches cost. Some grow back three times a day by the clock of Japan; others are gifts.</summary>
public sealed class TicketManager
{
    public const int MaxPvpTotalTicket = 999, MaxPvpNormalTicket = 15, MaxPvpAddTicket = MaxPvpTotalTicket - MaxPvpNormalTicket;

    /// <summary>So many grow back at a time.</summary>
    public const int OneTimeRecoveryTicket = 5;

    /// <summary>Seconds between two of these times.</summary>
    public const int TicketRecoveryInterval = 28800;

    public static readonly IReadOnlyList<(int Hour, int Minute)> RecoveryTime = [(3, 0), (11, 0), (19, 0)];

    static readonly DateTime UnixDateTime = DateTime.UnixEpoch;

    /// <summary>The timer lives no longer than this.</summary>
    Component? parentObject;

    Routine? timer;

    /// <summary>Called each time that tickets have come.</summary>
    public Action? AddTicketCallback { get; set; }

    static long Now => Director.I.UserCommon.GetNowLocalTime();

    /// <summary>Brings what has grown back meanwhile, and goes on growing.</summary>
    public void Initialize(Component parent)
    {
        parentObject = parent;
        // A clock that was put back must neither give tickets nor keep them away for long.
        DataStore.PvpBattle.SaveTicketTime(Math.Min(Now, DataStore.PvpBattle.GetTicketTime()));
        UntilNow(Now, DataStore.PvpBattle.GetTicketTime());
        SetTicketRecoveryTimer();
    }

    /// <summary>Seconds until the next ones come; −1 while there is no room for them.</summary>
    public long GetRecoveryTime() => IsMaxNormalTicket() ? -1 : SecondsOf(GetNextDate(DateOf(Now))) - Now;

    public bool IsMaxNormalTicket() => DataStore.PvpBattle.GetTicketCount(TicketType.Normal) >= MaxPvpNormalTicket;

    /// <summary>What goes beyond the limit is lost.</summary>
    public void AddTicket(TicketType type, int count)
    {
        if (type is not (TicketType.Normal or TicketType.Add))
            return;
        Save(type, count);
        AddTicketCallback?.Invoke();
    }

    /// <summary>Spends gifts before those that grow back. False, and nothing is spent, if there are too few.</summary>
    public bool UsePvpTicket(int betTicket)
    {
        if (betTicket == 0)
            return true;
        if (DataStore.PvpBattle.GetTicketCount(TicketType.Total) < betTicket)
            return false;
        int given = DataStore.PvpBattle.GetTicketCount(TicketType.Add), grown = DataStore.PvpBattle.GetTicketCount(TicketType.Normal);
        int fromGiven = Math.Clamp(given, 0, betTicket), fromGrown = betTicket - fromGiven;
        DataStore.Commit(() =>
        {
            if (fromGiven > 0)
                DataStore.PvpBattle.SaveTicketCount(TicketType.Add, given - fromGiven);
            if (fromGrown == 0)
                return;
            DataStore.PvpBattle.SaveTicketCount(TicketType.Normal, grown - fromGrown);
            // Nothing has grown while there was no room for it.
            if (grown >= MaxPvpNormalTicket)
                DataStore.PvpBattle.SaveTicketTime(Now);
        });
        SetTicketRecoveryTimer();
        return true;
    }

    /// <summary>Brings what has grown between two times.</summary>
    void UntilNow(long now, long lastRecovery)
    {
        long intervals = (now - lastRecovery) / TicketRecoveryInterval;
        if (intervals * OneTimeRecoveryTicket >= MaxPvpNormalTicket)
        {
            RecoveryPvpTicket(MaxPvpNormalTicket, now);
            return;
        }
        if (intervals > 0)
        {
            lastRecovery = now - (now - lastRecovery) % TicketRecoveryInterval;
            RecoveryPvpTicket(OneTimeRecoveryTicket * (int)intervals, lastRecovery);
        }
        if (GetNextDate(DateOf(now)) != GetNextDate(DateOf(lastRecovery)))
            RecoveryPvpTicket(OneTimeRecoveryTicket, now);
    }

    void RecoveryPvpTicket(int count, long saveTime)
    {
        DataStore.Commit(() =>
        {
            DataStore.PvpBattle.SaveTicketTime(saveTime);
            Save(TicketType.Normal, count);
        });
        AddTicketCallback?.Invoke();
    }

    static void Save(TicketType type, int count)
    {
        int most = type == TicketType.Normal ? MaxPvpNormalTicket : MaxPvpAddTicket;
        DataStore.PvpBattle.SaveTicketCount(type, Math.Min(DataStore.PvpBattle.GetTicketCount(type) + count, most));
    }

    /// <summary>The next time at which tickets come; never the given one itself.</summary>
    static DateTime GetNextDate(DateTime date)
    {
        foreach (var (hour, minute) in RecoveryTime)
            if (date.Date + new TimeSpan(hour, minute, 0) is var next && next > date)
                return next;
        return date.Date.AddDays(1) + new TimeSpan(RecoveryTime[0].Hour, RecoveryTime[0].Minute, 0);
    }

    /// <summary>Sleeps while there is no room: the next ticket that is spent wakes it.</summary>
    void SetTicketRecoveryTimer()
    {
        timer?.Stop();
        if (parentObject.IsAlive() && !IsMaxNormalTicket())
            timer = parentObject.StartRoutine(Recover(Now + GetRecoveryTime()));
    }

    /// <summary>Looks at the clock again and again: a device that slept has missed all waiting.</summary>
    IEnumerator<Wait> Recover(long due)
    {
        while (Now < due)
            yield return Wait.RealSeconds(1);
        UntilNow(Now, DataStore.PvpBattle.GetTicketTime());
        SetTicketRecoveryTimer();
    }

    static DateTime DateOf(long seconds) => UnixDateTime.AddSeconds(seconds);

    static long SecondsOf(DateTime date) => (long)(date - UnixDateTime).TotalSeconds;
}
