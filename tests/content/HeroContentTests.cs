/*
 * Holds the hero table to rules about names, pictures, skills, jumps and the first lesson. The
 * tests read the rows through DataStore.GetTutorialMaster and share no fields but constants, so
 * their order doesn't matter. Two of them pick out the hero whose Id is Define.CharacterStartId:
 * one measures the jumps of the others by his, and one asks whether he can learn the lesson's
 * trait and knack in time.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;

public class HeroContentTests
{
    /// <summary>What the first lesson teaches: this trait, and the first knack.</summary>
    const int LessonLevel = 5, LessonTrait = 2;

    [Fact]
    public void Every_hero_can_be_seen_named_raised_and_throws_something()
    {
        // Heroes find their weapons by Code and not by Id, so a hero whose Code stands on no
        // weapon row fails below.
        var weapons = DataStore.GetTutorialMaster<CharacterWeaponData>().Select(row => row.Code).ToHashSet();
        Assert.All(DataStore.GetTutorialMaster<CharacterData>(), hero =>
        {
            Assert.Contains(hero.Code, weapons);
            Assert.DoesNotContain("", new[] { hero.ModelName, hero.IconName });
            var name = hero.CharacterName;
            Assert.DoesNotContain("", new[] { name.Japanese, name.English, name.Korean, name.TraditionalChinese, name.SimplifiedChinese });
            Assert.True(hero.Rarity >= Rarity.Rare, "Normal heroes can't be grafted.");
            Assert.InRange(hero.MagicSkillList.Count, 1, Define.CharacterMagicSkillsMaxCount);
            Assert.InRange(hero.TechnicalAttackList.Count, 1, Define.CharacterTechnicalAttacksMaxCount);
        });
    }

    /// <summary>Boughs and letters say by name alone whom they bring.</summary>
    [Fact]
    public void No_hero_is_called_like_another_one()
    {
        var names = DataStore.GetTutorialMaster<CharacterData>().ConvertAll(hero => hero.CharacterName);
        // Names are compared within one language at a time: the same word may stand in two
        // languages, but not for two heroes in one.
        foreach (var language in (Func<LocalText, string>[])
            [name => name.Japanese, name => name.English, name => name.Korean, name => name.TraditionalChinese, name => name.SimplifiedChinese])
            Assert.Distinct(names.Select(language));
    }

    /// <summary>Floors are drawn for the first hero's jumps, and the opponents of duels find their way by them.</summary>
    [Fact]
    public void Every_hero_jumps_as_high_and_as_wide_as_the_first_one()
    {
        var heroes = DataStore.GetTutorialMaster<CharacterData>();
        // Single throws when the start hero is missing or stands there twice.
        var first = heroes.Single(row => row.Id == Define.CharacterStartId);
        Assert.All(heroes, hero =>
        {
            Assert.True(hero.JumpCount >= first.JumpCount && hero.BaseJump >= first.BaseJump);
            Assert.True(WidthOf(hero) >= WidthOf(first));
        });

        // Height by jump speed stands for time, and times the running speed it gives a distance:
        // move 4, jump 3 and jump speed 6 make 4 * 3 / 6 = 2.
        static float WidthOf(CharacterData hero) => hero.BaseMove * hero.BaseJump / hero.BaseJumpSpeed;
    }

    [Fact]
    public void The_first_hero_can_learn_at_once_what_the_lesson_teaches()
    {
        var hero = DataStore.GetTutorialMaster<CharacterData>().Single(row => row.Id == Define.CharacterStartId);
        // The index counts from zero, so 2 takes the third trait, and a shorter list throws here.
        var trait = hero.MagicSkillList[LessonTrait];
        Assert.InRange(trait.ReleaseLevel, 2, LessonLevel);
        Assert.NotEmpty(trait.ReleaseItemList);
        Assert.Single(hero.MagicSkillList, skill => skill.MagicSkill == trait.MagicSkill);
        Assert.InRange(hero.TechnicalAttackList[0].ReleaseLevel, 2, LessonLevel);
        Assert.NotEmpty(hero.TechnicalAttackList[0].ReleaseItemList);
    }
}
