namespace Tessaron.Weapon.WeaponUp;

using System.Globalization;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A row whose value counts up to what it has become.</summary>
public sealed class WeaponUpParameter : Component
{
    public static readonly Color TextColor = Color.White, UpTextColor = new ByteColor(255, 235, 4);

    /// <summary>Not needed where the old value stands beside it with its name.</summary>
    [Field] Label? nameText;
    [Field] CommonTextAnim valueText;
    [Field] SceneObject obj;
    [Field] Image arrow;

    /// <summary>What stands there once it has counted.</summary>
    string shown = "";

    public void SetParameter(string name, string value)
    {
        SetActive(true);
        arrow.Object.IsActiveSelf = false;
        if (nameText.IsAlive())
            nameText.Text = name;
        valueText.Color = TextColor;
        valueText.StopAnimation();
        if (TryRead(value, out int number))
            valueText.SetText(number);
        else
            valueText.Text = value;
        shown = value;
    }

    public void SetUpParameter(string value, float time)
    {
        if (value == shown)
            return;
        shown = value;
        arrow.Object.IsActiveSelf = true;
        valueText.Color = UpTextColor;
        if (TryRead(value, out int number))
            valueText.ChangeValue(number, time: time);
        else
            valueText.Text = value;
    }

    public void SetActive(bool isActive) => obj.IsActiveSelf = isActive;

    static bool TryRead(string value, out int number) => int.TryParse(value, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
}
