/*
 * Writes a clear time with its units in a size of their own, or the text for no data where there
 * is no record.
 */
namespace Tessaron.Define;

using System.Globalization;
using Tessaron.Util;

public static partial class Define
{
    /// <summary>
    /// Compared exactly, so no other negative time counts as missing.
    /// </summary>
    const float NoRecord = -1;

    /// <summary>A clear time with small units, as in 1 min 15 s 250.</summary>
    public static string PlayTimeRecord(float playTime, int fontSize)
    {
        if (playTime == NoRecord)
            return Localization.GetText(LocalizeSheet.Common, "No_Data", -1);
        // Cuts instead of rounding: 75.25 gives 1, 15 and 250.
        int minutes = (int)(playTime / 60), seconds = (int)(playTime % 60), thousandths = (int)(playTime % 1 * 1000);
        return minutes > 0
            ? string.Create(CultureInfo.InvariantCulture, $"{minutes}{Unit("M")}{seconds:00}{Unit("S")}{thousandths:000}")
            : string.Create(CultureInfo.InvariantCulture, $"{seconds}{Unit("S")}{thousandths:000}");

        // The size tag is written for every unit, whatever the size.
        string Unit(string name) =>
            string.Create(CultureInfo.InvariantCulture, $"<size={fontSize}>{Localization.GetText(LocalizeSheet.Common, "RecordTime_" + name, -1)}</size>");
    }
}
