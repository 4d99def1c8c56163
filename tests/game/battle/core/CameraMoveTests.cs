namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Stage;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>
/// Tests of one xUnit collection don't run at the same time, which matters because they share the
/// static GameLoop.Host.
/// </summary>
[Collection("game")]
public sealed class CameraMoveTests : IDisposable
{
    static readonly Vector2 view = new(11.36f, 6.4f);

    readonly StartedBattle battle = new();
    readonly CameraMove camera;
    readonly Hero hero = new SceneObject("Hero").Add<Hero>();

    public CameraMoveTests()
    {
        camera = battle.Hub.MainCamera.Object.Add<CameraMove>();
        battle.Hub.MainCamera.Size = view.Y / 2;
        var ground = battle.Hub.Stage.normalCollider2D.Get<TileMap>()!;
        // The two blocks stretch the map from cell (0, 0) to (99, 49), so the camera has a stage
        // to stay in.
        ground[0, 0] = ground[99, 49] = new("Block", Shape: TileShape.Full);
        hero.Position = new(30, 16);
        camera.Initialize(hero, CameraFocusTarget.Player);
    }

    public void Dispose() => battle.Dispose();

    [Fact]
    public void Shows_more_of_where_a_runner_goes_and_rests_on_one_who_stands()
    {
        hero.Speed = 4;
        battle.Run(100);
        // After 100 frames, or 2 seconds, the hero is at 38 and the camera should be about a
        // quarter of the view, 2.84, ahead.
        Assert.Equal(hero.Position.X + view.X / 4, camera.Position.X, 0.6f);
        hero.Speed = 0;
        battle.Run(200);
        Assert.Equal(hero.Position.X, camera.Position.X, 0.3f);
    }

    [Fact]
    public void Never_shows_what_lies_outside_the_stage_not_even_when_it_shakes()
    {
        hero.Position = new(1, 1);
        camera.Initialize(hero, CameraFocusTarget.Player);
        camera.SetShake(1, new(2, 2));
        float highest = 0;
        for (int i = 0; i < 60; i++)
        {
            battle.Run();
            Assert.True(camera.Position.X >= view.X / 2 - 0.001f && camera.Position.Y >= view.Y / 2 - 0.001f);
            highest = Math.Max(highest, camera.Position.Y);
        }
        // The shake did lift the camera by more than 0.5, so the limits above were really tried;
        // by the last frame it rests in the corner again.
        Assert.True(highest > view.Y / 2 + 0.5f);
        Assert.True(camera.Position.IsNear(view / 2));
    }

    [Fact]
    public void A_change_of_focus_takes_half_a_second_also_in_slow_motion_and_calls_back_once()
    {
        var enemy = new SceneObject("Enemy") { Position = new(40, 20) }.Add<EnemyObject>();
        int called = 0;
        battle.Hub.Time.SetTimeScale(hero.Object, 0.2f);
        camera.ChangeFocusToEnemy(enemy);
        battle.Run(24);
        // 24 frames are 0.48 of 0.5 seconds, or 0.96 of the way; if the hero's time scale of 0.2
        // counted, it would be far from there.
        Assert.InRange(camera.ChangeTargetProgress, 0.9f, 0.99f);
        battle.Run(2);
        Assert.Equal(enemy.Position, camera.Position);
        camera.ChangeFocusToPlayer(CameraFocusTarget.Player, () => called++);
        battle.Run(60);
        Assert.Equal((1, hero.Position), (called, camera.Position));
    }

    [Theory]
    [InlineData(1.0 / 60)]
    [InlineData(1.0 / 144)]
    public void Follows_as_fast_on_every_screen_and_never_trembles(double frame)
    {
        ((HeadlessHost)GameLoop.Host).FrameSeconds = frame;
        hero.Speed = 4;
        for (int i = 0; i < 3 / frame; i++)
            battle.Run();
        Assert.Equal(hero.Position.X + view.X / 4, camera.Position.X, 0.6f);
        var sky = ((BattleStageManager)battle.Hub.Stage).backgroundScroll;
        float last = Gap();
        for (int i = 0; i < 20; i++, last = Gap())
        {
            battle.Run();
            // Hero and camera must be drawn equally far apart in neighbouring frames, even where
            // frames and steps don't fall together.
            Assert.Equal(last, Gap(), 0.005f);
            Assert.Equal(camera.Object.Place.Drawn.Origin.X * sky.scrollSpeed, sky.background.TextureOffset.X, 5);
        }

        // As they are drawn.
        float Gap() => camera.Object.Place.Drawn.Origin.X - hero.Object.Place.Drawn.Origin.X;
    }

    /// <summary>Who falls out of the stage comes back somewhere else.</summary>
    [Fact]
    public void Shows_nothing_on_the_way_to_a_hero_who_is_put_back()
    {
        ((HeadlessHost)GameLoop.Host).FrameSeconds = 1 / 144d;
        battle.Run(10);
        hero.SetStartPoint(new(50, 16));
        for (int i = 0; i < 5; i++)
        {
            battle.Run();
            // A blend of the old and the new place would be drawn at some X between 30 and 50.
            Assert.Contains(MathF.Round(camera.Object.Place.Drawn.Origin.X), (float[])[30, 50]);
        }
    }

    [Fact]
    public void Scenery_as_wide_as_the_window_keeps_its_height_while_the_hero_runs()
    {
        var sky = ((BattleStageManager)battle.Hub.Stage).backgroundScroll;
        sky.SetTexture(new(1, 1136, 900));
        hero.Speed = 4;
        battle.Run();
        float height = sky.background.TextureOffset.Y;
        for (int i = 0; i < 100; i++)
        {
            battle.Run();
            Assert.Equal(height, sky.background.TextureOffset.Y, 4);
        }
    }

    /// <summary>It would have two moons.</summary>
    [Fact]
    public void No_window_is_so_wide_that_a_sky_repeats()
    {
        var sky = ((BattleStageManager)battle.Hub.Stage).backgroundScroll;
        ((HeadlessHost)GameLoop.Host).WindowSize = new(2800, 640);
        battle.Run(2);
        foreach (var layer in (BackgroundScroll[])[sky, .. sky.nearerLayers])
        {
            layer.SetTexture(new(1, 1136, 640));
            // In a window 2800 wide, 1136 pixels would fit about 2.5 times; a scale of at most 1
            // shows the texture no more than once.
            Assert.InRange(layer.background.TextureScale.X, 0.1f, 1);
        }
    }

    sealed class Hero : HeroStandIn
    {
        public float Speed;

        protected internal override void OnCreated() => Object.Place.MovesInSteps = true;

        protected internal override void OnStep()
        {
            (IsMove, IsGround) = (Speed != 0, true);
            Position += new Vector2(Speed * Time.Delta, 0);
        }
    }
}
