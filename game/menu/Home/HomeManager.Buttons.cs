namespace Tessaron.MainMenu;

using Tessaron.Define;
using Tessaron.Engine;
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
            timeAttackNotice.SetActive(CheckTimeReward(NowStage, NowRecord));
        });
        mainStageSelectButton.SetClick(() => Leave(() => mainStageSelectManager.OnOpen(StartDifficultyLv, book.Worlds, book.WorldRecords, book.Enemies)));
        pvpTopButton.SetClick(() => SceneLink.Open(SceneName.PvpTop));
        friendButton.SetClick(() => SceneLink.Open(SceneName.Friend));
        // To come: the scene of all settings, in place of the sounds alone.
        optionButton.SetClick(SceneManager.Exists(SceneName.Option) ? () => SceneLink.Open(SceneName.Option) : OpenSounds);
        noticeButton.SetClick(() => FirstLoginManager.I.OpenNoticeDialog(isAutoOpen: false));
        loginBonusButton.SetClick(FirstLoginManager.I.LoginBonusDialog.OpenDialog);
        offlineRewardButton.SetClick(FirstLoginManager.I.OffRewardDialog.OpenDialog);
        messageBoxButton.SetClick(() => Leave(messageBoxManager.OnOpen));
    }

    static void Leave(Action completed) => Director.I.Fade.FadeOut(completed, FadeManager.FadeTime, isMark: true);

    void OpenSounds()
    {
        var dialog = soundDialogPfb.Copy(CommonBehaviourManager.I.CanvasFront);
        dialog.SetCloseAction(dialog.Object.Destroy);
        dialog.OpenDialog();
    }
}
