/*
 * Checks the hub that holds a battle together, and the plain helpers of BattleUtility. The hub
 * loads resources, fills object pools and calls back once when it is ready; it also counts who
 * wants a single touch and finds components behind scene objects. The later tests need no running
 * battle for their sums, only the static functions for angles, directions and reflections.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class BattleUtilityTests : IDisposable
{
    readonly StartedBattle battle = new();

    public void Dispose() => battle.Dispose();

    [Fact]
    public void The_battle_begins_when_everything_is_loaded_and_calls_each_once_in_order()
    {
        var hub = battle.Hub;
        string called = "";
        bool isReady = false;
        // The hub asks this function whether loading may go on. While it gives false, even ten
        // frames leave the status at Loading and the pool empty.
        hub.AddGenerateObjectPoolFunc(new(() => isReady));
        hub.AwakeResourceCallback += () => called += "first ";
        hub.AwakeResourceCallback += () => called += "second ";
        var template = new SceneObject("Spark") { IsActiveSelf = false }.Add<Spark>();
        hub.Effect.objectPool.GenerateRequest(EffectType.Hit, template, 150, null);
        hub.AwakeResourceLoadStart();
        battle.Run(10);
        Assert.Equal((BattleResourceStatus.Loading, 0), (hub.BattleResourceStatus, hub.Effect.objectPool.GetPoolCount(EffectType.Hit)));
        isReady = true;
        battle.Game.RunUntil(() => hub.IsResourceLoadComplete);
        Assert.Equal(150, hub.Effect.objectPool.GetPoolCount(EffectType.Hit));
        // Added after loading has ended, so it must not be called, neither now nor in later
        // frames.
        hub.AwakeResourceCallback += () => called += "late ";
        battle.Run(10);
        Assert.Equal("first second ", called);
    }

    /// <summary>The player was faster than the disk.</summary>
    [Fact]
    public void A_picture_that_comes_after_the_battle_calls_nobody_back()
    {
        bool isCalled = false;
        battle.Hub.LoadIconWeapon("IconWeapon_000001", () => isCalled = true);
        Director.I.Resource.StartLoadAll();
        // The hub goes before a frame has run, so the picture arrives without it. It is still kept
        // in the common resources, but the callback is dropped with its battle.
        battle.Hub.Object.Destroy();
        battle.Run(10);
        Assert.NotNull(Director.I.Resource.GetIconWeapon("IconWeapon_000001", default));
        Assert.False(isCalled);
    }

    [Fact]
    public void One_finger_is_enough_while_anybody_says_so()
    {
        var (a, b) = (new SceneObject(), new SceneObject());
        battle.Hub.AddMultiTouchList(a);
        battle.Hub.AddMultiTouchList(a);
        battle.Hub.AddMultiTouchList(b);
        // a was added twice but goes with one removal. Several touches stay off because b still
        // asks for it, and come back when the last one leaves.
        battle.Hub.RemoveMultiTouchList(a);
        Assert.False(Input.SeveralTouches);
        battle.Hub.RemoveMultiTouchList(b);
        Assert.True(Input.SeveralTouches);
    }

    [Fact]
    public void Units_are_found_behind_objects_and_forgotten_with_them()
    {
        var thing = new SceneObject("Thing");
        // Asked before the component exists, so an empty answer must not be remembered: the same
        // question finds it two lines below.
        Assert.Null(battle.Hub.Component.GetComponent<Spark>(thing));
        var spark = thing.Add<Spark>();
        Assert.Same(spark, battle.Hub.Component.GetComponent<Spark>(thing));
        Assert.Null(battle.Hub.Component.GetSoldierUnit(thing));
        var known = new WeakReference(thing);
        thing.Destroy();
        battle.Run(260);
        Assert.Null(battle.Hub.Component.GetComponent<Camera>((SceneObject)known.Target!));
    }

    [Theory]
    [InlineData(350, 10, 20)]
    [InlineData(-90, 90, 180)]
    [InlineData(725, 5, 0)]
    public void Angles_lie_apart_by_the_shorter_way(float first, float second, float gap) =>
        Assert.Equal(gap, BattleUtility.GetAngleGap(first, second), 3);

    [Fact]
    public void Directions_and_angles_agree_and_surfaces_mirror()
    {
        foreach (float angle in new[] { 0f, 30, 135, 200, 359 })
            Assert.Equal(angle, BattleUtility.GetAngle(BattleUtility.GetVector(angle)), 3);
        // The angle is that of the first point seen from the second: (-1, -1) points to 225
        // degrees.
        Assert.Equal(225, BattleUtility.GetAngle(new(1, 1), new(2, 2)), 3);
        // The normal (0, 2) is not of length 1 and still gives a true mirror. The last argument
        // says how much of the blow comes back: 1 turns -4 into 4, 0 only takes it away, so the
        // movement slides along. A zero normal leaves it unchanged.
        Assert.Equal(new Vector2(3, 4), BattleUtility.Reflection(new(3, -4), new(0, 2), 1));
        Assert.Equal(new Vector2(3, 0), BattleUtility.Reflection(new(3, -4), new(0, 2), 0));
        Assert.Equal(new Vector2(3, -4), BattleUtility.Reflection(new(3, -4), Vector2.Zero, 1));
    }

    sealed class Spark : BaseReuseObject
    {
        /// <summary>
        /// Has no state of its own to reset before it is used again.
        /// </summary>
        public override void ContentClear() { }
    }
}
