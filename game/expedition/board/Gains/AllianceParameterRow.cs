/*
 * Shows one strength as an icon, a title made of target and type, and a percentage whose colour
 * can stand out. SetData fills the whole row, while the static helpers and SetValue let a caller
 * change the value alone, in the same format.
 */
namespace Tessaron.AllianceBoost;

using System.Globalization;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>A strength and by how much the alliance raises it.</summary>
public class AllianceParameterRow : Component
{
    const string TargetPath = "AllianceTarget", TypePath = "AllianceType";

    static readonly Color highlighted = new ByteColor(255, 235, 4);

    [Field] Image paraIcon;
    [Field] Label titleText, valueText;

    public AllianceTarget Target { get; private set; }
    public AllianceType Type { get; private set; }
    public Label ValueText => valueText;

    /// <summary>As in "+12.5%".</summary>
    public static string GetValue(float value) => $"+{UserCommonManager.GetFloatPercentage(value, 1)}";

    public static Color GetColor(bool isColor) => isColor ? highlighted : Color.White;

    /// <param name="isColor">Whether the value stands out.</param>
    public virtual void SetData(AllianceTarget target, AllianceType type, float value, bool isColor)
    {
        (Target, Type) = (target, type);
        paraIcon.Sprite = AllianceBoostSpriteLoader.I.GetBoostImage(target, type);
        // The numbers of both enums pick their names from the texts, so renumbering a member would
        // show another name.
        titleText.Text = UserCommonManager.ReplaceSpaceIndention(string.Format(
            CultureInfo.InvariantCulture, Localization.GetText(LocalizeSheet.MainMenu, "AllianceBoost", 2),
            Localization.GetText(LocalizeSheet.Define, TargetPath, (int)target), Localization.GetText(LocalizeSheet.Define, TypePath, (int)type)));
        SetValue(GetValue(value), isColor);
    }

    /// <summary>
    /// Takes finished text and leaves icon, title, Target and Type alone.
    /// </summary>
    public void SetValue(string value, bool isColor) => (valueText.Text, valueText.Color) = (value, GetColor(isColor));
}
