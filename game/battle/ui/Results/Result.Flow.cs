/*
 * Leads the result screen from its opening motion to the way back to the menu. StartAnimation
 * starts Run, which goes through the phases in order: the counted sums, the records if their group
 * is shown, the rank gauge and the chests. Then the buttons slide in and ShowEnd hands control to
 * the player. ResultPhaseStatus is the shared state: it decides what ForcedNext hurries, whether
 * the touch area covers the screen, and whether counts rest. Hurrying the sums doesn't replace Run
 * but puts the motion where its waits are fulfilled.
 */
namespace Tessaron.Battle.UI;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// From the first number to Continue. A tap or the back key hurries each part.
public partial class Result
{
    const string ClearResult = "ClearResult", GameOverResult = "GameOverResult", RewardResult = "RewardResult", RecordResult = "Record", PlayerMove = "PlayerMove";
    const string CharacterLandAnime = "Land", CharacterWaitAnime = "Wait";

    // Seconds.
    const float NormalCountTime = 1.5f, RecordFadeTime = 0.5f, RecordMarkTime = 0.1f, RecordSoundDelay = 0.25f, RecordTime = 1.15f, EndFadeTime = 0.2f;

    /// <summary>From the tenth find on, the row moves on with each chest.</summary>
    const int ViewportInsideQuantity = 9;

    [Field] Animator resultAnimator, characterMoveAnime;

    /// <summary>Lies over everything until the player may choose.</summary>
    [Field] Button touchArea;
    [Field] ScrollView scrollRect;

    /// <summary>How far the row is on its way, by the seconds since it set out.</summary>
    [Field] Curve scrollMoveAnimationCurve;
    [Field] SlideMove buttonSlideMove;
    [Field] CanvasGroup buttonCanvasGroup;
    [Field] CommonButton continueButton, snsSharingButton;
    [Field] Screenshot screenshot;

    readonly List<Routine> counts = [];
    Routine? scrolling;
    /// <summary>
    /// The next reward to open; the one before it is the one that was opened last.
    /// </summary>
    int openRewardTreasureBoxIndex;
    /// <summary>
    /// The gold may be added to the head only once, though both the motion and HurrySum ask for it.
    /// </summary>
    bool isGoldInHead;

    /// <summary>
    /// Setting it has effects: anything but End puts the touch area over the screen, and each
    /// change checks anew whether the gems suffice.
    /// </summary>
    public ResultPhase ResultPhaseStatus
    {
        get;
        private set
        {
            field = value;
            touchArea.Object.IsActiveSelf = value != ResultPhase.End;
            ShowGemButton();
        }
    }

    string FirstState => IsClear ? ClearResult : GameOverResult;

    /// <summary>Called by the result's motion, as are the next two.</summary>
    public void StartStageCount() => Count(ShowFloors, 0, Floors, NormalCountTime);

    public void StartCoinCount()
    {
        Count(ShowGold, 0, gettingGold, NormalCountTime);
        ShowGoldInHead(NormalCountTime);
    }

    public void StartExpCount() => Count(ShowExperience, 0, gettingExp, NormalCountTime);

    /// <summary>Shows at once what is still to come of this part; at the end the back key leads on.</summary>
    public void ForcedNext(bool isBackKey)
    {
        // Phases without a case, such as Record, RankUp and AdvertisementDirection, let the tap
        // pass without effect.
        switch (ResultPhaseStatus)
        {
            case ResultPhase.Animation:
                HurrySum();
                break;
            case ResultPhase.RankGauge or ResultPhase.AdvertisementRankGauge:
                isRankHurried = true;
                break;
            case ResultPhase.RewardOpen or ResultPhase.ButtonsMove:
                HurryRewards();
                break;
            case ResultPhase.End when isBackKey:
                ResultEnd();
                break;
        }
    }

    public void ResultEnd()
    {
        if (ResultPhaseStatus == ResultPhase.FadeOut)
            return;
        // Set before the fade starts, so a second click on Continue is turned away above and the
        // touch area covers the buttons.
        ResultPhaseStatus = ResultPhase.FadeOut;
        Director.I.Fade.FadeOut(
            static () =>
            {
                Director.I.Overlay.SetEnableCover(false);
                Director.I.UserCommon.ResetCurrentGoldGem();
                Hub.ChangeScene(SceneName.MainMenu);
                Resources.ReleaseLoadAll();
            },
            EndFadeTime, isMark: true);
    }

