namespace Tessaron.Data;

using System.Globalization;

static class WholeNumber
{
    /// <summary>Understands what the general JSON reader gives, and the names of members; null if it isn't a whole number.</summary>
    public static int? Read(object? value) =>
        int.TryParse(Convert.ToString(value, CultureInfo.InvariantCulture), CultureInfo.InvariantCulture, out int number) ? number : null;
}
