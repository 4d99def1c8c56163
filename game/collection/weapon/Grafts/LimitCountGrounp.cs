namespace Tessaron.Weapon.WeaponUp.WeaponOverLimit;

using System.Globalization;
using Tessaron.Engine;

/// <summary>Tells a weapon's limit breaks, now and after a graft: as numbers, and in its wood where that is seen.</summary>
public sealed class LimitCountGrounp : Component
{
    [Field] Label limitText, upLimitText;

    /// <summary>Leads from one number to the other, and is hidden with the first one if they are the same.</summary>
    [Field] SceneObject arrowImage;

    [Field] WoodRings? rings;

    public void ResetLimitOverCount() => SetLimitOverCount(0);

    public void SetLimitOverCount(int limit) => Show(limit, limit);

    public void SetLimitOverCount(int limit, int upLimit)
    {
        Show(limit, upLimit);
        arrowImage.IsActiveSelf = true;
    }

    void Show(int limit, int upLimit)
    {
        limitText.Text = limit.ToString(CultureInfo.InvariantCulture);
        upLimitText.Text = upLimit.ToString(CultureInfo.InvariantCulture);
        arrowImage.IsActiveSelf = false;
        if (rings.IsAlive())
            rings.Show(limit, upLimit);
    }
}
