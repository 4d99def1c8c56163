namespace Tessaron.Util;

using System.Globalization;
using System.Text.Json;
using Tessaron.Engine;

/// <summary>Reminds players of the game while they are away.</summary>
public sealed class NotificationManager : Component
{
    const string SaveKey = "local_notification_save_key", Channel = "channel_Tessaron";

    /// <summary>At the start of the game, notices that come so soon are dropped.</summary>
    static readonly TimeSpan leastDelay = TimeSpan.FromSeconds(10);

    /// <summary>By the number under which the device knows them.</summary>
    readonly Dictionary<int, LocalNotificationData> localNotificationSchedule = [];

    /// <summary>Since when somebody has been playing.</summary>
    DateTime startTime;

    bool needSave;

    static DateTime Now => ToLocal(Time.Date).DateTime;

    /// <summary>Asks the player whether reminders are welcome, and ends with the answer, whatever it is.</summary>
    public static Task RequestPermissionAsync() => Services.Notices.RequestPermission();

    /// <summary>The number under which the device knows a notice. Only expeditions have several at once.</summary>
    public static int GetScheduleId(NoticeType type, int index) =>
        type == NoticeType.PunitiveComplete ? ReadNumber($"{(int)type}{index}") : (int)type;

    /// <summary>Tells the notices of expeditions apart.</summary>
    public static int GetPunitiveIndex(int questId, int difficulty) => ReadNumber($"1{questId:D5}{difficulty:D2}");

    protected override void OnCreated() => startTime = Now;

    protected override void OnStarted()
    {
        Services.Notices.Arrived += Withdraw;
        ReScheduleNotifications();
    }

    protected override void OnDestroyed() => Services.Notices.Arrived -= Withdraw;

    /// <summary>Who works in another window would miss what the game shows.</summary>
    protected override void OnFocus(bool focused) => startTime = focused ? Now : DateTime.MaxValue;

    protected override void OnPause(bool paused)
    {
        startTime = paused ? DateTime.MaxValue : Now;
        if (paused && needSave)
            Save();
    }

    /// <summary>Takes the place of an earlier one of the same kind and index.</summary>
    public void AddLocalNotification(NoticeType type, int index, string title, string message, long seconds) =>
        Schedule(type, index, title, message, ToLocal(Time.Date.AddSeconds(seconds)));

    /// <param name="fireTime">In the player's local time.</param>
    public void AddLocalNotification(NoticeType type, int index, string title, string message, DateTime fireTime) =>
        Schedule(type, index, title, message, new(fireTime, GameLoop.Host.TimeZone.GetUtcOffset(fireTime)));

    public void DeleteLocalNotification(NoticeType type, int index)
    {
        int id = GetScheduleId(type, index);
        localNotificationSchedule.Remove(id);
        Services.Notices.Cancel(id);
        needSave = true;
    }

    public void DeleteTypeLocalNotification(NoticeType type)
    {
        foreach (var notice in localNotificationSchedule.Values.Where(notice => notice.id == type).ToList())
            DeleteLocalNotification(type, notice.index);
    }

    public void DeleteAllLocalNotification()
    {
        localNotificationSchedule.Clear();
        Services.Notices.CancelAll();
        needSave = true;
    }

    static DateTimeOffset ToLocal(DateTimeOffset time) => TimeZoneInfo.ConvertTime(time, GameLoop.Host.TimeZone);

    /// <summary>0 for a number that is too large.</summary>
    static int ReadNumber(FormattableString digits) =>
        int.TryParse(digits.ToString(CultureInfo.InvariantCulture), CultureInfo.InvariantCulture, out int number) ? number : 0;

    /// <param name="fireTime">With its offset: one hour of a year comes twice.</param>
    void Schedule(NoticeType type, int index, string title, string message, DateTimeOffset fireTime)
    {
        int id = GetScheduleId(type, index);
        localNotificationSchedule[id] = new() { id = type, index = index, ticks = fireTime.Ticks, title = title, message = message };
        Services.Notices.Schedule(new(id, fireTime, title, message, Channel));
        needSave = true;
    }

    /// <summary>Who is playing needs no reminder. What others send through the device stays.</summary>
    void Withdraw(DeviceNotice notice)
    {
        if (notice.Channel == Channel && ToLocal(notice.Time).DateTime >= startTime)
            Services.Notices.Cancel(notice.Id);
    }

    /// <summary>The device may have forgotten them since the last run.</summary>
    void ReScheduleNotifications()
    {
        DeleteAllLocalNotification();
        var limit = Now + leastDelay;
        foreach (var notice in Load())
            if (notice.id != NoticeType.None && notice.ticks > limit.Ticks)
                AddLocalNotification(notice.id, notice.index, notice.title, notice.message, new DateTime(notice.ticks));
    }

    static List<LocalNotificationData> Load()
    {
        var notes = Storage.Preferences;
        try
        {
            return notes.Has(SaveKey)
                ? [.. JsonRecord.Read<List<string>>(notes.Get<string>(SaveKey)).Select(JsonRecord.Read<LocalNotificationData>)]
                : [];
        }
        catch (JsonException)
        {
            return [];
        }
    }

    void Save()
    {
        needSave = false;
        Storage.Preferences.Set(SaveKey, Json.Write(localNotificationSchedule.Values.Select(JsonRecord.Write).ToList()));
        Storage.Preferences.Write();
    }
}
