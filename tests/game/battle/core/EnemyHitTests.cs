namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.Ability;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Define;
using Tessaron.Define.Battle;

[Collection("game")]
public sealed class EnemyHitTests : IDisposable
{
    const int ForEver = SpecialAttackData.InfiniteCount;

    readonly StartedBattle battle = new();
    readonly AbilityManager abilities = new();

    public EnemyHitTests() => abilities.SetSpecialAttackManager(new());

    public void Dispose() => battle.Dispose();

    /// <summary>
    /// A hit of 100 is doubled by a strong element and halved by a weak one; the defence of 10
    /// comes off afterwards, which gives 190 and 40.
    /// </summary>
    [Theory]
    [InlineData(Attribute.Water, Attribute.Fire, 190)]
    [InlineData(Attribute.Fire, Attribute.Water, 40)]
    [InlineData(Attribute.Light, Attribute.Dark, 190)]
    [InlineData(Attribute.Dark, Attribute.Light, 190)]
    [InlineData(Attribute.Light, Attribute.Fire, 90)]
    [InlineData(Attribute.None, Attribute.None, 90)]
    public void Elements_beat_each_other(Attribute hit, Attribute enemy, int expected) =>
        Assert.Equal(expected, Hit(100, hit).ProvideUnit(FoeStandIn.Make(attribute: enemy, defense: 10)));

    [Fact]
    public void Critical_hits_and_banes_multiply_before_the_defence_counts()
    {
        Add(SpecialAttackType.Critical, 1);
        Add(SpecialAttackType.CreatureBane, 0.5f);
        Add(SpecialAttackType.AttributeMerit, 2);
        var hit = Hit(100, Attribute.Fire);
        // The factors make 9 together: 100 * 9 - 10 is 890, while taking off the defence first
        // would give 90 * 9, or 810.
        Assert.Equal(890, hit.ProvideUnit(FoeStandIn.Make(Type.Creature, Attribute.Tree, defense: 10)));
        // 190 is the hit with its element alone, 100 * 2 - 10.
        Assert.Equal((190, true, Type.Creature), (hit.MeritBeforeDamage, hit.IsCritical, hit.BaneType));
        Assert.Equal(int.MaxValue, Hit(float.MaxValue, Attribute.None).ProvideUnit(FoeStandIn.Make()));
    }

    [Fact]
    public void Only_bosses_withstand_a_killing_shot_and_nobody_draws_for_them()
    {
        Add(SpecialAttackType.KillShot, 0.999f);
        var (foe, boss) = (FoeStandIn.Make(), FoeStandIn.Make(isBoss: true));
        var (onFoe, onBoss) = (Hit(1, Attribute.None), Hit(1, Attribute.None));
        var before = boss.Random.State;
        onFoe.ProvideUnit(foe);
        onBoss.ProvideUnit(boss);
        Assert.True(onFoe.IsKillShot);
        Assert.False(onBoss.IsKillShot);
        // An unchanged state shows that no random number was drawn for the boss.
        Assert.Equal(before, boss.Random.State);
    }

    AttackRelay Hit(float damage, Attribute attribute) => new(new Striker(), AttackerType.Enemy, damage, attribute, abilities, 0);

    void Add(SpecialAttackType type, float common) =>
        abilities.SpecialAttackManager!.AddSpecialAttack(new CommonSpecialAttackData(common, type, null, ForEver, ForEver, null));
}
