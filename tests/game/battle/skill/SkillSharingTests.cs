/*
 * Checks how skills given to one owner work for others, and when conditional skills switch on,
 * grow or lapse. The constructor registers a hero, two swords and a bow with one hub, which also
 * gets the combo counter and a way to read the hit point rate. A test calls Give, which stores a
 * skill with its owner and has the hub reset, then drives time, hits or damage and reads the
 * totals back from the owners.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.Skill;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;

/// <summary>
/// xUnit runs the tests of one collection one after another, so no two of them have a started
/// battle at the same time.
/// </summary>
[Collection("game")]
public sealed class SkillSharingTests : IDisposable
{
    readonly StartedBattle battle = new(("SkillType.json", """[{"a":1,"b":0},{"a":2,"b":2},{"a":50,"b":0},{"a":54,"b":0},{"a":57,"b":0}]"""));
    readonly ComboManager combo = new();
    readonly MainSkillManager hub;
    readonly SkillManager hero, sword, otherSword, bow;
    /// <summary>
    /// The hub reads this through a delegate, so a new value shows at the next query without a
    /// reset. One means that nothing is lost.
    /// </summary>
    float hitPointRate = 1;

    public SkillSharingTests()
    {
        // The hub has to exist before the calls of Owner below, which register each new owner with
        // it.
        hub = new(new(() => hitPointRate), combo);
        hero = Owner(MagicSkillTarget.Own);
        sword = Owner(MagicSkillTarget.Sword);
        otherSword = Owner(MagicSkillTarget.Sword);
        bow = Owner(MagicSkillTarget.Bow);
    }

    public void Dispose() => battle.Dispose();

    /// <summary>The skill helps heroes, swords and spears. A sword has it.</summary>
    [Theory]
    [InlineData(MagicSkillTarget.All, 10, 10, 10, 0)]
    [InlineData(MagicSkillTarget.Sword, 0, 10, 10, 0)]
    [InlineData(MagicSkillTarget.Only, 0, 10, 0, 0)]
    [InlineData(MagicSkillTarget.Own, 10, 0, 0, 0)]
    [InlineData(MagicSkillTarget.Bow, 0, 0, 0, 0)]
    public void Skills_reach_whom_they_are_meant_for(MagicSkillTarget target, float onHero, float onSword, float onOther, float onBow)
    {
        // The skill is worth 10 and its row allows heroes, swords and spears, so the bow gets 0
        // even with the target All. Only keeps it to the sword that has it, while Own passes it to
        // the hero and not to the sword itself.
        Give(sword, SkillType.AttackUp, target: target);
        Assert.Equal((onHero, onSword, onOther, onBow), (Total(hero), Total(sword), Total(otherSword), Total(bow)));
        // What the other sword had came through the hub, so it must be gone once the giver is
        // removed and the hub has reset.
        hub.RemoveSkillManager(sword);
        hub.SkillResetting();
        Assert.Equal(0, Total(otherSword));

        static float Total(SkillManager owner) => owner.GetTotalFirstValue(SkillType.AttackUp);
    }

    [Fact]
    public void Only_the_strongest_skills_count()
    {
        foreach (float value in new[] { 5f, 8, 3, 8, 5 })
            Give(hero, SkillType.CriticalUp, value: value);
        // The five values sum to 29, but two places count: 8 + 8 = 16.
        Assert.Equal(16, hero.GetTotalFirstValue(SkillType.CriticalUp));
        Give(hero, SkillType.AttackUp, value: 5);
        Give(hero, SkillType.AttackUp, value: 5);
        // Totals are in percent and the rate is a fraction: 5 + 5 = 10 gives 0.1.
        Assert.Equal(0.1f, hero.GetAttackRate());
    }

    /// <summary>A weapon whose last chance wants a combo once took away the one that the hero had already.</summary>
    [Fact]
    public void Skills_that_wait_for_a_combo_dont_push_out_those_that_work()
    {
        Give(hero, SkillType.CriticalUp, value: 5);
        Give(hero, SkillType.CriticalUp, value: 5);
        // It needs 20 hits and there are none. If it took one of the two places while waiting, the
        // hero would be left with 5 instead of 10.
        Give(sword, SkillType.CriticalUp, MagicSkillKind.ComboAchieved, value: 5, third: 20, target: MagicSkillTarget.Own);
        Assert.Equal(10, hero.GetTotalFirstValue(SkillType.CriticalUp));
    }

    [Fact]
    public void A_clone_answers_with_the_skills_of_its_weapon()
    {
        Give(sword, SkillType.AttackUp);
        var clone = new SkillManager();
        clone.SetParent(sword);
        var cloneOfClone = new SkillManager();
        cloneOfClone.SetParent(clone);
        Assert.Equal((10, 10), (clone.GetTotalFirstValue(SkillType.AttackUp), cloneOfClone.GetMaxFirstValue(SkillType.AttackUp)));
        clone.Destroy();
        // A destroyed clone answers 0, yet the clone made from it still answers 10, so that one
        // must not depend on the clone between it and the sword.
        Assert.Equal((0, 10), (clone.GetTotalFirstValue(SkillType.AttackUp), cloneOfClone.GetMaxFirstValue(SkillType.AttackUp)));
    }

    [Fact]
    public void Some_skills_are_on_for_the_first_seconds_of_each_round()
    {
        // For this kind the value is the seconds it stays on and the second value is its strength.
        Give(hero, SkillType.AttackUp, MagicSkillKind.TimeInterval, value: 3, second: 20);
        string told = "";
        ((IAttachLoopEffect)hero.SkillControllerList[0]).UpdateCallback += isOn => told += isOn ? "on " : "off ";
        var values = new List<float>();
        for (int second = 0; second < 14; second++)
        {
            hub.Update(1);
            values.Add(hero.GetTotalFirstValue(SkillType.AttackUp));
        }
        // A round lasts ten seconds and the skill is on up to and including the third. Samples are
        // taken after each update, so the first round shows seconds 1 to 3, and the next one shows
        // 10 to 13, four in number.
        Assert.Equal([20, 20, 20, 0, 0, 0, 0, 0, 0, 20, 20, 20, 20, 0], values);
        // The callback reports changes, not updates: four messages in fourteen updates.
        Assert.Equal("on off on off ", told);
    }

    [Fact]
    public void Some_skills_grow_with_the_hit_points_lost_and_with_floors_cleared_unhurt()
    {
        Give(hero, SkillType.AttackUp, MagicSkillKind.HitPoint, value: 0.5f);
        hitPointRate = 0.624f;
        // Whole percents count: 37.6 lost becomes 37, and 37 * 0.5 = 18.5.
        Assert.Equal(18.5f, hero.GetTotalFirstValue(SkillType.AttackUp));
        // In single precision 67 lost hearts of 100 are a little less than 67 percent.
        hitPointRate = 0.33f;
        Assert.Equal(33.5f, hero.GetTotalFirstValue(SkillType.AttackUp));
        Give(hero, SkillType.CriticalUp, MagicSkillKind.Intact, value: 2);
        hub.AddIntactCount();
        hub.ReceiveDamage(1);
        hub.AddIntactCount();
        // The damage sets the count back to 0, so one floor is left of two: 1 * 2 = 2.
        Assert.Equal(2, hero.GetTotalFirstValue(SkillType.CriticalUp));
        hub.Reset();
        for (int floor = 0; floor < 20; floor++)
            hub.AddIntactCount();
        // Twenty floors would make 40, but the growth ends at 36.
        Assert.Equal(36, hero.GetTotalFirstValue(SkillType.CriticalUp));
    }

    [Fact]
    public void A_saved_battle_knows_the_count_of_each_of_several_equal_skills()
    {
        for (int i = 0; i < 2; i++)
        {
            Give(hero, SkillType.CriticalUp, MagicSkillKind.Intact, value: 2);
            hub.AddIntactCount();
        }
        var saved = hero.SkillControllerList.Select(skill => skill.Saved()).ToList();
        // The first skill saw both floors and the second, given between them, saw one.
        Assert.Equal([2, 1], saved.Select(skill => skill.IntactCount));
        for (int floor = 0; floor < 5; floor++)
            hub.AddIntactCount();
        hero.SetIntactCount(saved);
        // Five more floors have raised both counts, and restoring brings them back to 2 and 1: (2
        // + 1) * 2 = 6. Giving both equal skills the same count would make 8 or 4.
        Assert.Equal(6, hero.GetTotalFirstValue(SkillType.CriticalUp));
    }

    /// <summary>Each skill has the value 2 and the third value 5, and may reach 6 in all.</summary>
    [Theory]
    [InlineData(MagicSkillKind.ComboCount, 4, 0, 0)]
    [InlineData(MagicSkillKind.ComboCount, 14, 4, 0)]
    [InlineData(MagicSkillKind.ComboCount, 50, 6, 0)]
    [InlineData(MagicSkillKind.ComboTerms, 4, 0, 0)]
    [InlineData(MagicSkillKind.ComboTerms, 50, 2, 0)]
    [InlineData(MagicSkillKind.ComboAchieved, 4, 0, 0)]
    [InlineData(MagicSkillKind.ComboAchieved, 5, 2, 2)]
    public void Some_skills_want_combos(MagicSkillKind kind, int hits, float during, float after)
    {
        // ComboCount adds 2 for each full five hits: 14 hits make two steps and so 4, while 50
        // hits would make 20 and are held at 6. ComboTerms gives 2 once while the combo lasts.
        // ComboAchieved keeps its 2 after the combo has ended.
        Give(hero, SkillType.AttackUp, kind, value: 2, third: 5, fourth: 6);
        Hit(hits);
        Assert.Equal(during, hero.GetTotalFirstValue(SkillType.AttackUp));
        combo.ResetCombo();
        Assert.Equal(after, hero.GetTotalFirstValue(SkillType.AttackUp));
    }

    [Fact]
    public void Some_skills_arm_a_few_attacks_at_every_so_many_hits()
    {
        Give(sword, SkillType.CriticalInvoke, MagicSkillKind.ComboCountInvoke, second: 2, third: 5, target: MagicSkillTarget.Only);
        int armed = 0;
        for (int i = 0; i < 12; i++)
        {
            Hit(1);
            // Taking out what is armed after each hit counts it once. Two attacks are armed at hit
            // 5 and two at hit 10, which makes 4 in twelve hits.
            while (sword.SpecialAttackManager!.Invoke(SpecialAttackType.Critical))
                armed++;
        }
        Assert.Equal(4, armed);
    }

    /// <summary>What they release hits for the combo as well. With twenty such weapons a duel would come to a standstill.</summary>
    [Fact]
    public void Combos_release_no_more_than_a_battle_can_bear()
    {
        Give(sword, SkillType.DoubleBallInvoke, MagicSkillKind.ComboCountInvoke, second: 1, third: 1, target: MagicSkillTarget.Only);
        for (int i = 0; i < 1000; i++)
        {
            Hit(1);
            sword.SpecialAttackManager!.Update(0.02f);
        }
        // The lower bound shows that balls are released at all, the upper one that a thousand hits
        // don't each leave a unit behind.
        Assert.InRange(battle.Hub.BattleUnit.BattleUnitList.Count, 50, 150);
    }

    void Hit(int times)
    {
        for (int i = 0; i < times; i++)
            combo.OnHitAttack(new(null!));
    }

    /// <summary>
    /// Makes an owner that can hold skills and special attacks and registers it with the hub. Its
    /// search for a target finds nobody.
    /// </summary>
    SkillManager Owner(MagicSkillTarget target)
    {
        var owner = new SkillManager();
        var specialAttacks = new SpecialAttackManager();
        specialAttacks.Initialize(10, new(), new TestUnit(), SpecialAttackInvokeType.Sword, static (_, _, _, _) => null);
        owner.Initialize(target, specialAttacks);
        hub.AddSkillManager(owner);
        return owner;
    }

    /// <summary>
    /// The row has no flag for bows, which the expectations above rely on. The reset at the end
    /// makes the new skill count for those it reaches.
    /// </summary>
    void Give(
        SkillManager owner, SkillType type, MagicSkillKind kind = MagicSkillKind.Parameter, float value = 10, float second = 0,
        float third = 0, float fourth = 0, MagicSkillTarget target = MagicSkillTarget.All)
    {
        var row = new WeaponSkillData { SkillTypeId = (int)type, SkillType = kind, Value = value, SecondValue = second, ThirdValue = third, FourthValue = fourth, IsOwn = true, IsSword = true, IsSpear = true };
        owner.AddSkillData(new MagicSkillData(row, targetWeapon: target));
        hub.SkillResetting();
    }
}
