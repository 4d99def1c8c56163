namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Stands where the main menu will be: a title and one button, which starts the first world.</summary>
public sealed class TitleScreen : Component
{
    const int FirstWorld = 1, FirstDifficulty = 1;

    [Field] CommonButton play;

    protected override void OnCreated()
    {
        // Covered until all is ready.
        Director.I.Fade.FadeOut(null, 0, false);
        play.SetClick(Play);
    }

    protected override void OnStarted()
    {
        if (DataStore.DataBreak.ExistsFile())
        {
            Director.I.Fade.FadeIn(() => Director.I.Dialog.OpenSaveDataBreakDialog(), FadeManager.FadeTime);
            return;
        }
        if (!NewPlayer.Exists)
            NewPlayer.Create();
        DataStore.UserFlag.SetFileDownloadedStatus(true);
        var sound = Director.I.Sound;
        sound.SetBgmVolume(DataStore.User.GetBgmVolume());
        sound.SetSeVolume(DataStore.User.GetSeVolume());
        sound.RegisterBgm(BgmDefine.MainMenu);
        sound.LoadCommonSound(() => sound.PlayMainBgm(BgmDefine.MainMenu));
        Director.I.Fade.FadeIn(null, FadeManager.FadeTime * 2);
    }

    static void Play() => Director.I.Fade.FadeOut(() =>
    {
        Director.I.TempData.Add(TempKey.MainMenuToBattle, (FirstWorld, FirstDifficulty, StageKind.NormalStage));
        Director.I.Scene.ChangeScene(SceneName.Battle, true);
    }, FadeManager.FadeTime, true);
}
