/*
 * Follows an enemy's laser from its announcement to its fading, and checks the length, the fan and
 * the turning of its beams. The fixture plays the enemy's part: Start initializes the attack,
 * whose callback sets windUp to 0, and Run lets windUp grow, updates the attack once the wind-up
 * is over and steps the field. The attack sees windUp and timeScale only through references, so
 * tests can change both in the middle of it.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.Enemy;
using Tessaron.Engine;

[Collection("game")]
public sealed class EnemyLaserTests : IDisposable
{
    const float WindUpTime = 0.6f;

    readonly ShotField battle = new();
    readonly Attacker enemy;
    readonly WayLaserShot attack = new();
    /// <summary>
    /// windUp is -1 until the attack asks for a wind-up, then counts seconds and goes on past
    /// WindUpTime. A timeScale of 0 freezes the enemy.
    /// </summary>
    float windUp = -1, timeScale = 1;

    public EnemyLaserTests() => enemy = new(battle, new(8, 3));

    public void Dispose() => battle.Dispose();

    IEnumerable<EnemyLaserObject> Beams => battle.Units.BattleUnitList.OfType<EnemyLaserObject>();

    [Fact]
    public void A_beam_is_announced_comes_with_the_end_of_the_wind_up_burns_and_fades()
    {
        Start(1, 1, 2, 1, 0, 0, 0, 0, 0, 0.5f);
        // A step is 0.02 seconds: after 48 steps, 0.96 seconds, the beam is still only announced;
        // after 52, 1.04 seconds, the wind-up has begun.
        Run(48);
        Assert.Equal((EnemyLaserObject.LaserType.Prediction, false), (Beams.Single().Type, windUp >= 0));
        Run(4);
        Assert.Equal((EnemyLaserObject.LaserType.Hide, true), (Beams.Single().Type, windUp >= 0));
        int waited = 0;
        for (; Beams.Single().Type != EnemyLaserObject.LaserType.Attack; waited++)
            Run();
        // windUp isn't capped here, so it also tells how late the beam is: about a tenth of a
        // second after the wind-up.
        Assert.InRange(windUp, WindUpTime + 0.07f, WindUpTime + 0.13f);
        // 27 steps are 0.54 seconds, just more than the 0.5 for which the beam burns.
        Run(27);
        Assert.Equal(EnemyLaserObject.LaserType.Convergence, Beams.Single().Type);
        Assert.False(attack.IsEnd);
        Run(30);
        Assert.True(attack.IsEnd);
        Assert.Empty(Beams);
    }

    [Fact]
    public void An_enemy_frozen_just_before_its_beam_fires_when_it_thaws()
    {
        Start(1, 1, 2, 1, 0, 0, 0, 0, 0, 0.5f);
        // 60 steps are 1.2 seconds: about one for the announcement and 0.2 of the 0.6 of the
        // wind-up. Frozen there, the attack has to keep its place for any number of steps.
        Run(60);
        timeScale = 0;
        Run(100);
        Assert.False(attack.IsEnd);
        timeScale = 1;
        Run(100);
        Assert.True(attack.IsEnd);
    }

    [Fact]
    public void A_beam_that_missed_the_wind_up_comes_all_the_same()
    {
        Start(1, 1, 2, 1, 0, 0, 0, 0, 0, 0.5f);
        Run(52);
        // Jumps over the rest of the wind-up: the attack finds it no longer running and its time
        // at the cap of 0.6, and has to fire from that.
        windUp = 100;
        Run(80);
        Assert.True(attack.IsEnd);
    }

    [Fact]
    public void An_attack_that_is_cut_off_winds_nobody_up()
    {
        Start(1, 1, 2, 3, 20, 0, 0, 0, 0, 0.5f);
        // Ten steps are 0.2 seconds, well within the announcement, so the callback hasn't come
        // yet. It mustn't come later either, whether the attack is stopped or, as below, its owner
        // destroyed.
        Run(10);
        attack.AttackForcedTermination();
        Run(60);
        Assert.Equal((true, -1), (attack.IsEnd, windUp));
        Assert.Empty(Beams);
        Start(1, 1, 2, 3, 20, 0, 0, 0, 0, 0.5f);
        Run(10);
        enemy.Body.Object.Destroy();
        Run(60);
        Assert.Equal(-1, windUp);
        Assert.Empty(Beams);
    }

    [Theory]
    [InlineData(90, 0, 2.76f)]
    [InlineData(270, 0, 0.52f)]
    [InlineData(180, 0, 7.36f)]
    [InlineData(180, 1, 20.32f)]
    public void A_beam_ends_at_the_first_thing_that_holds_it_up(float angle, float isWallIgnore, float length)
    {
        // Above the platform at the right.
        enemy.Body.Position = angle is 90 ? new(8, 3) : new(8, 5);
        Start(1, 1, 1, angle, 1, 0, 0, 0, 0, isWallIgnore, 0.5f, 2, 0);
        // The collider's width is the length of the beam. At 180 degrees it goes from x = 8 to the
        // wall's face at 0.64, which makes 7.36; when walls are ignored it goes on beyond.
        Assert.Equal(length, ((BoxCollider)Beams.Single().Collider2D).Size.X, 2);
    }

    [Fact]
    public void A_fan_stands_around_its_first_beam_and_turns_with_it()
    {
        Start(1, 1, 1, 90, 3, 30, 1, 150, 0, 1, 0.5f, 2, 0);
        // The first beam keeps the given angle, and the others stand 30 degrees to either side of
        // it.
        Assert.Equal([90, 60, 120], Beams.Select(beam => beam.Object.Rotation));
        // The hero is at its lower left; 150 degrees a second, three a step.
        Run(5);
        Assert.Equal([105, 75, 135], Beams.Select(beam => MathF.Round(beam.Object.Rotation)));
        // 47 steps of three degrees could turn it to 90 + 141 = 231; it has to stop at the hero
        // and not pass him.
        Run(42);
        float toHero = BattleUtility.GetAngle(battle.Hero.Center, enemy.Body.Center);
        Assert.Equal(toHero, Beams.First().Object.Rotation, 2);
    }

    [Fact]
    public void A_beam_and_its_end_glide_along_a_wall()
    {
        enemy.Body.Position = new(8, 5);
        Start(1, 1, 1, 190, 1, 0, 0, 25, 0, 0, 9, 2, 0);
        // The limit of 300 steps keeps a beam that never burns from hanging the test.
        for (int step = 0; step < 300 && Beams.Single().Type != EnemyLaserObject.LaserType.Attack; step++)
            Run();
        ((HeadlessHost)GameLoop.Host).FrameSeconds = 1 / 144d;
        // At 144 frames a second nearly three frames fall on one step, so what is drawn has to
        // move between steps too.
        Run(10);
        var (end, line) = (Beams.Single().laserWallHitAnimation.Object.Place, Beams.Single().laserLineRenderer);
        for (int frame = 0; frame < 20; frame++)
        {
            float last = end.Drawn.X;
            battle.Run();
            Assert.Equal(last, end.Drawn.X, 0.002f);
            // The line lies around its own middle, so half its length along x is its far end,
            // which has to meet the drawn hit on the wall.
            Assert.InRange(Vector2.Distance(line.Object.Place.Drawn.Apply(new(line.Size!.Value.X / 2, 0)), end.Drawn.Origin), 0, 0.002f);
        }
    }

    [Fact]
    public void Whoever_aims_at_somebody_right_below_doesnt_turn_to_and_fro()
    {
        enemy.Body.Position = battle.Hero.Center - new Vector2(0.1f, 0);
        // The shots start half a unit ahead of the body, but the target is only 0.1 to its right.
        // Seen from there it is behind whichever way the enemy faces, and would turn it around at
        // each call.
        attack.Initialize(enemy.Status with { Position = new(() => enemy.Body.Center + new Vector2(enemy.Direction / 2, 0)) });
        attack.TargetDirection();
        float direction = enemy.Direction;
        attack.TargetDirection();
        Assert.Equal(direction, enemy.Direction);
    }

    void Start(params float[] items)
    {
        windUp = -1;
        Attacker.Read(attack, items);
        // The time is capped and the flag holds only during the wind-up: at 0.7 the attack reads
        // 0.6 and false.
        attack.Initialize(enemy.Status, new(() => timeScale), WindUpTime, new(() => Math.Min(windUp, WindUpTime)), new(() => windUp >= 0 && windUp < WindUpTime));
        attack.AttackStart(() => windUp = 0);
    }

    /// <summary>As enemies do: they wind up when they are told, and step the attack after that.</summary>
    void Run(int steps = 1)
    {
        for (int i = 0; i < steps; i++)
        {
            // Grows before the check, so the step that completes the wind-up already updates the
            // attack. Until then only the field's own step moves the announced beams.
            if (windUp >= 0)
                windUp += Time.FullStep * timeScale;
            if (windUp >= WindUpTime && !attack.IsEnd)
                attack.AttackUpdate();
            battle.Run();
        }
    }
}
