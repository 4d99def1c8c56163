/*
 * Lets the player pay gems to swap the two large blocks at the fork, and shows the swap.
 * SetResetActive asks the board whether a swap is possible and sets the flag that ShowReset
 * combines with the scroll position. The dialog lists the candidates, and ResetAction has the
 * board pay, draw and save in one go. Only then does the dialog close and its close action start
 * ResetPerformance, so the animation decides nothing.
 */
namespace Tessaron.AllianceBoost;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

// For gems, two other large blocks hang at the fork.
public sealed partial class AllianceBoostManager
{
    /// <summary>Seconds in which icons flicker, and in which those that remain settle.</summary>
    const float IconTime1 = 1, IconTime3 = 0.3f;

    const float IconScaleStart = 1.2f, IconScaleEnd = 1;

    /// <summary>The order of the large blocks in the dialog.</summary>
    static readonly AllianceParameter[] LSortDic =
    [
        AllianceParameter.CharacterAttackL, AllianceParameter.SwordAttackL, AllianceParameter.LargeSwordAttackL, AllianceParameter.SpearAttackL, AllianceParameter.CaneAttackL,
        AllianceParameter.BowAttackL, AllianceParameter.BoomerangAttackL, AllianceParameter.BombAttackL, AllianceParameter.MagicAttackL,
    ];

    /// <summary>
    /// What the board allowed when last asked; opening a large block clears it too. Whether the
    /// button shows also depends on ShowReset.
    /// </summary>
    bool isResetOffered;

    static List<AllianceParameter> Drawable => new AllianceDraw(AllianceBoard.Levels, []).FindLowest(AllianceCategory.Major);

    /// <summary>Offered only while there are others.</summary>
    public void SetResetActive()
    {
        isResetOffered = board.CanReset;
        if (isResetOffered)
            strip.PlaceAtFork(resetButton.Get<CanvasRect>()!);
        ShowReset();
    }

    public void OpenResetDialog()
    {
        var drawable = Drawable;
        // The first list keeps the order of the levels; only the second follows LSortDic.
        resetDialog.SetDataAndOpen([.. drawable.Select(Describe)], [.. LSortDic.Except(drawable).Select(Describe)]);
        // Set at each opening, because a successful reset puts the animation in its place.
        resetDialog.SetCloseAction(OutlastClosing);
    }

    public void ResetAction()
    {
        // ResetL checks the gems too, but only returns false; asking first lets the shortage be
        // explained and the shop offered.
        if (DataStore.User.GetTotalGem() < AllianceBoard.ResetLGemCount)
        {
            Director.I.Dialog.OpenDialog(
                string.Format(Text("CommonList", 20), Localization.GetText(LocalizeSheet.Define, ItemPatternBehaviourManager.TypePath, (int)ItemType.Gem)), Text("CommonList", 45),
                Localization.GetText(LocalizeSheet.Common, "CommonList", 8), null,
                Localization.GetText(LocalizeSheet.Common, "CommonList", 7), () => Header.OpenGemShop(null));
            return;
        }
        if (!board.ResetL())
            return;
        ShowFork();
        // Has to be set before CloseDialog, or the closing would not lead to the animation.
        resetDialog.SetCloseAction(() => StartRoutine(ResetPerformance()));
        resetDialog.CloseDialog();
    }

    /// <summary>It comes and goes with its fork.</summary>
    void ShowReset() => resetButton.Object.IsActiveSelf = isResetOffered && strip.IsSeenAtFork(resetButton.Get<CanvasRect>()!);

    void ShowFork()
    {
        // A reset replaces only these two places of the list, so the other blocks keep their data.
        foreach (int place in new[] { board.Group.LUp, board.Group.LDown })
            View.BlockList[place].SetData(board.DataOf(place));
    }

    (AllianceType Type, AllianceTarget Target, float Value) Describe(AllianceParameter parameter)
    {
        var data = board.Tables[parameter];
        return (data.Type, data.Target, data.Rate);
    }

    IEnumerator<Wait> ResetPerformance()
    {
        SetInput(false);
        targetImage.PlayZoomOut();
        AllianceBoostBlock[] fork = [View.BlockList[board.Group.LUp], View.BlockList[board.Group.LDown]];
        // A reset leaves the levels alone, so these are the same three or more candidates that
        // CanReset counted.
        Sprite[] icons = [.. Drawable.Select(parameter => AllianceBoostSpriteLoader.I.GetBoostImage(board.Tables[parameter].Target, board.Tables[parameter].Type))];
        // About twenty changes, one each 0.05 seconds.
        for (float passed = 0; passed < IconTime1; passed += WaitTime005)
        {
            Director.I.Sound.PlaySe(SeDefine.AllianceBoostResetL);
            foreach (var block in fork)
            {
                // Without the present icon, so that each tick is seen as a change.
                var others = icons.Where(icon => icon != block.GetIcon()).ToList();
                // This can't sway the board's draws, which seed the generator from the save and
                // then restore its state.
                block.SetIcon(others[RandomGenerator.Global.Range(0, others.Count)]);
            }
            yield return Wait.Seconds(WaitTime005);
        }
        // The flicker ends on random icons, so the blocks are set to what was really drawn.
        ShowFork();
        SetParameterRow(NoneIndex, null);
        panel.PlayOpen();
        Director.I.Sound.PlaySe(SeDefine.BigButtonOK);
        yield return Wait.For(Tween.Start(this, IconScaleStart, IconScaleEnd, IconTime3, scale =>
        {
            foreach (var block in fork)
                block.SetIconScale(scale);
        }));
        SetInput(true);
    }
}
