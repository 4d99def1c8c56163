namespace Tessaron.Weapon;

using Tessaron.Data;
using Tessaron.Define;
using Define = Tessaron.Define.Define;

public partial class WeaponBehaviourManager
{
    public int GetAttack(UserWeaponData userWeapon) => GetAttack(GetWeapon(userWeapon.WeaponId), userWeapon.WeaponLevel, userWeapon.LimitBreak);

    /// <summary>For a shield, how many shots it takes.</summary>
    public int GetAttack(WeaponData weaponData, int lv, int limit) => (int)(weaponData.WeaponType == WeaponType.Shield
        ? Define.GetWeaponShield(weaponData, lv, limit, 0)
        : Define.GetWeaponAttack(weaponData, lv, limit, 0));

    /// <summary>The experience with which a weapon reaches the level.</summary>
    public int GetTotalExp(int lv, WeaponData weaponData) => Define.GetLvUpTotalExp(weaponData, lv);

    /// <summary>The experience gained since the level began.</summary>
    public int GetNowExp(int exp, int lv, WeaponData weaponData) => exp - GetTotalExp(lv, weaponData);

    /// <summary>Each level and each limit break add a tenth.</summary>
    public int GetPrice(UserWeaponData userWeapon)
    {
        float price = GetWeapon(userWeapon.WeaponId).BaseSalePrice;
        return Define.Round(price * userWeapon.LimitBreak / 10 + (price + price * (userWeapon.WeaponLevel - 1) / 10));
    }

    public int GetOpenMagicSkillCount(UserWeaponData userWeapon) =>
        GetWeapon(userWeapon.WeaponId).WeaponSkillList.Count(skill => skill.OpenLevel <= userWeapon.WeaponLevel);
}
