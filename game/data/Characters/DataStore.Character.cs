namespace Tessaron.Data;

using Tessaron.Define;
using Tessaron.Engine;

public static partial class DataStore
{
    /// <summary>The player's characters, and who fights with which deck.</summary>
    public static partial class Character
    {
        static readonly SavedValues<UserCharacterKind> values = new(Define.SaveFileName.CharacterFile, Define.KeyName);

        /// <summary>Another one after each change of the characters.</summary>
        internal static string State => values.Get(UserCharacterKind.CharacterList, "");

        /// <summary>In the order in which they were last saved.</summary>
        public static List<UserCharacterData> GetCharacterList() => values.GetList<UserCharacterData>(UserCharacterKind.CharacterList);

        /// <summary>Null if the player doesn't have it.</summary>
        public static UserCharacterData? GetCharacter(int id) => GetCharacterList().Find(character => character.Id == id);

        public static void SaveCharacter(UserCharacterData character) => SaveCharacterLists([character]);

        public static void SaveCharacterLists(List<UserCharacterData> characters)
        {
            var all = GetCharacterList();
            all.Put(characters, character => character.Id);
            SaveAllCharacterList(all);
        }

        public static void SaveAllCharacterList(List<UserCharacterData> characters) =>
            values.SetList(UserCharacterKind.CharacterList, characters);

        public static void DeleteCharacter(int id) => DeleteCharacterLists([id]);

        public static void DeleteCharacterLists(List<int> ids) =>
            SaveAllCharacterList(GetCharacterList().FindAll(character => !ids.Contains(character.Id)));

        public static void DeleteAllCharacterList() => values.Delete(UserCharacterKind.CharacterList);

        /// <summary>How many of the rewards of the characters' book were taken.</summary>
        public static int GetCharacterBookReward() => values.Get(UserCharacterKind.CharacterBookReward, 0);
        public static void SaveCharacterBookReward(int count) => values.Set(UserCharacterKind.CharacterBookReward, count);
        public static void DeleteCharacterBookReward() => values.Delete(UserCharacterKind.CharacterBookReward);

        /// <summary>The button by which the list of characters was last sorted.</summary>
        public static int GetCharacterSortType() => values.Get(UserCharacterKind.CharacterIconSortState, 0);
        public static void SaveCharacterSortType(int sortType) => values.Set(UserCharacterKind.CharacterIconSortState, sortType);
        public static void DeleteCharacterSortType() => values.Delete(UserCharacterKind.CharacterIconSortState);

        /// <summary>The id of the character for each deck.</summary>
        public static Dictionary<int, int> GetDeckSelectedList()
        {
            var characters = new Dictionary<int, int>();
            foreach (var (name, value) in values.GetMap(UserCharacterKind.DeckSelected))
                if (WholeNumber.Read(name) is { } deck && WholeNumber.Read(value) is { } character)
                    characters[deck] = character;
            return characters;
        }

        public static void SaveDeckSelectedList(Dictionary<int, int> characters) =>
            values.SetMap(UserCharacterKind.DeckSelected, characters);

        /// <summary>0 for a deck without a character.</summary>
        public static int GetDeckSelected(int index) => GetDeckSelectedList().GetValueOrDefault(index);

        public static void SaveDeckSelected(int index, int characterId)
        {
            var characters = GetDeckSelectedList();
            characters[index] = characterId;
            SaveDeckSelectedList(characters);
        }

        public static void DeleteDeckSelected(int index)
        {
            var characters = GetDeckSelectedList();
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

/// <summary>A character that the player has.</summary>
public sealed class UserCharacterData
{
    [JsonKey("a")] public int Id = Define.CharacterStartId;
    [JsonKey("b")] public int Level = 1;
    [JsonKey("d")] public int OverLimitCount;

    /// <summary>Further copies, kept for limit breaks to come.</summary>
    [JsonKey("e")] public int HaveCount;

    [JsonKey("f")] public List<bool> OpenMagicSkills = [.. new bool[Define.CharacterMagicSkillsMaxCount]];

    /// <summary>The seeds eaten for hit points, like the other counts for their value.</summary>
    [JsonKey("g")] public int UpCountHp;

    [JsonKey("h")] public int UpCountMove;
    [JsonKey("i")] public int UpCountJump;
    [JsonKey("j")] public int UpCountJumpSpeed;
    [JsonKey("k")] public int UpCountJumpInterval;
    [JsonKey("l")] public int UpCountAttack;
    [JsonKey("m")] public int UpCountDefense;
    [JsonKey("n")] public int UpCountLuck;

    /// <summary>In Unix seconds of the server's clock.</summary>
    [JsonKey("o")] public long GetDate;

    /// <summary>Not yet looked at.</summary>
    [JsonKey("p")] public bool IsNew;

    [JsonKey("t")] public List<bool> OpenTechnicalAttacks = [.. new bool[Define.CharacterTechnicalAttacksMaxCount]];

    /// <summary>Takes over every value of a record that nobody else uses.</summary>
    public void BecomeLike(UserCharacterData other)
    {
        foreach (var field in typeof(UserCharacterData).GetFields())
            field.SetValue(this, field.GetValue(other));
    }
}
