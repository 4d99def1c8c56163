/*
 * Gives each child button of Kinds a click that passes its name to Open, whose switch picks the
 * dialog. Plain kinds go to the shared dialog manager; the others are copied from templates on
 * this page into the overlay, so the templates can be used again. Those that take time run as
 * routines. Changing the language alters both the stored user setting and the texts in use.
 */
namespace Tessaron.Gallery;

using R3;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.MainMenu;
using Tessaron.Util;

/// <summary>Every kind of dialog at a tap, in every language.</summary>
public sealed class DialogKindsPage : Component
{
    /// <summary>Each opens the dialog that it is named after.</summary>
    public SceneObject Kinds;

    /// <summary>Says what was answered.</summary>
    public Label Answer;

    public DropDown Languages;
    public FileDownloadDialog Download;
    public SoundDialog Sound;
    public BattleButtonSettingDialog JumpButton;
    public CommonDialog News;
    public UnLockMultiDialog LongNews;
    public LoginFade Login;

    static DialogManager Dialogs => Director.I.Dialog;

    protected override void OnStarted()
    {
        Languages.SetOptions(Texts.Languages);
        // Set before Changed is assigned, so showing the current language does not run
        // ChangeLanguage and store it again.
        Languages.Choice = Texts.Languages.ToList().IndexOf(Texts.Language);
        Languages.Changed = ChangeLanguage;
        // The names of the children are the keys of the switch in Open: a renamed child does
        // nothing when tapped, and one without a CommonButton fails here.
        foreach (var kind in Kinds.Children)
            kind.Get<CommonButton>()!.SetClick(() => Open(kind.Name));
    }

    static void ChangeLanguage(int chosen)
    {
        // Turns a place in the list into a language by counting on from Japanese: 0 is Japanese, 1
        // the next value. This holds only while Texts.Languages keeps the order of LocalizeType.
        var language = LocalizeType.Japanese + chosen;
        DataStore.User.SetLocalize(language);
        Texts.Language = Define.Localize(language);
    }

    void Open(string kind)
    {
        switch (kind)
        {
            case "One": Dialogs.OpenDialog(Error(2), Error(9), Common(13), null); break;
            case "Two": Observe(Dialogs.OpenDialogObservable(Error(2), Error(4), Error(5), Error(6))); break;
            case "Three": Observe(Dialogs.OpenDialogObservable(null, Error(4), Error(5), Error(6), Common(8))); break;
            case "None": Dialogs.OpenNoButtonDialog(Error(2), Error(10)); break;
            case "Error": Dialogs.OpenErrorDialog(40404); break;
            case "Break": Dialogs.OpenSaveDataBreakDialog(); break;
            case "Tip": Dialogs.OpenTipsDialog(); break;
            case "Reward": OpenReward(); break;
            case "Loading": StartRoutine(Load()); break;
            case "Page": OpenPages((WebViewType.Normal, UrlDefine.HelpPage)); break;
            case "Pages": OpenPages((WebViewType.FullScreen, UrlDefine.HelpPage), (WebViewType.FullScreen, UrlDefine.TermsOfServicePage)); break;
            case "Terms": OpenPages((WebViewType.TermsOfService, UrlDefine.TermsOfServicePage)); break;
            case "Download": OpenDownload(); break;
            case "Volumes": OpenCopy(Sound); break;
            case "JumpButton": OpenCopy(JumpButton); break;
            case "News": OpenCopy(News).SetContent(LoginText(1)); break;
            // Twenty lines that run four times through texts 0 to 4, to make the content long.
            case "LongNews": OpenCopy(LongNews).SetContent(string.Join('\n', Enumerable.Range(0, 20).Select(line => LoginText(line % 5)))); break;
            case "Login": StartRoutine(LogIn()); break;
        }
    }

    /// <summary>
    /// The subscription is tied to this page, so an answer cannot reach the label once the page is
    /// gone.
    /// </summary>
    void Observe(Observable<int> dialog) => dialog.Subscribe(button => Answer.Text = $"Answer: {button}").AddTo(this);

    static void OpenPages(params (WebViewType Type, string Address)[] pages)
    {
        // All pages are queued before the list is opened once, so that several come as one series.
        foreach (var (type, address) in pages)
            Dialogs.AddWebViewData(type, address);
        Dialogs.OpenWebViewList();
    }

    /// <summary>
    /// Sets the close action before opening, so that a closed copy destroys itself and copies do
    /// not pile up in the overlay. The dialog is already open when it is returned; callers such as
    /// "News" set its content after that.
    /// </summary>
    static T OpenCopy<T>(T template) where T : CommonDialog
    {
        var dialog = template.Copy(Director.I.Overlay.Content);
        dialog.SetCloseAction(dialog.Object.Destroy);
        dialog.OpenDialog();
        return dialog;
    }

    static string LoginText(int index) => Localization.GetText(LocalizeSheet.MainMenu, "LoginLoad", index);

    /// <summary>As slow as with a server far away.</summary>
    IEnumerator<Wait> LogIn()
    {
        var cover = Login.Copy(Director.I.Overlay.Content);
        cover.FadeOut();
        // Nine steps of half a second take the bar from 0.1 to 0.9 in 4.5 seconds. Step 5 shows
        // text 4 a second time.
        for (int part = 1; part < 10; part++)
        {
            cover.SetProgressrAni(part / 10f, LoginText(part == 5 ? 4 : part));
            yield return Wait.RealSeconds(0.5f);
        }
        // The cover is handed its own removal as a callback, since destroying it here would cut
        // the fade short.
        cover.FadeIn(cover.Object.Destroy, LoginFade.FadeTime);
    }

    static void OpenReward()
    {
        // Any weapon will do, so it takes the first of the master table, which must not be empty.
        var weapon = DataStore.Weapon.LoadMaster()[0];
        Dialogs.OpenCutInRewardDialog(weapon.WeaponName, weapon.WeaponDescription, ItemType.Weapon, weapon.Id, 1);
    }

    /// <summary>Fetches all tables anew, when there was time to look at it.</summary>
    void OpenDownload()
    {
        var dialog = Download.Copy(Director.I.Overlay.Content);
        dialog.Init();
        // Has to be set before the callback below opens the dialog, because opening is what starts
        // the wait and then the download.
        dialog.SetOpenAction(() => StartRoutine(WaitAndDownload(dialog)));
        // The list is fetched first and the dialog opens only in the callback, once its text can
        // be set from the result.
        dialog.Get<FileDownloader>()!.MasterDownloadList(() =>
        {
            dialog.SetDownloadText();
            dialog.OpenDialog();
        }, isAll: true);
    }

    static IEnumerator<Wait> WaitAndDownload(FileDownloadDialog dialog)
    {
        yield return Wait.RealSeconds(5);
        // CloseDialog goes along as the callback, so the dialog is not closed by this routine
        // itself.
        dialog.StartDownload(dialog.CloseDialog);
    }

    static IEnumerator<Wait> Load()
    {
        Dialogs.ShowLoadingDialog();
        yield return Wait.RealSeconds(2);
        // Nothing else here hides the loading dialog, so a routine stopped during the two seconds
        // would leave it up.
        Dialogs.HideLoadingDialog();
    }

    static string Error(int index) => Localization.GetText(LocalizeSheet.ErrorMessageList, "CommonList", index);

    static string Common(int index) => Localization.GetText(LocalizeSheet.Common, "CommonList", index);
}
