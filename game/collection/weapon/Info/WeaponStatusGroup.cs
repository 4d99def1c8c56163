/*
 * Spreads the name and value pairs from Define.DescribeWeapon over a fixed array of fields; a
 * subclass can override SetStatus and still fill them through Show.
 */
namespace Tessaron.Weapon;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>Tells what a weapon can do; which values that are hangs on its type.</summary>
public class WeaponStatusGroup : Component
{
    [Field] protected ParameterContent[] weaponParameterArray;

    public virtual void SetStatus(WeaponData weaponData, int lv, int limit) => Show(Define.DescribeWeapon(weaponData, lv, limit));

    protected void Show(List<(string Name, string Value)> rows)
    {
        // The array sets the limit: 3 pairs in 5 fields hide the last 2, and pairs beyond the
        // array are dropped.
        for (int i = 0; i < weaponParameterArray.Length; i++)
            if (i < rows.Count)
                weaponParameterArray[i].SetParameter(rows[i].Name, rows[i].Value);
            else
                weaponParameterArray[i].Object.IsActiveSelf = false;
    }
}
