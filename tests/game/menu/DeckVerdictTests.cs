/*
 * Checks how DeckVerdict.Judge grades a basket of 20 weapons against a tree boss with the types
 * Physical and Creature. Weapons makes groups of like weapons, and the tests join groups until
 * they add up to 20. No game is started, since the pairs of weapon data are all that is handed
 * over.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.MainMenu.BattleConfirmation;

public class DeckVerdictTests
{
    /// <summary>Against a boss of the tree: fire beats it, water is beaten by it.</summary>
    [Theory]
    [InlineData(20, 0, 0)]
    [InlineData(14, 3, 1)]
    [InlineData(6, 9, 2)]
    [InlineData(5, 9, 3)]
    [InlineData(10, 10, 4)]
    [InlineData(0, 20, 5)]
    public void Strong_and_weak_weapons_make_the_verdict(int strong, int weak, int grade) =>
        Assert.Equal(new(grade, 0), Judge([.. Weapons(strong, Attribute.Fire), .. Weapons(weak, Attribute.Water), .. Weapons(20 - strong - weak, Attribute.None)]));

    [Theory]
    [InlineData(Attribute.None, 5, 1, 1)]
    [InlineData(Attribute.None, 4, 1, 0)]
    [InlineData(Attribute.None, 5, 9, 4)]
    [InlineData(Attribute.Water, 5, 9, 0)]
    public void Banes_of_the_boss_are_marked_once_their_level_is_reached(Attribute attribute, int level, int count, int marks)
    {
        // With fire or water absent, 1 bane at level 5 gives 1 mark and 9 give 4. At level 4 the
        // skill, which opens at 5, gives none, and 9 banes on water weapons give none either.
        var verdict = Judge([.. Weapons(20 - count, attribute), .. Weapons(count, attribute, MagicSkillType.CreatureBane, level)]);
        Assert.Equal((marks, false, marks > 0), (verdict.Marks, verdict.IsForType, verdict.IsForSubType));
    }

    static DeckVerdict Judge((UserWeaponData, WeaponData)[] weapons) => DeckVerdict.Judge(weapons, Attribute.Tree, Type.Physical, Type.Creature);

    /// <summary>
    /// Repeat hands out the same two objects count times, so a change to one weapon of a group
    /// would show in all of them.
    /// </summary>
    static IEnumerable<(UserWeaponData, WeaponData)> Weapons(int count, Attribute attribute, MagicSkillType trait = MagicSkillType.None, int level = 5) =>
        Enumerable.Repeat((new UserWeaponData { WeaponLevel = level }, new WeaponData { Attribute = attribute, WeaponSkillList = [new() { Id = (int)trait, OpenLevel = 5 }] }), count);
}
