/*
 * Fills the dialog with the value from before the growth and opens it, and only then starts the
 * plant's animation and the run of the number to its new value.
 */
namespace Tessaron.MainMenu;

using System.Globalization;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A potential has grown. A tap anywhere goes on.</summary>
public sealed class PotentialUpResultDialog : CommonDialog
{
    [Field] PotentialPot pot;
    [Field] Label valueText, lvText;
    [Field] CommonTextAnim afterValueText;

    public void SetDataAndOpen(PotentialUpViewData data)
    {
        string unit = data.IsPercentage ? "%" : "";
        SetTitle(data.PtName);
        pot.Show(data.Pot);
        lvText.Text = PotentialButton.LevelText(data.Lv, data.MaxLv);
        valueText.Text = string.Create(CultureInfo.InvariantCulture, $"+{data.Value}{unit}");
        SetOpenAction(static () => Director.I.Sound.PlaySe(SeDefine.PotentialUpResult));
        OpenDialog();
        pot.Grow();
        // The unit is joined to the format while {0} stays free for the number: a percentage of 2
        // stands as +2% first and ends at 3 as +3%.
        afterValueText.ChangeValue(data.AfterValue, data.Value, CommonTextAnim.AnimTrsTime, "+{0}" + unit);
    }
}
