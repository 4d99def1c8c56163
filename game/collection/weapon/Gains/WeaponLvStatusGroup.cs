namespace Tessaron.Weapon.WeaponUp;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Engine;
using Define = Tessaron.Define.Define;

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
        // As plain as what these have become beside them: from "13 ×3" to "27" a bow would seem to get weaker.
        Show(Define.GetDisplayWeaponParameterList(weaponData, lv, limit, 0));
        if (lvOrLimitText.IsAlive())
            lvOrLimitText.Text = (isLimit ? limit : lv).ToString(CultureInfo.InvariantCulture);
    }
}
