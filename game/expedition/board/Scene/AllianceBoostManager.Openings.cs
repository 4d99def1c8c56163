namespace Tessaron.AllianceBoost;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// What is seen when blocks are opened. The player has all of it already.
public sealed partial class AllianceBoostManager
{
    const float
        WaitTime005 = 0.05f, WaitTime01 = 0.1f, WaitTime02 = 0.2f, OpenTime1 = 0.4f, OpenTime2 = 0.1f, NextTime1 = 1.15f, NextTime2 = 0.75f;

    /// <summary>For all blocks of a run but the last, as a factor.</summary>
    const float FastTime = 0.1f;

    /// <summary>Several in a row are heard as a small tune of five notes, in which none clashes with the one before.</summary>
    static readonly float[] notes = [1, 9 / 8f, 5 / 4f, 3 / 2f, 5 / 3f, 2, 5 / 3f, 9 / 4f, 2];

    [Field] AllianceCompleteBanner completeBanner;

    InputPause pause;

    /// <summary>Opens all up to the chosen block, or says why that can't be.</summary>
    public void GetBoostAction()
    {
        if (board.Open(selectIndex) is { } opening)
            StartRoutine(ShowOpening(opening));
        else
            Director.I.Dialog.OpenTipsDialog(Text("AllianceBoost", offer.IsReachable ? 25 : 26));
    }

    /// <summary>Larger ones sound fuller.</summary>
    /// <param name="number">How many came before in the same run.</param>
    static void PlayGetSe(AllianceSize size, int number) => Director.I.Sound.PlaySe(size switch
    {
        AllianceSize.L => SeDefine.AllianceBoostGetL,
        AllianceSize.M => SeDefine.AllianceBoostGetM,
        _ => SeDefine.AllianceBoostGetS,
    }, timeScale: notes[number]);

    void SetInput(bool isOn)
    {
        if (isOn)
        {
            pause.End();
            return;
        }
        pause.HoldCover();
        pause.HoldBackKey();
    }

    /// <summary>One after another, each while the one before still moves.</summary>
    IEnumerator<Wait> ShowOpening(AllianceOpening opening)
    {
        predictGauge?.Stop();
        SetInput(false);
        SetButtonEnable(false);
        for (int number = 0; number < opening.Indexes.Count; number++)
        {
            StartRoutine(ShowBlock(opening, number));
            yield return Wait.Seconds(WaitTime02);
        }
    }

    IEnumerator<Wait> ShowBlock(AllianceOpening opening, int number)
    {
        var (group, index, isLast) = (opening.Steps[number], opening.Indexes[number], number == opening.Indexes.Count - 1);
        var block = View.BlockList[index];
        float pace = isLast ? 1 : FastTime;
        if (group.IsFinished)
        {
            ShowStock();
            okButton.Object.IsActiveSelf = false;
            panel.PlayDown();
        }
        else if (isLast)
        {
            SetParameterRow(NextChoice(group), null);
            View.LeadKeys(group);
        }
        if (number == 0 || isLast)
            strip.CheckBlockVisibleAndMove(View.BlockList[group.IsFinished ? index : group.Progress], index);
        if (group.IsL(index))
            isResetOffered = resetButton.Object.IsActiveSelf = false;
        targetImage.PlayZoomOut();
        block.PlayOpenSkeleton();
        PlayGetSe(block.Size, number);
        yield return Wait.Seconds(OpenTime1);
        UpdateCounText(group);
        block.SetUnLockAnimScale();
        yield return Wait.Seconds(OpenTime2);
        block.SetUnLockAnim(OpenTime1 * pace);
        yield return Wait.Seconds(WaitTime02 * pace);
        if (isLast)
            yield return Wait.For(ShowGains(opening));
        RunSap(group, index, isLast ? NoneIndex : opening.Indexes[number + 1]);
        yield return Wait.Seconds(WaitTime02 * pace);
        if (group.IsFinished)
            yield return Wait.For(ChangeGroup(index));
        else if (isLast)
            yield return Wait.For(GoOn(group, index));
        else
        {
            block.SetGetAnim();
            View.BlockList[opening.Indexes[number + 1]].SetAbleUnLockAnim(WaitTime02);
        }
    }

