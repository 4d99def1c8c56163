/*
 * Stores the player's decks as one list and, under separate keys, the numbers of the decks chosen
 * for quests and for battles against players. Every change of a deck reads the whole list, alters
 * it and writes it back through SaveAllDeckList, which replaces all that was stored.
 */
namespace Tessaron.Data;

using Tessaron.Define;

public static partial class DataStore
{
    /// <summary>The player's decks, by their number.</summary>
    public static partial class Weapon
    {
        public static List<WeaponDeckData> GetAllDeck() => values.GetList<WeaponDeckData>(UserWeaponKind.WeaponDeck);

        /// <summary>
        /// Null if no deck has the number, which can happen for a chosen number as well.
        /// </summary>
        public static WeaponDeckData? GetDeck(int index) => GetAllDeck().Find(deck => deck.DeckIndex == index);

        /// <summary>Gives the deck this number.</summary>
        public static void SaveDeck(int index, WeaponDeckData deck)
        {
            // Written into the caller's own object, and before saving, since SaveDeckList uses it
            // as the key.
            deck.DeckIndex = index;
            SaveDeckList([deck]);
        }

        public static void SaveDeckList(List<WeaponDeckData> decks)
        {
            var all = GetAllDeck();
            // Decks are matched by DeckIndex, not by their position in the list.
            all.Put(decks, deck => deck.DeckIndex);
            SaveAllDeckList(all);
        }

        public static void SaveAllDeckList(List<WeaponDeckData> decks) => values.SetList(UserWeaponKind.WeaponDeck, decks);

        /// <summary>
        /// The list is written even if no deck matched. The chosen deck numbers are not touched and
        /// may still name the deleted one.
        /// </summary>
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
    }
}
