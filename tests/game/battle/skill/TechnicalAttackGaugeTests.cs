/*
 * Checks how a hero's wounds fill the gauge for technical attacks, how a started move spends it,
 * and which weapons its effect reaches. Learn hands a row to the battle's TechnicalAttackManager
 * and returns the operation made from it, StartTechnicalAttack sets that going, and battle.Run
 * lets frames pass until its times run out. xUnit makes a new instance for each case, so no gauge
 * or running move carries over from one to the next.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.SpecialAttack;
using Tessaron.Battle.TechnicalAttack;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;

[Collection("game")]
public sealed class TechnicalAttackGaugeTests : IDisposable
{
    readonly HeroInField battle = new("          ", "          ", "##########");

    TechnicalAttackManager Manager => battle.Hero.TechnicalAttackManager;

    public void Dispose() => battle.Dispose();

    /// <param name="life">The hero's most hit points; each hundredth of them is worth a point.</param>
    [Theory]
    [InlineData(1234, "5 5 5", "0 0 1")]
    [InlineData(1234, "100 8", "8 9")]
    [InlineData(100, "3 2000", "3 150")]
    [InlineData(40, "2 1", "2 3")]
    public void Wounds_fill_the_gauge(int life, string damages, string expected)
    {
        battle.Hero.SetBuff(BuffType.MaxHitPointUp, life / 100f, null);
        var points = new List<int>();
        foreach (string damage in damages.Split(' '))
        {
            // A point takes a hundredth of the hit points, cut to a whole number but at least 1.
            // For 1234 that is 12: 100 damage gives 8 points with 4 left over, and 8 more complete
            // the ninth. 2000 damage stops at 150.
            Manager.ReceiveDamage(new DamageData(int.Parse(damage), DamageType.NormalDamage));
            // Healing must leave the gauge alone; counted as a wound, 999 would add 83 points at
            // 12 a point.
            Manager.ReceiveDamage(new DamageData(999, DamageType.Recovery));
            points.Add(Manager.TechnicalAttackPoint);
        }
        Assert.Equal(expected, string.Join(" ", points));
    }

    [Fact]
    public void A_move_costs_whole_gauges_runs_and_then_rests()
    {
        var move = Learn(new() { TechnicalAttackType = TechnicalAttackType.Hyperdash, IsCharacter = true, UseGauge = 3, OperationTime = 0.2f, WaitTime = 0.4f, Common1 = 50 });
        // Three gauges cost 150 points, so 149 is one short and the start changes nothing. The 200
        // that follow stop at 150, which is why exactly 0 remains after paying.
        Manager.AddPoint(149);
        Manager.StartTechnicalAttack(move);
        Assert.Equal((149, false), (Manager.TechnicalAttackPoint, move.IsOperation));

        Manager.AddPoint(200);
        Manager.StartTechnicalAttack(move);
        Assert.Equal((0, true), (Manager.TechnicalAttackPoint, move.IsOperation));
        Assert.Equal(1.5f, battle.Hero.AbilityManager.GetMoveSpeedRate());
        battle.Run(12);
        Assert.Equal((false, true), (move.IsOperation, move.IsWait));
        Assert.Equal(1, battle.Hero.AbilityManager.GetMoveSpeedRate());
        battle.Run(22);
        Assert.True(move.IsPossibleOperation);
    }

    [Fact]
    public void A_weapon_that_joins_late_gets_what_is_left()
    {
        // The move lasts one second and 25 frames use up about half of it, so a sword added
        // afterwards may only get the other half.
        Manager.StartTechnicalAttack(Learn(new() { TechnicalAttackType = TechnicalAttackType.AttackRush, IsSword = true, OperationTime = 1, Common1 = 100 }));
        battle.Run(25);
        var sword = new SpecialAttackManager();
        sword.Initialize(1, new(), battle.Hero, SpecialAttackInvokeType.Sword, (_, _, _, _) => null);
        Manager.AddSpecialAttackManager(sword);
        sword.TotalInvoke<SpecialAttackData>(SpecialAttackType.AttackUp, false, out var found);
        Assert.InRange(found[0].AttackTime, 0.45f, 0.55f);
        sword.Clear();
        Assert.DoesNotContain(sword, Manager.SpecialAttackManagerList);
    }

    [Theory]
    [InlineData(TechnicalAttackType.TimeStop, 0, true, true)]
    [InlineData(TechnicalAttackType.TimeStop, 0, false, false)]
    [InlineData(TechnicalAttackType.Meteor, 0, true, false)]
    [InlineData(TechnicalAttackType.Meteor, 1, false, true)]
    public void A_hero_whose_time_stands_still_can_only_answer_in_kind(TechnicalAttackType type, float timeScale, bool isTimeStop, bool expected) =>
        Assert.Equal(expected, Learn(new() { TechnicalAttackType = type }).IsPossiblePlayerCondition(battle.Hero.AbilityManager, timeScale, isTimeStop));

    TechnicalAttackOperationData Learn(TechnicalAttackData row)
    {
        Manager.SetTechnicalAttack([row]);
        return Manager.TechnicalAttackOperationDataList[^1];
    }
}
