/*
 * Tests how an enemy picks its actions, strikes, changes and dies, by driving a small stage step
 * by step. Begin builds the arena from one action record and the shared move and attack tables; a
 * test then places arena.Target, hits the enemy and advances with Run or RunUntil. RunUntil
 * returns the steps it took, so lengths of time are checked as step counts, at 50 steps to the
 * second. Begin has to come before the first use of arena, and Dispose takes the arena down when
 * the test is over.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle.Gimmick;
using Tessaron.Data;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>
/// Classes of one xUnit collection don't run at the same time, which matters because templates and
/// figures are looked up through static types.
/// </summary>
[Collection("game")]
public sealed class EnemyMindTests : IDisposable
{
    /// <summary>
    /// Moves and attacks are found in separate tables, so one number may name one of each: Stand
    /// and Strike are both 1.
    /// </summary>
    const int Stand = 1, StandAndStrike = 2, Strike = 1, StrikeAtOnce = 2, Knock = 3;

    static readonly EnemyMoveData[] moves =
    [
        new() { Id = Stand, MoveType = EnemyMovePattern.NoneMove },
        new() { Id = StandAndStrike, MoveType = EnemyMovePattern.NoneMove, MoveTime = 9, CommonItems = [0, 1, 1, 0.5f] },
    ];

    /// <summary>
    /// The two numbers of a Slash are its hitbackRate and isDestroy, so Knock alone is set to
    /// destroy.
    /// </summary>
    static readonly EnemyAttackData[] attacks =
    [
        new() { Id = Strike, AttackType = EnemyAttackPattern.Slash, IsPreliminary = true, CommonItems = [1, 0] },
        new() { Id = StrikeAtOnce, AttackType = EnemyAttackPattern.Slash, CommonItems = [1, 0] },
        new() { Id = Knock, AttackType = EnemyAttackPattern.Slash, AttackRate = 1, CommonItems = [1, 1] },
    ];

    /// <summary>
    /// With the target at far the enemy takes its BeforeActionPatterns, at near its
    /// AfterActionPatterns.
    /// </summary>
    static readonly Vector2 far = new(9, 1), near = new(1, 1);

    EnemyInField? arena;

    public void Dispose() => arena?.Dispose();

    /// <summary>Each wait tells which action it is.</summary>
    [Fact]
    public void Lists_go_round_and_go_on_where_they_were_left()
    {
        // The entry without a move ends the first list, so Wait(9) is never reached and 0.1 comes
        // round again. The second list is left after 0.3, goes on with 0.4 when the target is near
        // again, and then wraps to 0.2.
        Begin(new() { BeforeActionPatterns = [Wait(0.1f), new(), Wait(9)], AfterActionPatterns = [Wait(0.2f), Wait(0.3f), Wait(0.4f)] });
        Assert.Equal([0.1f, 0.1f, 0.1f], Follow(far, 3));
        Assert.Equal([0.2f, 0.3f], Follow(near, 2));
        Assert.Equal([0.1f], Follow(far, 1));
        Assert.Equal([0.4f, 0.2f, 0.3f], Follow(near, 3));
    }

    [Theory]
    [InlineData(Strike, 25)]
    [InlineData(StrikeAtOnce, 0)]
    public void An_attack_is_shown_before_it_comes_unless_it_comes_at_once(int attack, int steps)
    {
        Begin(new() { BeforeActionPatterns = [new() { MovePattern = Stand, AttackPattern = attack, Wait = 0.3f }] });
        arena!.Target = far;
        arena.RunUntil(() => arena.Enemy.SkeletonAnimation.FirstItem!.Name.StartsWith("Attack", StringComparison.Ordinal));
        // Counting starts with the attack animation, so this is the time of warning alone: 25
        // steps, half a second, with IsPreliminary and none without.
        Assert.InRange(arena.RunUntil(() => arena.Enemy.IsAttackAction), steps, steps + 1);
        arena.RunUntil(() => arena.Enemy.IsWaitAction);
        // A wait of 0.3 seconds is 15 steps, with one to spare on either side.
        Assert.InRange(arena.RunUntil(() => !arena.Enemy.IsWaitAction), 14, 16);
    }

    [Fact]
    public void One_that_stands_may_strike_again_and_again()
    {
        Begin(new() { BeforeActionPatterns = [new() { MovePattern = StandAndStrike, AttackPattern = Strike }] });
        arena!.Target = far;
        for (int i = 0; i < 3; i++)
        {
            arena.RunUntil(() => arena.Enemy.IsAttackAction);
            arena.RunUntil(() => !arena.Enemy.IsAttackAction);
            Assert.InRange(arena.RunUntil(() => arena.Enemy.IsAttackStayAction), 24, 27);
        }
    }

    [Fact]
    public void A_line_round_it_warns_until_it_strikes()
    {
        Begin(new() { BeforeActionPatterns = [new() { MovePattern = StandAndStrike, AttackPattern = Strike }] });
        arena!.Target = far;
        arena.RunUntil(Warns);
        Assert.True(arena.Enemy.IsAttackStayAction);
        arena.RunUntil(() => !Warns());
        Assert.True(arena.Enemy.IsAttackAction);

        bool Warns() => arena.Enemy.SkeletonAnimation.MeshRenderer.EdgeColor.A > 0;
    }

    [Theory]
    [InlineData(StrikeAtOnce, false)]
    [InlineData(Knock, true)]
    public void Some_break_the_block_that_stands_in_reach(int attack, bool breaks)
    {
        Begin(new() { BeforeActionPatterns = [new() { MovePattern = Stand, AttackPattern = attack, Wait = 0.1f }] });
        var block = Template.Find("battle/field/Stone").Create().Get<Stone>()!;
        (block.Object.Position, block.Object.IsActiveSelf) = (arena!.Enemy.Position + new Vector2(0.5f, 0), true);
        arena.Target = far;
        arena.RunUntil(() => arena.Enemy.IsAttackAction);
        // The strike must be over before the block is looked at, or the case that leaves it whole
        // would prove nothing.
        arena.RunUntil(() => !arena.Enemy.IsAttackAction);
        Assert.Equal(breaks, !block.IsWhole);
    }

    [Theory]
    [InlineData(EnemyInField.OtherId, EnemyInField.OtherId)]
    [InlineData(99, EnemyInField.Id)]
    public void At_half_its_health_it_turns_into_another_once(int afterId, int expected)
    {
        Begin(new() { BeforeActionPatterns = [Wait(0.1f)], HpRateAction = new() { MovePattern = Stand, Wait = 0.2f, Rate = 50, AfterId = afterId } });
        arena!.Target = far;
        int changes = 0;
        arena.Hit(50);
        for (int step = 0; step < 100; step++)
        {
            bool wasChanging = !arena.Enemy.IsPossibleChangeAction;
            arena.Run();
            // Counts a change at its first step. Health stays at 50 of 100, right at the Rate, for
            // all 100 steps, so a second change would show up here.
            changes += !wasChanging && !arena.Enemy.IsPossibleChangeAction ? 1 : 0;
        }
        Assert.Equal((1, expected, 50, 100), (changes, arena.Enemy.EnemyData.Id, arena.Enemy.HitPoint, arena.Enemy.MaxHitPoint));
    }

    [Fact]
    public void The_hit_that_kills_decides_where_it_flies()
    {
        Begin(new() { BeforeActionPatterns = [Wait(0.1f)], LastAction = new() { MovePattern = Stand, Wait = 0.1f } });
        var enemy = arena!.Enemy;
        arena.Target = near;
        var (damages, ends, start) = (new List<int>(), 0, enemy.Center);
        enemy.OnReceiveDamage += damage => damages.Add(damage.Value);
        enemy.OnDeathEndCallback += _ => ends++;
        arena.Hit(70, start + new Vector2(3, 0));
        arena.Hit(60, start - new Vector2(1, 0));
        arena.Hit(0, start - new Vector2(0.5f, 0), ConditionType.Freeze);
        arena.Run();
        // The hits are heard in the reverse of the order given, which is also the smallest first.
        // 60 leaves 40 of 100, so 70 kills; it came from the right, and the body therefore has to
        // fly left.
        Assert.Equal([0, 60, 70], damages);
        Assert.False(enemy.IsAlive);
        arena.RunUntil(() => enemy.IsDeadlyMotion);
        arena.Run(20);
        Assert.True(enemy.Center.X < start.X - 0.2f);
        // IsAlive() is a method apart from the property IsAlive, which was already false before
        // the body flew.
        arena.RunUntil(() => !enemy.IsAlive());
        // Deleting it after its end must not raise OnDeathEndCallback a second time.
        enemy.EnforceDelete();
        Assert.Equal(1, ends);
    }

    [Fact]
    public void Whoever_dies_turns_to_the_hero_on_the_spot()
    {
        Begin(new() { BeforeActionPatterns = [Wait(0.1f)] });
        var enemy = arena!.Enemy;
        enemy.SetAnimationData(FigureKit.Find("enemy-samara"), isOverride: true);
        arena.Target = -far;
        float place = enemy.Center.X;
        enemy.EnforceDeadlyMotion();
        Assert.Equal(-1, enemy.Direction);
        Assert.Equal(place, enemy.Center.X, 3);
    }

    [Fact]
    public void A_flyer_in_ice_falls_onto_a_platform_and_flies_on()
    {
        Begin(new() { BeforeActionPatterns = [Wait(0.1f)] }, weight: 0, "===", "   ", "###");
        var enemy = arena!.Enemy;
        (arena.Target, enemy.Position) = (far, new(1, 3));
        arena.Run(10);
        Assert.Equal(3, enemy.Position.Y);
        arena.Hit(1, condition: ConditionType.Freeze);
        arena.Run(45);
        // The platform is the third row from below, so its top lies at three cells. Without weight
        // the enemy hung at 3 before; the ice makes it fall.
        Assert.Equal(3 * BattleField.Cell, enemy.Position.Y, 3);
        arena.Run(10);
        Assert.True(enemy.IsSky);
    }

    void Begin(EnemyActionData action, float weight = 1, params string[] rows)
    {
        // The record takes the enemy's own id here, so tests needn't set it.
        action.Id = EnemyInField.Id;
        arena = new(action, moves, attacks, weight, rows.Length > 0 ? rows : [new(' ', 20), new('#', 20)]);
    }

    static EnemyActionPatternData Wait(float seconds) => new() { MovePattern = Stand, Wait = seconds };

    /// <summary>The waits of its next actions.</summary>
    List<float> Follow(Vector2 target, int count)
    {
        arena!.Target = target;
        var waits = new List<float>();
        while (waits.Count < count)
        {
            var before = arena.Enemy.ActionPattern;
            // Two equal actions in a row may be the same object, so the start of a move counts as
            // a new action too. The single step after reading has to lead out of that move, or the
            // same action would be listed twice.
            arena.RunUntil(() => arena.Enemy.ActionPattern != before || arena.Enemy.IsMoveAction);
            waits.Add(arena.Enemy.ActionPattern.WaitTime);
            arena.Run();
        }
        return waits;
    }
}
