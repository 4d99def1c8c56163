namespace Tessaron.MainMenu;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.UserDataDelete;
using Tessaron.Util;

// Steps 1 to 4: whether the player may come in at all.
public sealed partial class MainMenuAsyncManager
{
    [Field] LoginFade loginFadePfb;
    [Field] UserDataDeleteManager userDataDeleteManagerPfb;
    [Field] ModelChangeCancelDialog modelChangeCancelDialogPfb;

    /// <summary>Null where no login is due.</summary>
    LoginFade? loginFade;

    void CheckLogin()
    {
        isAlreadyLoggedin = Director.I.TempData.Get(TempKey.IsLogin, false) && Director.I.TempData.Get(TempKey.LoginDate, DateTime.MinValue) == Today;
        if (isAlreadyLoggedin)
            defaultFade = Cover();
        else
        {
            loginFade = loginFadePfb.Copy(Front);
            loginFade.FadeOut();
            loginFade.SetProgressr(0, LoginText(0));
            loginFade.SetProgressSliderActive(false);
            AddCooperationAchievements();
        }
        Director.I.Fade.FadeIn(null, 0);
        Director.I.TempData.Add(TempKey.IsLogin, true);
        TellOfMending();
    }

    /// <summary>The disk may have damaged files since the last time.</summary>
    static void TellOfMending()
    {
        string? news = DataStore.Mending.RestoredTime is { } time
            ? string.Format(
                Texts.Find("ErrorMessageList/Mending_Back")!, time.ToOffset(Time.Date.Offset).ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture))
            : DataStore.Mending.IsClimbLost ? Texts.Find("ErrorMessageList/Mending_Climb") : null;
        if (news == null)
            NextProgression();
        else
            Director.I.Dialog.OpenDialog(null, news, OkText, () =>
            {
                DataStore.Mending.ForgetNews();
                NextProgression();
            });
    }

    /// <summary>What counts for missions of our other games.</summary>
    static void AddCooperationAchievements()
    {
        Add(MyCooperationMissionKind.CompletedTutorial);
        var stages = DataStore.Stage.GetAllStage(StageKind.NormalStage, 0);
        if (IsCleared(5))
            Add(MyCooperationMissionKind.ClearWorld_005);
        if (IsCleared(10))
            Add(MyCooperationMissionKind.ClearWorld_010);

        bool IsCleared(int world) => stages.Exists(stage => stage.Id == world && stage is { Difficulty: 1, ClearCount: > 0 });

        static void Add(MyCooperationMissionKind mission)
        {
            var (id, type) = Define.GetMyCooperationMissionInfo(mission);
            DataStore.Cooperation.AddCooperationAchievement(id, type);
        }
    }

    /// <summary>Whoever wants to be forgotten waits here until the server has done so, and comes back to the title in any case.</summary>
    void CheckUserDataDelete()
    {
        if (DataStore.User.GetUserDataDeleteFlag())
            userDataDeleteManagerPfb.Copy(Front).StartCheckUserSaveDataDeletingStatus();
        else
            NextProgression();
    }

    /// <summary>An account on its way to another device is played by nobody.</summary>
    void CheckModelChange()
    {
        if (!DataStore.User.GetAccountLock() || DataStore.User.GetTransferId() == "")
        {
            AccountMove.Complete(NextProgression);
            return;
        }
        var dialog = modelChangeCancelDialogPfb.Copy(Front);
        dialog.OpenDialog();
        dialog.SetCancelCallBack(NextProgression);
        // Whoever still clicks on the title doesn't call it back: what he has noted for the other device would be worth nothing.
        dialog.StartRoutine(InputPause.OutlastSurprise());
    }

    static void CheckAppData()
    {
        BeginLoading();
        AppRestClient.GetAppData(data =>
        {
            Director.I.Dialog.EndLoading();
            if (data.IsMaintenance)
                OpenMaintenanceDialog(data.MaintenanceDescription);
            else if (IsOutdated(data.Version))
                Director.I.Dialog.OpenDialog(
                    null, Localization.GetText(LocalizeSheet.MainMenu, "AppUpdateToStore", -1),
                    OkText, () => Links.Open(UrlDefine.Store), isClose: false);
            else
            {
                Director.I.Ad.SetAdPlatform(data.RewardType);
                Director.I.Ad.InitReward();
                NextProgression();
            }
        }, null);
    }

    /// <summary>The mark turns until somebody ends it, whatever calls come and go.</summary>
    static void BeginLoading()
    {
        Director.I.Dialog.ShowLoadingDialogManual();
        Director.I.Dialog.IsLoadingManual = true;
    }

    static void OpenMaintenanceDialog(LocalizeText description) => Director.I.Dialog.OpenDialog(
        Localization.GetText(LocalizeSheet.ErrorMessageList, "CommonList", 11), description.NowText, OkText,
        () => Director.I.Fade.FadeOut(() => Director.I.Scene.ChangeScene(SceneName.Splash, true), FadeManager.FadeTime, isMark: true), isClose: false);

    /// <summary>A version that can't be read keeps nobody out.</summary>
    static bool IsOutdated(string newest)
    {
        try
        {
            return Define.CalcVersion(Define.AppVersion) < Define.CalcVersion(newest);
        }
        catch (FormatException)
        {
            return false;
        }
    }

    static string OkText => Localization.GetText(LocalizeSheet.Common, "CommonList", 13);

    static string LoginText(int index) => Localization.GetText(LocalizeSheet.MainMenu, "LoginLoad", index);
}
