namespace Tessaron.Weapon;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Util;

/// <summary>Says that a weapon can take another form, and marks one that the player has never had.</summary>
static class NextForm
{
    /// <param name="markColor">As in "#FFD044": whatever stands out where the text is.</param>
    public static string Describe(WeaponData next, string markColor)
    {
        string mark = DataStore.Weapon.GetWeaponBookIds().Contains(next.Id) ? ""
            : $" · <color={markColor}>{Localization.GetText(LocalizeSheet.Common, "NEW", -1)}</color>";
        return string.Format(CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.Common, "WeaponEvolutionNew", -1), mark);
    }
}
