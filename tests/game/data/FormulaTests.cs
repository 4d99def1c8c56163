/*
 * Pins the formulas for weapons, characters, skills, attributes and shared missions with worked
 * numbers. Most tests build their rows by hand and call the static methods of Define, so no
 * downloaded table decides the result. Rounding is part of what is checked, because expected
 * values are compared exactly. The constructor loads the texts from a temporary folder first,
 * since the methods that build display rows may ask for labels.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

[Collection("game")]
public sealed class FormulaTests : IDisposable
{
    readonly TemporaryFolder noTexts = new();

    /// <summary>
    /// Texts are shared by the whole program, so this replaces what an earlier test may have
    /// loaded.
    /// </summary>
    public FormulaTests() => Texts.Load(noTexts.Path);

    public void Dispose() => noTexts.Dispose();

    [Fact]
    public void Weapons_grow_by_shares_and_shields_by_steps()
    {
        // Levels and limits multiply: 20 * (1 + 19 * 0.04) = 35.2, then 35.2 * (1 + 4 * 0.05) =
        // 42.24, kept to one decimal. The cool time stops at 0, which nineteen steps of 0.1 would
        // pass.
        var sword = new WeaponData { BaseAttack = 20, LvUpAttackRate = 0.04f, OverLimitAttackRate = 0.05f, BaseCoolTime = 1.5f, LvUpDownCoolTime = 0.1f };
        Assert.Equal((20, 42.2f), (Define.GetWeaponAttack(sword, 1, 0, 1), Define.GetWeaponAttack(sword, 20, 4, 1)));
        Assert.Equal((1.4f, 0), (Define.GetWeaponCoolTime(sword, 2, 0, 1), Define.GetWeaponCoolTime(sword, 20, 0, 1)));

        // A shield adds its rates as plain amounts: 10.4 + 1.5 + 3 = 14.9, rounded to 15.
        var shield = new WeaponData { BaseAttack = 10.4f, LvUpAttackRate = 1.5f, OverLimitAttackRate = 3 };
        Assert.Equal(15, Define.GetWeaponShield(shield, 2, 1, 0));
        Assert.Equal((100, 110), (Define.GetLvUpExp(100, 0.1f, 1), Define.GetLvUpExp(100, 0.1f, 2)));
    }

    [Fact]
    public void A_character_grows_by_levels_limits_and_seeds()
    {
        var hero = new CharacterData { BaseHp = 400, GrowthRateHp = 3, OverLimitRateHp = 6, BaseMove = 40, GrowthRateMove = 1 };
        // Rates are percents and the three factors multiply: 400 * 2.47 for 49 levels, * 1.3 for
        // five limits, * 1.2 for ten seeds of 2 percent, which is 1541.28 and loses its fraction.
        Assert.Equal((400, 1541), (Define.GetCharacterHp(hero, 1, 0, 0, 2), Define.GetCharacterHp(hero, 50, 5, 10, 2)));
        Assert.Equal(44, Define.GetCharacterMove(hero, 11, 0));
    }

    /// <summary>Of a small value, a hundredth is next to nothing.</summary>
    [Theory]
    [InlineData(20)]
    [InlineData(27)]
    [InlineData(50)]
    public void Each_seed_adds_something(int start)
    {
        var hero = new CharacterData { BaseHp = start, BaseAttack = start, BaseLuck = start };
        // Each count from 1 to 10 is compared with the one below it, because rounding could
        // swallow a single step: 2 percent of 20 is just 0.4.
        for (int seeds = 0; seeds < 10; seeds++)
            Assert.True(ValuesWith(seeds + 1).Zip(ValuesWith(seeds)).All(pair => pair.First > pair.Second), $"Seed {seeds + 1} bought nothing.");

        // Level and limit stay at their lowest, so that seeds alone make the difference.
        float[] ValuesWith(int seeds) =>
            [Define.GetCharacterHp(hero, 1, 0, seeds, 2), Define.GetCharacterAttack(hero, 1, 0, seeds, 2), Define.GetCharacterLuck(hero, 1, 0, seeds, 2)];
    }

    [Fact]
    public void Skills_are_open_from_the_start_or_once_they_are_paid_for()
    {
        var hero = new CharacterData
        {
            MagicSkillList = [new() { MagicSkill = 1 }, new() { MagicSkill = 2, ReleaseLevel = 2 }, new() { MagicSkill = 3, ReleaseLevel = 2 }],
            TechnicalAttackList = [new(), new() { TechnicalAttackId = 5, ReleaseLevel = 1 }, new() { TechnicalAttackId = 6, ReleaseLevel = 9 }],
        };
        // Skill 1 is open although its flag is false, because it has no release level to pay for;
        // 2 and 3 follow their flags. For technical attacks release level 1 is still free, the
        // empty entry is left out, and a flag missing from the user's list counts as closed.
        var user = new UserCharacterData { OpenMagicSkills = [false, false, true], OpenTechnicalAttacks = [] };
        Assert.Equal([1, 3], Define.GetCharacterOpenMagicSkillList(hero, user).Select(skill => skill.MagicSkill));
        Assert.Equal([5], Define.GetCharacterOpenTechnicalAttackList(hero, user).Select(attack => attack.TechnicalAttackId));
    }

    [Fact]
    public void What_skills_add_to_a_character_is_told_apart()
    {
        var hero = new CharacterData { BaseHp = 400, BaseAttack = 20, BaseLuck = 30, BaseMove = 40 };
        List<CharacterMagicSkillData> skills =
        [
            new() { MagicSkill = (int)MagicSkillType.LifeUp, MagicSkillLevel = 3, TargetWeapon = MagicSkillTarget.Own },
            new() { MagicSkill = (int)MagicSkillType.AttackUp, MagicSkillLevel = 1, TargetWeapon = MagicSkillTarget.Sword },
        ];
        List<WeaponSkillData> rows = [new() { Id = 1, Value = 50 }, new() { Id = 2, Value = 5, Rate = 1 }];
        List<ItemData> seeds = [new() { Id = (int)ItemKind.HpSeed, BuffValue = 10 }];
        // The seed's 10 percent goes into the main figure, 400 to 440, while the 30 from LifeUp
        // stands apart in color. AttackUp is aimed at Sword, not Own, so the attack stays 20.
        Assert.Equal(["440<color=#1F7A5A>+30</color>", "20", "30", "40"],
            Define.GetDisplayCharacterParameterList(hero, 1, 0, 1, 5, 0, skills, rows, seeds).Select(row => row.Value));
    }

    /// <summary>
    /// The number of values is the number of rows: none for None, and a third, empty one for Magic.
    /// A shield shows whole numbers, so 12.5 becomes 13.
    /// </summary>
    [Theory]
    [InlineData(WeaponType.None)]
    [InlineData(WeaponType.Sword, "12.5", "0.8")]
    [InlineData(WeaponType.Magic, "12.5", "0.8", "")]
    [InlineData(WeaponType.Boomerang, "12.5")]
    [InlineData(WeaponType.Shield, "13", "0.8")]
    public void Each_kind_of_weapon_shows_what_counts_for_it(WeaponType type, params string[] values)
    {
        var weapon = new WeaponData { WeaponType = type, BaseAttack = 12.5f, BaseCoolTime = 0.8f };
        Assert.Equal(values, Define.GetDisplayWeaponParameterList(weapon, 1, 0, 1).Select(row => row.Value));
    }

    [Fact]
    public void Attributes_beat_each_other_in_a_ring_and_light_and_dark_both_ways()
    {
        var attributes = Enum.GetValues<Attribute>();
        // Rows are the own attribute, columns the other; adding 1 turns -1, 0 and 1 into a
        // position in "-0+". Counting from 0, attribute 1 beats 2, 2 beats 3 and 3 beats 1, while
        // 4 and 5 beat each other. The first and the last are neutral to all.
        var table = attributes.Select(own => string.Concat(attributes.Select(other => "-0+"[Define.GetCompatibility(own, other) + 1])));
        Assert.Equal(["0000000", "00+-000", "0-0+000", "0+-0000", "00000+0", "0000+00", "0000000"], table);
    }

    /// <summary>
    /// Minutes are left out below 60 seconds, and after minutes the seconds are padded to two
    /// digits. A negative time gives no text at all.
    /// </summary>
    [Theory]
    [InlineData(75.25f, "1<size=20></size>15<size=20></size>250")]
    [InlineData(60, "1<size=20></size>00<size=20></size>000")]
    [InlineData(59.5f, "59<size=20></size>500")]
    [InlineData(-1, "")]
    public void Clear_times_are_told_in_minutes_and_seconds(float time, string text) => Assert.Equal(text, Define.PlayTimeRecord(time, 20));

    /// <summary>
    /// A day ends with the second before 18:00 UTC, so 18:00 already belongs to the next. Weeks end
    /// on Sunday and months on their last day at that same time, which gives 29 February in 2024.
    /// </summary>
    [Theory]
    [InlineData(CooperationMissionType.Repeat_Daily, "2024-01-01T17:59:59Z", "2024-01-01T17:59:59Z")]
    [InlineData(CooperationMissionType.Repeat_Daily, "2024-01-01T18:00:00Z", "2024-01-02T17:59:59Z")]
    [InlineData(CooperationMissionType.Repeat_Weekly, "2023-12-31T18:00:00Z", "2024-01-07T17:59:59Z")]
    [InlineData(CooperationMissionType.Repeat_Weekly, "2024-01-07T17:59:59Z", "2024-01-07T17:59:59Z")]
    [InlineData(CooperationMissionType.Repeat_Monthly, "2024-01-31T17:59:59Z", "2024-01-31T17:59:59Z")]
    [InlineData(CooperationMissionType.Repeat_Monthly, "2024-01-31T18:00:00Z", "2024-02-29T17:59:59Z")]
    public void Shared_missions_end_with_their_day_week_or_month(CooperationMissionType type, string now, string end) =>
        Assert.Equal(DateTimeOffset.Parse(end).ToUnixTimeSeconds(),
            Define.GetCooperationMissionDeadLine(DateTimeOffset.Parse(now).ToUnixTimeSeconds(), type));

    /// <summary>
    /// With equal times and deadline 0, Special stays received while Repeat_Daily begins anew. With
    /// deadline 9, later than both times, the daily mission keeps its status.
    /// </summary>
    [Theory]
    [InlineData(CooperationMissionType.Special, 0, 0, 0, CooperationMissionStatus.NOT_CLEARED)]
    [InlineData(CooperationMissionType.Special, 0, 5, 0, CooperationMissionStatus.CLEARED)]
    [InlineData(CooperationMissionType.Special, 5, 5, 0, CooperationMissionStatus.RECIEVED)]
    [InlineData(CooperationMissionType.Repeat_Daily, 5, 5, 0, CooperationMissionStatus.NOT_CLEARED)]
    [InlineData(CooperationMissionType.Repeat_Daily, 5, 5, 9, CooperationMissionStatus.RECIEVED)]
    public void A_shared_mission_begins_anew_when_its_time_is_over(
        CooperationMissionType type, long received, long cleared, long deadline, CooperationMissionStatus status) =>
        Assert.Equal(status, Define.GetMissionStatus(type, received, cleared, deadline));
}
