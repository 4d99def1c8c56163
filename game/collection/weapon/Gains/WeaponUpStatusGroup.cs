namespace Tessaron.Weapon.WeaponUp;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Engine;
using Define = Tessaron.Define.Define;

/// <summary>Tells what a weapon has become: its values count up from the old ones.</summary>
public sealed class WeaponUpStatusGroup : Component
{
    /// <summary>Seconds.</summary>
    public static readonly float AnimationTime = 0.5f;

    [Field] WeaponUpParameter[] weaponParameterArray;
    [Field] SceneObject obj;
    [Field] Label? lvOrLimitText;

    /// <summary>Whether it tells the limit breaks in place of the level.</summary>
    [Field] bool isLimit;

    /// <summary>Where the values begin.</summary>
    public void SetStatus(WeaponData weaponData, int lv, int limit) =>
        Show(weaponData, lv, limit, (row, name, value) => row.SetParameter(name, value));

    public void SetStatusUp(WeaponData weaponData, int lv, int limit) =>
        Show(weaponData, lv, limit, (row, _, value) => row.SetUpParameter(value, AnimationTime));

    public void SetActive(bool isActive) => obj.IsActiveSelf = isActive;

    void Show(WeaponData weaponData, int lv, int limit, Action<WeaponUpParameter, string, string> show)
    {
        var rows = Define.GetDisplayWeaponParameterList(weaponData, lv, limit, 0);
        for (int i = 0; i < weaponParameterArray.Length; i++)
        {
            weaponParameterArray[i].SetActive(i < rows.Count);
            if (i < rows.Count)
                show(weaponParameterArray[i], rows[i].Name, rows[i].Value);
        }
        if (lvOrLimitText.IsAlive())
            lvOrLimitText.Text = (isLimit ? limit : lv).ToString(CultureInfo.InvariantCulture);
    }
}
