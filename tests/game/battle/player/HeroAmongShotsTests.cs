/*
 * Checks what happens when the hero meets hearts, beams and slashes. The field steps only the
 * hero, so the constructor adds a component that steps the battle units as well, and field.Run
 * then moves both. Damage and healing arrive in the told list through the hero's callback, which
 * the tests compare in order.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.Enemy;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

[Collection("game")]
public sealed class HeroAmongShotsTests : IDisposable
{
    readonly HeroInField field = new("          ", "          ", "          ", "##########");
    readonly List<(DamageType Kind, int Value)> told = [];
    readonly TestUnit enemy = new(new(5, 1.2f)) { AttackerType = AttackerType.Enemy };

    public HeroAmongShotsTests()
    {
        field.Hero.OnReceiveDamageCallback += damage => told.Add((damage.DamageType, damage.Value));
        new SceneObject("Steps").Add<Steps>();
    }

    public void Dispose() => field.Dispose();

    [Fact]
    public void A_heart_finds_its_owner_and_heals_him_once()
    {
        // The wound makes room for the healing: 100 - 50 + 20 = 70, still below the most of 100.
        field.Hit(50);
        field.Run();
        var heart = field.Hub.BattleUnit.GetBattleUnit<LifeStealHeart>(field.Hero, AttackerType.Player)!;
        heart.SetStatus(new(4, 2), 20, new(1));
        field.Run(150);
        Assert.Equal([(DamageType.NormalDamage, 50), (DamageType.Recovery, 20)], told);
        // The heart is already used up, so a second touch must add no entry.
        heart.ReflectOnPlayer(field.Hero);
        Assert.Equal((2, false), (told.Count, heart.IsUse));
    }

    [Fact]
    public void Who_stays_in_a_beam_is_hit_once()
    {
        var laser = field.Hub.BattleUnit.GetBattleUnit<EnemyLaserObject>(enemy, AttackerType.Player)!;
        laser.SetStatus(new SceneObject("Enemy"), new(() => enemy.Center), 180, 1, 2, 30, 1, false, 0, true, false, new(), null, null);
        field.Run(20);
        Assert.Empty(told);
        // The beam only shows itself until this call; the 20 steps before it must not hurt.
        laser.ChangeAttackType();
        field.Run(90);
        Assert.Equal([(DamageType.NormalDamage, 30)], told);
    }

    [Fact]
    public void A_slash_lands_in_one_step()
    {
        // Starts inactive on the hero's centre, so that the slash alone decides when the collider
        // can touch him.
        var reach = new SceneObject("Reach") { IsActiveSelf = false, Position = field.Hero.Center, Layer = Layer.GetLayerID(Layer.PlayerHitAttack) };
        reach.Add<BoxCollider>().IsTrigger = true;
        var slash = new Slash();
        Attacker.Read(slash, 2, 0);
        slash.Initialize(Attacker.GetStatus(enemy, reach.Add<Notice>(), field.Hero), reach.Get<Notice>()!, Attribute.None);
        slash.AttackStart(callback: null);
        field.Run(5);
        Assert.Empty(told);
        // The blow falls in the update and not at the start, which is why the five steps before it
        // leave the list empty.
        slash.AttackUpdate();
        field.Run(80);
        Assert.Equal((DamageType.NormalDamage, 10), Assert.Single(told));
        Assert.False(reach.IsActiveSelf);
    }

    sealed class Steps : Component
    {
        protected internal override void OnStep() => BattleUtility.I.BattleUnit.ObjectFixedUpdate();
    }
}
