/*
 * Checks how rows of master tables are read from JSON with short keys, and the values derived from
 * them. Most tests read or build a single record and look at its properties, with no table on the
 * disk. They pin above all what happens with numbers that no enum has, text that can't be read and
 * lists that are too short: a record is still made, with a fallback for that one property.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

[Collection("game")]
public sealed class MasterRecordTests : IDisposable
{
    readonly PlayerFiles files = new();

    public void Dispose() => files.Dispose();

    [Fact]
    public void Rows_are_read_by_their_short_keys()
    {
        // Of the two skills, 300 is read as Only and 150 as None. The missing EvolutionItemList is
        // an empty list rather than null, and the unknown key zz does no harm.
        var weapon = Read<WeaponData>("""{"it":2,"a":12,"d":12,"f":100,"r":2,"ai":1.5,"t":[{"a":1,"d":300},{"d":150}],"ua":"Plank","ub":"나무","zz":0}""");
        Assert.Equal((true, 12, WeaponType.None, Attribute.Random, true, 1.5f),
            (weapon.IsTutorial, weapon.Id, weapon.WeaponType, weapon.Attribute, weapon.EnemyIgnore, weapon.BaseAttack));
        Assert.Equal([MagicSkillTarget.Only, MagicSkillTarget.None], weapon.WeaponSkillList.Select(skill => skill.TargetWeapon));
        Assert.Empty(weapon.EvolutionItemList);
        Assert.Equal("Plank", weapon.WeaponName);

        DataStore.SaveData(Define.SaveFileName.UserFile, Define.KeyName(UserDataKind.Localize), (int)LocalizeType.Korean);
        // The name is looked up in the saved language when it is used, so the record read before
        // the change now gives the Korean one.
        Assert.Equal("나무", $"{weapon.WeaponName}");
    }

    [Fact]
    public void Numbers_that_mean_nothing_have_a_stand_in()
    {
        // The fallback belongs to the property, not to the type: 2 counts as false for IsPercent
        // but as true for IsSword.
        Assert.False(Read<WeaponSkillData>("""{"h":2}""").IsPercent);
        Assert.True(Read<TechnicalAttackData>("""{"ha":2}""").IsSword);
        Assert.True(Read<MissionData>("""{"l":-1}""").IsBeginner);
        Assert.Equal(EnemyShotColorType.Background, Read<StageData>("""{"s":5}""").EnemyShotColorType);
        // Text that begins with digits isn't read in part: "12x" gives 0, not 12.
        Assert.Equal(0, Read<FreeGachaItemData>("""{"b":"12x"}""").Id);
        var boost = Read<AllianceParameterData>("""{"b":3,"c":5,"d":10}""");
        Assert.Equal((AllianceParameter.GoldS, AllianceSize.S, AllianceType.Item, AllianceTarget.None), (boost.Id, boost.Size, boost.Type, boost.Target));
        var stage = Read<StageNameData>("""{"ra":"FF0000","rb":"red"}""");
        Assert.Equal((new Color(1, 0, 0), Color.Clear), (stage.DifficultyColorOne, stage.DifficultyColorTwo));
    }

    /// <summary>
    /// The code has six digits: all of them give the id, the first four the character, the last two
    /// the kind. In 01A203 the last two can still be read on their own, but a code of five
    /// characters gives 0 throughout.
    /// </summary>
    [Theory]
    [InlineData("010203", 10203, 102, 3)]
    [InlineData("01A203", 0, 0, 3)]
    [InlineData("12345", 0, 0, 0)]
    public void A_characters_code_holds_its_numbers(string code, int id, int character, int kind)
    {
        var data = new CharacterData { Code = code };
        Assert.Equal((id, character, kind), (data.Id, data.CharacterId, data.CharacterKind));
    }

    [Fact]
    public void A_rank_knows_its_experience_in_older_tables()
    {
        var rank = new UserRankData { TotalExperiences = [100, 120] };
        // The version is the last index of the list, and TotalExperience its last entry. A version
        // beyond the end gets the last entry too, and an empty list gives 0.
        Assert.Equal((1, 120, 100, 120), (rank.ExperienceVersion, rank.TotalExperience, rank.SwitchPreviousExperience(0), rank.SwitchPreviousExperience(5)));
        Assert.Equal(0, new UserRankData().TotalExperience);
    }

    [Fact]
    public void A_table_of_alliance_settings_that_is_too_short_counts_for_nothing()
    {
        // Values are taken by position, the first ten of the twelve. With nine rows the whole set
        // falls back to defaults: 6 is not among the values from 20 to 28.
        var rows = Enumerable.Range(20, 12).Select(value => new AllianceDefineData { Value = value }).ToList();
        Assert.Equal(new AllianceDefineSet(20, 21, 22, 23, 24, 25, 26, 27, 28, 29), AllianceDefineSet.From(rows));
        Assert.Equal(6, AllianceDefineSet.From(rows[..9]).ApLvUp);
    }

    static T Read<T>(string json) => JsonRecord.Read<T>(json);
}
