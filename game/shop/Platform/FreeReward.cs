namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Something that a video brings, and that is there again some hours later.</summary>
/// <param name="interval">In seconds.</param>
/// <param name="text">The number of the notice's title; what it says comes after it.</param>
sealed class FreeReward(long interval, NoticeType notice, int text)
{
    /// <summary>While the server's time isn't known.</summary>
    const long Unknown = long.MaxValue;

    /// <summary>When it was last taken, in seconds of the server's clock.</summary>
    public required Func<long> GetTime { get; init; }
    public required Action<long> SetTime { get; init; }
    public required Func<bool> IsNoticeWanted { get; init; }

    public void Take()
    {
        if (FindNow() is { } now)
            SetTime(now);
    }

    /// <summary>The seconds until it is there again; 0 or less when it is.</summary>
    public long GetWait() => FindNow() is { } now ? ReadTime(now) + interval - now : Unknown;

    public void ScheduleNotice()
    {
        long wait = GetWait();
        if (wait is >= 0 and < Unknown && IsNoticeWanted())
            Director.I.Notice.AddLocalNotification(notice, 0, Text(text), Text(text + 1), wait);
    }

    public void CancelNotice() => Director.I.Notice.DeleteLocalNotification(notice, 0);

    /// <summary>What lies in the future since a clock was put back counts as now.</summary>
    long ReadTime(long now)
    {
        if (GetTime() > now)
            SetTime(now);
        return GetTime();
    }

    static long? FindNow()
    {
        long now = Director.I.UserCommon.GetNowTime();
        if (now != 0)
            return now;
        Log.Warning("UserCommon の初期化が済んでいません。");
        return null;
    }

    static string Text(int index) => Localization.GetText(LocalizeSheet.Common, "PushNotificationList", index);
}
