/*
 * Takes effects from the battle's EffectManager and checks how they are shown, moved, ended and
 * used again. GetEffect hands out a pooled object; when its animation ends or its user lets it go,
 * it returns to the pool, and a later call for that type can give the same object. Several tests
 * therefore hold on to one and ask for its type again, to see what it keeps of its earlier use.
 * InUse counts those that are out of the pool.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Effect;
using Tessaron.Define.Battle;
using Tessaron.Engine;

[Collection("game")]
public sealed class EffectTests : IDisposable
{
    readonly StartedBattle battle = new();
    readonly EffectManager effects;

    public EffectTests() => effects = battle.Hub.Effect;

    public void Dispose() => battle.Dispose();

    /// <summary>
    /// Loads the battle's resources and waits for them, so that the pools are filled. Tests that
    /// depend on what the pools hold at the start call it first.
    /// </summary>
    void FillPools()
    {
        battle.Hub.AwakeResourceLoadStart();
        battle.Game.RunUntil(() => battle.Hub.IsResourceLoadComplete);
    }

    int InUse(EffectType type) => effects.objectPool.GetUseCount(type);

    [Fact]
    public void One_that_ends_tells_its_owner_and_goes_back_to_its_pool()
    {
        int ended = 0;
        var effect = effects.GetEffect(EffectType.JumpEffect, new Vector2(1, 2), callBack: () => ended++);
        Assert.Equal((new Vector2(1, 2), true, 1), (effect.Effect!.Position, effect.IsActive, InUse(EffectType.JumpEffect)));
        battle.Run(60);
        Assert.Equal((1, false, 0), (ended, effect.IsActive, InUse(EffectType.JumpEffect)));
        Assert.Same(effect, effects.GetEffect(EffectType.JumpEffect, Vector2.Zero));
        battle.Run(60);
        // The second use was given no callback, and the one of the first isn't called again.
        Assert.Equal(1, ended);
    }

    [Fact]
    public void One_that_is_taken_again_keeps_nothing_of_its_last_use()
    {
        var effect = effects.GetEffect(EffectType.WallReflectionEffect, Vector2.Zero);
        // Look returns a boxed tuple, which Assert.Equal compares member by member, so asNew keeps
        // the state from before the changes.
        var asNew = Look();
        (effect.Angle, effect.TimeScale, effect.Scale, effect.Direction, effect.IsAutoEnd) = (90, 2, new(3), new(() => -1), false);
        effect.SetSortingLayer(SortingLayers.Default);
        battle.Run();
        effect.UseEnd();
        Assert.Same(effect, effects.GetEffect(EffectType.WallReflectionEffect, Vector2.Zero));
        Assert.Equal(asNew, Look());

        object Look() => (effect.Effect!.Object.Rotation, effect.Effect.Object.LocalScale, effect.SkeletonAnimation!.Player.Speed,
            effect.SkeletonAnimation.MeshRenderer.SortingLayer, effect.Direction, effect.IsAutoEnd);
    }

    [Fact]
    public void One_that_loops_stays_until_it_is_let_go()
    {
        var effect = effects.GetEffect(EffectType.LastChanceEffect, Vector2.Zero, isLoop: true);
        effect.IsUse = true;
        battle.Run(200);
        // A looping effect with IsUse set survives this; it goes back only when IsUse becomes
        // false.
        effects.AllInactive();
        Assert.Equal((true, 1), (effect.IsActive, InUse(EffectType.LastChanceEffect)));
        effect.IsUse = false;
        Assert.Equal((false, 0), (effect.IsActive, InUse(EffectType.LastChanceEffect)));
    }

    [Fact]
    public void One_that_shows_again_is_drawn_where_its_owner_is_now()
    {
        var owner = Vector2.Zero;
        var effect = effects.GetEffect(EffectType.AttackTimeEffect, new Reference<Vector2>(() => owner), isLoop: true);
        effect.IsUse = true;
        battle.Run(3);
        effect.IsActive = false;
        owner = new(1, 0);
        battle.Run(3);
        effect.IsActive = true;
        // It was hidden at (0, 0) while its owner moved, and must be drawn at (1, 0) from the
        // first frame on, without a blend from the old place.
        for (int frame = 0; frame < 3; frame++)
        {
            battle.Run();
            Assert.Equal(owner, effect.Effect!.Object.Place.Drawn.Origin);
        }
    }

    [Fact]
    public void One_that_follows_doesnt_fly_after_an_owner_who_is_put_back()
    {
        ((HeadlessHost)GameLoop.Host).FrameSeconds = 1 / 144d;
        var owner = Vector2.Zero;
        var effect = effects.GetEffect(EffectType.AttackTimeEffect, new Reference<Vector2>(() => owner), isLoop: true);
        battle.Run(6);
        owner = new(5, 0);
        for (int frame = 0; frame < 6; frame++)
        {
            battle.Run();
            // A frame of 1/144 second is shorter than a step, so a blend would be drawn at some X
            // between 0 and 5.
            Assert.Contains(effect.Effect!.Object.Place.Drawn.Origin, (Vector2[])[Vector2.Zero, owner]);
        }
    }

    [Fact]
    public void Sparks_are_never_more_than_were_made_and_the_oldest_goes_on_in_a_new_place()
    {
        FillPools();
        int ended = 0;
        var first = effects.GetEffect(EffectType.FireHitEffect, Vector2.Zero, callBack: () => ended++);
        battle.Run(3);
        // 29 more make 30, which is all there are; the next call has to take the oldest from its
        // place.
        for (int i = 1; i < 30; i++)
            Assert.NotSame(first, effects.GetEffect(EffectType.FireHitEffect, Vector2.Zero));
        var again = effects.GetEffect(EffectType.FireHitEffect, Vector2.One);
        Assert.Same(first, again);
        Assert.Equal((30, Vector2.One), (effects.objectPool.GetCount(EffectType.FireHitEffect), again.Effect!.Position));
        // Its animation goes on instead of starting anew.
        Assert.True(again.SkeletonAnimation!.FirstItem!.Time > 0);
    }

    [Fact]
    public void What_is_called_back_at_a_change_of_floors_tells_nobody_any_more()
    {
        int called = 0;
        var effect = effects.GetEffect(EffectType.WeaponExplosionEffect, Vector2.Zero, callBack: () => called++);
        effect.SetAnimationEventCallback("Explosion", () => called++);
        effects.AllInactive();
        Assert.Same(effect, effects.GetEffect(EffectType.WeaponExplosionEffect, Vector2.Zero));
        // The same object now plays to its end, so a callback left over from the first use would
        // be counted.
        battle.Run(100);
        Assert.Equal((0, 0), (called, InUse(EffectType.WeaponExplosionEffect)));
    }

    [Fact]
    public void One_that_may_come_later_takes_over_what_was_set_before()
    {
        FillPools();
        effects.GetEffect(EffectType.TechnicalAttackEffect, Vector2.Zero);
        int ready = 0;
        var effect = effects.GetEffect(EffectType.TechnicalAttackEffect, new Vector2(3, 0), isAsync: true);
        // No free one is left after the first call, so this one has still to come and Effect is
        // null. What is set in the meantime must be kept for it.
        Assert.Null(effect.Effect);
        effect.Scale = new(2, 2);
        effect.SetEffectCallback(() => ready++);
        battle.Run(3);
        Assert.Equal((1, new Vector2(3, 0), new Vector2(2, 2)), (ready, effect.Effect!.Position, effect.Effect.Object.LocalScale));
        Assert.True(effect.Effect.IsRunning);
    }

    [Fact]
    public void Follows_whom_it_belongs_to_and_looks_the_same_way()
    {
        var (place, direction) = (new Vector2(1, 1), -1f);
        var effect = effects.GetEffect(EffectType.TechnicalAttackStatusUpEffect, new Reference<Vector2>(() => place), isLoop: true, isRotate: false);
        effect.Direction = new(() => direction);
        effect.Angle = 30;
        battle.Run();
        place = new(5, 1);
        battle.Run();
        // isRotate is false, so the angle of 30 doesn't turn the effect, and the direction of -1
        // mirrors it through Scale.X.
        Assert.Equal((place, new Vector2(-1, 1), 0), (effect.Effect!.Position, effect.Scale, effect.Effect.Object.Rotation));
        effect.SetPosition(Vector2.Zero);
        direction = 1;
        battle.Run();
        // SetPosition ends the following of place, which is still (5, 1), but the direction is
        // followed as before.
        Assert.Equal((Vector2.Zero, new Vector2(1, 1)), (effect.Effect.Position, effect.Scale));
    }

    [Fact]
    public void Those_of_a_group_show_one_animation()
    {
        var a = effects.GetEffect(EffectType.WeaponAttackTimeEffect, Vector2.Zero, isLoop: true);
        battle.Run(5);
        var b = effects.GetEffect(EffectType.WeaponAttackTimeEffect, Vector2.One, isLoop: true);
        var shown = a.SkeletonAnimation!.MeshRenderer.Figure;
        Assert.Same(shown, b.SkeletonAnimation!.MeshRenderer.Figure);
        // The group draws a figure of its own, not that of its first member.
        Assert.NotSame(a.SkeletonAnimation, shown);
        a.IsUse = false;
        Assert.Same(a.SkeletonAnimation, a.SkeletonAnimation.MeshRenderer.Figure);
        // Only b is left in the group.
        Assert.Single(((EnlargementSkeletonAnimation)shown!).SkeletonAnimationGroupList);
    }

    [Fact]
    public void Only_as_many_are_made_as_are_missing()
    {
        effects.GetEffect(EffectType.IntactEffect, Vector2.Zero);
        effects.GetEffect(EffectType.IntactEffect, Vector2.Zero);
        // Three are asked for and two exist, though both are in use, so one is missing. The other
        // type in between isn't counted.
        effects.GenerateEffectRequest([EffectType.IntactEffect, EffectType.IntactEffect, EffectType.FireHitEffect, EffectType.IntactEffect]);
        Assert.Equal(1, effects.objectPool.GenerateRequestDataList[EffectType.IntactEffect].count);
    }
}
