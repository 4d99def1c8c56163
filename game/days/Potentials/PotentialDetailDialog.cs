/*
 * Fills a dialog with the look, name, worth and level of one potential, all handed in by
 * PotentialManager, which opens it afterwards.
 */
namespace Tessaron.MainMenu;

using System.Globalization;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Says what a potential does, and how much.</summary>
public sealed class PotentialDetailDialog : CommonDialog
{
    [Field] PotentialPot pot;
    [Field] Label descriptionText, lvText;

    public void Setdata(PotentialPot shown, string ptName, float value, bool isPercentage, string description, string level)
    {
        pot.Show(shown);
        SetTitle(ptName);
        // The invariant culture writes a decimal point in every language: 1.5 as a percentage
        // gives +1.5%.
        SetContent(string.Create(CultureInfo.InvariantCulture, $"{ptName} +{value}{(isPercentage ? "%" : "")}"));
        (descriptionText.Text, lvText.Text) = (description, level);
    }
}
