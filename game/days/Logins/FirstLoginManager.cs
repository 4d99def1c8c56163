namespace Tessaron.MainMenu;

using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;

/// <summary>Begins the player's day: with news, a stamp, and all that can be done again. In the menu it notices when the next one comes.</summary>
public sealed partial class FirstLoginManager : SingletonComponent<FirstLoginManager>
{
    /// <summary>With so much gathered gold, the first login of a day offers it.</summary>
    public static int OfflineRewardGold = 3000;

    /// <summary>Seconds between two looks at the calendar.</summary>
    const float DateCheckTime = 300;

    /// <summary>Seconds from the player's return to such a look: the clock doesn't know at once how long a window was minimised.</summary>
    const float ReturnTime = 0.1f;

    [Field] LoginBonusDialog loginBonusDialog;
    [Field] OfflineRewardDialog offlineRewardDialog;

    /// <summary>Null until they were fetched.</summary>
    List<NoticeData>? noticeDataList;

    bool isFadeInCompleted, isServerLoadCompleted, isReadyReLogin;

    /// <summary>Whether the way into the menu has come to where the day begins.</summary>
    bool isDue;

    /// <summary>Whether this start of the menu is the first one of the day.</summary>
    public bool IsFirstLogin { get; set; }

    public bool IsFirstLoginCompleted => isFadeInCompleted && isServerLoadCompleted;
    public LoginBonusDialog LoginBonusDialog => loginBonusDialog;
    public OfflineRewardDialog OffRewardDialog => offlineRewardDialog;

    const string WeekPage = "week.html";

    /// <summary>By the clock of the server.</summary>
    static DateTime Today => UtilTime.ToDateTime(Director.I.UserCommon.GetNowTime()).Date;

    public void CheckFirstLogin()
    {
        IsFirstLogin = DataStore.Login.GetLogin();
        loginBonusDialog.Init(IsFirstLogin);
        offlineRewardDialog.Init();
        if (DataStore.Login.GetResetWeekly())
            DataStore.Commit(() =>
            {
                MainMenuManager.I.MissionManager.ResetWeekly();
                DataStore.Login.DisableResetWeekly();
            });
        if (!IsFirstLogin)
        {
            MainMenuAsyncManager.NextProgression();
            return;
        }
        DataStore.UserFlag.SetBackUp(true);
        Director.I.Dialog.ShowLoadingDialogManual();
        Director.I.Dialog.IsLoadingManual = true;
        FetchNotices(() =>
        {
            isServerLoadCompleted = true;
            Director.I.Dialog.EndLoading();
            MainMenuAsyncManager.NextProgression();
        });
    }

    /// <summary>The player sees the menu.</summary>
    public void OnFadeInCompleted()
    {
        isFadeInCompleted = true;
        FirstLogin();
    }

    public void ShowFirstLogin()
    {
        if (!IsFirstLogin)
        {
            MainMenuAsyncManager.NextProgression();
            return;
        }
        isDue = true;
        FirstLogin();
    }

    /// <summary>Begins the day once the player can see it, and only once.</summary>
    public void FirstLogin()
    {
        if (!isDue || !IsFirstLoginCompleted)
            return;
        isDue = false;
        ItemPatternBehaviourManager.I.Commit(() =>
        {
            DataStore.Login.SetLogin(false);
            MainMenuManager.I.MissionManager.ResetDaily();
            DataStore.User.SetStaminaAdvertisementCount(0);
            DataStore.User.SetStaminaAdvertisementTime(0);
            if (DataStore.PvpBattle.GetPvpData() is { IsPvpEntry: true } duels)
            {
                duels.IsDailyReward = false;
                DataStore.PvpBattle.SavePvpData(duels);
            }
            DataStore.Item.SetDailyGemReward(true);
            DataStore.Item.SetDailyGoldReward(true);
            loginBonusDialog.Reward();
        });
        MainMenuManager.I.MissionManager.UpdateData();
        loginBonusDialog.OpenDialog();
        loginBonusDialog.SetCloseAction(() =>
        {
            loginBonusDialog.SetCloseAction(null);
            // Newcomers have enough to read.
            if (MainMenuTutorialManager.I.CheckToGachaPresentDialogTutorial())
                OpenNoticeDialog(isAutoOpen: true);
            else
                MainMenuAsyncManager.NextProgression();
        });
    }

    /// <summary>Shows the news, a page each.</summary>
    /// <param name="isAutoOpen">Whether the way into the menu goes on afterwards.</param>
    public void OpenNoticeDialog(bool isAutoOpen)
    {
        if (noticeDataList == null)
            FetchNotices(() => ShowNotices(isAutoOpen));
        else
            ShowNotices(isAutoOpen);
    }

