namespace Tessaron.MainMenu;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu.Event;
using Tessaron.Util;

// The button beside Play: it sends a party, tells how long it is still away, and lets it in.
public sealed partial class MainMenuPunitiveForceManger
{
    [Field] PunitiveForceSortieBeforeDialog beforeDialog;
    [Field] PunitiveForceSortieAfterDialog afterDialog;
    [Field] HeldEventController heldEventController;
    [Field] PlayButtonManager playButtonManager;
    [Field] CommonScrollButton sortieButton;
    [Field] Label sortieButtonText, sortieTimeText;
    [Field] Image sortieButtonImage;
    [Field] SceneObject sortieTimeObj;
    [Field] NoticeController sortieButtonNotice;

    /// <summary>In place of the button where parties can't go, and of its text where nobody has been yet.</summary>
    [Field] SceneObject noSortieTips, nonClearTips;

    Routine? countdown;

    /// <summary>While it can't be told which quest is meant, nothing can be tapped.</summary>
    public void SetButtonEnabled(bool isEnabled)
    {
        playButtonManager.SetAllButtonEnabled(isEnabled);
        sortieButton.Enabled = isEnabled;
    }

    /// <summary>Another quest or difficulty stands in the middle, or something has changed there.</summary>
    /// <param name="isPossiblePlay">Whether a climb could begin.</param>
    /// <param name="tryCountString">What the play button says of the tries that are left.</param>
    public void OnQuestChange(bool isPossiblePlay, bool isHaveStamina, bool isViewTryText, string tryCountString)
    {
        var stage = playButtonManager.NowEventStageNameData!;
        var party = GetPunitive(stage);
        bool isCleared = DataStore.Stage.GetStage(StageKind.EventStage, stage.Id, stage.DifficultyLevel) is { ClearCount: > 0 };
        bool isOpen = MainMenuTutorialManager.I.CheckPunitiveForceOpen(), isSortable = isOpen && !stage.IsNoSortie;
        noSortieTips.IsActiveSelf = isOpen && stage.IsNoSortie;
        nonClearTips.IsActiveSelf = isSortable && !isCleared;
        sortieButtonText.Object.IsActiveSelf = !nonClearTips.IsActiveSelf;
        sortieButton.Object.IsActiveSelf = isSortable;
        if (!isSortable)
            return;
        if (party.IsSortie)
            ShowAway(stage, party);
        else
            ShowReady(isCleared && isPossiblePlay, isHaveStamina, () => OpenPreview(stage, isViewTryText, tryCountString));
    }

    /// <summary>As in "04:59" or "6:23:00".</summary>
    static string WriteClock(long seconds) =>
        (seconds < UserCommonManager.UnitHour ? "" : string.Create(CultureInfo.InvariantCulture, $"{seconds / UserCommonManager.UnitHour}:"))
        + UserCommonManager.GetTimeFormatMinute(seconds);

    static string Text(int index) => Localization.GetText(LocalizeSheet.MainMenu, "PunitiveForce", index);

    void ShowAway(EventStageNameData stage, UserPunitiveForceData party)
    {
        bool isBack = party.ReturnTime - Now < 1;
        ShowButton(Text(isBack ? 3 : 2), isGray: false, isEnable: true);
        sortieTimeObj.IsActiveSelf = !isBack;
        sortieButtonNotice.SetActive(isBack);
        sortieButton.SetClick(() => OpenReturn(stage, party));
        if (!isBack)
            SetTimerSortieButton(party);
    }

    /// <summary>Whoever lacks only stamina is offered more.</summary>
    void ShowReady(bool isReady, bool isHaveStamina, Action openPreview)
    {
        ShowButton(Text(1), isGray: !isReady, isEnable: isReady || !isHaveStamina);
        sortieTimeObj.IsActiveSelf = false;
        sortieButtonNotice.SetActive(false);
        sortieButton.SetClick(isHaveStamina ? openPreview : CommonBehaviourManager.I.Header!.StaminaBar.OpenStaminaDialog);
    }

    void ShowButton(string text, bool isGray, bool isEnable)
    {
        sortieButtonText.Text = text;
        sortieButtonText.Material = sortieButtonImage.Material = isGray ? WidgetMaterial.Gray : null;
        sortieButton.IsEnable = isEnable;
    }

    void OpenPreview(EventStageNameData stage, bool isViewTryText, string tryCountString)
    {
        var dialog = beforeDialog.Copy(CommonBehaviourManager.I.CanvasSecond);
        dialog.SetCloseAction(dialog.Object.Destroy);
        dialog.SetDataAndOpen(stage, isViewTryText, tryCountString);
    }

    void OpenReturn(EventStageNameData stage, UserPunitiveForceData party)
    {
        var dialog = afterDialog.Copy(CommonBehaviourManager.I.CanvasSecond);
        dialog.SetCloseAction(dialog.Object.Destroy);
        dialog.Init(ResetPunitiveList);
        dialog.SetDataAndOpen(stage, party);
    }

    /// <summary>A clip may bring the party home sooner than it said at first.</summary>
    void SetTimerSortieButton(UserPunitiveForceData party)
    {
        countdown?.Stop();
        countdown = StartRoutine(CountDown());

        IEnumerator<Wait> CountDown()
        {
            for (long remaining; (remaining = party.ReturnTime - Now) > 0;)
            {
                sortieTimeText.Text = WriteClock(remaining);
                yield return Wait.RealSeconds(1);
            }
            heldEventController.SetPlayButton();
        }
    }
}
