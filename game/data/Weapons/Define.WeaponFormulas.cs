/*
 * Works out a weapon's values from its row, level and limit breaks; level 1 without limit breaks
 * gives the base value, rounded.
 */
namespace Tessaron.Define;

using Tessaron.Data;

public static partial class Define
{
    /// <summary>The experience from a level to the next.</summary>
    public static int GetLvUpExp(int baseExp, float lvRate, int lv) => Round(baseExp * lvRate * (lv - 1) + baseExp);

    /// <summary>
    /// Limit breaks multiply what the levels gave: base 100, rate 0.1, level 11 make 200; two
    /// breaks at 0.05 make 220.
    /// </summary>
    public static float GetWeaponAttack(WeaponData weapon, int lv, int limit, int digits) =>
        Round((weapon.BaseAttack + weapon.BaseAttack * weapon.LvUpAttackRate * (lv - 1)) * (limit * weapon.OverLimitAttackRate + 1), digits);

    /// <summary>How many shots a shield takes.</summary>
    public static float GetWeaponShield(WeaponData weapon, int lv, int limit, int digits) =>
        Round(Round(weapon.BaseAttack + weapon.LvUpAttackRate * (lv - 1)) + weapon.OverLimitAttackRate * limit, digits);

    /// <summary>
    /// Reductions add up in seconds, and the result stops at 0.
    /// </summary>
    public static float GetWeaponCoolTime(WeaponData weapon, int lv, int limit, int digits) =>
        MathF.Max(0, Round(weapon.BaseCoolTime - weapon.LvUpDownCoolTime * (lv - 1) - weapon.OverLimitDownCoolTime * limit, digits));
}
