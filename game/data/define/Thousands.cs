namespace Tessaron.Define;

using System.Globalization;

/// <summary>Numbers as players read them: with a comma between thousands, in each language. Only the power in the head has none.</summary>
public static class Thousands
{
    /// <summary>For a number that counts to its value.</summary>
    public const string Format = "{0:#,0}";

    public static string Write(long number) => number.ToString("#,0", CultureInfo.InvariantCulture);

    public static string Write(float number) => number.ToString("#,0", CultureInfo.InvariantCulture);

    /// <summary>What comes on top, or goes: with its sign.</summary>
    public static string WriteGain(long number) => number.ToString("+#,0;-#,0;0", CultureInfo.InvariantCulture);
}
