/*
 * Keeps, for each weapon id, the highest level, limit and attack ever handed in, as a list in the
 * saved values under WeaponBook. Additions read the whole list, pass each entry through Raise and
 * write the list back once, if anything changed. The count of rewards taken lies under a key of
 * its own, so deleting the book leaves it as it was.
 */
namespace Tessaron.Data;

using Tessaron.Define;

public static partial class DataStore
{
    /// <summary>The book of weapons: nothing that was once reached leaves it.</summary>
    public static partial class Weapon
    {
        public static List<UserWeaponBookData> GetWeaponBookDatas() => values.GetList<UserWeaponBookData>(UserWeaponKind.WeaponBook);

        public static List<int> GetWeaponBookIds() => [.. GetWeaponBookDatas().Select(entry => entry.Id)];

        /// <summary>Raises what is higher than ever before.</summary>
        public static void AddWeaponBookId(int id, int attack, int level, int limit) =>
            AddWeaponBookIds([new() { Id = id, Level = level, Limit = limit, Attack = attack }]);

        /// <summary>
        /// One read and at most one write serve the whole batch. An id that comes twice is merged
        /// with itself, as Raise changes the list in memory.
        /// </summary>
        public static void AddWeaponBookIds(List<UserWeaponBookData> entries)
        {
            var book = GetWeaponBookDatas();
            bool isChanged = false;
            // The |= calls Raise for every entry; a short-circuiting || would skip the rest after
            // the first change.
            foreach (var entry in entries)
                isChanged |= Raise(book, entry);
            if (isChanged)
                SaveWeaponBookList(book);
        }

        public static void SaveWeaponBookList(List<UserWeaponBookData> book) => values.SetList(UserWeaponKind.WeaponBook, book);

        public static void DeleteWeaponBookData(int id)
        {
            var book = GetWeaponBookDatas();
            // Without a hit nothing is written.
            if (book.RemoveFirst(entry => entry.Id == id))
                SaveWeaponBookList(book);
        }

        public static void DeleteAllWeaponBook() => values.Delete(UserWeaponKind.WeaponBook);

        /// <summary>How many of the book's rewards were taken.</summary>
        public static int GetWeaponBookReward() => values.Get(UserWeaponKind.WeaponBookReward, 0);
        public static void SaveWeaponBookReward(int count) => values.Set(UserWeaponKind.WeaponBookReward, count);
        public static void DeleteWeaponBookReward() => values.Delete(UserWeaponKind.WeaponBookReward);

        /// <summary>False if the book knows as much already.</summary>
        static bool Raise(List<UserWeaponBookData> book, UserWeaponBookData entry)
        {
            if (book.Find(known => known.Id == entry.Id) is { } best)
            {
                // Each value counts alone: against a known level 10 and attack 50, an entry with
                // level 5 and attack 70 still goes on and yields level 10 and attack 70.
                if (best.Level >= entry.Level && best.Limit >= entry.Limit && best.Attack >= entry.Attack)
                    return false;
                // The merged entry is a new object at the end of the list, so the caller's entry
                // stays unchanged.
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
