/*
 * Ties the buttons of the first page to what they open. Other scenes are reached through
 * SceneLink, full pages within the menu through Leave, which opens them once the fade is done, and
 * dialogs directly.
 */
namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Util;

public sealed partial class HomeManager
{
    void BindButtons()
    {
        playButtonManager.SetChangeDifficulty(OnChangeDifficulty);
        playButtonManager.SetClickStartButton(OnClickStartButton);
        playButtonManager.SetDisableStartButton(OnDisableStartButton);
        recordImageButton.SetClick(() =>
        {
            OpenTimeAttackDialog(NowStage, NowRecord);
            // Checked again after the dialog was opened, as the state of the reward may have
            // changed.
            timeAttackNotice.SetActive(CheckTimeReward(NowStage, NowRecord));
        });
        mainStageSelectButton.SetClick(() => Leave(() => mainStageSelectManager.OnOpen(StartDifficultyLv, book.Worlds, book.WorldRecords, book.Enemies)));
        pvpTopButton.SetClick(() => SceneLink.Open(SceneName.PvpTop));
        friendButton.SetClick(() => SceneLink.Open(SceneName.Friend));
        optionButton.SetClick(() => SceneLink.Open(SceneName.Option));
        noticeButton.SetClick(() => FirstLoginManager.I.OpenNoticeDialog(isAutoOpen: false));
        // The dialog is looked up here and not at the click, so FirstLoginManager and its dialogs
        // must exist before BindButtons runs.
        loginBonusButton.SetClick(FirstLoginManager.I.LoginBonusDialog.OpenDialog);
        offlineRewardButton.SetClick(FirstLoginManager.I.OffRewardDialog.OpenDialog);
        messageBoxButton.SetClick(() => Leave(messageBoxManager.OnOpen));
    }

    static void Leave(Action completed) => Director.I.Fade.FadeOut(completed, FadeManager.FadeTime, isMark: true);
}