    void StartAnimation()
    {
        Hub.Sound.PlaySe(IsClear ? SeDefine.ResultClear : SeDefine.ResultGameOver);
        Director.I.BackKey.AddKeyCallback(Object, () => ForcedNext(true), true);
        Director.I.BackKey.SetEnabled(true);
        Object.IsActiveSelf = true;
        buttonCanvasGroup.Object.IsActiveSelf = false;
        resultAnimator.Play(FirstState);
        resultAnimator.Advance(0);
        if (IsClear)
            StartRoutine(Land());
        StartRoutine(Run());
    }

    /// <summary>The hero jumps into the picture.</summary>
    IEnumerator<Wait> Land()
    {
        characterMoveAnime.Play(PlayerMove);
        characterMoveAnime.Advance(0);
        // HurrySum plays this motion from 1, which ends the wait, and the landing still follows.
        while (characterMoveAnime.Current.Time < 1)
            yield return Wait.NextFrame;
        var player = character.Skeleton.Figure.Player;
        player.Set(CharacterLandAnime, isLoop: false).Completed += _ => player.Set(CharacterWaitAnime, isLoop: true);
    }

    IEnumerator<Wait> Run()
    {
        ResultPhaseStatus = ResultPhase.Animation;
        // A time of 1 in the opening state isn't enough; RewardResult itself must have ended.
        // HurrySum jumps right to that point.
        while (resultAnimator.Current is var now && (!now.Is(RewardResult) || now.Time < 1))
            yield return Wait.NextFrame;
        if (recordGroup.IsActiveSelf)
            yield return Wait.For(RunRecord());
        while (IsCounting)
            yield return Wait.NextFrame;
        ResultPhaseStatus = ResultPhase.RankGauge;
        yield return Wait.For(RaiseRank(ResultPhase.RankGauge));
        ResultPhaseStatus = ResultPhase.RewardOpen;
        // The phase has to be RewardOpen by now: without rewards this call goes straight to
        // MoveButtons, which depends on it.
        OpenNextTreasure();
    }

    /// <summary>First the times, then what is new about them.</summary>
    IEnumerator<Wait> RunRecord()
    {
        ResultPhaseStatus = ResultPhase.Record;
        resultAnimator.Play(RecordResult);
        yield return Wait.RealSeconds(RecordFadeTime);
        // Medal before record, each holding for 0.1 seconds. With both new this part takes 0.5 +
        // 0.1 + 0.1 + 1.15 = 1.85 seconds, with neither 1.65.
        foreach (var (isNew, mark) in new[] { (settlement.IsNewMedal, newMedalMark), (settlement.IsNewRecord, newRecordMark) })
            if (isNew)
            {
                mark.IsActiveSelf = true;
                Hub.Sound.PlaySe(SeDefine.NewRecord, RecordSoundDelay);
                yield return Wait.RealSeconds(RecordMarkTime);
            }
        yield return Wait.RealSeconds(RecordTime);
    }

    bool IsCounting => counts.Exists(count => count.IsRunning);

    void Count(Action<int> show, int start, int end, float time) => counts.Add(StartRoutine(RunCount(show, start, end, time)));

    /// <summary>Rests while a new rank is celebrated.</summary>
    IEnumerator<Wait> RunCount(Action<int> show, int start, int end, float time)
    {
        int shown = start;
        for (float passed = 0; passed < time && start != end; passed += ResultPhaseStatus == ResultPhase.RankUp ? 0 : Time.UnscaledDelta)
        {
            // Cut toward the start: from 0 to 3 in 1.5 seconds, 0.6 seconds give 3 * 0.4 = 1.2, so
            // 1. The sound comes only when the whole number changes.
            int now = start + (int)((end - start) * (passed / time));
            if (now != shown)
            {
                Hub.Sound.PlaySe(SeDefine.CountUpper, isOverride: true);
                show(shown = now);
            }
            yield return Wait.NextFrame;
        }
        // The loop may end short of the last value, so the exact one is written here.
        show(end);
    }

