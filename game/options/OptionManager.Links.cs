/*
 * Connects the buttons for help, support, legal pages, the web and the platform's achievements.
 * Help and terms open in the game's own web view through ShowPage, the other addresses through
 * Links. BindLinks sets this up at once, while ShowPrivacy runs as a routine, because the consent
 * status arrives later.
 */
namespace Tessaron.Option;

using com.qorv.Ads;
using com.qorv.PlatformSocial;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

// Help, and what lies outside the game: in the browser and at the platform's services.
public sealed partial class OptionManager
{
    [Field] CommonButton helpButton, supportButton, licenceButton, privacyButton, webButton, twitterButton, playGameSignInButton, ahievementButton;

    void BindLinks()
    {
        helpButton.SetClick(OnClickHelpButton);
        supportButton.SetClick(OnClickSupportButton);
        licenceButton.SetClick(OnClickLicence);
        privacyButton.SetClick(GdprUtility.ShowPrivacyOptionsForm);
        webButton.SetClick(OnClickWebButton);
        twitterButton.SetClick(OnClickTwitterButton);
        playGameSignInButton.SetClick(static () => Director.I.Achievement.ManuallySignIn(null));
        // Read once, while the sheet is built: whoever is signed in by then doesn't see the
        // button.
        playGameSignInButton.Object.IsActiveSelf = !SocialUtility.IsSignedIn();
        ahievementButton.SetClick(Director.I.Achievement.ShowAchievementsUI);
    }

    IEnumerator<Wait> ShowPrivacy()
    {
        var options = GdprUtility.GetStatusAsync();
        yield return Wait.For(options);
        // The button is left showing only where the consent status demands it.
        privacyButton.Object.IsActiveSelf = options.Result == ConsentOptions.Required;
    }

    static void OnClickHelpButton()
    {
        ShowPage(UrlDefine.HelpPage);
        DataStore.Mission.SaveJudgeData(MissionJudge.OnceOpenHelpPage, 1);
    }

    static void OnClickSupportButton() => Links.Open(UrlDefine.Support);

    static void OnClickLicence() => ShowPage(UrlDefine.TermsOfServicePage);

    static void OnClickWebButton() => Links.Open(UrlDefine.OfficialSite);

    static void OnClickTwitterButton()
    {
        Links.Open(UrlDefine.Twitter);
        // Opening the link is what counts for the mission; nothing here learns whether the player
        // really follows.
        DataStore.Mission.SaveJudgeData(MissionJudge.OnceFollowTwitter, 1);
    }

    static void ShowPage(string address)
    {
        var dialogs = Director.I.Dialog;
        // The pages are gathered in a list, so it is emptied before this one is added.
        dialogs.ClearWebViewData();
        dialogs.AddWebViewData(WebViewType.FullScreen, address);
        dialogs.OpenWebViewList();
    }
}
