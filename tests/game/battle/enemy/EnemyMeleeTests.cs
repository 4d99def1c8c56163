/*
 * Checks two attacks that bring no shots: a charge at a target and a call for more enemies. An
 * EnemyCharge writes its velocity into a field of the test and reads it back from there, while
 * hasGroundAhead decides what it finds before its feet; Step gives the velocity after one update.
 * Increase gets a local Call that makes enemies from the template, lets the attack revise them and
 * keeps them, so that their number and places can be checked.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Engine;

[Collection("game")]
public sealed class EnemyMeleeTests : IDisposable
{
    readonly ShotField field = new();
    readonly Attacker enemy;
    Vector2 velocity;
    bool hasGroundAhead = true;

    /// <summary>The hero stands to its left.</summary>
    public EnemyMeleeTests() => enemy = new(field, new(6, 2));

    public void Dispose() => field.Dispose();

    [Fact]
    public void A_charge_speeds_up_to_its_target_and_ends_when_it_has_it()
    {
        var charge = Charge(isSky: true, 1, 2, 2, 1, 0, 1, 1, 0, 3);
        // The second number multiplies the run speed of 2: here 2 makes 4, in the test of ledges 1
        // leaves it at 2.
        Assert.Equal(4, Step(charge).Length(), 3);
        Assert.Equal(-1, enemy.Direction);
        // Now the target is on its other side: it may slow down while it turns, but never runs
        // faster than 4, and it has full speed again within 60 steps.
        field.Hero.Position = new(9, 2);
        for (int i = 0; i < 60; i++)
            Assert.InRange(Step(charge).Length(), 0, 4.001f);
        Assert.Equal((4, 1), (MathF.Round(velocity.Length(), 3), enemy.Direction));
        charge.OnPlayerCollision(null!);
        // The tuple is evaluated from left to right, so IsEnd is read after the step that stops
        // the charge.
        Assert.Equal((Vector2.Zero, true), (Step(charge), charge.IsEnd));
    }

    /// <summary>It runs to the left at first; then the ground ends.</summary>
    [Theory]
    [InlineData(false, false, 0, 0)]
    [InlineData(true, false, 2, 2)]
    [InlineData(true, true, -2, 2)]
    public void A_charge_minds_ledges(bool returns, bool pursues, float atLedge, float after)
    {
        // With 2 as the third number the charge heads for the hero, with 1 it takes the angle that
        // follows, and 180 is to the left.
        var charge = pursues
            ? Charge(isSky: false, 1, 1, 2, 1, 0, 0, 0, 1, 0, 3)
            : Charge(isSky: false, 1, 1, 1, 180, 0, 0, 0, returns ? 1 : 0, 0, 3);
        Assert.Equal(-2, Step(charge).X, 3);
        hasGroundAhead = false;
        // One that doesn't return stops, one that does turns at once from -2 to 2, and the pursuer
        // still has -2 here and turns with the next step.
        Assert.Equal(atLedge, Step(charge).X, 3);
        hasGroundAhead = true;
        // Ground ahead doesn't set a stopped charge going again: its speed stays 0.
        Assert.Equal(after, Step(charge).X, 0.1f);
    }

    [Fact]
    public void An_enemy_calls_others_until_enough_of_them_live()
    {
        var called = new List<(int Id, EnemyObject Enemy)>();
        var increase = new Increase();
        // Two of enemy 7, three at most; the last numbers are incomplete.
        Attacker.Read(increase, 1, 0, 20, 7, 2, 3, 8, 1);
        increase.Initialize(enemy.Status, Call, increaseEnemyId: 0, enemyGroup: 5, generateRange: 0.5f, isSky: false);
        // Each call asks for two but only three may live: the first brings two, the second one and
        // the third none.
        Assert.Equal([2, 3, 3], new[] { 1, 2, 3 }.Select(_ => CountAfterCall()));
        // A death makes room for one more. The list keeps the dead one, so the count goes from 3
        // to 4.
        called[0].Enemy.Object.Destroy();
        Assert.Equal(4, CountAfterCall());
        Assert.All(called, one => Assert.Equal((7, 5), (one.Id, one.Enemy.Group)));
        // The first one is destroyed, so its place is left out.
        Assert.All(called.Skip(1), one => Assert.InRange(Vector2.Distance(one.Enemy.Position, enemy.Body.Center), 0.5f, 2));
        // Without isSky nobody may come out below the caller, where the ground is.
        Assert.All(called.Skip(1), one => Assert.True(one.Enemy.Position.Y >= enemy.Body.Center.Y));

        int CountAfterCall()
        {
            increase.AttackStart(callback: null);
            increase.AttackUpdate();
            return called.Count;
        }

        IReadOnlyList<EnemyObject> Call(int id, int count, Action<EnemyObject>? revise)
        {
            var made = Make(count, revise!);
            // Make isn't told the id, so it is noted beside each enemy.
            called.AddRange(made.Select(one => (id, one)));
            return made;
        }
    }

    /// <summary>The caller stands close to the right wall: behind it there is no ground, but no way either.</summary>
    [Fact]
    public void Called_enemies_never_land_beyond_a_wall() =>
        Assert.All(CallMany(new(field, new(9.2f, 2))), one => Assert.InRange(one.Position.X, 0.64f, 9.6f));

    [Fact]
    public void Called_enemies_never_come_out_upon_the_hero()
    {
        // The ring of 1.5 around the caller at x = 6 passes about half a unit from the hero at 5,
        // so places on that side have to be given up.
        field.Hero.Position = new(5, 2);
        Assert.All(CallMany(enemy), one => Assert.InRange(Vector2.Distance(one.Position, field.Hero.Center), 1.5f, 3));
    }

    /// <summary>All around the caller, 1.5 units away.</summary>
    static List<EnemyObject> CallMany(Attacker caller)
    {
        var called = new List<EnemyObject>();
        var increase = new Increase();
        // Forty at once, and as many allowed to live, so that places on all sides get tried.
        Attacker.Read(increase, 0, 0, 7, 40, 40);
        increase.Initialize(caller.Status, Call, increaseEnemyId: 0, enemyGroup: 5, generateRange: 1.5f, isSky: true);
        increase.AttackStart(callback: null);
        increase.AttackUpdate();
        // Assert.All also passes on an empty list, so the callers rely on this count.
        Assert.Equal(40, called.Count);
        return called;

        IReadOnlyList<EnemyObject> Call(int id, int count, Action<EnemyObject>? revise)
        {
            called.AddRange(Make(count, revise!));
            return called;
        }
    }

    static List<EnemyObject> Make(int count, Action<EnemyObject> revise)
    {
        var made = Enumerable.Range(0, count).Select(_ => (EnemyObject)Template.Find("battle/Enemy").Create().Get<BattleEnemyObject>()!).ToList();
        // The attack sets group and place in revise, so it has to run before the enemies are
        // handed back.
        made.ForEach(revise);
        return made;
    }

    /// <summary>By an enemy that runs 2 units a second.</summary>
    EnemyCharge Charge(bool isSky, params float[] items)
    {
        var charge = new EnemyCharge();
        Attacker.Read(charge, items);
        var notice = new SceneObject("Side").Add<Notice>();
        // The last function answers the look for ground: any hit, even an empty one, counts as
        // ground, and null as a ledge.
        charge.Initialize(
            enemy.Status, isSky, 2, notice, value => velocity = value, new(() => velocity), new(() => true), _ => hasGroundAhead ? default(Hit) : null);
        charge.AttackStart(callback: null);
        return charge;
    }

    Vector2 Step(EnemyCharge charge)
    {
        charge.AttackUpdate();
        return velocity;
    }
}
