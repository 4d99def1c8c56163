/*
 * Runs the start of the menu as a chain: the enum gives the order, and the dictionary gives the
 * action for each value. CreateProgression has to fill the dictionary before the first
 * NextProgression, which then moves nowProgress up by one and runs what it finds. No loop drives
 * this, so a step that neither calls NextProgression nor passes it on as a callback ends the
 * chain. All state is static, which lets other classes go on without holding the menu.
 */
namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

// The steps in their order. Each ends by starting the next one, or leaves the menu.
public sealed partial class MainMenuAsyncManager
{
    static readonly Dictionary<Progress, Action> progressDictionary = [];
    /// <summary>
    /// Outlives the menu that set it, and keeps its last value until CreateProgression puts it back
    /// to None.
    /// </summary>
    static Progress nowProgress;

    /// <summary>Whose steps these are.</summary>
    static MainMenuAsyncManager? menu;

    /// <summary>
    /// The order of the values is the order of the steps, so moving one moves its step. A new value
    /// needs an entry in the dictionary too: without one, NextProgression would step onto it, find
    /// nothing to run, and the chain would stop there.
    /// </summary>
    public enum Progress
    {
        None, Login, UserDataDelete, ModelChange, AppDataMaintenance, LanguageInitialization, TermsOfService, InputName, TutorialBattle,
        FileDownload, SoundLoad, CreatUserAndLogin, TutorialManagerInit, HeaderInit, CheckClearBonus, SuspendDataAnalysis, MainMenuInit,
        SocailSignIn, TutorialManagerSet, SecondOfferwall, PresentCheck, FirstLogin, UpDateNewWorld, TutorialDataCheck, BackUp, ClearBonus,
        ChangeStaminaMedal1, ReviewDialog, TutorialOpenDialog, NewWorld, NewWorldDifficulty, NewEventStage, ShowFirstLogin, CheckDailyPack,
        PresentDialog, MessageForcedReceiptDialog, AlliancePointCalculation, RemakeExperience, RankUpCompensation, CheckMessageBox,
        CheckOfflineRewardDialog, TutorialPresentDialog, SuspendDataDialog, ChangeStaminaMedal2, StartTutorial, CheckDateChange, Last,
    }

    /// <summary>Whether there is still something to do or to tell before the player is left alone.</summary>
    public static bool IsUnderWay => nowProgress is > Progress.None and < Progress.Last;

    /// <summary>The present step is done. After the last one this does nothing, nor if the menu has gone meanwhile, as after a failure.</summary>
    public static void NextProgression()
    {
        if (!menu.IsAlive())
            return;
        // Counted up before the step runs, because a step with nothing to do calls this method
        // again from inside itself. A call after Last only counts further, and IsUnderWay stays
        // false.
        nowProgress++;
        if (progressDictionary.TryGetValue(nowProgress, out var step))
            step();
    }

    /// <summary>Goes on from another step.</summary>
    public static void CustomizeProgression(Progress progress)
    {
        // The chain goes on from here, not from where it was: back at LanguageInitialization, the
        // next step is TermsOfService again. The value needs an entry, as the indexer throws for
        // None.
        nowProgress = progress;
        progressDictionary[progress]();
    }

