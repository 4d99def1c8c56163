/*
 * Converts attribute texts to values and, for some types, back again. Read strips Nullable, then
 * tries the table of parsers, then enum names, then a struct's constructor of plain numbers; Knows
 * goes by the same three ways. A bad text and a type that fits none of them both leave Read as a
 * FormatException.
 */
namespace Tessaron.Engine;

using System.Globalization;
using System.Numerics;
using System.Reflection;

/// <summary>Turns the texts of attributes into values: "1.5", "10 20", "gold-light", "top-left".</summary>
static class ValueReader
{
    /// <summary>
    /// ReadNumbers takes its parsers for single numbers from here too, so float and int must stay
    /// in the table as long as ConstructorOf accepts them.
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
        [typeof(LayerMask)] = text => Physics.Layers.ReadMask(text),
        [typeof(Color)] = text => Palette.Read(text),
        [typeof(WidgetMaterial)] = text => text == "gray" ? WidgetMaterial.Gray : throw new FormatException(),
    };

    public static bool Knows(Type type) => Core(type) is var core && (readers.ContainsKey(core) || core.IsEnum || ConstructorOf(core, null) != null);

    /// <exception cref="FormatException">The text is no such value.</exception>
    public static object Read(Type type, string text)
    {
        type = Core(type);
        try
        {
            // The table goes first, so that a listed type keeps its own form even if it has a
            // constructor of numbers.
            return readers.TryGetValue(type, out var read) ? read(text) : type.IsEnum ? ReadName(type, text) : ReadNumbers(type, text);
        }
        catch (Exception mistake) when (mistake is FormatException or OverflowException)
        {
            throw new FormatException($"\"{text}\" is no {type.Name}.");
        }
    }

    /// <summary>Whether <see cref="Write"/> turns such values into texts from which they can be read again.</summary>
    public static bool CanWrite(Type type) => type.IsPrimitive || type.IsEnum || type == typeof(string) || type == typeof(Vector2);

    /// <summary>
    /// Vector2 must come before the IFormattable case, which would write "&lt;10, 20&gt;" instead
    /// of "10 20". The invariant culture keeps the decimal point that Number expects.
    /// </summary>
    public static string Write(object value) => value switch
    {
        Vector2 vector => $"{Write(vector.X)} {Write(vector.Y)}",
        IFormattable and not Enum => ((IFormattable)value).ToString(null, CultureInfo.InvariantCulture),
        _ => value.ToString()!,
    };

    public static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>Names are written with small letters and dashes, or as in code.</summary>
    public static bool TryReadName<T>(string text, out T value) where T : struct, Enum
    {
        value = default;
        // Enum.TryParse also takes numbers, and "-3" would lose its dash and become "3"; asking
        // for a letter turns both down.
        return text.Length > 0 && char.IsAsciiLetter(text[0]) && Enum.TryParse(text.Replace("-", ""), ignoreCase: true, out value);
    }

    static object ReadName(Type type, string text) =>
        Enum.TryParse(type, text.Replace("-", ""), ignoreCase: true, out object? value) && char.IsAsciiLetter(text[0]) ? value : throw new FormatException();

    /// <summary>Vectors, rectangles and the like are made from as many numbers as one of their constructors takes.</summary>
    static object ReadNumbers(Type type, string text)
    {
        string[] numbers = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // The count of numbers picks the constructor: for a Vector2, "10 20" gives X 10 and Y 20,
        // "5" sets both to 5, and four numbers find none.
        var constructor = ConstructorOf(type, numbers.Length) ?? throw new FormatException();
        return constructor.Invoke([.. constructor.GetParameters().Zip(numbers, (parameter, number) => readers[parameter.ParameterType](number))]);
    }

    /// <summary>
    /// With null any count fits, which is what Knows asks. Classes give null, and so do structs
    /// without a public constructor of float and int parameters alone.
    /// </summary>
    static ConstructorInfo? ConstructorOf(Type type, int? numbers) => !type.IsValueType ? null
        : type.GetConstructors().FirstOrDefault(constructor => constructor.GetParameters() is { Length: > 0 } parameters
            && (numbers == null || parameters.Length == numbers)
            && parameters.All(parameter => parameter.ParameterType == typeof(float) || parameter.ParameterType == typeof(int)));

    static Type Core(Type type) => Nullable.GetUnderlyingType(type) ?? type;
}
