namespace Tessaron.Util;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;

// How screens write times, ids and shares.
public sealed partial class UserCommonManager
{
    const char NoBreakSpace = '\u00A0';

    /// <summary>Whole numbers of a duration with the word for the unit.</summary>
    enum TimeUnit { Day, Hour, Minute, Second }

    /// <summary>The largest unit alone, as in "2d"; nothing for no time.</summary>
    public static string GetTimeFormatDay(long time) =>
        time >= UnitDay ? Text(time / UnitDay, TimeUnit.Day)
        : time >= UnitHour ? Text(time / UnitHour, TimeUnit.Hour)
        : GetTimeFormatMinuteSecond(time);

    /// <summary>Minutes, or seconds below one minute; nothing for no time.</summary>
    public static string GetTimeFormatMinuteSecond(long time) =>
        time >= UnitMinute ? Text(time / UnitMinute, TimeUnit.Minute)
        : time >= 1 ? Text(time, TimeUnit.Second)
        : "";

    /// <summary>As in "6h 23m", for what one plans an evening by; less than an hour as above.</summary>
    public static string GetTimeFormatHourMinute(long time) => time < UnitHour ? GetTimeFormatMinuteSecond(time)
        : string.Format(CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.Common, "TimeHourMinute", -1), time / UnitHour, time % UnitHour / UnitMinute);

    /// <summary>As on a stopwatch: "02:05". Hours aren't shown.</summary>
    public static string GetTimeFormatMinute(long time) =>
        string.Create(CultureInfo.InvariantCulture, $"{time % UnitHour / UnitMinute:D2}:{time % UnitMinute:D2}");

    /// <summary>"123.456.789" for the first nine signs of an id.</summary>
    public static string GetFormattedId(string id) => id.Length < 9 ? id : $"{id[..3]}.{id[3..6]}.{id[6..9]}";

    /// <summary>The version of the game and, if there is one, the player's id.</summary>
    public static string GetVersionText()
    {
        string id = DataStore.User.GetId();
        return $"Ver.{Define.AppVersion}{(id == "" ? "" : $"\nID:{GetFormattedId(id)}")}";
    }

    /// <summary>Keeps a text on one line, unless it says itself where to break.</summary>
    public static string ReplaceSpaceIndention(string str) => str.Replace(' ', NoBreakSpace);

    /// <summary>The number at the end of a foe's model, by which the book knows the foe.</summary>
    public static int GetEnemySkeletonId(string modelName) => int.Parse(modelName.AsSpan(modelName.Length - 4), CultureInfo.InvariantCulture);

    /// <summary>0.125 with one digit gives "12.5%".</summary>
    public static string GetFloatPercentage(float value, int digits) =>
        string.Create(CultureInfo.InvariantCulture, $"{Define.Round(value * 100, digits)}%");

    static string Text(long count, TimeUnit unit) =>
        count.ToString(CultureInfo.InvariantCulture) + Localization.GetText(LocalizeSheet.Common, "TimeList", (int)unit);
}
