namespace Tessaron.Cooperation;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Tessaron.Util.Header;

/// <summary>Visits to other trees: the player's accounts in our other games, and the missions that they share with this one.</summary>
public sealed partial class CooperationManager : CooperationManageBase
{
    [Field] HeaderManager header;
    [Field] CommonButton helpButton, userIdButton;
    [Field] BackButton backButton;
    [Field] ItemPatternBehaviourManager itemPatternManager;

    /// <summary>The two pages.</summary>
    [Field] SceneObject linkageRoot, missionRoot;

    /// <summary>The confirmations and messages that are open.</summary>
    readonly List<CommonDialog> openDialogs = [];

    List<MasterCooperationMissionData> cooperationMissionMaster = [];

    /// <summary>The games as players of this language see them.</summary>
    List<MasterCooperationAppliData> languageAppliMaster = [];

    // As the server told them last.
    List<CooperationAppInfo> appInfos = [];
    CooperationMaintenanceInfo maintenanceInfo = new();

    Status currentStatus;
    bool isInit;

    public enum Status { Linkage, Mission }

    static DialogManager Dialog => Director.I.Dialog;

    public void ReturnMainMenu()
    {
        isInit = false;
        Director.I.Fade.FadeOut(() => Director.I.Scene.ChangeScene(SceneName.MainMenu, true), FadeManager.FadeTime, isMark: true);
    }

    /// <summary>Shows a page. The way back leads from the missions to the partners, and from there home.</summary>
    public void ChangeStatus(Status status)
    {
        currentStatus = status;
        linkageRoot.IsActiveSelf = status == Status.Linkage;
        missionRoot.IsActiveSelf = status == Status.Mission;
        var (page, back) = status == Status.Mission ? (missionRoot, (Action)ChangeLinkage) : (linkageRoot, ReturnMainMenu);
        backButton.SetClick(back);
        Director.I.BackKey.AddKeyCallback(page, back, true);
    }

    protected override void OnCreated()
    {
        itemPatternManager.Init();
        header.Init(true);
        helpButton.SetClick(() =>
        {
            Dialog.ClearWebViewData();
            Dialog.AddWebViewData(WebViewType.Normal, UrlDefine.CooperationHelp);
            Dialog.OpenWebViewList();
        });
        userIdButton.SetClick(() =>
        {
            GameLoop.Host.Clipboard = DataStore.User.GetId();
            Tell(24, 25);
        });
        BindMissions();
        ChangeStatus(Status.Linkage);
    }

    protected override void OnStarted()
    {
        userIdButton.SetText(Text(42, UserCommonManager.GetFormattedId(DataStore.User.GetId())));
        _ = Follow(Begin);
    }

    protected override void OnFocus(bool focused)
    {
        if (focused)
            UpdateInfoBackground();
    }

    static string Text(int term, params object[] values) => string.Format(Localization.GetText(LocalizeSheet.MainMenu, "Cooperation", term), values);

    static string CommonText(int term) => Localization.GetText(LocalizeSheet.Common, "CommonList", term);

    static void ShowLoading()
    {
        Dialog.IsLoadingManual = true;
        Dialog.ShowLoadingDialogManual();
    }

    /// <summary>Every visit logs in anew, and the first one makes the account.</summary>
    async Task Begin()
    {
        cooperationMissionMaster = DataStore.Cooperation.LoadMissionMaster();
        languageAppliMaster = DataStore.Cooperation.LoadAppliMaster().FindAll(row => row.Language == DataStore.User.GetLocalize());
        CreateLinkageScroll();
        ShowLoading();
        string password = DataStore.Cooperation.GetCooperationPassword();
        if (password == "")
        {
            (_, password) = await ApiCreateCooperationUser();
            DataStore.Cooperation.SetCooperationPassword(password);
        }
        if (!await ApiCooperationLogin(password, TellAndLeave) || !await ApiUpdateAchievement(TellAndLeave))
            return;
        (bool isKnown, maintenanceInfo) = await GetCooperationMaintenaceInfo(TellAndLeave);
        if (!isKnown)
            return;
        (isKnown, appInfos) = await GetAppList(TellAndLeave);
        if (!isKnown)
            return;
        ShowPartners();
        await ClaimLeftovers();
        Dialog.EndLoading();
        isInit = true;
        Director.I.Fade.FadeIn(ShowLeftovers, FadeManager.FadeTime);
    }

    /// <summary>The picture is still dark, and a dialog would lie below.</summary>
    void TellAndLeave(int code)
    {
        Director.I.Fade.FadeIn(null, 0);
        Dialog.OpenErrorDialog(code).AddCloseAction(ReturnMainMenu);
    }

    /// <summary>A message with one button.</summary>
    StandardCommonDialog Tell(int title, int body, string? button = null, Action? clicked = null) =>
        Track(Dialog.OpenDialog(Text(title), Text(body), button ?? CommonText(13), clicked));

    /// <summary>It goes when the player comes back from another game.</summary>
    StandardCommonDialog Track(StandardCommonDialog dialog)
    {
        openDialogs.Add(dialog);
        dialog.AddCloseAction(() => openDialogs.Remove(dialog));
        return dialog;
    }
}
