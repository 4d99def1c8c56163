/*
 * Checks how the hero takes hits, misses, healing, death and revival. Hits given by field.Hit wait
 * until the next step settles them, so several calls before one field.Run compete with each other.
 * The told list holds what the damage callback reports, in order. A step lasts 0.02 seconds, so 50
 * steps make up a second of protection or poison.
 */
namespace Tessaron.Tests;

using Tessaron.Battle.Skill;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;

[Collection("game")]
public sealed class HeroHitTests : IDisposable
{
    const int ForEver = SpecialAttackData.InfiniteCount;

    readonly HeroInField field = new("          ", "          ", "##########");
    readonly List<(DamageType, int)> told = [];

    public HeroHitTests() => field.Hero.OnReceiveDamageCallback += damage => told.Add((damage.DamageType, damage.Value));

    public void Dispose() => field.Dispose();

    /// <summary>The hero's own weapon is of the tree.</summary>
    [Theory]
    [InlineData(20, Attribute.Fire, 24)]
    [InlineData(20, Attribute.Water, 16)]
    [InlineData(20, Attribute.Dark, 20)]
    [InlineData(0.1f, Attribute.None, 1)]
    [InlineData(2e9f, Attribute.None, 999999)]
    public void Elements_count_a_little_and_every_hit_hurts(float damage, Attribute attribute, int expected)
    {
        // Fire against the tree weapon gives 20 * 1.2 = 24 and water 20 * 0.8 = 16. Results stay
        // within 1 and 999999. The reported value is the damage itself, not the hit points lost,
        // as the hero has only 100.
        field.Hit(damage, attribute: attribute);
        field.Run();
        Assert.Equal([(DamageType.NormalDamage, expected)], told);
    }

    [Fact]
    public void Of_all_hits_in_a_step_the_nearest_of_each_side_counts()
    {
        // The two enemy hits stand 2 and 1 away, so the nearer one with 5 wins though it is
        // weaker. The gimmick's hit has no rival on its side and counts too.
        field.Hit(10, fromX: 2);
        field.Hit(5, fromX: -1, force: 1);
        field.Hit(7, AttackerType.Gimmick, fromX: -3);
        field.Run();
        Assert.Equal([(DamageType.NormalDamage, 5), (DamageType.NormalDamage, 7)], told);
        Assert.Equal((-1, true), (field.Hero.Direction, field.Hero.IsHitback));
        // While protected the hero lies on another physics layer.
        Assert.Equal("Invincible Player", Engine.Physics.Layers.NameOf(field.Hero.Collider.Object.Layer));
        field.Run(30);
        // After 0.6 seconds only one of these two hits gets through, so the list grows from 2 to
        // 3.
        field.Hit(10);
        field.Hit(10, AttackerType.Gimmick);
        field.Run();
        Assert.Equal(3, told.Count);
        field.Run(30);
        field.Hit(10);
        field.Run();
        Assert.Equal(4, told.Count);
    }

    [Fact]
    public void What_misses_it_protects_it_all_the_same()
    {
        // The damage of 0.1 costs 1 hit point at a time, so 40 rounds can't kill the hero.
        field.Hero.SetBuff(BuffType.AvoidanceUp, 0.5f, null);
        for (int hit = 0; hit < 40; hit++)
        {
            field.Hit(0.1f);
            field.Hit(0.1f, fromX: 2);
            // Slightly more than a second, so that the protection of one round is over before the
            // next.
            field.Run(51);
        }
        // One entry a round: when the nearer hit misses, the farther one doesn't take its place.
        Assert.Equal(40, told.Count);
        // Half of 40 would be 20; the range leaves 8 to either side for chance.
        Assert.InRange(told.Count(one => one.Item1 == DamageType.Miss), 12, 28);
    }

    [Fact]
    public void Poison_and_fewer_hit_points_never_kill()
    {
        // Leaves 5 hit points, few enough for the poison to use up within its 3 seconds. The 160
        // steps last 3.2.
        field.Hit(95);
        field.Run();
        field.Hero.ConditionManager.Set(new(ConditionType.Poison, 3, 0.5f), field.Hero.Object, null);
        field.Run(160);
        Assert.Equal(1, field.Hero.NowHitPoint);
        field.Hero.Recovery(1000);
        // The buff ends after a second and the 60 steps below last 1.2, so the most hit points
        // have fallen back to 100 by the check. The fall must leave at least 1 hit point.
        field.Hero.SetBuff(BuffType.MaxHitPointUp, 2, null, timer: 1);
        field.Hero.ReceiveDamageNoneDead(150);
        field.Run(60);
        Assert.Equal((100, 1), (field.Hero.MaxHitPoint, field.Hero.NowHitPoint));
        Assert.False(field.Hero.IsDeadlyMotion);
    }

