/*
 * Shows each newly opened world in turn. SetData starts the first with Open; the animation calls
 * AnimationOpenEnd, after which a tap or the back key runs Close, and the closing animation calls
 * AnimationCloseEnd. That opens the next world in the queue, or destroys the object and goes on
 * with NextProgression. The back key is off while these animations run.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A new world: its lock bursts, and its boss steps out. Several come one after the other, each for a tap.</summary>
public sealed class WorldOpenDirection : Component
{
    const string PlayAnimationName = "Play", CloseAnimationName = "Close";

    [Field] SceneObject obj;
    [Field] EnemySkeletonGraphicView enemySkeleton;
    [Field] Animator animator;
    [Field] Label stageNaemText;
    [Field] Button screenButton;

    Queue<StageNameData> stageDataList;
    IReadOnlyDictionary<int, EnemyData> enemyDic;
    Action endAction;

    /// <param name="stages">Emptied here.</param>
    /// <param name="endAction">Called as each world leaves.</param>
    public void SetData(Queue<StageNameData> stages, IReadOnlyDictionary<int, EnemyData> enemyDic, Action endAction)
    {
        (stageDataList, this.enemyDic, this.endAction) = (stages, enemyDic, endAction);
        Director.I.BackKey.SetEnabled(false);
        Open();
    }

    public void Close()
    {
        Director.I.BackKey.RemoveKeyCallback(obj);
        Director.I.BackKey.SetEnabled(false);
        // A second tap during the closing animation would call endAction again for the same world.
        screenButton.Clicked = null;
        animator.Play(CloseAnimationName);
        endAction();
    }

    /// <summary>Called by the animation.</summary>
    public void AnimationOpenEnd()
    {
        Director.I.BackKey.SetEnabled(true);
        Director.I.BackKey.AddKeyCallback(obj, Close, true);
        screenButton.Clicked = Close;
    }

    /// <summary>Called by the animation.</summary>
    public void AnimationCloseEnd()
    {
        obj.IsActiveSelf = false;
        // With three worlds queued, two are left after the first closes and none after the third,
        // so Open runs three times in all.
        if (stageDataList.Count > 0)
        {
            Open();
            return;
        }
        Director.I.BackKey.SetEnabled(true);
        Object.Destroy();
        MainMenuAsyncManager.NextProgression();
    }

    void Open()
    {
        // Throws on an empty queue, so SetData needs at least one world; AnimationCloseEnd checks
        // the count itself.
        var stage = stageDataList.Dequeue();
        obj.IsActiveSelf = true;
        enemySkeleton.SetSkeleton(enemyDic[stage.BossId].ModelName, stage.ImageRate, stage.ImageX, stage.ImageY, stage.ImageMaskRate, stage.ImageMaskX, stage.ImageMaskY);
        enemySkeleton.SetBackGround(stage.StageSelectName);
        stageNaemText.Text = $"{stage.Id}. {stage.NowTextStageName}";
        animator.Play(PlayAnimationName);
        Director.I.Sound.PlaySe(SeDefine.OpenWorld);
    }
}
