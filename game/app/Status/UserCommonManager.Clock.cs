namespace Tessaron.Util;

using Tessaron.Engine;

// The server's time, carried on by the seconds that the game runs: whoever sets the clock of the device gains nothing.
public sealed partial class UserCommonManager
{
    public const int UnitDay = 86400;
    public const int UnitHour = 3600;
    public const int UnitMinute = 60;

    public const int TimeDifferenceHourUTCAndJapan = 9;

    /// <summary>In seconds since the start of the game: now, and when the server told its time.</summary>
    long countTimer, differenceTime;

    /// <summary>What the server told, in Unix seconds.</summary>
    long baseTime;

    static long SecondsSinceStart => (long)Time.RealNow;

    /// <summary>In Unix seconds; 0 until the server has told its time.</summary>
    public long GetNowTime() => IsStaminaInit ? baseTime + countTimer - differenceTime : 0;

    /// <summary>In Japan, where the days of the game begin.</summary>
    public long GetNowLocalTime() => GetNowTime() + TimeDifferenceHourUTCAndJapan * UnitHour;

    /// <summary>Servers inside the program have the clock of the device, which may have been put back since the start.</summary>
    public void PutBackClock(long serverTime)
    {
        if (serverTime < GetNowTime())
            StartClock(serverTime);
    }

    void StartClock(long serverTime)
    {
        baseTime = serverTime;
        countTimer = differenceTime = SecondsSinceStart;
    }
}