    [Fact]
    public void Too_much_healing_and_bargains_change_the_most_hit_points()
    {
        // These objects only serve as the sources under which the changes are kept.
        var (meal, bargain) = (new object(), new object());
        field.Hero.ReceiveDamageNoneDead(10);
        // 90 + 30 = 120 exceeds the most of 100, which rises to fit.
        field.Hero.OverRecovery(30, meal);
        Assert.Equal((120, 120), (field.Hero.MaxHitPoint, field.Hero.NowHitPoint));
        // The same source again widens its buff instead of adding a second one, hence the count of
        // 1.
        field.Hero.OverRecovery(60, meal);
        Assert.Equal((180, 1), (field.Hero.MaxHitPoint, field.Hero.BuffManager.BuffControllerList.Count));
        field.Hero.ReceiveDamageNoneDead(90);
        // 180 * 0.8 = 144, and the 36 taken off the most are reported as compensation. The 90 hit
        // points left fit below it and stay.
        field.Hero.MaxHitPointCompensation(0.8f, bargain);
        Assert.Equal((144, 90), (field.Hero.MaxHitPoint, field.Hero.NowHitPoint));
        Assert.Equal([(DamageType.Recovery, 30), (DamageType.Recovery, 60), (DamageType.Compensation, 36)], told);
    }

    [Fact]
    public void Dies_in_slow_motion_and_comes_back_at_its_start()
    {
        var start = field.Hero.Position;
        int deaths = 0;
        field.Hero.OnDeathCallback += () => deaths++;
        // Walks away first, so that the return to the start can be told from standing still.
        field.Stick = new(1, 0);
        field.Run(5);
        field.Hit(100);
        field.Run();
        Assert.Equal((true, 0.1f), (field.Hero.IsDeadlyMotion, field.Hub.Time.TimeScale));
        // The limit ends the test with a failure instead of a hang if death never comes.
        for (int step = 0; step < 1000 && deaths == 0; step++)
            field.Run();
        Assert.True(field.Hero.IsDeath);
        // A hit on the dead must neither raise the count of deaths nor wait for the revival.
        field.Hit(10);
        field.Stick = default;
        field.Run(10);
        field.Hero.Revival(0.5f, true);
        Assert.Equal((1, 50, 1, start), (deaths, field.Hero.NowHitPoint, field.Hub.Time.TimeScale, field.Hero.Position));
        // The hero is protected just after a revival, so the 50 hit points remain.
        field.Hit(10);
        field.Run();
        Assert.Equal(50, field.Hero.NowHitPoint);
    }

    /// <summary>The blow had landed before the hero was away.</summary>
    [Fact]
    public void Dies_in_sight_even_if_it_was_just_vanishing_and_comes_back_at_its_start()
    {
        var start = field.Hero.Position;
        field.Hit(100);
        // Added after the hit but before the step, so both meet in the same step. Death wins: the
        // picture stays visible while the collider is off.
        field.Hero.SpecialAttackManager!.AddSpecialAttack(new WarpSpecialAttackData(null, 0.5f));
        field.Run(3);
        Assert.Equal((true, true, false), (field.Hero.IsDeadlyMotion, field.Hero.SkeletonAnimation.MeshRenderer.Enabled, field.Hero.PolygonCollider2D.Enabled));
        while (!field.Hero.IsDeath)
            field.Run();
        field.Hero.Revival(1, isTechnicalMax: false);
        // Longer than the warp of 0.5 seconds, so a warp left over from before death would show by
        // now.
        field.Run(60);
        Assert.Equal((start, false), (field.Hero.Position, field.Hero.IsHide));
    }

    [Fact]
    public void A_last_chance_saves_it_once()
    {
        var row = new WeaponSkillData { SkillTypeId = (int)SkillType.LastChance, IsOwn = true };
        field.Hero.SkillManager!.AddSkillData(new MagicSkillData(row, targetWeapon: MagicSkillTarget.Own));
        // The added skill takes effect only once the skills are set anew.
        field.Hero.MainSkillManager.SkillResetting();
        int deaths = 0;
        field.Hero.OnDeathCallback += () => deaths++;
        // The first blow uses up the skill, the second kills, so two deadly hits make one death.
        for (int life = 0; life < 2; life++)
        {
            field.Hit(1000);
            field.Run(1000);
        }
        Assert.Equal((1, true), (deaths, field.Hero.AbilityManager.IsSkillRevival));
    }

    [Fact]
    public void An_invincible_hero_lets_everything_bounce_off()
    {
        // No count limits it, so time alone ends it: the hit in the first step bounces off, the
        // one after 61 steps, or 1.22 seconds, counts.
        field.Hero.SpecialAttackManager!.AddSpecialAttack(new(SpecialAttackType.InvincibleTime, null, ForEver, 1, null));
        field.Hit(10);
        field.Run();
        Assert.Empty(told);
        field.Run(60);
        field.Hit(10);
        field.Run();
        Assert.Single(told);
    }

    [Fact]
    public void Experience_raises_its_level_and_all_that_hangs_on_it()
    {
        var levels = new List<(int, int)>();
        field.Hero.OnBattleLevelUpCallback += (before, after) => levels.Add((before, after));
        // 29 points are not enough for a level. With 36 more the sum of 65 leaps from 1 to 3, told
        // by a single callback.
        field.Hero.PutExperiencePoint(29);
        field.Hero.PutExperiencePoint(36);
        Assert.Equal([(1, 3)], levels);
        Assert.Equal(110, field.Hero.MaxHitPoint);
    }
}
