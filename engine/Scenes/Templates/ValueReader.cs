/*
 * Reads a value by looking up its type in a table of parsers, while enums go to ReadName instead.
 * Knows tells which types Read can take and is to be asked first: for a type in neither group Read
 * fails with a KeyNotFoundException, not with the FormatException of a bad text. Number and
 * TryReadName also serve CanvasPlace.
 */
namespace Tessaron.Engine;

using System.Globalization;
using System.Numerics;

/// <summary>Turns the texts of attributes into values: "1.5", "10 20", "gold-light", "top-left".</summary>
static class ValueReader
{
    /// <summary>
    /// Types made of several numbers take exactly their count: "10 20" is a Vector2, "10" is not.
    /// IntVector cuts fractions off, so "1.9 -1.9" gives 1 and -1.
    /// </summary>
    static readonly Dictionary<Type, Func<string, object>> readers = new()
    {
        [typeof(string)] = text => text,
        [typeof(Curve)] = Curve.Parse,
        [typeof(bool)] = text => bool.Parse(text),
        [typeof(int)] = text => int.Parse(text, CultureInfo.InvariantCulture),
        [typeof(long)] = text => long.Parse(text, CultureInfo.InvariantCulture),
        [typeof(float)] = text => Number(text),
        [typeof(double)] = text => double.Parse(text, CultureInfo.InvariantCulture),
        [typeof(Vector2)] = text => Numbers(text) is [var x, var y] ? new Vector2(x, y) : throw new FormatException(),
        [typeof(Rect)] = text => Numbers(text) is [var x, var y, var width, var height] ? new Rect(x, y, width, height) : throw new FormatException(),
        [typeof(IntVector)] = text => Numbers(text) is [var x, var y] ? new IntVector((int)x, (int)y) : throw new FormatException(),
        [typeof(LayerMask)] = text => Physics.Layers.ReadMask(text),
        [typeof(Color)] = text => Palette.Read(text),
        [typeof(Padding)] = text => Padding.Read(Numbers(text)),
        [typeof(WidgetMaterial)] = text => text == "gray" ? WidgetMaterial.Gray : throw new FormatException(),
    };

    public static bool Knows(Type type) => readers.ContainsKey(Core(type)) || Core(type).IsEnum;

    /// <exception cref="FormatException">The text is no such value.</exception>
    public static object Read(Type type, string text)
    {
        type = Core(type);
        try
        {
            return type.IsEnum ? ReadName(type, text) : readers[type](text);
        }
        catch (Exception mistake) when (mistake is FormatException or OverflowException)
        {
            // Replaces the bare exceptions from above with one that names text and type;
            // 99999999999 for an int overflows and ends here too.
            throw new FormatException($"\"{text}\" is no {type.Name}.");
        }
    }

    public static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>Names are written with small letters and dashes, or as in code.</summary>
    public static bool TryReadName<T>(string text, out T value) where T : struct, Enum
    {
        value = default;
        // Enum.TryParse would take "3" as a value's number, hence the look at the first character.
        // "top-left" becomes "topleft" and matches TopLeft.
        return text.Length > 0 && !char.IsAsciiDigit(text[0]) && Enum.TryParse(text.Replace("-", ""), ignoreCase: true, out value);
    }

    /// <summary>
    /// TryParse stands first, as it fails on an empty text and so keeps text[0] from being reached.
    /// </summary>
    static object ReadName(Type type, string text) =>
        Enum.TryParse(type, text.Replace("-", ""), ignoreCase: true, out object? value) && !char.IsAsciiDigit(text[0]) ? value : throw new FormatException();

    static float[] Numbers(string text) => Array.ConvertAll(text.Split(' ', StringSplitOptions.RemoveEmptyEntries), Number);

    static Type Core(Type type) => Nullable.GetUnderlyingType(type) ?? type;
}
