/*
 * Checks the foes of a duel: how they grow stronger, whom they fight, how they look and what
 * becomes of their bullets. A foe made for MemberType.Player fights the rival, one for MatchPlayer
 * the hero, and the referee picks his target by the damage he took. Make, MakeReferee and Hit
 * bring foes and damage into a calmed duel, which is then run until the effect can be read.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.UI;
using Tessaron.Define.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Pvp;
using Tessaron.Pvp.Enemy;

[Collection("game")]
public sealed class DuelFoeTests : IDisposable
{
    /// <summary>
    /// Level is the damage that raises the foes by one level.
    /// </summary>
    const int Foe = 6101, Referee = 6001, Level = 200;

    readonly PracticeDuel duel = new();

    public DuelFoeTests() => duel.Calm();

    PvpEnemyManager Foes => duel.Manager.enemyManager;

    public void Dispose() => duel.Dispose();

    [Fact]
    public void The_more_both_deal_out_the_stronger_come_the_next_ones()
    {
        var referee = MakeReferee();
        // Dividing by the rate gives the referee's own attack, so the check below can tell that a
        // new rate reaches a foe already present.
        float before = Foes.AccumulationDamage, attack = referee.Attack / Foes.EnemyAttackRate;
        var first = Make(MemberType.Player);
        Hit(first, duel.Rival, first.HitPoint / 2);
        Hit(first, duel.Rival, 10 * first.MaxHitPoint);
        // Damage beyond the hit points left doesn't count: with 100 points, hits of 50 and 1000
        // add 100 in all.
        Assert.Equal(before + first.MaxHitPoint, Foes.AccumulationDamage);
        // Defense is added on top so that 400 gets through, two levels' worth; as levels begin at
        // 1, that makes at least 3.
        Hit(referee, duel.Hero, referee.Defense + 2 * Level);
        Assert.Equal((int)(Foes.AccumulationDamage / Level) + 1, Foes.EnemyLevel);
        Assert.True(Foes.EnemyLevel >= 3);
        Assert.Equal(attack * Foes.EnemyAttackRate, referee.Attack, 4);
        var later = Make(MemberType.Player);
        Assert.Equal((int)(later.EnemyData.Hp * Foes.EnemyHitPointRate), later.MaxHitPoint);
        Assert.Equal(later.EnemyData.Attack * Foes.EnemyAttackRate, later.Attack, 4);
    }

    [Fact]
    public void Called_ones_fight_for_the_side_of_their_caller_and_have_numbers_of_their_own()
    {
        var caller = Make(MemberType.Player);
        var called = caller.GenerateEnemy(Foe, 3, enemy => enemy.Group = caller.Group);
        Assert.All(called, enemy => Assert.Equal((MemberType.Player, duel.Rival.Center), (((IPvpMode)enemy).MemberType, enemy.TargetPosition.Value)));
        Assert.Distinct(called.Append(caller).Select(enemy => enemy.UniqueId));
        // Three called ones and their caller; infinity takes distance out of the count.
        Assert.Equal(4, Foes.GetEnemyCountInRange(default, MemberType.Player | MemberType.None, float.PositiveInfinity));
        Assert.Equal(0, Foes.GetEnemyCountInRange(default, MemberType.MatchPlayer, float.PositiveInfinity));
    }

    [Fact]
    public void The_referee_turns_on_whoever_hurt_him_more()
    {
        var referee = MakeReferee();
        Foes.SetEnemyAction(true);
        Hit(referee, duel.Hero, 50);
        Hit(referee, duel.Rival, 500);
        duel.RunUntil(() => referee.TargetPosition.Value == duel.Rival.Center);
        // Before defense the hero now leads with 5050 against 500. Once the target is dropped at
        // the end, the hit points have to be full again.
        Hit(referee, duel.Hero, 5000);
        duel.RunUntil(() => referee.TargetPosition.Value == duel.Hero.Center);
        duel.RunUntil(() => referee.TargetPosition.Value == PvpEnemyObject.PvpBossNoneTarget.Value);
        Assert.Equal(referee.MaxHitPoint, referee.HitPoint);
    }

    [Fact]
    public void A_list_that_only_asks_lets_him_stand_still()
    {
        var referee = MakeReferee();
        var action = new EnemyActionData();
        // This move asks for another action. With nothing else in the lists the search could go
        // round without end, so it has to settle on NoneMove.
        var question = new EnemyActionPatternData { EnemyMoveData = new() { EnemyMovePattern = EnemyMovePattern.PvpBossChangeAction } };
        action.BeforeActionPatterns.AddRange([question, question]);
        action.AfterActionPatterns.AddRange([question, question]);
        referee.SetEnemyAction(action);
        referee.ActionUpdate();
        Assert.Equal(EnemyMovePattern.NoneMove, referee.ActionPattern.Move.MovePattern);
    }

    [Fact]
    public void What_they_wear_and_throw_tells_whom_they_fight()
    {
        // The list is built at once, so the checks below look at the same colours and take no
        // further shots.
        var looks = new[] { Make(MemberType.MatchPlayer), Make(MemberType.Player), MakeReferee() }.Select(foe => (
            foe.SkeletonAnimation.MeshRenderer.Dyed, BattleUtility.I.BattleUnit.GetBattleUnit<EnemyShotObject>(foe, AttackerType.Player)!.spriteRenderer.Color)).ToList();
        Assert.Distinct(looks.Select(look => look.Dyed));
        Assert.Distinct(looks.Select(look => look.Color));
        Assert.Null(looks[2].Dyed);
    }

    [Fact]
    public void A_mark_lies_over_nobody_in_sight_whomever_he_fights()
    {
        duel.Face();
        duel.Run(100);
        var (beyond, rivals) = (Make(MemberType.MatchPlayer), Make(MemberType.Player));
        var tags = Scene.Find<EnemyPositionTagManager>()!.Object.Children.Select(static tag => tag.Get<EnemyPositionTag>()!);
        var tag = tags.Single(tag => tag.EnemyObject == beyond);
        Assert.Equal(1, SeeTag(static () => BattleUtility.I.ScreenRectToWorldPosition.Center));
        Assert.Equal(0, SeeTag(() => tag.Position));

        // The place comes as a function because view and tag can move between steps.
        float SeeTag(Func<Vector2> place)
        {
            for (int i = 0; i < 20; i++)
            {
                // Set again before each step, so neither foe can walk off: one stays beyond the
                // right edge, where it needs a tag, the other at the place asked for.
                var view = BattleUtility.I.ScreenRectToWorldPosition;
                (beyond.Position, rivals.Center) = (new(view.Right + 3, view.Center.Y), place());
                duel.Run();
            }
            return tag.Object.Find("Icon")!.Get<Image>()!.Color.A;
        }
    }

    /// <summary>Against the watched hero it looks like a danger again.</summary>
    [Fact]
    public void A_bullet_that_is_thrown_back_hits_the_other_hero()
    {
        duel.Face();
        foreach (var (thrower, other) in new[] { (duel.Hero, duel.Rival), (duel.Rival, duel.Hero) })
        {
            var hits = new List<ISoldierUnit?>();
            other.OnReceiveDamageCallback += hit => hits.Add(hit.AttackRelay?.SoldierUnit);
            var units = BattleUtility.I.BattleUnit;
            // The shot comes from a foe that fights the thrower.
            var ball = units.GetBattleUnit<EnemyShotObject>(Make(thrower == duel.Hero ? MemberType.MatchPlayer : MemberType.Player), AttackerType.Player)!;
            ball.SetStatus(Vector2.Zero, 0, 1, 1, 0, isWallIgnore: true, isDestroy: false, isBounding: false, existenceTime: 9, Define.Attribute.None);
            ball.Reflection(thrower, Define.Attribute.Water, 1);
            Assert.Equal(thrower == duel.Rival, ball.spriteRenderer.Color == units.EnemyShotColor);
            ball.Position = other.Center;
            duel.Run(3);
            // One hit, credited to the hero who threw it back and not to the foe that shot.
            Assert.Equal([thrower], hits);
        }
    }

    PvpEnemyObject Make(MemberType side) => (PvpEnemyObject)Foes.GenerateEnemy(Foe, side);

    PvpEnemyObject MakeReferee() => (PvpEnemyObject)Foes.GeneratePvpBossEnemy(Referee, duel.Hero.Position + Vector2.UnitY, 1)!;

    /// <summary>
    /// SoldierUnit is the hero the damage is credited to, and damage is given before defense. The
    /// two steps let the hit take effect before a test reads it.
    /// </summary>
    void Hit(EnemyObject enemy, PvpPlayerObject by, float damage)
    {
        enemy.ReceiveAttack(new(new Striker(), AttackerType.Enemy, damage, Define.Attribute.None, null, 0) { SoldierUnit = by });
        duel.Run(2);
    }
}
