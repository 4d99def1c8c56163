/*
 * Shows a knack's medal, name and description. Describe also serves TechnicalAttackDetailDialog,
 * so both word a knack alike.
 */
namespace Tessaron.Character;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Engine;

/// <summary>A knack of a hero and what it does.</summary>
public sealed class TechnicalAttackView : Component
{
    [Field] Label nameText, detailText;
    [Field] TechnicalAttackIcon icon;

    public void SetData(TechnicalAttackData data)
    {
        // Without an action the medal turns its button off.
        icon.SetData(data, null);
        nameText.Text = data.TechnicalAttackName;
        // In the template, {0} is OperationTime and {1} to {6} are Common1 to Common6.
        detailText.Text = Describe(data);
    }

    /// <summary>With its numbers.</summary>
    internal static string Describe(TechnicalAttackData data) => string.Format(
        CultureInfo.InvariantCulture, data.TechnicalAttackDescript, data.OperationTime,
        data.Common1, data.Common2, data.Common3, data.Common4, data.Common5, data.Common6);
}
