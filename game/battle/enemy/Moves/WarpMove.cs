/*
 * Runs a warp as a chain of the effect's motions: Movement looks at the name of the one playing
 * and lets Disappear, WaitHidden or Settle do the step, and each of these starts the next motion.
 * Subclasses choose the place in SetWarpPosition, before the enemy vanishes, and move it in
 * SetEnemyWarpPosition, once it is hidden. effectController is set only while a warp is under way.
 * A freeze drops the effect, and the next Movement starts the warp over.
 */
namespace Tessaron.Battle.Enemy;

using Tessaron.Battle.Effect;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Vanishes into an effect, and comes out of it somewhere else after a while.</summary>
public abstract class WarpMove : EnemyMove
{
    const string AnimationNameDisappear = "Disappear", AnimationNameStart = "Start", AnimationNameLoop = "Roop", AnimationNameEnd = "End";

    /// <summary>Seconds into the effect's motions: the enemy swells, shrinks and is gone; then it settles.</summary>
    const float HideStartTime = 0.6f, HideGrowScaleStartTime = 0.6666667f, HideScaleEndTime = 0.76666665f;

    const float ShowScaleStartTime = 0.033333335f, ShowScaleEndTime = 0.5f;
    const float SmallestEffect = 1, LargestEffect = 3;

    /// <summary>
    /// Given to the effect's figure in StartWarp, so that its motions run on the enemy's own time.
    /// </summary>
    readonly Reference<float> enemyClock;

    EffectController? effectController;
    /// <summary>
    /// Time left in hiding. It runs only in WaitHidden, and only StartMoveSetting refills it, so a
    /// warp that begins again after a freeze goes on with what was left.
    /// </summary>
    float warpTimer;

    /// <summary>A freeze broke it off: it begins again.</summary>
    bool isInterruption;

    protected WarpMove() => enemyClock = new(() => LocalDeltaTime);

    PlayingMotion? Animation => effectController?.SkeletonAnimation?.FirstItem;

    public override void StartMoveSetting()
    {
        (IsEnd, warpTimer) = (false, moveTime);
        StartWarp();
    }

    public override void Movement()
    {
        if (IsEnd)
            return;
        if (isInterruption)
            StartWarp();
        if (Animation is not { } playing)
            return;
        switch (playing.Name)
        {
            case AnimationNameDisappear:
                Disappear(playing);
                break;
            case AnimationNameEnd:
                Settle(playing);
                break;
            // Both the start and the loop motion come here, as the enemy is hidden during either.
            default:
                WaitHidden(playing);
                break;
        }
    }

    public override void AttackForcedTermination()
    {
        base.AttackForcedTermination();
        BreakOff();
    }

    /// <summary>
    /// A second freeze before the next Movement finds no effect and gets false from BreakOff; the
    /// |= keeps the true of the first one.
    /// </summary>
    public override void OnFreeze() => isInterruption |= BreakOff();

    /// <summary>Chooses where it comes out.</summary>
    protected abstract void SetWarpPosition();

    /// <summary>Puts the enemy there.</summary>
    protected abstract void SetEnemyWarpPosition();

    void StartWarp()
    {
        isInterruption = false;
        Enemy.SetAnimation(EnemyObject.AnimationWait, isLoop: true);
        // Chosen now but used only when Disappear is over, so the target may have moved on by
        // then.
        SetWarpPosition();
        effectController = BattleUtility.I.Effect.GetEffect(EffectType.WarpAppearanceEffect, Enemy.SeenCenter, updateKind: AnimationPace.EachStep);
        effectController.IsAutoEnd = false;
        var figure = effectController.SkeletonAnimation!;
        figure.SelfDeltaTime = enemyClock;
        effectController.Scale = new(Enemy.GetEffectFit(figure, SmallestEffect, LargestEffect));
        effectController.SetAnimation(AnimationNameDisappear, isLoop: false, isClear: true);
    }

    void Disappear(PlayingMotion playing)
    {
        if (playing.Time < playing.Length)
        {
            // The latest stage is asked first, since a late time passes the earlier checks too.
            // Once the enemy is hidden, the steps that remain fall through to the first Swell,
            // whose share is capped, so the factor stays at 0.5.
            if (playing.Time >= HideScaleEndTime && !Enemy.IsHide)
                Enemy.Hide();
            else if (playing.Time >= HideGrowScaleStartTime)
                Swell(1.2f, 0.5f, playing.Time, HideGrowScaleStartTime, HideScaleEndTime);
            else if (playing.Time >= HideStartTime)
                Swell(1, 1.2f, playing.Time, HideStartTime, HideGrowScaleStartTime);
            return;
        }
        // A long step may jump over the stage that hides it, so it is hidden here at the latest,
        // before it is moved.
        Enemy.Hide();
        SetEnemyWarpPosition();
        Enemy.Object.Place.Jump();
        // Center is read after the move, so the effect opens at the new place.
        effectController!.SetPosition(Enemy.Center);
        effectController.SetAnimation(AnimationNameStart, isLoop: false);
    }

    void WaitHidden(PlayingMotion playing)
    {
        if (playing.Name == AnimationNameStart && playing.Time >= playing.Length)
            effectController!.SetAnimation(AnimationNameLoop, isLoop: true);
        // Runs during the start motion as well: when the time is up before that is over, the end
        // motion follows without the loop.
        warpTimer -= LocalDeltaTime;
        if (warpTimer > 0)
            return;
        warpTimer = 0;
        Enemy.SetAnimation(EnemyObject.AnimationWait, isLoop: true);
        Enemy.Show();
        effectController!.SetAnimation(AnimationNameEnd, isLoop: false, isClear: true);
    }

    void Settle(PlayingMotion playing)
    {
        if (playing.Time >= ShowScaleStartTime)
            Swell(1.1f, 1, playing.Time, ShowScaleStartTime, ShowScaleEndTime);
        // The motion's length decides when the move ends, not ShowScaleEndTime; in between the
        // factor stays at 1.
        if (playing.Time < playing.Length)
            return;
        EndEffect();
        IsEnd = true;
    }

    /// <summary>On top of what hits do to its size, which begins anew in each step.</summary>
    void Swell(float from, float to, float time, float start, float end)
    {
        // Halfway from 0.6 to 0.6666667 the share is 0.5, so going from 1 to 1.2 gives 1.1. The
        // cap at 1 holds the last factor after the end; callers see to it that time isn't before
        // the start.
        if (Enemy.ChangeScaleBoneByHit is { } bone)
            bone.Scale *= from + (to - from) * Math.Min(1, (time - start) / (end - start));
    }

    /// <summary>False when there was no effect.</summary>
    bool BreakOff()
    {
        Enemy.Show();
        bool wasUnderWay = effectController != null;
        EndEffect();
        return wasUnderWay;
    }

    void EndEffect()
    {
        // The field is emptied before UseEnd, so whatever that calls already finds no warp under
        // way.
        var ended = effectController;
        effectController = null;
        ended?.UseEnd();
    }
}
