namespace Tessaron.Weapon.WeaponUp;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Engine;

/// <summary>Adds the level or the limit breaks to what a weapon can do.</summary>
public sealed class WeaponLvStatusGroup : WeaponStatusGroup
{
    [Field] CanvasRect trs;
    [Field] Label? lvOrLimitText;

    /// <summary>Whether it tells the limit breaks in place of the level.</summary>
    [Field] bool isLimit;

    public CanvasRect Trs => trs;

    public override void SetStatus(WeaponData weaponData, int lv, int limit)
    {
        base.SetStatus(weaponData, lv, limit);
        if (lvOrLimitText.IsAlive())
            lvOrLimitText.Text = (isLimit ? limit : lv).ToString(CultureInfo.InvariantCulture);
    }
}
