/*
 * Runs the experience bar up through one or more ranks. UserCommonManager calls
 * ExperienceAnimation, which adds the gain to the shared sums and starts Animate unless it already
 * runs. Animate fills the bar rank by rank, and between two ranks waits in Celebrate for the
 * dialog to close. Hold and Release put the cover and the back-key lock on and off around the
 * moving parts. Complete then clears the sums and calls whoever waits.
 */
namespace Tessaron.Util.Header;

using Tessaron.Engine;
using Tessaron.MainMenu;

// How new experience runs up.
public sealed partial class UserInfoTagManager
{
    const float DefaultAnimSpeed = 1;

    /// <summary>Keeps fingers off until all is shown.</summary>
    [Field] SceneObject animationCoverPfb;

    [Field] RankUpDialog rankUpDialogPfb;

    SceneObject? animationCover;
    RankUpDialog? rankUpDialog;
    Action? completed;
    bool isAnimating, isNoAnimation;
    /// <summary>
    /// Speed and rest hold for one animation; Animate puts both back to their defaults.
    /// </summary>
    float animSpeed = DefaultAnimSpeed, waitTime;

    /// <summary>What is still to be shown.</summary>
    int addExperience;

    int targetRank;

    /// <summary>Shows all experience of the player from now on.</summary>
    public void SetExperienceCallBak() => Director.I.UserCommon.SetExperienceAddCallBak(ExperienceAnimation);

    /// <summary>Does nothing if another head shows it by now.</summary>
    public void ClearExperienceCallBak()
    {
        if (Director.I.UserCommon.IsExperienceAddCallBak(ExperienceAnimation))
            Director.I.UserCommon.SetExperienceAddCallBak(null);
    }

    /// <summary>For the next time: 1 fills the bar in a second.</summary>
    public void SetExpAnimationSpeed(float speed) => animSpeed = speed;

    /// <summary>For the next time: seconds of rest before it begins.</summary>
    public void SetExpAnimationWaitTime(float time) => waitTime = time;

    /// <summary>The next time, the bar jumps to its end.</summary>
    public void SetNoExpAnimation() => isNoAnimation = true;

    /// <summary>What comes while it runs is added to it.</summary>
    public void ExperienceAnimation(int addExp, int startExp, int startRank, int targetRank, Action? complete)
    {
        // A running Animate reads these fields again in each frame, so its end moves on without a
        // second routine.
        addExperience += addExp;
        this.targetRank = targetRank;
        completed += complete;
        if (isAnimating)
            return;
        if (IsRunning)
        {
            isAnimating = true;
            StartRoutine(Animate(startExp, startRank));
            return;
        }
        Director.I.UserCommon.ShowRealStamina();
        Complete(isRankUp: false);
    }

    protected override void OnDisabled()
    {
        // If this happens midway, the cover must go, and the flag must fall, or later experience
        // would just be added up and no animation would start.
        if (isAnimating)
            Release();
        isAnimating = false;
    }

    protected override void OnDestroyed()
    {
        // When all is torn down, Director may be gone before this component.
        if (!Director.IsNull)
            ClearExperienceCallBak();
        if (rankUpDialog.IsAlive())
            rankUpDialog.Object.Destroy();
    }

    IEnumerator<Wait> Animate(int startExp, int startRank)
    {
        Hold();
        bool isSkipped = isNoAnimation;
        isNoAnimation = false;
        if (!isSkipped && waitTime > 0)
            yield return Wait.RealSeconds(waitTime);
        waitTime = 0;
        // Say rank 2 begins at 100 and rank 3 at 300, and 90 is added to 60 in rank 1. The end
        // would be 1.5, so the bar fills to 1 and rank 2 is celebrated. Then 40 of the 90 are used
        // up, and from 100 the other 50 fill a quarter of rank 2.
        for (int rank = startRank; ; rank++)
        {
            ShowRank(rank, Exp2Value(startExp, rank));
            for (float way = Exp2Value(startExp, rank); !isSkipped && way < EndOfWay(); way += Time.UnscaledDelta * animSpeed)
            {
                ShowWay(way);
                yield return Wait.NextFrame;
            }
            ShowWay(EndOfWay());
            if (EndOfWay() < 1 || rank >= targetRank)
                break;
            // The cover would keep the player from closing the dialog, so it is off during the
            // celebration.
            Release();
            yield return Wait.For(Celebrate(rank + 1));
            Hold();
            // The next rank exists here: without it Exp2Value gives 0, and the loop has ended
            // above.
            int nextStart = MasterRankDataDic[rank + 1].TotalExperience;
            addExperience -= nextStart - startExp;
            startExp = nextStart;

            float EndOfWay() => Math.Min(1, Exp2Value(startExp + addExperience, rank));
        }
        Release();
        // Falls before Complete, so that a waiting action which brings new experience can start a
        // new animation.
        isAnimating = false;
        animSpeed = DefaultAnimSpeed;
        Complete(targetRank > startRank);
    }

    IEnumerator<Wait> Celebrate(int rank)
    {
        if (!rankUpDialog.IsAlive())
        {
            rankUpDialog = rankUpDialogPfb.Copy(Director.I.Overlay.Content);
            rankUpDialog.SetOpenItemDialog(UpDateGoldGemText);
        }
        bool isClosed = false;
        rankUpDialog.RankUp(rank, () => isClosed = true);
        int maxStamina = MasterRankDataDic[rank].MaxStamina;
        // Presents the stamina as filled to the new maximum, but not below what there is: with a
        // maximum of 40, 10 becomes 40 and 55 stays 55.
        Director.I.UserCommon.FakeStaminaUpaData(Math.Max(Director.I.UserCommon.CurrentStamina, maxStamina), maxStamina);
        yield return Wait.Until(() => isClosed);
    }

    /// <summary>Whoever waits for it goes on; after new ranks, what they unlock is shown first.</summary>
    void Complete(bool isRankUp)
    {
        addExperience = 0;
        ranks = null;
        if (rankUpDialog.IsAlive())
            rankUpDialog.Object.Destroy();
        // Taken out and cleared before the call, so that an action that registers another one
        // neither loses it nor runs twice.
        var action = completed;
        completed = null;
        if (isRankUp && !MainMenuTutorialManager.IsNull)
            MainMenuTutorialManager.I.CheckOpen(() => MainMenuTutorialManager.I.ShowOpenDialog(action));
        else
            action?.Invoke();
    }

    void Hold()
    {
        // Each Hold needs a Release before the next one, since the field remembers a single cover.
        animationCover = animationCoverPfb.Copy(Director.I.Overlay.Content);
        Director.I.BackKey.AddKeyCallback(animationCover, null, true);
    }

    void Release()
    {
        // Nothing is held during a celebration, so a call from OnDisabled may find no cover.
        if (!animationCover.IsAlive())
            return;
        Director.I.BackKey.RemoveKeyCallback(animationCover);
        animationCover.Destroy();
    }
}
