/*
 * Checks how an enemy changes its looks: a sleeper that throws off its pillow, and an old figure
 * that plays a last motion before the new one is shown. The first three tests put an enemy into a
 * field and move Target near or far to wake it or let it sleep; PillowFlight tells how far the
 * drawn pillow is from its plain pose. The last two drive ChangingLook directly on a bare figure.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Define.Battle;
using Tessaron.Engine;

[Collection("game")]
public sealed class ChangingLookTests : IDisposable
{
    const int Run = 1, Stand = 2;

    /// <summary>
    /// After each run it stands with a wait of 2, the pause in which the sleeper between two runs
    /// nods off again.
    /// </summary>
    readonly EnemyInField arena = new(
        new Data.EnemyActionData
        {
            Id = EnemyInField.Id,
            BeforeActionPatterns = [new() { MovePattern = Stand, Wait = 0.1f }],
            AfterActionPatterns = [new() { MovePattern = Run }, new() { MovePattern = Stand, Wait = 2 }],
        },
        [
            new() { Id = Run, MoveType = EnemyMovePattern.PlayerDirectionMove, MoveTime = 1, CommonItems = [0, 1, 0, 0, 1, 0] },
            new() { Id = Stand, MoveType = EnemyMovePattern.NoneMove, MoveTime = 0.1f, CommonItems = [0, 0] },
        ],
        rows: [new(' ', 20), new('#', 20)]);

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
        // Each case leaves one cause only: with damage 0 the target comes close, with damage 1 it
        // stays at 9 and just the blow can wake the sleeper.
        arena.Target = new(place, 1);
        if (damage > 0)
            arena.Hit(damage);
        arena.RunUntil(() => PillowFlight() > 20, 20);
        // Thirty steps are enough for the pillow to be drawn at its place again.
        arena.Run(30);
        Assert.InRange(PillowFlight(), 0, 2);
    }

    [Fact]
    public void Who_has_a_motion_for_sleep_stands_awake_from_then_on()
    {
        arena.Target = new(9, 1);
        arena.Enemy.SetAnimationData(FigureKit.Find("enemy-mossback"), isOverride: true);
        arena.Run(20);
        // This figure has a Sleep motion of its own, so the name of the motion is checked instead
        // of a pillow.
        Assert.Equal("Sleep", arena.Enemy.SkeletonAnimation.FirstItem!.Name);
        arena.Target = new(1, 1);
        // The wait is the check: RunUntil throws if the motion doesn't come within its 500 steps.
        arena.RunUntil(() => arena.Enemy.SkeletonAnimation.FirstItem!.Name == "Wait");
    }

    [Fact]
    public void Whoever_nods_off_between_two_runs_starts_up_again()
    {
        arena.Target = new(2, 1);
        arena.Enemy.SetAnimationData(FigureKit.Find("enemy-dozer"), isOverride: true);
        // The first round could be just the waking by the near target; the later ones show that it
        // dozes and starts up again.
        for (int i = 0; i < 3; i++)
        {
            arena.RunUntil(() => PillowFlight() > 20);
            arena.RunUntil(() => PillowFlight() < 2);
        }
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
        // While Pop plays, the renderer draws another figure than the one that owns it.
        Assert.Equal((0, "Pop"), (shed, ((EnlargementSkeletonAnimation)figure.MeshRenderer.Figure!).FirstItem!.Name));
        // Pop lasts 0.5: at 0.4 it still runs, at 0.6 it is over, and the step to 0.8 shows that
        // the callback doesn't come twice.
        look.Step(0.2f);
        look.Step(0.2f);
        Assert.Equal((1, figure), (shed, figure.MeshRenderer.Figure));
    }

    /// <summary>A Keepsake that is hit in its sleep wakes, but doesn't ripen.</summary>
    [Fact]
    public void Whoever_keeps_its_figure_has_no_last_motion()
    {
        var figure = new SceneObject("Foe").Add<EnlargementSkeletonAnimation>();
        figure.Initialize(FigureFixture.Create("""{"Ripen": {"time": 0.5, "bones": {"Arm": {"turn": [[0, 90]]}}}}"""));
        // It turns from the very data it already has, so Ripen isn't played though the figure has
        // it.
        new ChangingLook(figure).TurnFrom(figure.Data, static () => { });
        Assert.Equal(figure, figure.MeshRenderer.Figure);
    }

    /// <summary>How far from its place in the fight the pillow is drawn.</summary>
    float PillowFlight()
    {
        var player = arena.Enemy.SkeletonAnimation.Player;
        int pillow = player.Data.Skeleton.Find("Pillow");
        // Takes a point beside the pillow's origin through both poses, so that a turn of the
        // pillow counts as well as a shift.
        return Vector2.Distance(player.DrawnPose.Places[pillow].Apply(new(60, -60)), player.Pose.Places[pillow].Apply(new(60, -60)));
    }
}