    /// <summary>Parcels are opened, and what grew stronger is shown. A tap leads on.</summary>
    IEnumerator<Wait> ShowGains(AllianceOpening opening)
    {
        bool isSeen = opening.Items.Count == 0, isStronger = opening.Indexes.Any(index => board.DataOf(index).Type != AllianceType.Item);
        if (!isSeen)
        {
            SetInput(true);
            ItemPatternBehaviourManager.I.OpenRewardDailogOneByOne(opening.Items, null, null, isStronger ? () => isSeen = true : End);
        }
        yield return Wait.Until(() => isSeen);
        if (!isStronger)
            yield break;
        SetInput(true);
        isSeen = false;
        parameterDialogPerformance.SetDataAndOpen(opening.Before, AllianceBoard.Levels, End);
        yield return Wait.Until(() => isSeen);

        void End()
        {
            isSeen = true;
            OutlastClosing();
        }
    }

    /// <summary>The sap runs on from an open block. The other side of a fork dries up.</summary>
    /// <param name="next">The block that opens after it; -1 for none.</param>
    void RunSap(AllianceGroup group, int index, int next)
    {
        var ways = View.BarsFrom(index);
        foreach (var bar in next == NoneIndex ? ways : ways.Where(bar => bar.BackBlock == View.BlockList[next]))
            bar.SetGaugeProgress(WaitTime02);
        Director.I.Sound.PlaySe(SeDefine.AllianceBoostGauge);
        if (!group.IsL(index) || group.LeftLIndex == NoneIndex)
            return;
        View.BlockList[group.LeftLIndex].SetLockAnim(WaitTime02);
        foreach (var bar in View.BarsTo(group.LeftLIndex))
            bar.SetGaugeFadeOut(WaitTime02);
    }

    /// <summary>The next block can be opened. The player may do so while this still moves.</summary>
    IEnumerator<Wait> GoOn(AllianceGroup group, int index)
    {
        // Unless the next opening has begun meanwhile.
        if (board.Group == group)
        {
            SetInput(true);
            SetButtonEnable(true);
            SetResetActive();
        }
        strip.BlockMove(index);
        View.BlockList[index].SetGetAnim();
        View.BlockList[group.Progress].SetAbleUnLockAnim(WaitTime02);
        if (group.IsForkNext)
            View.BlockList[group.LDown].SetAbleUnLockAnim(WaitTime02);
        yield return Wait.Seconds(WaitTime02);
        if (board.Group == group)
            PalyTargetPlayZoomIn(group.Progress);
    }

    /// <summary>The last block is open: the lock before the next bough springs, and its blocks grow.</summary>
    IEnumerator<Wait> ChangeGroup(int index)
    {
        SetInput(false);
        strip.BlockMove(index);
        View.BlockList[index].SetGetAnim();
        yield return Wait.For(completeBanner.Play());
        strip.Next.PlayUnlock();
        Director.I.Sound.PlaySe(SeDefine.AllianceBoostGroupChange);
        yield return Wait.Seconds(NextTime1);
        strip.Next.PlayOpen();
        Director.I.Sound.PlaySe(SeDefine.AllianceBoostLockOpen);
        board.TakeNextGroup();
        strip.SetGroup(board.Group);
        var first = strip.ShowFirstBehindLock();
        first.SetUnLockAnimScale();
        yield return Wait.Seconds(NextTime2);
        yield return Wait.For(strip.SlideToFirst());
        strip.SetNext();
        foreach (int place in Enumerable.Range(1, View.BlockList.Length - 1).Where(View.IsShown))
        {
            View.BlockList[place].SetSpwan();
            yield return Wait.Seconds(WaitTime01);
            Director.I.Sound.StopSe(SeDefine.AllianceBoostSpwan);
            Director.I.Sound.PlaySe(SeDefine.AllianceBoostSpwan);
        }
        foreach (var bar in View.BarList.Where(bar => bar.FrontBlock != null))
        {
            bar.SetSpwan();
            yield return Wait.Seconds(WaitTime005);
        }
        SetResetActive();
        SetButtonEnable(true);
        SetParameterRow(0, null);
        panel.PlayOpen();
        PalyTargetPlayZoomIn(0);
        ShowCenter();
        SetInput(true);
        KeyFocus.GoTo(first.Obj);
    }
}
