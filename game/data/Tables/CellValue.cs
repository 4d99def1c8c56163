/*
 * Turns the text of one cell into a boxed value and back, without regard to the culture of the
 * machine. Read picks the rule by the type it is given and raises a FormatException that names the
 * text and what was wanted. The overload for a field first tries the names of an enumeration if
 * the field is an int that has one, and otherwise leaves the work to the general Read.
 */
namespace Tessaron.Data;

using System.Globalization;
using System.Reflection;
using Tessaron.Engine;

/// <summary>How designers write a single value.</summary>
public static class CellValue
{
    const string Yes = "yes", No = "no", TimeFormat = "yyyy-MM-dd'T'HH:mm", DayFormat = "yyyy-MM-dd";

    /// <exception cref="FormatException">The text is no such value.</exception>
    public static object Read(Type type, string text)
    {
        if (type == typeof(string))
            return text;
        if (type == typeof(bool))
            return text == Yes || (text == No ? false : throw Fault($"{Yes} or {No}"));
        // TryParse alone would let "NaN" and "Infinity" through, hence the test for finite
        // numbers.
        if (type == typeof(float))
            return float.TryParse(text, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number) ? number : throw Fault("a number");
        // Dates are tried first: "1970-01-02" gives 86400, while "86400" fits neither date format
        // and is read as a number.
        if (type == typeof(long))
            return ReadTime(text) ?? (long.TryParse(text, CultureInfo.InvariantCulture, out long number) ? number : throw Fault("a whole number or a date"));
        if (type == typeof(Color))
            return Color.TryParse(text, out var color) ? color : throw Fault("a colour like FF8800");
        if (type.IsEnum)
            return Member(type, text) ?? throw Fault("one of " + string.Join(", ", Enum.GetNames(type)));
        return int.TryParse(text, CultureInfo.InvariantCulture, out int whole) ? whole : throw Fault("a whole number");

        FormatException Fault(string wanted) => new($"\"{text}\" should be {wanted}.");
    }

    /// <summary>
    /// An enumeration member comes out as its name. A long comes out as its digits even if it was
    /// written as a date, and Read takes those as well.
    /// </summary>
    public static string Write(object value) => value switch
    {
        true => Yes,
        false => No,
        _ => Convert.ToString(value, CultureInfo.InvariantCulture)!,
    };

    /// <summary>Numbers may stand there by their names.</summary>
    internal static object Read(FieldInfo field, Type type, string text)
    {
        if (type != typeof(int) || NamesOf(field) is not { } names)
            return Read(type, text);
        return Member(names, text) is { } member ? Convert.ToInt32(member)
            : int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number
            : throw new FormatException($"\"{text}\" should be a name from {names.Name} or a whole number.");
    }

    /// <summary>
    /// No time zone is applied: the written time is counted from the epoch as it stands, so it
    /// means UTC.
    /// </summary>
    static long? ReadTime(string text) =>
        DateTime.TryParseExact(text, [TimeFormat, DayFormat], CultureInfo.InvariantCulture, DateTimeStyles.None, out var time)
            ? (long)(time - DateTime.UnixEpoch).TotalSeconds
            : null;

    /// <summary>A column that names rows of another table takes the names of that table's ids.</summary>
    static Type? NamesOf(FieldInfo field) =>
        field.GetCustomAttribute<RowOfAttribute>() is { } other && other.Row.GetField("Id") is { } id
            ? id.GetCustomAttribute<NamedAttribute>()?.Names
            : field.GetCustomAttribute<NamedAttribute>()?.Names;

    /// <summary>
    /// The names are checked first because Enum.Parse by itself also accepts numbers such as "7"
    /// and lists with commas. Case matters.
    /// </summary>
    static object? Member(Type type, string name) => Enum.GetNames(type).Contains(name) ? Enum.Parse(type, name) : null;
}
