namespace Tessaron.Define;

using Tessaron.Data;

/// <summary>The values kept in CharacterFile.json.</summary>
public enum UserCharacterKind { CharacterList, DeckSelected, CharacterBookReward, CharacterIconSortState }

/// <summary>What a seed raises.</summary>
public enum SeedStatus { Hp = 1, Attack, Luck }

public enum VoiceType { None, Male, Female, ChildMale }

public static partial class Define
{
    /// <summary>What opens before this level is open from the start.</summary>
    const int FirstPaidLevel = 2;

    static readonly ConstantTable<UserCharacterKind> characterSaveKeys = new(typeof(CharacterSaveKey));

    public static string KeyName(UserCharacterKind kind) => characterSaveKeys[kind];

    /// <param name="upCount">How many seeds the character has eaten.</param>
    /// <param name="upValue">The percentage that each of them adds.</param>
    public static int GetCharacterHp(CharacterData character, int lv, int limit, int upCount, float upValue) =>
        Grow(character.BaseHp, character.GrowthRateHp, character.OverLimitRateHp, lv, limit, upCount, upValue);

    public static int GetCharacterAttack(CharacterData character, int lv, int limit, int upCount, float upValue) =>
        Grow(character.BaseAttack, character.GrowthRateAttack, character.OverLimitRateAttack, lv, limit, upCount, upValue);

    public static float GetCharacterLuck(CharacterData character, int lv, int limit, int upCount, float upValue) =>
        Grow(character.BaseLuck, character.GrowthRateLuck, character.OverLimitRateLuck, lv, limit, upCount, upValue);

    public static float GetCharacterMove(CharacterData character, int lv, int limit) =>
        Round(character.BaseMove * (character.GrowthRateMove * (lv - 1) / 100 + 1) * (character.OverLimitRateMove * limit / 100 + 1));

    /// <summary>The skills that the character has by now.</summary>
    public static List<CharacterMagicSkillData> GetCharacterOpenMagicSkillList(CharacterData character, UserCharacterData user) =>
        GetCharacterOpenMagicSkillList(character, user.OpenMagicSkills);

    /// <param name="opened">Whether each of the skills that open later is open by now.</param>
    public static List<CharacterMagicSkillData> GetCharacterOpenMagicSkillList(CharacterData character, List<bool> opened) =>
        [.. character.MagicSkillList.Where((skill, slot) => skill.ReleaseLevel < FirstPaidLevel || IsOpen(opened, slot))];

    /// <summary>The technical attacks that the character has by now.</summary>
    public static List<CharacterTechnicalAttackData> GetCharacterOpenTechnicalAttackList(CharacterData character, UserCharacterData user) =>
        GetCharacterOpenTechnicalAttackList(character, user.OpenTechnicalAttacks);

    /// <param name="opened">Whether each of the attacks that open later is open by now.</param>
    public static List<CharacterTechnicalAttackData> GetCharacterOpenTechnicalAttackList(CharacterData character, List<bool> opened) =>
        [.. character.TechnicalAttackList.Where((attack, slot) =>
            attack.TechnicalAttackId != 0 && attack.ReleaseLevel < FirstPaidLevel || IsOpen(opened, slot))];

    static bool IsOpen(List<bool> flags, int slot) => slot < flags.Count && flags[slot];

    /// <summary>A small value would round a seed's share away, but each adds at least one.</summary>
    static int Grow(float start, float growth, float overLimit, int lv, int limit, int upCount, float upValue)
    {
        float byLevel = start * (growth * (lv - 1) / 100 + 1);
        float byLimit = overLimit * limit / 100 + 1;
        float bySeeds = upCount * upValue / 100 + 1;
        float grown = byLevel * byLimit;
        return upValue > 0 ? Math.Max(Round(bySeeds * grown), Round(grown) + upCount) : Round(grown);
    }

    /// <summary>The keys of CharacterFile.json. The players' files hold these very texts.</summary>
    public static class CharacterSaveKey
    {
        public const string CharacterList = "001_CharacterList";
        public const string DeckSelected = "002_DeckSelected";
        public const string CharacterBookReward = "003_CharacterBookReward";
        public const string CharacterIconSortState = "004_CharacterIconSortState";
    }
}
