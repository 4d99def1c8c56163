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
        BindScene(pvpTopButton, SceneName.PvpTop);
        BindScene(friendButton, SceneName.Friend);
        if (SceneManager.Exists(SceneName.Option))
            BindScene(optionButton, SceneName.Option);
        else
            optionButton.SetClick(OpenSounds);
        // To come: mail, news, the bonus of the day and what gathered while the player was away.
        foreach (var button in (ReadOnlySpan<CommonButton>)[messageBoxButton, noticeButton, offlineRewardButton, loginBonusButton])
            button.SetClick(() => Director.I.Dialog.OpenTipsDialog());
    }

    static void BindScene(CommonButton button, SceneName scene) => button.SetClick(() =>
    {
        if (SceneManager.Exists(scene))
            Leave(() => Director.I.Scene.ChangeScene(scene, true));
        else
            Director.I.Dialog.OpenTipsDialog();
    });

    static void Leave(Action completed) => Director.I.Fade.FadeOut(completed, FadeManager.FadeTime, isMark: true);

    void OpenSounds()
    {
        var dialog = soundDialogPfb.Copy(CommonBehaviourManager.I.CanvasFront);
        dialog.SetCloseAction(dialog.Object.Destroy);
        dialog.OpenDialog();
    }
}