    public void CheckOfflineRewardDialogOpen()
    {
        if (!IsFirstLogin || offlineRewardDialog.DecisionOfflineReward(null).Gold < OfflineRewardGold)
        {
            MainMenuAsyncManager.NextProgression();
            return;
        }
        offlineRewardDialog.OpenDialog();
        StartRoutine(InputPause.OutlastSurprise());
        offlineRewardDialog.SetOnceCloseAction(MainMenuAsyncManager.NextProgression);
    }

    public void StartDateCheckTimer()
    {
        StartRoutine(WatchDate());
        MainMenuAsyncManager.NextProgression();
    }

    /// <summary>On a new day the player has to come in anew.</summary>
    public void CheckReLogin()
    {
        var loginDate = Director.I.TempData.Get(TempKey.LoginDate, DateTime.MinValue);
        if (loginDate == DateTime.MinValue || loginDate == Today || isReadyReLogin)
            return;
        isReadyReLogin = true;
        Director.I.Dialog.OpenDialog(
            null, Localization.GetText(LocalizeSheet.MainMenu, "DateChange_ReLogin"), Localization.GetText(LocalizeSheet.Common, "CommonList", 13),
            static () => Director.I.Fade.FadeOut(static () => Director.I.Scene.ChangeScene(SceneName.Splash, true), FadeManager.FadeTime, isMark: true));
    }

    /// <summary>Sends a backup to the server if one is due.</summary>
    /// <param name="isBackGround">Whether the player goes on meanwhile.</param>
    public void CheckUploadSaveData(bool isBackGround, Action? completed)
    {
        if (!DataStore.UserFlag.GetBackUp())
        {
            completed?.Invoke();
            return;
        }
        if (isBackGround)
            completed?.Invoke();
        else
        {
            Director.I.Dialog.ShowLoadingDialogManual();
            Director.I.Dialog.IsLoadingManual = true;
        }
        if (DataStore.User.GetAppVersion() != Define.AppVersion)
            DataStore.User.SetAppVersion(Define.AppVersion);
        int mark = DataStore.UserFlag.BackUpMark;
        UserRestClient.UploadSaveData(() =>
        {
            // What has changed meanwhile isn't in it.
            if (mark == DataStore.UserFlag.BackUpMark)
                DataStore.UserFlag.SetBackUp(false);
            if (isBackGround)
                return;
            Director.I.Dialog.EndLoading();
            completed?.Invoke();
        }, null, isBackGround);
    }

    protected override void OnFocus(bool focused)
    {
        if (focused)
            StartRoutine(LookSoon());
    }

    protected override void OnPause(bool paused)
    {
        if (!paused)
            StartRoutine(LookSoon());
    }

    IEnumerator<Wait> LookSoon()
    {
        yield return Wait.RealSeconds(ReturnTime);
        CheckReLogin();
    }

    IEnumerator<Wait> WatchDate()
    {
        while (true)
        {
            yield return Wait.RealSeconds(DateCheckTime);
            CheckReLogin();
        }
    }

    /// <param name="completed">Comes without news, too: nobody is kept out because there are none. Never after the menu was left.</param>
    void FetchNotices(Action completed) => AppRestClient.GetNoticeInfo(
        notices =>
        {
            long now = Director.I.UserCommon.GetNowTime();
            noticeDataList = [.. notices.Where(notice => notice.StartDate <= now && now < notice.EndDate).OrderBy(notice => notice.Priority)];
            if (this.IsAlive())
                completed();
        },
        code => Director.I.Dialog.OpenErrorDialog(code).AddCloseAction(() =>
        {
            if (this.IsAlive())
                completed();
        }));

    void ShowNotices(bool isAutoOpen)
    {
        var pages = (noticeDataList ?? [])
            .Select(notice => (Type: notice.IsFullScreen ? WebViewType.FullScreen : WebViewType.Normal, Address: UrlDefine.FindPage(UrlDefine.InformationPath, notice.Path.NowText)))
            .Where(page => page.Address != null).ToList();
        // Whoever asks for news finds at least what this week brings.
        if (pages.Count == 0 && !isAutoOpen)
            pages.Add((WebViewType.Normal, UrlDefine.FindPage(UrlDefine.InformationPath, WeekPage)));
        if (pages.Count == 0)
        {
            if (isAutoOpen)
                MainMenuAsyncManager.NextProgression();
            return;
        }
        var dialogs = Director.I.Dialog;
        dialogs.ClearWebViewData();
        foreach (var (type, address) in pages)
            dialogs.AddWebViewData(type, address!);
        dialogs.OpenWebViewList();
        if (isAutoOpen)
            dialogs.SetWebViewLastCloseCallback(() =>
            {
                dialogs.SetWebViewLastCloseCallback(null);
                MainMenuAsyncManager.NextProgression();
            });
    }
}
