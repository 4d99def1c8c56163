namespace Tessaron.Define;

using Tessaron.Data;

/// <summary>The values kept in WeaponFile.json.</summary>
public enum UserWeaponKind
{
    WeaponList, WeaponDeck, WeaponMaxCount, WeaponDeckIndex, WeaponPvpDeckIndex, WeaponBook, WeaponBookReward,
    WeaponIconSortState, WeaponIconViewState,
}

public enum WeaponType { None, Sword, LargeSword, Bomb, Cane, Magic, Bow, Spear, Boomerang, Shield }

public enum Attribute { None, Fire, Tree, Water, Light, Dark, Random = 100 }

public enum Rarity { None, Normal, Rare, SuperRare, UltraRare, Legendary }

/// <summary>The spells that books cast.</summary>
public enum MagicType { None, Meteor, Thunder, Freeze, DoubleBall }

/// <summary>
/// The order in which weapons are listed; also the number of its button and of its word among <c>WeaponSortWards</c>. The price stays
/// last: only sales have a button for it, and no file keeps it.
/// </summary>
public enum WeaponSortType { None = -1, Attack, Rarity, Level, MagicSkill, Attribute, Limit, Price }

public static partial class Define
{
    static readonly ConstantTable<UserWeaponKind> weaponSaveKeys = new(typeof(WeaponSaveKey));

    public static string KeyName(UserWeaponKind kind) => weaponSaveKeys[kind];

    /// <summary>The experience from a level to the next.</summary>
    public static int GetLvUpExp(int baseExp, float lvRate, int lv) => Round(baseExp * lvRate * (lv - 1) + baseExp);

    /// <summary>The experience with which a weapon reaches a level.</summary>
    public static int GetLvUpTotalExp(WeaponData weapon, int lv)
    {
        int total = 0;
        for (int level = 1; level < lv; level++)
            total += GetLvUpExp(weapon.LevelUpBaseExp, weapon.LvUpExperienceRate, level);
        return total;
    }

    public static float GetWeaponAttack(WeaponData weapon, int lv, int limit, int digits) =>
        Round((weapon.BaseAttack + weapon.BaseAttack * weapon.LvUpAttackRate * (lv - 1)) * (limit * weapon.OverLimitAttackRate + 1), digits);

    /// <summary>How many shots a shield takes.</summary>
    public static float GetWeaponShield(WeaponData weapon, int lv, int limit, int digits) =>
        Round(Round(weapon.BaseAttack + weapon.LvUpAttackRate * (lv - 1)) + weapon.OverLimitAttackRate * limit, digits);

    public static float GetWeaponCoolTime(WeaponData weapon, int lv, int limit, int digits) =>
        MathF.Max(0, Round(weapon.BaseCoolTime - weapon.LvUpDownCoolTime * (lv - 1) - weapon.OverLimitDownCoolTime * limit, digits));

    /// <summary>1 where the own attribute beats the other, −1 where it is beaten. Light and dark beat each other.</summary>
    public static int GetCompatibility(Attribute own, Attribute opponent) =>
        Beats(own, opponent) ? 1 : Beats(opponent, own) ? -1 : 0;

    static bool Beats(Attribute winner, Attribute loser) => (winner, loser) is
        (Attribute.Fire, Attribute.Tree) or (Attribute.Tree, Attribute.Water) or (Attribute.Water, Attribute.Fire)
        or (Attribute.Light, Attribute.Dark) or (Attribute.Dark, Attribute.Light);

    /// <summary>The keys of WeaponFile.json. The players' files hold these very texts.</summary>
    public static class WeaponSaveKey
    {
        public const string WeaponList = "001_WeaponList";
        public const string WeaponDeck = "002_WeaponDeck";
        public const string WeaponMaxCount = "003_WeaponMaxCount";
        public const string WeaponDeckIndex = "004_WeaponDeckIndex";
        public const string WeaponPvpDeckIndex = "009_WeaponPvpDeckIndex";
        public const string WeaponBook = "005_WeaponBookData";
        public const string WeaponBookReward = "006_WeaponBookReward";
        public const string WeaponIconSortState = "007_WeaponIconSortState";
        public const string WeaponIconViewState = "008_WeaponIconViewState";
    }
}
