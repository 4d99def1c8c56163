namespace Tessaron.Weapon.WeaponUp;

using Tessaron.Engine;

/// <summary>A row that names a value and what it is about to become.</summary>
public sealed class ParameterUpContent : Component
{
    /// <summary>How wide the value is, with a new one beside it and without.</summary>
    public const int UpWidth = 55, NoUpWidth = 122;

    [Field] Label nameText, valueText, upValueText;

    /// <summary>One points to the new value, the other one marks the row.</summary>
    [Field] Image arrowLeft, arrowUp;

    public void SetName(string name) => nameText.Text = name;

    public void ResetParameter()
    {
        valueText.Text = "0";
        ShowUp(false);
    }

    public void SetParameter(string value)
    {
        valueText.Text = value;
        ShowUp(false);
        SetWidth(NoUpWidth);
    }

    public void SetParameter(string value, string upValue)
    {
        (valueText.Text, upValueText.Text) = (value, upValue);
        ShowUp(true);
        SetWidth(UpWidth);
    }

    void ShowUp(bool isUp) => upValueText.Object.IsActiveSelf = arrowLeft.Object.IsActiveSelf = arrowUp.Object.IsActiveSelf = isUp;

    void SetWidth(int width) => valueText.Rect.SizeDelta = valueText.Rect.SizeDelta with { X = width };
}