    /// <summary>
    /// Only fills the dictionary; the order of these lines has no effect on the order of the steps.
    /// Method groups such as MainMenuManager.I.Init take their object right now, so the managers
    /// must exist by the time the menu starts, while the lambdas look theirs up when the step runs.
    /// </summary>
    void CreateProgression()
    {
        menu = this;
        nowProgress = Progress.None;
        // Drops the actions bound to an earlier menu and its managers.
        progressDictionary.Clear();
        progressDictionary[Progress.Login] = CheckLogin;
        progressDictionary[Progress.UserDataDelete] = CheckUserDataDelete;
        progressDictionary[Progress.ModelChange] = CheckModelChange;
        progressDictionary[Progress.AppDataMaintenance] = CheckAppData;
        progressDictionary[Progress.LanguageInitialization] = LanguageDialog;
        progressDictionary[Progress.TermsOfService] = ShowTermsOfService;
        progressDictionary[Progress.InputName] = CreateUserName;
        progressDictionary[Progress.TutorialBattle] = ToTutorialBattle;
        progressDictionary[Progress.FileDownload] = CheckFileDownload;
        progressDictionary[Progress.SoundLoad] = SoundLoad;
        progressDictionary[Progress.CreatUserAndLogin] = CheckCreatUserData;
        progressDictionary[Progress.HeaderInit] = MainMenuManager.I.HeaderInit;
        progressDictionary[Progress.MainMenuInit] = MainMenuManager.I.Init;
        // Doesn't wait for the sign-in: the next step starts as soon as the call returns.
        progressDictionary[Progress.SocailSignIn] = () =>
        {
            Director.I.Achievement.AutoSignIn(null);
            NextProgression();
        };
        progressDictionary[Progress.SecondOfferwall] = () => AdManager.GetWebOfferwallReward(NextProgression);
        progressDictionary[Progress.PresentCheck] = CheckPresent;
        progressDictionary[Progress.FirstLogin] = CheckFirstLogin;
        progressDictionary[Progress.PresentDialog] = OpenPresentDialog;
        progressDictionary[Progress.MessageForcedReceiptDialog] = OpenMessageForcedReceiptDialog;
        progressDictionary[Progress.AlliancePointCalculation] = AlliancePointCalculation;
        progressDictionary[Progress.RemakeExperience] = CheckExperience;
        progressDictionary[Progress.RankUpCompensation] = RankUpCompensation;
        progressDictionary[Progress.CheckMessageBox] = CheckMessageBox;
        // The chain ends here, so nothing has to call NextProgression afterwards.
        progressDictionary[Progress.Last] = Director.I.Ad.GetOfferwallCurrencyBalance;
        AddHome(MainMenuManager.I.HomeManager);
        AddTutorials(MainMenuTutorialManager.I);
        AddFirstLogin(FirstLoginManager.I);
    }

    /// <summary>
    /// Methods that take a callback are given NextProgression; those entered directly have to go on
    /// by themselves. The same holds for the home and the tutorials.
    /// </summary>
    static void AddFirstLogin(FirstLoginManager day)
    {
        progressDictionary[Progress.BackUp] = () => day.CheckUploadSaveData(isBackGround: true, NextProgression);
        progressDictionary[Progress.ShowFirstLogin] = day.ShowFirstLogin;
        progressDictionary[Progress.CheckDailyPack] = () => day.CheckDailyPack(NextProgression);
        progressDictionary[Progress.CheckOfflineRewardDialog] = day.CheckOfflineRewardDialogOpen;
        progressDictionary[Progress.CheckDateChange] = day.StartDateCheckTimer;
    }

    static void AddHome(HomeManager home)
    {
        progressDictionary[Progress.CheckClearBonus] = home.CheckClearBonus;
        progressDictionary[Progress.SuspendDataAnalysis] = home.SuspendDataAnalysis;
        progressDictionary[Progress.UpDateNewWorld] = home.CheckMasterDtaUpDateNewWorld;
        progressDictionary[Progress.ClearBonus] = home.ClearBonusDialog;
        // One method can serve two places because NextProgression goes by nowProgress: after the
        // first run comes ReviewDialog, after the second StartTutorial.
        progressDictionary[Progress.ChangeStaminaMedal1] = progressDictionary[Progress.ChangeStaminaMedal2] = home.ChangeStaminaMedal;
        progressDictionary[Progress.ReviewDialog] = home.CheckNeedReview;
        progressDictionary[Progress.NewWorld] = home.OpenWorldDirecting;
        progressDictionary[Progress.NewWorldDifficulty] = home.OpenDifficultyDialog;
        progressDictionary[Progress.NewEventStage] = home.OpenEventStageDialog;
        progressDictionary[Progress.SuspendDataDialog] = home.SuspendDataDialog;
    }

    static void AddTutorials(MainMenuTutorialManager tutorials)
    {
        progressDictionary[Progress.TutorialManagerInit] = tutorials.Init;
        progressDictionary[Progress.TutorialManagerSet] = tutorials.SetAction;
        progressDictionary[Progress.TutorialDataCheck] = () => tutorials.CheckOpen(NextProgression);
        progressDictionary[Progress.TutorialOpenDialog] = () => tutorials.ShowOpenDialog(NextProgression);
        progressDictionary[Progress.TutorialPresentDialog] = tutorials.CheckAndOpenPresentDialog;
        progressDictionary[Progress.StartTutorial] = tutorials.StartTutorial;
    }
}
