/*
 * Checks how AbilityManager joins two sources, the skills and the special attacks of a battle.
 * Special attacks give fractions and skills give percent, and the manager adds them, cuts some
 * sums off or asks one source after the other. Many questions aren't free: they use up limited
 * attacks or draw random numbers, so the order of the calls in a test matters. The two Add helpers
 * fill the sources after the constructor has initialized the manager.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.Ability;
using Tessaron.Battle.Skill;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;

[Collection("game")]
public sealed class AbilityManagerTests : IDisposable
{
    const int ForEver = SpecialAttackData.InfiniteCount;

    /// <summary>
    /// The table of skill types gets one row for each value of the enum, holding its number, so a
    /// test may add a skill of whatever type it likes.
    /// </summary>
    readonly StartedBattle battle = new(("SkillType.json", $"[{string.Join(',', Enum.GetValues<SkillType>().Select(type => $$"""{"a":{{(int)type}}}"""))}]"));
    readonly AbilityManager abilities = new();
    /// <summary>
    /// The seed is fixed so that a twin with the same seed can count the draws.
    /// </summary>
    readonly BattleRandom random = new(7);

    public AbilityManagerTests() => abilities.Initialize(new(), MagicSkillTarget.Own, new());

    public void Dispose() => battle.Dispose();

    [Fact]
    public void Skills_and_special_attacks_add_up_and_questions_use_them()
    {
        var once = Add(SpecialAttackType.AttackUp, 0.1f, count: 1);
        Add(SpecialAttackType.AttackUp, 0.2f);
        Add(SkillType.AttackUp, 15);
        // 1 + 0.1 + 0.2 + 15 percent. The question itself spends the only use of the first attack,
        // which is why the next answer is 1.35.
        Assert.Equal(1.45f, abilities.GetAttackRate(), 5);
        Assert.Equal(0, once.AttackCount);
        Assert.Equal(1.35f, abilities.GetAttackRate(), 5);
        Assert.Equal(1, AbilityManager.NoneData.GetAttackRate());
    }

    [Fact]
    public void Some_sums_have_an_end()
    {
        Add(SpecialAttackType.WaitShortening, 0.6f);
        Add(SkillType.WaitShortening, 50);
        Add(SpecialAttackType.ContinuousAttack, 2.9f);
        Add(SkillType.ContinuousAttack, 3);
        Add(SpecialAttackType.CreatureBane, 0.5f);
        Add(SkillType.CreatureBane, 10);
        // The wait is shortened by 0.6 + 0.5, more than the whole, and ends at 0. Of 2.9 + 3
        // further attacks 3 remain.
        Assert.Equal((0, 3), (abilities.GetWaitShorteningRate(), abilities.GetContinuousAttackCount()));
        // 1 + 0.5 + 10 percent, and only against the type that the bane is meant for.
        Assert.Equal((1.6f, 1, 1), (abilities.GetEnemyTypeBaneRate(Type.Creature), abilities.GetEnemyTypeBaneRate(Type.Spiritual), abilities.GetEnemyTypeBaneRate(Type.None)));
        Assert.Equal(1, abilities.GetMagikSkillAttributeRate(Attribute.Random));
    }

    [Theory]
    [InlineData(1, 0, 0, 5, 0.2f)]
    [InlineData(0, 1, 0, 3, 0.1f)]
    [InlineData(0.0001f, 1, 1, 3, 0.1f)]
    [InlineData(0.0001f, 0.0001f, 2, 0, 0)]
    public void A_skill_has_its_chance_where_special_attacks_failed(float special, float skill, int draws, float time, float rate)
    {
        // The special attack would give 5 seconds at 0.2, the skill 3 seconds at 0.1, so the
        // result tells which of them it was.
        abilities.SpecialAttackManager!.AddSpecialAttack(new PoisonConditionSpecialAttackData(special, 0.2f, 5, null, ForEver, ForEver));
        Add(SkillType.PoisonCondition, skill * 100, 10, 3);
        Assert.Equal(time > 0, abilities.IsPoisonCondition(random, out float foundTime, out float foundRate));
        Assert.Equal((time, rate), (foundTime, foundRate));
        var same = new BattleRandom(7);
        for (int i = 0; i < draws; i++)
            same.GetValue();
        // Equal states prove the number of draws. Chances of 0 and 1 are settled without one: with
        // 0.0001 and 1 only the special attack draws, and with 0.0001 twice both do.
        Assert.Equal(same.State, random.State);
    }

    [Fact]
    public void Death_bombs_of_special_attacks_hide_those_of_skills_and_further_hits_keep_both_kinds()
    {
        Add(SkillType.DeathBomb, 30, 50);
        Add(SkillType.FreezeDeathBomb, 20, 40, 0, 4);
        Add(SkillType.AttackUp, 50);
        // Two uses, of which the question below takes the first.
        abilities.SpecialAttackManager!.AddSpecialAttack(new NormalDeathBombSpecialAttackData(2, 0.1f, null, 2, ForEver));
        Assert.True(abilities.IsNormalDeathBomb(out float range, out float rate));
        // The special attack's bomb, though the skill has a larger one: its 30 and 50 mean a range
        // of 3 and a rate of 0.5.
        Assert.Equal((2, 0.1f), (range, rate));
        var further = abilities.GetAdditionAttack();
        Assert.True(further.IsFreezeDeathBomb(out range, out rate, out float time));
        // The skill's 20, 40 and 4 as range, rate and time: the freezing bomb goes on with the
        // further hit.
        Assert.Equal((2, 0.4f, 4), (range, rate, time));
        Assert.True(further.IsNormalDeathBomb(out range, out _));
        Assert.Equal(3, range);
        // Only bombs go along: the 50 percent of AttackUp would make this 1.5.
        Assert.Equal(1, further.GetAttackRate());
        // They share what is left of the bomb: its last use went with the further hit.
        abilities.IsNormalDeathBomb(out range, out _);
        // With the special attack used up, the skill's bomb comes to light with its range of 3.
        Assert.Equal(3, range);
    }

    [Fact]
    public void The_last_chance_comes_once()
    {
        Assert.False(abilities.LastChance());
        Add(SkillType.LastChance, 1);
        // Only asks and spends nothing, or the call after it would fail.
        Assert.True(abilities.IsPossibleLastChance());
        Assert.True(abilities.LastChance());
        Assert.False(abilities.LastChance());
    }

    CommonSpecialAttackData Add(SpecialAttackType type, float common, int count = ForEver)
    {
        var made = new CommonSpecialAttackData(common, type, null, count, ForEver, null);
        abilities.SpecialAttackManager!.AddSpecialAttack(made);
        // Handed back so that a test can see how many uses are left.
        return made;
    }

    /// <summary>
    /// Values are percent or tenths, as the skill's type has it. Those left out are 0.
    /// </summary>
    void Add(SkillType type, float first, float second = 0, float third = 0, float fourth = 0) => abilities.SkillManager!.AddSkillContent(
        type, new(new MagicSkillData(new WeaponSkillData { Value = first, SecondValue = second, ThirdValue = third, FourthValue = fourth })));
}
