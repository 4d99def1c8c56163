/*
 * Plays a boss's entrance over two animators and a figure, then hands control back through a
 * callback. StartDirection switches the object on and starts everything at once; OnAfterFrame
 * waits for the front animation to reach its end, hides the object and calls back. The figure runs
 * its own chain of attack start, attack end and waiting, which doesn't decide when the scene ends.
 */
namespace Tessaron.Battle.UI;

using Tessaron.Battle.Enemy;
using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Presents the last boss of a world: his picture bursts in, strikes and is gone.</summary>
public sealed class EnemyBossAppearanceDirection : Component
{
    const string Back = "BACK", Front = "BOSSSTAGE";

    [Field] Animator backDirection, frontDirection;

    /// <summary>The front moves and tints it.</summary>
    [Field] CanvasFigure enemySkeleton;

    [Field] Label nameText;

    Action? callback;

    public void StartDirection(EnemyObject enemyObject, Action callback)
    {
        this.callback = callback;
        Object.IsActiveSelf = true;
        Object.SiblingIndex = int.MaxValue;
        backDirection.Play(Back);
        frontDirection.Play(Front);
        int model = UserCommonManager.GetEnemySkeletonId(enemyObject.EnemyData.ModelName);
        // Without a row for this model the label keeps the text it had.
        if (DataStore.EnemyDetail.LoadMaster().Find(row => row.Id == model) is { } known)
            nameText.Text = known.EnemyName;
        var figure = enemySkeleton.Figure.Player;
        figure.Data = enemyObject.SkeletonAnimation.Data;
        // What the blow began too late is made up for.
        figure.Set(EnemyObject.AnimationAttackStart, isLoop: false).Completed += begun =>
        {
            float late = begun.Overrun;
            figure.Set(EnemyObject.AnimationAttackEnd, isLoop: false).Completed += _ => figure.Set(EnemyObject.AnimationWait, isLoop: false);
            figure.Advance(late);
        };
    }

    protected override void OnAfterFrame()
    {
        if (callback is not { } end || frontDirection.Current is not { Time: >= 1 })
            return;
        // Forgotten before the call, so that it runs once and a new StartDirection from inside it
        // isn't wiped out.
        callback = null;
        Object.IsActiveSelf = false;
        end();
    }
}
