namespace Tessaron.MainMenu;

using System.Globalization;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Util;
using Tessaron.Weapon;

// Step 11: a new player gets an account, and everybody logs in.
public sealed partial class MainMenuAsyncManager
{
    /// <summary>The server's number for a list of friends that is there already.</summary>
    const int FriendsExist = 40021;

    /// <summary>The calls in their order, each with what the bar shows meanwhile.</summary>
    static readonly (float Progress, int Text, Action<Action> Send)[] registration =
    [
        (0.2f, 1, next => AppRestClient.Login(next, null)),
        (0.3f, 2, next => UserRestClient.UpdateRank(DataStore.User.GetUserRank(), next, null, isBackGround: false)),
        (0.4f, 3, next => UserRestClient.UpdateCombatPoint(DataStore.User.GetUserCombatPoint(), next, null, isBackGround: false)),
        (0.5f, 4, next => UserRestClient.UpdateLocalizeType(DataStore.User.GetLocalize(), next, null)),
        (0.6f, 6, next => DeckRestClient.SaveDeckInfo(next, null, isBackGround: false)),
        (0.7f, 7, next => UserRestClient.ChangeComment(DataStore.User.GetUserComment(), next, null)),
        (0.8f, 8, InitializeFriend),
    ];

    /// <summary>When the game asked the server to log the player in, in seconds since its start.</summary>
    double loginStart;

    /// <summary>Null if the player was logged in already.</summary>
    DateTime? loginDate;

    void CheckCreatUserData()
    {
        InitView();
        if (isAlreadyLoggedin)
        {
            NextProgression();
            return;
        }
        loginStart = Time.RealNow;
        // The bar tells of every call, so nothing else has to.
        Director.I.Dialog.EndLoading();
        Director.I.Dialog.IsLoadingManual = true;
        Director.I.BackKey.SetEnabled(false);
        loginFade!.SetProgressSliderActive(true);
        loginFade.SetTitleSkeletonStart();
        loginFade.SetProgressrAni(0.1f, LoginText(0));
        if (!isAccountCreated)
            UserRestClient.CreateUser(DataStore.User.GetUserName(), account =>
            {
                NewPlayer.Create(account.Id, account.Password);
                isAccountCreated = true;
                Director.I.Tracking.SetAnalyticsUserId();
                ServerDataRegister();
            }, null);
        else if (!DataStore.User.GetUserCreation())
            ServerDataRegister();
        else
            AppRestClient.Login(OnLoginCompleted, ExplainRefusal);
    }

    /// <summary>Nobody logs in to an account that was deleted, also if the game couldn't read that it was: the next start ends the deletion then.</summary>
    static void ExplainRefusal(int errorCode)
    {
        if (errorCode != AccountMove.WrongLogin)
        {
            AccountMove.ExplainRefusal(errorCode);
            return;
        }
        AppRestClient.GetUserSaveDataDeletingStatus(status =>
        {
            if (status == DeletingStatus.Succeeded)
                DataStore.User.SaveUserDataDeleteFlag(true);
            AccountMove.ExplainRefusal(errorCode);
        });
    }

    /// <summary>Whoever leaves the menu before this logs in again.</summary>
    void CheckFirstLogin()
    {
        if (loginDate is { } date)
            Director.I.TempData.Add(TempKey.LoginDate, date);
        FirstLoginManager.I.CheckFirstLogin();
    }

    void InitView()
    {
        if (!isAccountCreated)
            return;
        ItemPatternBehaviourManager.I.Init();
        WeaponBehaviourManager.I.Init();
        MainMenuManager.I.HomeManager.Init();
    }

    /// <summary>Tells the server all about a new player. If that is interrupted, the next start begins it again.</summary>
    void ServerDataRegister()
    {
        InitView();
        Register(0);
    }

    void Register(int call)
    {
        if (call == registration.Length)
        {
            DataStore.User.SetUserCreation(true);
            OnLoginCompleted();
            return;
        }
        var (progress, text, send) = registration[call];
        loginFade!.SetProgressrAni(progress, LoginText(text));
        send(() => Register(call + 1));
    }

    static void InitializeFriend(Action completed) => FriendRestClient.InitializeFriend(completed, code =>
    {
        if (code == FriendsExist)
            completed();
        else
            RestClient.ErrorReturnTop(null, code.ToString(CultureInfo.InvariantCulture));
    });

    void OnLoginCompleted()
    {
        loginFade!.SetProgressrAni(0.9f, LoginText(8));
        // An account that came from another device may not have said so yet.
        AccountMove.Complete(StartStatus);
    }

    void StartStatus()
    {
        var status = Director.I.UserCommon;
        status.Init();
        if (status.IsStaminaInit)
            OnStatusKnown();
        else
            status.InitStamina(OnStatusKnown);
    }

    void OnStatusKnown()
    {
        Director.I.Dialog.EndLoading();
        Director.I.BackKey.SetEnabled(true);
        // The clock may be known only now, and midnight may have passed since: the login belongs to the day before.
        loginDate = UtilTime.ToDateTime(Director.I.UserCommon.GetNowTime() - (long)(Time.RealNow - loginStart)).Date;
        NextProgression();
        loginFade!.SetProgressr(1, LoginText(9));
        loginFade.FadeIn(() => EndCover(loginFade.Object), LoginFade.FadeTime);
    }
}
