namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

public static partial class DataStore
{
    /// <summary>The player's weapons, their decks, and the book that nothing leaves which was once reached.</summary>
    public static partial class Weapon
    {
        static readonly SavedValues<UserWeaponKind> values = new(Define.SaveFileName.WeaponFile, Define.KeyName);

        /// <summary>Another one after each change of the weapons or their book.</summary>
        internal static (string, string) State => (values.Get(UserWeaponKind.WeaponList, ""), values.Get(UserWeaponKind.WeaponBook, ""));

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

        public static List<UserWeaponBookData> GetWeaponBookDatas() => values.GetList<UserWeaponBookData>(UserWeaponKind.WeaponBook);

        public static List<int> GetWeaponBookIds() => [.. GetWeaponBookDatas().Select(entry => entry.Id)];

        /// <summary>Raises what is higher than ever before.</summary>
        public static void AddWeaponBookId(int id, int attack, int level, int limit) =>
            AddWeaponBookIds([new() { Id = id, Level = level, Limit = limit, Attack = attack }]);

        public static void AddWeaponBookIds(List<UserWeaponBookData> entries)
        {
            var book = GetWeaponBookDatas();
            bool isChanged = false;
            foreach (var entry in entries)
                isChanged |= Raise(book, entry);
            if (isChanged)
                SaveWeaponBookList(book);
        }

        public static void SaveWeaponBookList(List<UserWeaponBookData> book) => values.SetList(UserWeaponKind.WeaponBook, book);

        public static void DeleteWeaponBookData(int id)
        {
            var book = GetWeaponBookDatas();
            if (book.RemoveFirst(entry => entry.Id == id))
                SaveWeaponBookList(book);
        }

        public static void DeleteAllWeaponBook() => values.Delete(UserWeaponKind.WeaponBook);

        /// <summary>How many of the book's rewards were taken.</summary>
        public static int GetWeaponBookReward() => values.Get(UserWeaponKind.WeaponBookReward, 0);
        public static void SaveWeaponBookReward(int count) => values.Set(UserWeaponKind.WeaponBookReward, count);
        public static void DeleteWeaponBookReward() => values.Delete(UserWeaponKind.WeaponBookReward);

        public static List<WeaponDeckData> GetAllDeck() => values.GetList<WeaponDeckData>(UserWeaponKind.WeaponDeck);

        public static WeaponDeckData? GetDeck(int index) => GetAllDeck().Find(deck => deck.DeckIndex == index);

        /// <summary>Gives the deck this number.</summary>
        public static void SaveDeck(int index, WeaponDeckData deck)
        {
            deck.DeckIndex = index;
            SaveDeckList([deck]);
        }

        public static void SaveDeckList(List<WeaponDeckData> decks)
        {
            var all = GetAllDeck();
            all.Put(decks, deck => deck.DeckIndex);
            SaveAllDeckList(all);
        }

        public static void SaveAllDeckList(List<WeaponDeckData> decks) => values.SetList(UserWeaponKind.WeaponDeck, decks);

        public static void DeleteDeck(int index) => SaveAllDeckList(GetAllDeck().FindAll(deck => deck.DeckIndex != index));

        public static void DeleteAllDeck() => values.Delete(UserWeaponKind.WeaponDeck);

        /// <summary>The deck for quests.</summary>
        public static int GetDeckIndex() => values.Get(UserWeaponKind.WeaponDeckIndex, 0);
        public static void SaveDeckIndex(int index) => values.Set(UserWeaponKind.WeaponDeckIndex, index);
        public static void DeleteDeckIndex() => values.Delete(UserWeaponKind.WeaponDeckIndex);

        /// <summary>The deck against other players.</summary>
        public static int GetPvpDeckIndex() => values.Get(UserWeaponKind.WeaponPvpDeckIndex, 0);
        public static void SavePvpDeckIndex(int index) => values.Set(UserWeaponKind.WeaponPvpDeckIndex, index);
        public static void DeletePvpDeckIndex() => values.Delete(UserWeaponKind.WeaponPvpDeckIndex);

        /// <summary>False if the book knows as much already.</summary>
        static bool Raise(List<UserWeaponBookData> book, UserWeaponBookData entry)
        {
            if (book.Find(known => known.Id == entry.Id) is { } best)
            {
                if (best.Level >= entry.Level && best.Limit >= entry.Limit && best.Attack >= entry.Attack)
                    return false;
                book.Remove(best);
                entry = new()
                {
                    Id = entry.Id,
                    Level = Math.Max(best.Level, entry.Level),
                    Limit = Math.Max(best.Limit, entry.Limit),
                    Attack = Math.Max(best.Attack, entry.Attack),
                };
            }
            book.Add(entry);
            return true;
        }
    }
}

/// <summary>A weapon that the player has.</summary>
public sealed class UserWeaponData
{
    /// <summary>Its place among the player's weapons, by which decks know it.</summary>
    [JsonKey("a")] public int Index;

    [JsonKey("b")] public int WeaponId;
    [JsonKey("c")] public int WeaponLevel;

    /// <summary>In Unix seconds of the server's clock.</summary>
    [JsonKey("d")] public long GetDate;

    /// <summary>Kept from being sold or used up.</summary>
    [JsonKey("e")] public bool IsLock;

    [JsonKey("f")] public int LimitBreak;
    [JsonKey("g")] public int Experience;

    /// <summary>No weapon, but what fills an empty place of a deck.</summary>
    [JsonKey("h")] public bool IsDummy;

    /// <summary>Not yet looked at.</summary>
    [JsonKey("i")] public bool IsNew = true;

    /// <summary>A copy of the weapon as it was, or would be, at another level.</summary>
    public UserWeaponData At(int level, int experience)
    {
        var copy = (UserWeaponData)MemberwiseClone();
        (copy.WeaponLevel, copy.Experience) = (level, experience);
        return copy;
    }
}

/// <summary>The best that any weapon of a kind has ever been in the player's hands.</summary>
public sealed class UserWeaponBookData
{
    /// <summary>Of the weapon's row.</summary>
    [JsonKey("a")] public int Id;

    [JsonKey("b")] public int Level;

    /// <summary>Limit breaks.</summary>
    [JsonKey("c")] public int Limit;

    [JsonKey("d")] public int Attack;
}

/// <summary>The weapons that go into a battle together.</summary>
public sealed class WeaponDeckData
{
    [JsonKey("a")] public bool IsLock;
    [JsonKey("b")] public string PageName = "";

    /// <summary>For each place the <see cref="UserWeaponData.Index"/> of its weapon.</summary>
    [JsonKey("c")] public List<int> IndexList = [];

    /// <summary>The number of the deck.</summary>
    [JsonKey("d")] public int DeckIndex;
}