    void ShowGoldInHead(float time)
    {
        wealth.Add(ItemType.Money, 0, isGoldInHead ? 0 : gettingGold, time);
        isGoldInHead = true;
    }

    void HurrySum()
    {
        resultAnimator.Play(RewardResult, 1);
        Hub.Sound.StopSe(IsClear ? SeDefine.ResultClear : SeDefine.ResultGameOver);
        if (IsClear)
            characterMoveAnime.Play(PlayerMove, 1);
        // Stopped before the final figures are written, or a running count would overwrite them.
        foreach (var count in counts)
            count.Stop();
        ShowFloors(Floors);
        ShowGold(gettingGold);
        ShowExperience(gettingExp);
        ShowGoldInHead(0);
    }

    /// <summary>Opens one chest after the other; each calls it again when it lies open.</summary>
    void OpenNextTreasure()
    {
        // Adds the previous chest's content to the head now that it lies open. Rewards that aren't
        // chests are left out.
        if (openRewardTreasureBoxIndex > 0 && resultRewardList[openRewardTreasureBoxIndex - 1].TreasureData is { IsTreasureBox: true } opened)
            wealth.Add(opened.ItemType, opened.ItemID, opened.Quantity);
        if (openRewardTreasureBoxIndex < resultRewardList.Count)
        {
            var next = resultRewardList[openRewardTreasureBoxIndex++];
            // The index has already moved on, so it is 10 for the tenth reward, the first that
            // scrolls.
            if (openRewardTreasureBoxIndex > ViewportInsideQuantity)
                ScrollTo(next);
            next.OpenStart();
        }
        else if (ResultPhaseStatus == ResultPhase.RewardOpen)
            MoveButtons();
    }

    void ScrollTo(ResultReward reward)
    {
        scrolling?.Stop();
        var content = scrollRect.Content;
        float start = content.Offset.X;
        // Reveal serves to find the target: it moves the content, and the way from the start, read
        // before, is then travelled by the curve.
        scrollRect.Reveal(reward.Get<CanvasRect>()!);
        float target = content.Offset.X;
        scrolling = StartRoutine(Scroll());

        IEnumerator<Wait> Scroll()
        {
            for (float time = 0; time < scrollMoveAnimationCurve.Keys[^1].Time; time += Time.UnscaledDelta)
            {
                content.Offset = content.Offset with { X = start + (target - start) * scrollMoveAnimationCurve.At(time) };
                yield return Wait.NextFrame;
            }
            content.Offset = content.Offset with { X = target };
        }
    }

    void MoveButtons()
    {
        ResultPhaseStatus = ResultPhase.ButtonsMove;
        scrollRect.Changed = Hub.Sound.ScrollOnValueChanged;
        buttonCanvasGroup.Object.IsActiveSelf = true;
        (buttonCanvasGroup.Alpha, buttonCanvasGroup.TakesTaps) = (0, false);
        buttonSlideMove.MoveStart(key =>
        {
            buttonCanvasGroup.Alpha = 1;
            if (key > 1)
                ShowEnd();
        }, isBack: false);
    }

    void HurryRewards()
    {
        scrolling?.Stop();
        foreach (var reward in resultRewardList)
            reward.AnimationEnd();
        // Leaves a later call of OpenNextTreasure no chest to open.
        openRewardTreasureBoxIndex = resultRewardList.Count;
        // If the slide is already under way, it isn't started again but only completed below.
        if (ResultPhaseStatus == ResultPhase.RewardOpen)
            MoveButtons();
        buttonSlideMove.Complete();
        // Skipped chests weren't added one by one, so the head turns to the saved amounts.
        wealth.ShowSaved();
        buttonCanvasGroup.Alpha = 1;
        ShowEnd();
        StartRoutine(InputPause.OutlastDoubleStroke());
    }

    void ShowEnd()
    {
        buttonCanvasGroup.TakesTaps = true;
        // The slide and HurryRewards can both get here; only the first passes, so there is one
        // screenshot, taken before End uncovers the buttons.
        if (ResultPhaseStatus != ResultPhase.ButtonsMove)
            return;
        screenshot.TakeScreenShot(null);
        SetPossibleGemClick();
        ResultPhaseStatus = ResultPhase.End;
    }
}
