/*
 * Builds the settings sheet and holds what its other sections share: the loading dialog, the error
 * dialog and the way to another scene. OnCreated prepares fade, sound and version text and then
 * calls Initialize, which runs the Bind method of each section. OnStarted adds the privacy
 * button's check, which has to wait for an answer.
 */
namespace Tessaron.Option;

using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.UserDataDelete;
using Tessaron.Util;

/// <summary>The settings: all that players can change, look up or take with them, on one sheet.</summary>
public sealed partial class OptionManager : SingletonComponent<OptionManager>
{
    [Field] ScrollView scrollRect;
    [Field] Label versionText;
    [Field] BackButton backButton;
    [Field] CommonButton userDataDeleteButton;
    [Field] UserDataDeleteManager userDataDeleteManager;

    /// <summary>For as long as several calls take.</summary>
    static void BeginLoading()
    {
        // Whoever calls this has to call EndLoading after the last request, as TakeName and Pack
        // do.
        Director.I.Dialog.ShowLoadingDialogManual();
        Director.I.Dialog.IsLoadingManual = true;
    }

    static void OpenErrorDialog(int errorCode) => Director.I.Dialog.OpenErrorDialog(errorCode);

    /// <summary>
    /// The scene changes in the fade's callback, when the screen is already dark.
    /// </summary>
    static void Leave(SceneName scene) =>
        Director.I.Fade.FadeOut(() => Director.I.Scene.ChangeScene(scene, true), FadeManager.FadeTime, isMark: true);

    protected override void OnCreated()
    {
        base.OnCreated();
        Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
        CommonBehaviourManager.I.Init();
        Director.I.Sound.RegisterBgm(BgmDefine.StaffCredits);
        Director.I.Sound.LoadSound();
        versionText.Text = UserCommonManager.GetVersionText();
        Initialize();
    }

    protected override void OnStarted() => StartRoutine(ShowPrivacy());

    /// <summary>Two minutes of music are a lot to keep.</summary>
    protected override void OnDestroyed()
    {
        // The Director may be gone before this sheet when the game shuts down, so that is asked
        // before it is used.
        if (!Director.IsNull && Director.I.Sound.IsLoadedBgm(BgmDefine.StaffCredits))
            Director.I.Sound.ClearBgm(BgmDefine.StaffCredits);
    }

    void Initialize()
    {
        scrollRect.Changed = Director.I.Sound.ScrollOnValueChanged;
        BindGame();
        BindNotices();
        BindName();
        BindLanguage();
        BindModelChange();
        BindPages();
        BindLinks();
        BindCache();
        // The deletion starts whatever Deliver reports, unlike the issue of a transfer id, which
        // goes on only if everything was delivered.
        userDataDeleteButton.SetClick(() => PaidGoods.Deliver(_ => userDataDeleteManager.DeleteStart()));
        backButton.SetClick(OnClose);
        Director.I.BackKey.AddKeyCallback(Object, OnClose, true);
    }

    void OnClose() => Leave(SceneName.MainMenu);
}
