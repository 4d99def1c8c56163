namespace Tessaron.Data;

using Tessaron.Define;

public static partial class DataStore
{
    /// <summary>The player's characters.</summary>
    public static partial class Character
    {
        static readonly SavedValues<UserCharacterKind> values = new(Define.SaveFileName.CharacterFile, Define.KeyName);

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
    }
}
