namespace Tessaron.Define;

/// <summary>The values kept in CharacterFile.json.</summary>
public enum UserCharacterKind { CharacterList, DeckSelected, CharacterBookReward, CharacterIconSortState }

public static partial class Define
{
    static readonly ConstantTable<UserCharacterKind> characterSaveKeys = new(typeof(CharacterSaveKey));

    public static string KeyName(UserCharacterKind kind) => characterSaveKeys[kind];

    /// <summary>The keys of CharacterFile.json. The players' files hold these very texts.</summary>
    public static class CharacterSaveKey
    {
        public const string CharacterList = "001_CharacterList";
        public const string DeckSelected = "002_DeckSelected";
        public const string CharacterBookReward = "003_CharacterBookReward";
        public const string CharacterIconSortState = "004_CharacterIconSortState";
    }
}
