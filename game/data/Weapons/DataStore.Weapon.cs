namespace Tessaron.Data;

using Tessaron.Define;

public static partial class DataStore
{
    /// <summary>The player's weapons.</summary>
    public static partial class Weapon
    {
        static readonly SavedValues<UserWeaponKind> values = new(Define.SaveFileName.WeaponFile, Define.KeyName);

        /// <summary>In the order in which they were last saved.</summary>
        public static List<UserWeaponData> GetAllList() => values.GetList<UserWeaponData>(UserWeaponKind.WeaponList);

        public static UserWeaponData? GetList(int index) => GetAllList().Find(weapon => weapon.Index == index);

        public static List<int> GetListIndexes() => [.. GetAllList().Select(weapon => weapon.Index)];

        public static void SaveList(UserWeaponData weapon) => SaveLists([weapon]);

        /// <summary>Saves many for the price of one.</summary>
        public static void SaveLists(List<UserWeaponData> weapons)
        {
            var all = GetAllList();
            all.Put(weapons, weapon => weapon.Index);
            SaveAllWeaponList(all);
        }

        public static void SaveAllWeaponList(List<UserWeaponData> weapons) => values.SetList(UserWeaponKind.WeaponList, weapons);

        public static void DeleteList(int index) => DeleteLists([index]);

        public static void DeleteLists(HashSet<int> indexes) =>
            SaveAllWeaponList(GetAllList().FindAll(weapon => !indexes.Contains(weapon.Index)));

        public static void DeleteAllList() => values.Delete(UserWeaponKind.WeaponList);

        /// <summary>How many weapons the player can keep.</summary>
        public static int GetListMax() => values.Get(UserWeaponKind.WeaponMaxCount, Define.MaxWeapon);
        public static void SaveListMax(int count) => values.Set(UserWeaponKind.WeaponMaxCount, count);
        public static void DeleteListMax() => values.Delete(UserWeaponKind.WeaponMaxCount);

        /// <summary>The order of the lists of weapons.</summary>
        public static WeaponSortType GetWeaponSortType() => values.GetMember<WeaponSortType>(UserWeaponKind.WeaponIconSortState);
        public static void SaveWeaponSortType(WeaponSortType sortType) => values.SetMember(UserWeaponKind.WeaponIconSortState, sortType);
        public static void DeleteWeaponSortType() => values.Delete(UserWeaponKind.WeaponIconSortState);

        /// <summary>What a battle shows of each weapon.</summary>
        public static WeaponSortType GetWeaponViewType() => values.GetMember<WeaponSortType>(UserWeaponKind.WeaponIconViewState);
        public static void SaveWeaponViewType(WeaponSortType viewType) => values.SetMember(UserWeaponKind.WeaponIconViewState, viewType);
        public static void DeleteWeaponViewType() => values.Delete(UserWeaponKind.WeaponIconViewState);
    }
}
