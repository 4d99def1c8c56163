/*
 * Fills a fixed set of rows with a weapon's values now and at another level and limit. The short
 * SetStatus passes the same state twice, so both end in one comparison, row by row. Without a
 * weapon, NameInit sets up the usual rows and ResetStatus zeroes them.
 */
namespace Tessaron.Weapon.WeaponUp;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>Tells what a weapon can do, and what it could after a change that isn't made yet.</summary>
public sealed class WeaponStatusChangeGroup : Component
{
    /// <summary>The terms of attack and cooldown, which almost all weapons have.</summary>
    static readonly int[] usualNames = [2, 4];

    [Field] ParameterUpContent[] weaponParameterArray;

    /// <summary>For no weapon at all.</summary>
    public void ResetStatus()
    {
        // Takes back the names and visibility that an earlier SetStatus left.
        NameInit();
        foreach (var row in weaponParameterArray)
            row.ResetParameter();
    }

    public void SetStatus(WeaponData weaponData, int lv, int limit) => SetStatus(weaponData, lv, limit, lv, limit);

    public void SetStatus(WeaponData weaponData, int lv, int limit, int lvUp, int limitUp)
    {
        var now = Define.GetDisplayWeaponParameterList(weaponData, lv, limit, 0);
        // Matched with the first list by index, so it needs at least as many rows, in the same
        // order.
        var after = Define.GetDisplayWeaponParameterList(weaponData, lvUp, limitUp, 0);
        for (int i = 0; i < weaponParameterArray.Length; i++)
        {
            var row = weaponParameterArray[i];
            row.Object.IsActiveSelf = i < now.Count;
            if (i >= now.Count)
                continue;
            row.SetName(now[i].Name);
            // Compares the displayed text: "120" and "120" give one wide value, "120" and "135"
            // give two narrow ones.
            if (now[i].Value == after[i].Value)
                row.SetParameter(now[i].Value);
            else
                row.SetParameter(now[i].Value, after[i].Value);
        }
    }

    protected override void OnCreated() => NameInit();

    void NameInit()
    {
        for (int i = 0; i < weaponParameterArray.Length; i++)
        {
            // With four rows, the first two show terms 2 and 4 and the others are hidden.
            weaponParameterArray[i].Object.IsActiveSelf = i < usualNames.Length;
            if (i < usualNames.Length)
                weaponParameterArray[i].SetName(Localization.GetText(LocalizeSheet.Common, "WeaponDetaliList", usualNames[i]));
        }
    }
}
