/*
 * Signs the player in to the platform and reports cleared worlds as achievements. AutoSignIn and
 * ManuallySignIn both end in OnSignIn, which on success loads the platform's achievements and lets
 * CatchUp report what is missing there. WorldClear reports a single world and also serves as
 * CatchUp's step. ShowAchievementsUI opens the platform's list, or first offers a sign-in through
 * a dialog.
 */
namespace Tessaron.Achievement;

using com.qorv.PlatformSocial;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Tells the platform which worlds the player has climbed. What was climbed without a profile is told at the next sign-in.</summary>
public sealed class AchievementManager : Component
{
    /// <summary>Each world is an achievement.</summary>
    const int Worlds = 10;

    /// <summary>At the start of the game, without a question.</summary>
    public void AutoSignIn(Action<bool>? callback)
    {
        // Someone already signed in gets true at once, and no catching up is started.
        if (SocialUtility.IsSignedIn())
            callback?.Invoke(true);
        else
            SocialUtility.AutoSignIn(isSignedIn => OnSignIn(isSignedIn, callback));
    }

    public void ManuallySignIn(Action<bool>? callback)
    {
        if (SocialUtility.IsSignedIn())
        {
            Tell("GPGSSignIn_Title", "GPGSAlreadySignIn_Body");
            callback?.Invoke(true);
        }
        else
            SocialUtility.ManuallySignIn(isSignedIn => OnSignIn(isSignedIn, callback));
    }

    public void ShowAchievementsUI()
    {
        if (SocialUtility.IsSignedIn())
        {
            SocialUtility.ShowAchievementsUI();
            return;
        }
        var offer = Tell("GPGSSignIn_Title", "GPGSSignIn_Body");
        // Closing the dialog accepts the offer. The back key declines it, so the action must be
        // taken off before CloseDialog, or closing would start the sign-in.
        offer.AddCloseAction(SignInAndShow);
        offer.SetAndroidBackKey(() =>
        {
            offer.ReduceCloseAction(SignInAndShow);
            offer.CloseDialog();
        });
    }

    /// <param name="callback">Not called for a world without an achievement.</param>
    public void WorldClear(int worldId, Action<bool>? callback)
    {
        // World 10 is reported, world 11 is passed over in silence. Progress 1 of 1 completes the
        // achievement in one report.
        if (worldId is >= 1 and <= Worlds)
            SocialUtility.ReportProgress(GetAchievementId(worldId), progressValue: 1, targetValue: 1, isReported =>
            {
                Log.Info(isReported ? "Successfully reported" : "Failed to report");
                callback?.Invoke(isReported);
            });
    }

    /// <summary>
    /// Reporting and comparing both use this id, so CatchUp recognises what WorldClear reported.
    /// </summary>
    static string GetAchievementId(int worldId) => string.Format(GameSettings.Current.WorldAchievement, worldId);

    static StandardCommonDialog Tell(string title, string body) => Director.I.Dialog
        .OpenNoButtonDialog(Localization.GetText(LocalizeSheet.Common, title, -1), Localization.GetText(LocalizeSheet.Common, body, -1));

    void SignInAndShow()
    {
        var dialogs = Director.I.Dialog;
        dialogs.IsLoadingManual = true;
        dialogs.ShowLoadingDialogManual();
        // The loading dialog is ended before the outcome is looked at, so it covers neither the
        // achievements nor the error message.
        ManuallySignIn(isSignedIn =>
        {
            dialogs.EndLoading();
            if (isSignedIn)
                SocialUtility.ShowAchievementsUI();
            else
                Tell("GPGSErrorSignIn_Title", "GPGSErrorSignIn_Body");
        });
    }

    void OnSignIn(bool isSignedIn, Action<bool>? callback)
    {
        // The callback gets the result of the sign-in alone; how the catching up goes doesn't
        // change it.
        if (isSignedIn)
            SocialUtility.LoadAchievements(CatchUp);
        callback?.Invoke(isSignedIn);
    }

    void CatchUp(IReadOnlyList<(string Id, double Percent)> known)
    {
        // A world is untold if its saved stage has been cleared and the platform doesn't list its
        // id at 100 percent. With worlds 1 to 3 cleared, 1 known at 100 and 2 at 50, the queue
        // holds 2 and 3. A stage without a record doesn't match.
        var untold = new Queue<int>(Enumerable.Range(1, Worlds).Where(world =>
            DataStore.Stage.GetStage(StageKind.NormalStage, world, 1) is { ClearCount: > 0 }
            && !known.Any(achievement => achievement.Id == GetAchievementId(world) && achievement.Percent >= 100)));
        ReportNext();

        void ReportNext()
        {
            // Reports go one after another, each started by the answer to the last. A failed one
            // doesn't stop the chain; it is picked up again by a later CatchUp. The queue holds
            // only worlds 1 to 10, for which WorldClear does call back.
            if (untold.TryDequeue(out int world))
                WorldClear(world, _ => ReportNext());
        }
    }
}
