/*
 * Checks the attacks that fire whole groups of shots: fans, pellets and rings. Attacker.Start
 * fills an attack from a plain list of numbers, and Fire runs it and returns the shots that
 * appeared. The order of those numbers is the format of the attack data, so one case reads and
 * writes it back for several kinds of attack. Steps last 0.02 seconds, as in the ring, where 26 of
 * them make 0.52.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.Enemy;
using Tessaron.Engine;

[Collection("game")]
public sealed class EnemyVolleyTests : IDisposable
{
    readonly ShotField field = new();
    readonly Attacker enemy;

    /// <summary>The hero stands to its left.</summary>
    public EnemyVolleyTests() => enemy = new(field, new(6, 2));

    public void Dispose()
    {
        Log.ResetErrors();
        field.Dispose();
    }

    /// <summary>
    /// Some numbers decide which others follow, so the same kind appears with lists of different
    /// lengths. RotatingBallShot, for example, takes 20 numbers when the fourth is 0 and 14 when it
    /// is 1.
    /// </summary>
    [Fact]
    public void Each_attack_reads_exactly_what_it_writes()
    {
        (EnemyAttack, float[])[] cases =
        [
            (new WayShot(), [2, 40, 3, 1, 1, 45, 3, 20, 4, 0.5f, 1, 0, 5, 15, 2, 5, 1, 60, 1]),
            (new WayShot(), [2, 40, 3, 2, 0.5f, 0.1f, 4, 30, 2, 3, 20, 4, 0.5f, 1, 0, 5, 1, 60, 1]),
            (new WayShot(), [2, 40, 3, 4, 7, 0, 3, 3, 20, 4, 0.5f, 1, 1, 5, 1, 2, 60, 0]),
            (new PursuingShot(), [2, 40, 3, 3, 1.5f, 30, 1, 45, 3, 20, 4, 0.5f, 1, 0, 5, 15, 2, 80, 1]),
            (new Shotgun(), [2, 40, 3, 1, 1, 45, 4, 0.5f, 9, 50, 20, 1, 0, 5, 2, 1, 60]),
            (new RotatingBallShot(), [2, 3, 1, 0, 1, 45, 30, 20, 180, 7, 4, 0.5f, 1, 0, 5, 15, 2, 0.7f, 1, 60]),
            (new RotatingBallShot(), [2, 3, 1, 1, 20, 180, 7, 4, 0.5f, 1, 0, 5, 2, 0.7f]),
            (new WayLaserShot(), [2, 3, 1, 45, 3, 20, 1, 80, 1, 0, 2, 2, 1]),
            (new EnemyCharge(), [2, 3, 2, 1, 1, 1, 0, 1, 0, 4]),
            (new EnemyCharge(), [2, 3, 3, 1, 1, 1, 0, 4]),
            (new EnemyExplosion(), [30, 0, 1, 0]),
            (new Slash(), [2, 0]),
        ];
        foreach (var (attack, items) in cases)
        {
            Attacker.Read(attack, items);
            var written = new EnemyAttackData();
            // With isOutput the same method that reads the numbers writes them into the empty
            // record. A value that is skipped, added or swapped on one of the two ways shows up in
            // the comparison below.
            attack.SetStatus(written, isOutput: true);
            Assert.Equal((attack.AttackPattern, 0), (written.EnemyAttackPattern, Log.ErrorCount));
            Assert.Equal(items, written.CommonItems);
        }
    }

    [Fact]
    public void Fans_turn_and_open_from_volley_to_volley()
    {
        var attack = enemy.Start(new WayShot(), 1, 10, 1, 1, 1, 180, 3, 30, 3, 0, 0, 1, 9, 10, 2, 10, 0, 0, 0);
        // Each volley turns the fan by 10 degrees and widens its gap by 10. The first has 180 and
        // 30 to either side, the second 190 and 40, the third 200 and 50. All nine leave in one
        // call, as there is no pause between volleys.
        Assert.Equal([180, 210, 150, 190, 230, 150, 200, 250, 150], Angles(enemy.Fire(attack)));
        Assert.True(attack.IsEnd);
    }

    /// <summary>
    /// Mirroring turns an angle into 180 less that angle, and the gap of 30 then counts the other
    /// way. So 30 becomes 150, followed by 120.
    /// </summary>
    [Theory]
    [InlineData(30, 150, 120)]
    [InlineData(-30, 210, 180)]
    public void Who_looks_the_other_way_fires_a_mirrored_fan(float angle, float first, float second)
    {
        enemy.Status.SetDirection!(-1);
        var attack = enemy.Start(new WayShot(), 1, 10, 1, 1, 1, angle, 2, 30, 1, 0, 0, 1, 9, 0, 2, 0, 1, 0, 0);
        Assert.Equal([first, second], Angles(enemy.Fire(attack)));
    }

    [Fact]
    public void An_endless_attack_without_a_pause_fires_once_in_each_step()
    {
        // 999 stands for a number of volleys without end. Three volleys without a pause may leave
        // together, but these could not, so each step has to stop after one volley of two shots.
        var attack = enemy.Start(new WayShot(), 1, 10, 1, 1, 2, 2, 30, 999, 0, 0, 1, 9, 1, 0, 0);
        for (int i = 0; i < 3; i++)
            Assert.Equal(2, enemy.Fire(attack).Count);
        Assert.False(attack.IsEnd);
    }

    /// <summary>
    /// Speeds are written tenfold. 30 with a range of 10 gives 2.5 to 3.5, while 10 with a range of
    /// 30 would reach below zero and is kept at 0.01 or more.
    /// </summary>
    [Theory]
    [InlineData(10, 30, 0.01f, 3)]
    [InlineData(30, 10, 2.5f, 3.5f)]
    public void Pellets_scatter_in_angle_and_speed(float speed, float range, float slowest, float fastest)
    {
        var pellets = enemy.Fire(enemy.Start(new Shotgun(), 1, speed, 1, 1, 2, 1, 0, 60, 40, range, 0, 1, 9, 0));
        Assert.Equal(60, pellets.Count);
        Assert.All(pellets, pellet => Assert.InRange(pellet.AttackVelocity.Length(), slowest - 0.001f, fastest + 0.001f));
        Assert.All(pellets, pellet => Assert.InRange(pellet.AttackAngle, 160, 200));
        // Keeps pellets that all fly the same way from passing the range check above.
        Assert.True(pellets.Max(pellet => pellet.AttackAngle) - pellets.Min(pellet => pellet.AttackAngle) > 20);
    }

    [Fact]
    public void A_ring_opens_around_its_enemy_and_ends_with_it()
    {
        var balls = enemy.Fire(enemy.Start(new RotatingBallShot(), 1, 1, 1, 1, 20, 90, 7, 1, 0, 0, 1, 9, 2, 0.5f));
        field.Run(13);
        enemy.Body.Position += new Vector2(0, 1);
        field.Run(13);
        // The turn of 90 degrees a second is taken off again, which leaves the starting angles.
        // The gap is 360 / 7 cut to 51, so the last gap is 54.
        Assert.Equal([90, 141, 192, 243, 294, 345, 36], balls.Select(ball => MathF.Round(ball.AttackAngle - 90 * 0.52f + 360) % 360));
        // The enemy has moved up by one unit in between, so this holds only if the balls follow
        // its centre.
        Assert.All(balls, ball => Assert.Equal(1, Vector2.Distance(ball.Position, enemy.Body.Center), 3));
        enemy.Body.Object.Destroy();
        field.Run();
        Assert.DoesNotContain(balls, ball => ball.IsUse);
    }

    static IEnumerable<float> Angles(List<BaseEnemyShotObject> shots) => shots.Select(shot => MathF.Round(shot.AttackAngle));
}
