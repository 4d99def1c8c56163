/*
 * Checks how battle units are taken from their pools, ordered, slowed down and given back, and how
 * a target is searched for. ShotField supplies the manager and a way to take units and run steps,
 * without a whole battle. The search tests call Initialize with a hero of their own and an empty
 * enemy manager, so the hero is the only possible target.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.BattleUnit;
using Tessaron.Battle.Enemy;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

[Collection("game")]
public sealed class BattleUnitManagerTests : IDisposable
{
    readonly ShotField room = new();

    public void Dispose() => room.Dispose();

    BattleUnitManager Units => room.Units;

    [Fact]
    public void Units_are_drawn_in_the_order_in_which_they_were_taken_and_go_back_in_the_step_that_ends_them()
    {
        var (first, second) = (room.Take<KunaiObject>(), room.Take<KunaiObject>());
        Assert.Equal((0, 1, 2), (first.SortingOrder, second.SortingOrder, Units.GetUseCount(BattleUnitType.Kunai)));
        // Only the first kunai is given a status and ends within the five steps; the second stays
        // in the list. What went back must have lost its owner, target and flags, or the next user
        // would inherit them.
        first.SetStatus(1, new(0, 100), new(2, 2));
        room.Run(5);
        Assert.Equal([second], Units.BattleUnitList);
        Assert.Equal((null, AttackerType.None, false, false), (first.SoldierUnit, first.TargetAttacker, first.IsDestroy, first.IsRunning));
        // Once all units are back, the drawing order starts from 0 again.
        Units.AllBattleUnitUseEnd();
        var next = room.Take<KunaiObject>();
        next.SetStatus(1, default, new(2, 2));
        Assert.Equal(0, next.SortingOrder);
        room.Run();
        Assert.Equal([next], Units.BattleUnitList);
    }

    [Fact]
    public void Pools_are_filled_up_to_what_is_wanted_and_never_too_far()
    {
        // Counts what is still to be made; a type without a request counts as 0.
        int Wanted(BattleUnitType type) => Units.objectPool.GenerateRequestDataList.TryGetValue(type, out var request) ? request.count : 0;
        // One arrow exists already, so three wanted arrows lead to a request for two. It also
        // counts towards the upper limit, which is why 500 more stop at one below it.
        room.Take<ArrowObject>();
        Units.GenerateBattleUnitRequest([BattleUnitType.Arrow, BattleUnitType.Kunai, BattleUnitType.Arrow, BattleUnitType.Arrow]);
        Assert.Equal((2, 1), (Wanted(BattleUnitType.Arrow), Wanted(BattleUnitType.Kunai)));
        Units.GenerateBattleUnitRequest(BattleUnitType.Arrow, 500);
        Assert.Equal(BattleUnitManager.GenerateUpperLimit - 1, Wanted(BattleUnitType.Arrow));
        // The magic weapon asks only for its own pattern, so meteors are requested and thunder is
        // not.
        Units.InitialGenerateRequest(
            [TechnicalAttackType.FreezeDeathBomber, TechnicalAttackType.SmallWorld],
            [new() { WeaponType = WeaponType.Bomb }, new() { WeaponType = WeaponType.Magic, MagicPattern = (int)MagicType.Meteor }, new() { WeaponType = WeaponType.Sword }]);
        Assert.Equal((5, 10, 10, 0), (Wanted(BattleUnitType.FreezeDeathBomb), Wanted(BattleUnitType.BombExplosion), Wanted(BattleUnitType.Meteor), Wanted(BattleUnitType.Thunder)));
    }

    [Theory]
    [InlineData(BattleUnitType.FreezeDeathBomb, BattleUnitType.FreezeDeathBomb)]
    [InlineData(BattleUnitType.None, BattleUnitType.NormalDeathBomb)]
    public void Only_death_bombs_are_told_apart_by_their_type(BattleUnitType wanted, BattleUnitType given)
    {
        // A death bomb takes on the wanted type, or the normal one for None. A kunai stays a kunai
        // whatever is asked for.
        Assert.Equal(given, room.Take<DeathBomb>(wanted).BattleUnitType);
        Assert.Equal(BattleUnitType.Kunai, room.Take<KunaiObject>(wanted).BattleUnitType);
    }

    [Fact]
    public void Who_comes_later_slows_down_with_the_others()
    {
        var slow = new TimeScaleData(false, new(() => 0.5f), 0.7f);
        var early = room.Take<KunaiObject>();
        // The test object serves as the key under which the slowdown is kept, and RemoveTimeScale
        // needs the same one. The condition is also applied to units taken later, so the late
        // kunai runs at 0.5 while the saw stays at 1.
        Units.AddTimeScale(this, slow, unit => unit is KunaiObject);
        var late = room.Take<KunaiObject>();
        Assert.Equal((0.5f, 0.5f, 1), (early.LocalTimeScale, late.LocalTimeScale, room.Take<SawObject>().LocalTimeScale));
        Assert.Equal(0.7f, late.SpriteRenderer.GrayAmount, 5);
        Units.RemoveTimeScale(this);
        Assert.Equal((1, 1), (early.LocalTimeScale, late.LocalTimeScale));
        // A kunai taken after the removal shows that the rule itself is gone, not just its effect
        // on the first two.
        Assert.Equal(1, room.Take<KunaiObject>().LocalTimeScale);
    }

    [Theory]
    [InlineData(AttackerType.Player, 9, true)]
    [InlineData(AttackerType.Player, 1, false)]
    [InlineData(AttackerType.Enemy, 9, false)]
    public void The_hero_is_found_within_reach_by_who_may_hit_it(AttackerType side, float range, bool isFound)
    {
        // The hero stands 2 away from the origin: a range of 9 reaches it, a range of 1 does not.
        var hero = new SceneObject("Hero") { Position = new(2, 0) }.Add<Hero>();
        Units.Initialize(hero, new SceneObject("Enemies").Add<EnemyManager>());
        Assert.Equal(isFound ? hero : null, Units.SearchUnitLocalMethod(default, range, side, null));
    }

    [Fact]
    public void Who_looks_for_the_hero_finds_its_decoy_first()
    {
        var hero = new SceneObject("Hero") { Position = new(2, 0) }.Add<Hero>();
        Units.templateList.Add(new SceneObject("Scarecrow") { IsActiveSelf = false }.Add<ScarecrowObject>());
        Units.Initialize(hero, new SceneObject("Enemies").Add<EnemyManager>());
        Units.GetBattleUnit<ScarecrowObject>(hero, AttackerType.None)!.Position = new(9, 0);
        // The hero is only 2 away, but the decoy at 9 is what counts, so a range of 5 finds
        // nobody. From (9, 1) the decoy is 1 away and the search returns the hero, who is himself
        // about 7 away.
        Assert.Null(Units.SearchUnitLocalMethod(default, 5, AttackerType.Player, null));
        Assert.Same(hero, Units.SearchUnitLocalMethod(new(9, 1), 5, AttackerType.Player, null));
    }

    sealed class Hero : HeroStandIn;
}
