namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Define.Battle;
using Tessaron.Engine;

[Collection("game")]
public sealed class ChangingLookTests : IDisposable
{
    readonly EnemyInField arena = new(EnemyMovePattern.NoneMove, [0, 0], time: 0.1f, rows: [new(' ', 20), new('#', 20)]);

    public void Dispose() => arena.Dispose();

    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 9)]
    public void A_sleeper_throws_off_its_pillow_when_somebody_comes_or_strikes(int damage, int place)
    {
        arena.Target = new(9, 1);
        arena.Enemy.SetAnimationData(FigureKit.Find("enemy-dozer"), isOverride: true);
        arena.Run(20);
        Assert.InRange(PillowFlight(), 0, 2);
        arena.Target = new(place, 1);
        if (damage > 0)
            arena.Hit(damage);
        arena.RunUntil(() => PillowFlight() > 20, 20);
        arena.Run(30);
        Assert.InRange(PillowFlight(), 0, 2);
    }

    [Fact]
    public void An_old_form_is_seen_until_its_last_motion_is_over()
    {
        var figure = new SceneObject("Foe").Add<EnlargementSkeletonAnimation>();
        figure.Initialize(FigureFixture.Create());
        var look = new ChangingLook(figure);
        int shed = 0;
        look.TurnFrom(FigureFixture.Create("""{"Pop": {"time": 0.5, "bones": {"Arm": {"turn": [[0, 90]]}}}}"""), () => shed++);
        look.Step(0.4f);
        Assert.Equal((0, "Pop"), (shed, ((EnlargementSkeletonAnimation)figure.MeshRenderer.Figure!).FirstItem!.Name));
        look.Step(0.2f);
        look.Step(0.2f);
        Assert.Equal((1, figure), (shed, figure.MeshRenderer.Figure));
    }

    /// <summary>How far from its place in the fight the pillow is drawn.</summary>
    float PillowFlight()
    {
        var player = arena.Enemy.SkeletonAnimation.Player;
        int pillow = player.Data.Skeleton.Find("Pillow");
        return Vector2.Distance(player.DrawnPose.Places[pillow].Apply(new(60, -60)), player.Pose.Places[pillow].Apply(new(60, -60)));
    }
}
