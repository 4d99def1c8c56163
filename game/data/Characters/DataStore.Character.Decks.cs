/*
 * Keeps one saved map from deck index to character id. Changing a single deck reads the whole map,
 * alters that copy and writes it back. The quest and player-versus-player methods first ask Weapon
 * for their deck index and then use this same map.
 */
namespace Tessaron.Data;

using Tessaron.Define;

public static partial class DataStore
{
    /// <summary>Who fights with which deck.</summary>
    public static partial class Character
    {
        /// <summary>The id of the character for each deck.</summary>
        public static Dictionary<int, int> GetDeckSelectedList()
        {
            var characters = new Dictionary<int, int>();
            // A pair whose deck or character doesn't read as a whole number is skipped, so that
            // deck counts as having no character.
            foreach (var (name, value) in values.GetMap(UserCharacterKind.DeckSelected))
                if (WholeNumber.Read(name) is { } deck && WholeNumber.Read(value) is { } character)
                    characters[deck] = character;
            return characters;
        }

        /// <summary>
        /// Replaces the whole map: DeleteDeckSelected relies on decks left out here losing their
        /// entry.
        /// </summary>
        public static void SaveDeckSelectedList(Dictionary<int, int> characters) =>
            values.SetMap(UserCharacterKind.DeckSelected, characters);

        /// <summary>0 for a deck without a character.</summary>
        public static int GetDeckSelected(int index) => GetDeckSelectedList().GetValueOrDefault(index);

        /// <summary>
        /// An id of 0 is stored like any other, and GetSelectedCharacterId then returns 0; only a
        /// missing entry gives CharacterStartId.
        /// </summary>
        public static void SaveDeckSelected(int index, int characterId)
        {
            var characters = GetDeckSelectedList();
            characters[index] = characterId;
            SaveDeckSelectedList(characters);
        }

        public static void DeleteDeckSelected(int index)
        {
            var characters = GetDeckSelectedList();
            // Without an entry Remove returns false, and nothing is written.
            if (characters.Remove(index))
                SaveDeckSelectedList(characters);
        }

        public static void DeleteDeckSelectedAll() => values.Delete(UserCharacterKind.DeckSelected);

        /// <summary>Who goes on quests; a deck without a character takes the one that every player has.</summary>
        public static int GetSelectedCharacterId() =>
            GetDeckSelectedList().GetValueOrDefault(Weapon.GetDeckIndex(), Define.CharacterStartId);
        public static void SaveSelectedCharacterId(int id) => SaveDeckSelected(Weapon.GetDeckIndex(), id);

        /// <summary>Who fights other players.</summary>
        public static int GetSelectedPvpCharacterId() =>
            GetDeckSelectedList().GetValueOrDefault(Weapon.GetPvpDeckIndex(), Define.CharacterStartId);
        public static void SaveSelectedPvpCharacterId(int id) => SaveDeckSelected(Weapon.GetPvpDeckIndex(), id);
    }
}
