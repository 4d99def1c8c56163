/*
 * Takes a newcomer through language, terms of service, name and first battle, one method per step.
 * The steps are started through the static progression and hand over by calling NextProgression,
 * except the battle, which leaves by changing the scene. Each first looks at flags that were read
 * when the menu started, and passes straight on if the player is past it.
 */
namespace Tessaron.MainMenu;

using Tessaron.Battle;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// Steps 5 to 8: what only a new player sees.
public sealed partial class MainMenuAsyncManager
{
    [Field] TutorialLanguageDialog languageDialogPfb;
    [Field] UserNameDialog userNameDialogPfb;

    /// <summary>
    /// One sign is enough: with an account but no tutorial win on record, all four steps are still
    /// skipped.
    /// </summary>
    bool IsKnown => isAlreadyLoggedin || isAccountCreated || isTutorialBattleCleared;

    void LanguageDialog()
    {
        if (IsKnown || isUserNamed)
        {
            NextProgression();
            return;
        }
        // Runs again whenever the player comes back from the terms, since isUserNamed stays false
        // until the menu reads it anew.
        DataStore.User.SetBgmVolume(1);
        DataStore.User.SetSeVolume(1);
        var dialog = languageDialogPfb.Copy(Front);
        dialog.OpenDialog();
        dialog.Init(language =>
        {
            currentLanguage = language;
            Texts.Language = Define.Localize(language);
            DataStore.User.SetLocalize(language);
            NextProgression();
        }, currentLanguage);
    }

    /// <summary>Who doesn't agree comes back to the choice of a language.</summary>
    void ShowTermsOfService()
    {
        if (IsKnown || isUserNamed)
        {
            NextProgression();
            return;
        }
        var dialogs = Director.I.Dialog;
        dialogs.ClearWebViewData();
        dialogs.AddWebViewData(WebViewType.TermsOfService, UrlDefine.TermsOfServicePage);
        dialogs.OpenWebViewList();
        var page = dialogs.GetCurrentWebViewDailog()!;
        page.SetFirstButton(GoBack);
        page.SetSecondButton(() => Close(NextProgression));
        // The back key has to count as not agreeing, so the page's callback is replaced by the one
        // of the first button.
        Director.I.BackKey.RemoveKeyCallback(page.Object);
        Director.I.BackKey.AddKeyCallback(page.Object, GoBack, true);

        void GoBack() => Close(static () => CustomizeProgression(Progress.LanguageInitialization));

        void Close(Action next)
        {
            // Handed over before closing, so that the next step starts only when the page closes.
            page.AddCloseAction(next);
            page.CloseWebView();
        }
    }

    void CreateUserName()
    {
        if (IsKnown || isUserNamed)
        {
            NextProgression();
            return;
        }
        var dialog = userNameDialogPfb.Copy(Front);
        dialog.OpenDialog();
        dialog.Init(() =>
        {
            Director.I.Tracking.TrackEventAnalytics(AnalyticsTrackingDefine.BeginTutorial, 0);
            NextProgression();
        });
    }

    /// <summary>The very first battle comes before the account.</summary>
    void ToTutorialBattle()
    {
        // The name doesn't count here: whoever gave one but left before winning the battle skips
        // three steps and still gets this one.
        if (IsKnown)
        {
            NextProgression();
            return;
        }
        Director.I.TempData.Remove(TempKey.IsLogin);
        // Has to be stored before the scene changes, as the menu and its fields don't outlast it.
        Director.I.TempData.Add(TempKey.MainMenuToBattle, TutorialManager.TutorialWorldKey);
        Director.I.Fade.FadeOut(static () =>
        {
            CommonBehaviourManager.I.ToBattleAddition();
            Director.I.Scene.ChangeScene(SceneName.Tutorial, true);
        }, FadeManager.FadeTime, isMark: true);
    }
}
