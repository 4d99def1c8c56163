namespace Tessaron.Tools;

using System.Globalization;

/// <summary>Whole numbers in the fields of the tools.</summary>
static class ToolText
{
    /// <summary>Null for anything else.</summary>
    public static int? Read(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : null;

    public static string Write(int number) => number.ToString(CultureInfo.InvariantCulture);
}
