/*
 * Passes a mission's texts, claim action and button state on to the widgets of one list row; it
 * keeps no mission itself, so its user must set everything.
 */
namespace Tessaron.Sample;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A mission in a list.</summary>
public sealed class SampleScrollItem : Component
{
    static readonly Color enabled = new(0, 1, 0), disabled = new(0.5f, 0.5f, 0.5f);

    public CommonScrollButton getButton;
    public Label missionText, periodText, achieveText;

    public void SetMissionText(string text) => missionText.Text = text;

    public void SetMissionPeriodText(string text) => periodText.Text = text;

    public void SetMissionAchieveText(string text) => achieveText.Text = text;

    public void SetClickButton(Action action) => getButton.SetClick(action);

    /// <summary>
    /// Needs a button with a back image, which turns green when the reward can be claimed and grey
    /// otherwise.
    /// </summary>
    public void SetEnableButton(bool isEnable)
    {
        getButton.IsEnable = isEnable;
        getButton.BackImage!.Color = isEnable ? enabled : disabled;
    }
}
