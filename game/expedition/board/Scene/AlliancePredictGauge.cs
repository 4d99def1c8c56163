/*
 * Animates the gauge bars of one view as a preview, without changing the group itself. Show ends a
 * preview still under way and starts Run on the owner. Run picks the block that the sap may reach,
 * fills the hidden bars up to it one after the other, then settles the two ways of a fork and
 * dries what lies beyond.
 */
namespace Tessaron.AllianceBoost;

using Tessaron.Engine;

/// <summary>Lets the sap run ahead to a block that was tapped: so far it would go, and what lies beyond dries up.</summary>
sealed class AlliancePredictGauge(Component owner, AllianceGroupView view)
{
    const float WaitTime01 = 0.1f, WaitTime02 = 0.2f;

    Routine? running;

    public void Show(AllianceGroup group, int selected, AllianceOffer offer)
    {
        Stop();
        running = owner.StartRoutine(Run(group, selected, offer.IsEnough));
    }

    public void Stop() => running?.Stop();

    IEnumerator<Wait> Run(AllianceGroup group, int selected, bool isEnough)
    {
        int next = group.Progress;
        bool isChoiceOpen = group.GotLIndex == AllianceGroup.NoneIndex, isBeyondFork = group.HasFork && selected > group.LDown && isChoiceOpen;
        // The sap stays at the next block if the tapped one is already open, too dear, or behind a
        // fork whose side isn't chosen yet. With next = 2 and LDown = 5, tapping 7 gives 2,
        // tapping 5 gives 5.
        int target = selected < next || !isEnough || isBeyondFork ? next : selected;
        for (int i = next; i < target; i++)
        {
            if (BarOnTheWay(group, i, target) is not { } bar || !bar.IsGaugeHide())
                continue;
            bar.SetGaugeProgress(WaitTime02);
            // Half the time handed to the bar, so the next one sets off before this one is due to
            // end.
            yield return Wait.RealSeconds(WaitTime01);
        }
        // Without a block opened so far there is no place next - 1 to start from.
        if (target != selected && next > 0 && isChoiceOpen)
            Fill(view.BarsFrom(next - 1));
        else if (group.HasFork && target == group.LDown)
            Dry(view.BarsTo(group.LUp));
        else if (group.HasFork && target == group.LUp)
        {
            if (isEnough)
                Dry(view.BarsTo(group.LDown));
            // The loop above took no step in this case, so the way is filled here.
            if (target == next)
                Fill(view.BarsTo(group.LUp));
        }
        for (int i = isEnough ? Math.Max(next, target) : next; i < view.BlockList.Length; i++)
            Dry(view.BarsFrom(i));
    }

    /// <summary>Of two ways at a fork, the one to the chosen side.</summary>
    AllianceGaugeBar? BarOnTheWay(AllianceGroup group, int index, int target)
    {
        // With LUp = 4, LDown = 5, next = 2 and target = 5, step 3 takes the bar to 5 and step 4
        // none, since the way doesn't pass through 4. If 4 itself is next, step 4 takes the bar to
        // 5.
        if (group.HasFork && target == group.LDown && index >= group.LUp - 1)
            return index == group.LUp && group.Progress != group.LUp ? null : view.BarsTo(group.LDown).FirstOrDefault();
        return view.BarsFrom(index).FirstOrDefault();
    }

    static void Fill(IEnumerable<AllianceGaugeBar> bars)
    {
        foreach (var bar in bars.Where(bar => bar.IsGaugeHide()))
            bar.SetGaugeProgress(WaitTime02);
    }

    static void Dry(IEnumerable<AllianceGaugeBar> bars)
    {
        foreach (var bar in bars.Where(bar => bar.IsGaugeView()))
            bar.SetGaugeFadeOut(WaitTime02);
    }
}
