/*
 * Gets the game ready behind a covered screen, then lets the player start a battle. OnStarted asks
 * for the manifest and, if needed, runs the download; both ways lead to Begin, which creates a
 * missing player, starts the sound and uncovers the title. Damaged data ends this early with a
 * dialog.
 */
namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;

/// <summary>Stands where the main menu will be: a title, two heroes, and a button that starts the first world.</summary>
public sealed class TitleScreen : Component
{
    const int FirstWorld = 1, FirstDifficulty = 1;

    [Field] CommonButton play;
    [Field] SceneObject canvas;
    [Field] FileDownloadDialog download;
    [Field] HeroChoice heroChoice;

    protected override void OnCreated()
    {
        // Covered until all is ready.
        Director.I.Fade.FadeOut(null, 0, isMark: true);
        play.SetClick(Play);
    }

    protected override void OnStarted()
    {
        if (DataStore.DataBreak.ExistsFile())
        {
            Director.I.Fade.FadeIn(() => Director.I.Dialog.OpenSaveDataBreakDialog(), FadeManager.FadeTime);
            return;
        }
        AppRestClient.GetManifest(manifest =>
        {
            if (FileDownloader.IsNeeded(manifest))
                download.Copy(canvas).Run(Begin);
            else
                Begin();
        }, null);
    }

    /// <summary>All tables are here.</summary>
    void Begin()
    {
        // Has to wait for the tables, since a new player is built with texts and weapons. Without
        // an account, only the game data is written.
        if (!NewPlayer.Exists)
            NewPlayer.Create();
        heroChoice.Begin();
        // MainMenuAsyncManager reads this flag to choose between downloaded sounds and built-in
        // ones.
        DataStore.UserFlag.SetFileDownloadedStatus(true);
        var sound = Director.I.Sound;
        sound.SetBgmVolume(DataStore.User.GetBgmVolume());
        sound.SetSeVolume(DataStore.User.GetSeVolume());
        sound.RegisterBgm(BgmDefine.MainMenu);
        sound.LoadCommonSound(() => sound.PlayMainBgm(BgmDefine.MainMenu));
        Director.I.Fade.FadeIn(null, FadeManager.FadeTime * 2);
    }

    /// <summary>
    /// The choice of world, difficulty and stage kind is stored before the scene changes, once the
    /// screen is dark.
    /// </summary>
    static void Play() => Director.I.Fade.FadeOut(() =>
    {
        Director.I.TempData.Add(TempKey.MainMenuToBattle, (FirstWorld, FirstDifficulty, StageKind.NormalStage));
        Director.I.Scene.ChangeScene(SceneName.Battle, true);
    }, FadeManager.FadeTime, true);
}
