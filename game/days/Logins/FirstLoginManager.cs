namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Begins the day of a player.</summary>
public sealed class FirstLoginManager : SingletonComponent<FirstLoginManager>
{
    [Field] LoginBonusDialog loginBonusDialog;
    [Field] OfflineRewardDialog offlineRewardDialog;

    public LoginBonusDialog LoginBonusDialog => loginBonusDialog;
    public OfflineRewardDialog OffRewardDialog => offlineRewardDialog;
    public bool IsFirstLogin { get; set; }
    public bool IsFirstLoginCompleted => throw new NotImplementedException();
    public void CheckFirstLogin() => throw new NotImplementedException();
    public void FirstLogin() => throw new NotImplementedException();
    public void OnFadeInCompleted() => throw new NotImplementedException();
    public void ShowFirstLogin() => throw new NotImplementedException();
    public void OpenNoticeDialog(bool isAutoOpen) => throw new NotImplementedException();
    public void CheckOfflineRewardDialogOpen() => throw new NotImplementedException();
    public void StartDateCheckTimer() => throw new NotImplementedException();
    public void CheckReLogin() => throw new NotImplementedException();
    public void CheckUploadSaveData(bool isBackGround, Action? completed) => throw new NotImplementedException();
    public void CheckDailyPack(Action? nextAction) => throw new NotImplementedException();
}
