/*
 * Checks whom a battle unit finds when it searches, by its side and by whom it may attack. The
 * test puts a PvpBattleUnitManager together by hand on a started battle, with the hub's object
 * pool, two heroes at 2 and 3 on the X axis and a Dart as its only template. The Dart it hands out
 * then searches from the origin.
 */
namespace Tessaron.Tests;

using Tessaron.Battle.BattleUnit;
using Tessaron.Define.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Pvp;
using Tessaron.Pvp.Enemy;

[Collection("game")]
public sealed class PvpBattleUnitManagerTests : IDisposable
{
    readonly StartedBattle battle = new();

    public void Dispose() => battle.Dispose();

    /// <summary>
    /// A dart of Player passes over the nearer first hero and finds the second, one of MatchPlayer
    /// finds the first. Without a side it finds the nearer hero when it targets Player, and nobody
    /// when it targets PlayerAndEnemy.
    /// </summary>
    [Theory]
    [InlineData(MemberType.Player, AttackerType.PlayerAndEnemy, "second")]
    [InlineData(MemberType.MatchPlayer, AttackerType.PlayerAndEnemy, "first")]
    [InlineData(MemberType.None, AttackerType.Player, "first")]
    [InlineData(MemberType.None, AttackerType.PlayerAndEnemy, null)]
    public void Each_finds_the_opponents_of_its_side(MemberType member, AttackerType targets, string? found)
    {
        var (first, second) = (new SceneObject("first") { Position = new(2, 0) }.Add<Hero>(), new SceneObject("second") { Position = new(3, 0) }.Add<Hero>());
        var units = battle.Hub.BattleUnit.Object.Add<PvpBattleUnitManager>();
        (units.objectPool, units.battleObjectRoot) = (battle.Hub.BattleUnit.objectPool, units.Object);
        units.templateList.Add(new SceneObject("Dart") { IsActiveSelf = false }.Add<Dart>());
        units.Initialize(first, second, new SceneObject("Enemies").Add<PvpEnemyManager>(), WatchPlayerType.MatchPlayer);
        var dart = units.GetBattleUnit<Dart>(first, targets)!;
        // Set after the unit is handed out, so the case decides the side and not the owner, who is
        // the first hero throughout.
        dart.MemberType = member;
        Assert.Equal(found, (dart.SearchUnit(default, 5, ignoreUnit: null) as Hero)?.Object.Name);
        // A reach of 1 ends before both heroes, so even the right opponent isn't found.
        Assert.Null(dart.SearchUnit(default, 1, ignoreUnit: null));
        Assert.Equal(WatchPlayerType.MatchPlayer, dart.WatchPlayerType);
    }

    sealed class Hero : HeroStandIn;

    sealed class Dart : BaseBattleUnit, IPvpMode, IPvpWatched
    {
        public override BattleUnitType BattleUnitType => BattleUnitType.Kunai;
        [Derived] public MemberType MemberType { get; set; }
        [Derived] public WatchPlayerType WatchPlayerType { get; set; }
    }
}
