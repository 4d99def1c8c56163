/*
 * Ties each saved weapon value to the text under which the file holds it. Callers name a value by
 * its UserWeaponKind, and KeyName looks up the text in a table built from the constants of
 * WeaponSaveKey.
 */
namespace Tessaron.Define;

/// <summary>The values kept in WeaponFile.json.</summary>
public enum UserWeaponKind
{
    /// <summary>
    /// Each member has a constant of the same name in WeaponSaveKey; a new one needs its constant
    /// too.
    /// </summary>
    WeaponList, WeaponDeck, WeaponMaxCount, WeaponDeckIndex, WeaponPvpDeckIndex, WeaponBook, WeaponBookReward,
    WeaponIconSortState, WeaponIconViewState,
}

public static partial class Define
{
    static readonly ConstantTable<UserWeaponKind> weaponSaveKeys = new(typeof(WeaponSaveKey));

    public static string KeyName(UserWeaponKind kind) => weaponSaveKeys[kind];

    /// <summary>The keys of WeaponFile.json. The players' files hold these very texts.</summary>
    public static class WeaponSaveKey
    {
        public const string WeaponList = "001_WeaponList";
        public const string WeaponDeck = "002_WeaponDeck";
        public const string WeaponMaxCount = "003_WeaponMaxCount";
        public const string WeaponDeckIndex = "004_WeaponDeckIndex";
        /// <summary>
        /// The number in the text does not follow the order of the members.
        /// </summary>
        public const string WeaponPvpDeckIndex = "009_WeaponPvpDeckIndex";
        /// <summary>
        /// The text differs from the constant's name; changing it would leave saved books unfound.
        /// </summary>
        public const string WeaponBook = "005_WeaponBookData";
        public const string WeaponBookReward = "006_WeaponBookReward";
        public const string WeaponIconSortState = "007_WeaponIconSortState";
        public const string WeaponIconViewState = "008_WeaponIconViewState";
    }
}
