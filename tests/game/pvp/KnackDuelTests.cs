/*
 * Checks whom technical attacks reach in a duel, for both heroes. Make fills a hero's points and
 * releases an attack. One test gathers everybody in each damaging attack and collects who was
 * struck, another checks what the attacks on the whole field hold and let go, and the last has the
 * computer answer a time stop. All of them share the one duel of the instance, so the loops have
 * to clear foes and effects away before the next attack.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.Player;
using Tessaron.Battle.TechnicalAttack;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Gallery;
using Tessaron.Pvp;
using Tessaron.Pvp.Gimmick;

[Collection("game")]
public sealed class KnackDuelTests : IDisposable
{
    const int Foe = 6101, MostSteps = 250;

    readonly PracticeDuel duel = new();

    public void Dispose() => duel.Dispose();

    /// <summary>Both sides at once would take longer than a duel.</summary>
    [Theory]
    [InlineData(false, "MatchPlayer, foe of MatchPlayer, foe of None")]
    [InlineData(true, "Player, foe of None, foe of Player")]
    public void What_strikes_hits_all_that_walk_into_it_but_its_own_side(bool isRivals, string struck)
    {
        duel.Calm();
        // Attacks without damage raise no hits and would leave the set of the struck without the
        // expected names.
        var strikes = DataStore.TechnicalAttack.LoadMaster().FindAll(row => row.DamageRate > 0);
        Assert.All(strikes, row => Assert.Equal(struck, FindStruck(isRivals ? duel.Rival : duel.Hero, row)));
    }

    /// <summary>Lets everybody stand in what the hero releases.</summary>
    string FindStruck(PvpPlayerObject hero, TechnicalAttackData row)
    {
        duel.Face();
        // Holds each name once, however often it is hit. Ordinal order puts capitals before small
        // letters, so the heroes come before the foes, as in the expected texts.
        var struck = new SortedSet<string>(StringComparer.Ordinal);
        foreach (var player in (PvpPlayerObject[])[duel.Hero, duel.Rival])
            player.OnReceiveDamageCallback += hit => Note(player.MemberType.ToString(), hit);
        // One foe for each member type, None included, so that foes of the own side, the other
        // side and neither can be told apart.
        foreach (var side in Enum.GetValues<MemberType>())
            duel.Manager.enemyManager.GenerateEnemy(Foe, side).OnReceiveDamage += hit => Note($"foe of {side}", hit);
        Gather(hero.Center);
        Make(hero, row);
        for (int i = 0; i < MostSteps; i++)
        {
            // Everybody is moved into the hero's newest living attack before each step, so even
            // one that flies away meets them all. Attacks whose centre is inside the ground are
            // not followed, as nobody should be put there.
            if (BattleUtility.I.BattleUnit.BattleUnitList.OfType<BaseAttackObject>().LastOrDefault(attack => attack.SoldierUnit == hero && !attack.IsDestroy) is { } attack
                && !BattleUtility.I.Stage.IsTouchingGroundNonePlatform(attack.Collider2D.Bounds.Center))
                Gather(attack.Collider2D.Bounds.Center);
            duel.Run();
        }
        // The next row uses the same duel, so its foes must not stand among those of this one.
        duel.Manager.enemyManager.AllEnforceDelete();
        return string.Join(", ", struck);

        // Nobody else hits, so what was avoided came from the hero, too.
        void Note(string name, DamageData hit)
        {
            if (hit.AttackRelay?.SoldierUnit == hero || hit.DamageType == DamageType.Miss)
                struck.Add(name);
        }
    }

    void Gather(Vector2 place)
    {
        duel.Hero.Center = duel.Rival.Center = place;
        foreach (var foe in duel.Manager.enemyManager.EnemyList)
            foe.Center = place;
    }

    [Fact]
    public void What_reaches_the_whole_field_stops_all_but_its_hero_and_what_belongs_to_him()
    {
        duel.Calm();
        var kinds = new[]
        {
            (TechnicalAttackType.TimeStop, HeldKind.TimeStop), (TechnicalAttackType.Slow, HeldKind.Slow), (TechnicalAttackType.AbsoluteZero, HeldKind.Freeze),
            (TechnicalAttackType.WorldSpark, HeldKind.Shock),
        };
        foreach (var (hero, other) in new[] { (duel.Hero, duel.Rival), (duel.Rival, duel.Hero) })
            foreach (var (kind, held) in kinds)
            {
                duel.Face();
                var foes = Enum.GetValues<MemberType>().Select(side => duel.Manager.enemyManager.GenerateEnemy(Foe, side)).ToList();
                var units = BattleUtility.I.BattleUnit;
                // A kunai of each hero shows whether things that belong to him are held, too.
                var (own, others) = (units.GetBattleUnit<KunaiObject>(hero, AttackerType.Enemy)!, units.GetBattleUnit<KunaiObject>(other, AttackerType.Enemy)!);
                Make(hero, KnackRange.All(DataStore.TechnicalAttack.LoadMaster()).Find(row => row.TechnicalAttackType == kind)!);
                duel.Run(2);
                // Only these two kinds slow down the other hero's kunai. Under ice and shock it
                // must go on at full speed.
                bool isTime = kind is TechnicalAttackType.TimeStop or TechnicalAttackType.Slow;
                Assert.Equal((false, true), (IsHeld(hero, hero.ConditionManager), IsHeld(other, other.ConditionManager)));
                Assert.Equal((HeldKind.None, held), (hero.Held.Kind, other.Held.Kind));
                // Two steps after the start nearly all of the time has to be left, but no longer
                // the whole.
                Assert.InRange(other.Held.Left, 0.95f, 0.999f);
                Assert.All(foes, foe => Assert.True(IsHeld(foe, foe.ConditionManager)));
                Assert.Equal((1, isTime), (own.LocalTimeScale, others.LocalTimeScale < 1));
                Assert.All(duel.Manager.gimmickManager.GimmickObjectList.OfType<EnemyAppearanceGate>(), gate => Assert.True(gate.LocalTimeScale < 1));
                // The foes go and the effect runs out before the next kind is tried. The check
                // below makes sure that nothing of it is left on the other hero.
                duel.Manager.enemyManager.AllEnforceDelete();
                duel.Run(500);
                Assert.Equal((1, HeldKind.None), (other.LocalTimeScale, other.Held.Kind));
            }

        // A shock counts as being held by itself, even if the unit's own time is not slowed.
        static bool IsHeld(BaseBattleObject unit, UnitConditionManager conditions) => unit.LocalTimeScale < 1 || conditions.IsElectricShock();
    }

    [Fact]
    public void The_opponent_answers_a_time_stop_with_its_own()
    {
        duel.Calm();
        duel.Face();
        var timeStop = DataStore.TechnicalAttack.LoadMaster().Find(static row => row.TechnicalAttackType == TechnicalAttackType.TimeStop)!;
        Make(duel.Rival, timeStop);
        // Waits until the rival's first time stop is over, one step longer than its operation time
        // at fifty steps a second.
        duel.Run((int)(timeStop.OperationTime * 50) + 1);
        // The rival gets all he needs to answer: no more waiting for the knack he has just used,
        // the automatic player at his controls, and full points.
        duel.Rival.TechnicalAttackManager.TechnicalAttackOperationDataList[^1].ResetWaitTime();
        duel.Rival.MoveVector.SetReference(duel.Manager.inputManager.AutoPlayerController.GetControllVector);
        duel.Rival.TechnicalAttackManager.AddPoint(TechnicalAttackManager.MaxPoint);

        Make(duel.Hero, timeStop);
        // After 45 steps the rival must still stand in the hero's time stop, and 25 steps later he
        // must be free again.
        duel.Run(45);
        Assert.Equal(0, duel.Rival.LocalTimeScale);
        duel.Run(25);
        Assert.Equal(1, duel.Rival.LocalTimeScale);
    }

    static void Make(PvpPlayerObject hero, TechnicalAttackData row)
    {
        // Full points come first, so that the release does not fail for want of them.
        hero.TechnicalAttackManager.AddPoint(TechnicalAttackManager.MaxPoint);
        hero.TechnicalAttackManager.StartTechnicalAttack(new(row));
    }
}
