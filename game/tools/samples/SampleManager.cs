/*
 * Connects the buttons of a test page and handles saved data, languages, dialogs and the back key
 * itself. OnCreated also calls BindPictures and BindServices, which connect the buttons of the
 * other parts; OnStarted fills in the icon name and fades in. Save and Delete share one entry in
 * TempData under TempKey.None, and the language lives in Texts.Language, so both reach beyond this
 * component.
 */
namespace Tessaron.Sample;

using System.Globalization;
using R3;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;
using Define = Tessaron.Define.Define;

/// <summary>Tries the services of the game by hand: what is handed from scene to scene, languages, dialogs, and in the other parts pictures and the device.</summary>
public sealed partial class SampleManager : Component
{
    const string SaveSuccessText = "現在時刻を保存しました。 : {0}", SaveFailureText = "既に保存されています。";
    const string DeleteSuccessText = "保存データを削除しました。 : {0}", DeleteFailureText = "データが保存されていません。";
    const string DialogTitle = "タイトル", DialogBody = "本文1\n本文2\n本文3";

    /// <summary>
    /// TellButton finds a text by its number less one.
    /// </summary>
    static readonly string[] buttonTexts = ["ボタン1", "ボタン2", "ボタン3"];

    static readonly LocalizeType[] languages =
        [LocalizeType.Japanese, LocalizeType.Korean, LocalizeType.English, LocalizeType.TraditionalChinese, LocalizeType.SimplifiedChinese];

    public CommonButton sceneButton, saveButton, deleteButton, dialog1Button, dialog2Button;
    public Label saveText, localizeText;

    /// <summary>In the order of the languages.</summary>
    public List<Toggle> localizeToggles;

    /// <summary>
    /// Count only successes; a refused save or delete leaves them alone.
    /// </summary>
    int saveCount, deleteCount;

    public int SaveCount => saveCount;
    public int DeleteCount => deleteCount;

    protected override void OnCreated()
    {
        sceneButton.SetClick(ChangeScene);
        saveButton.SetClick(Save);
        deleteButton.SetClick(Delete);
        dialog1Button.SetClick(OpenDialog);
        dialog2Button.SetClick(ObserveDialog);
        BindPictures();
        BindServices();
        // Language and first toggle are set before the handlers are connected, so this start
        // doesn't run through ChangeLanguage.
        Texts.Language = Define.Localize(languages[0]);
        ShowLocalized();
        localizeToggles[0].IsOn = true;
        for (int i = 0; i < languages.Length; i++)
        {
            // A local for each turn, so that each handler keeps its own language.
            string language = Define.Localize(languages[i]);
            localizeToggles[i].Changed = isOn => ChangeLanguage(isOn, language);
        }
        // iconLoadText belongs to the part with the pictures.
        saveText.Text = iconLoadText.Text = "";
        Log.Info(Localization.GetText(LocalizeSheet.ItemList, "ItemList", 1));
        Log.Info(Localization.GetText(LocalizeSheet.Common, "Test", -1));
        Log.Info(Localization.GetText(LocalizeSheet.Define, "TypeList", 3));
        Director.I.adManager.InitReward();
        Director.I.BackKey.AddKeyCallback(Object, () => Log.Info("バックキーのコールバック実行"), true);
    }

    protected override void OnStarted()
    {
        iconNameField.Text = WeaponIconName;
        Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
    }

    /// <summary>
    /// Also covers leaving by another way than ChangeScene, so that no callback stays behind for a
    /// destroyed object.
    /// </summary>
    protected override void OnDestroyed() => Director.I.BackKey.RemoveKeyCallback(Object);

    void ChangeScene()
    {
        Log.Info($"保存回数 : {saveCount} 削除回数 : {deleteCount}");
        Director.I.Fade.FadeOut(() =>
        {
            // Taken off before the change, so that the key no longer answers for this page while
            // the scenes switch.
            Director.I.BackKey.RemoveKeyCallback(Object);
            Director.I.Scene.ChangeScene(SceneName.Splash, saveFlag: true);
        }, FadeManager.FadeTime, isMark: true);
        Log.Info($"フェードアウト後 {SceneName.Splash} シーンへ遷移");
    }

    void Save()
    {
        // A saved time is never overwritten; it has to be deleted first.
        if (Director.I.TempData.Exists(TempKey.None))
        {
            saveText.Text = SaveFailureText;
            return;
        }
        // Stored as text in the host's time zone, and DateTime drops the offset, so the text alone
        // doesn't tell the zone.
        string now = TimeZoneInfo.ConvertTime(Time.Date, GameLoop.Host.TimeZone).DateTime.ToString(CultureInfo.InvariantCulture);
        Director.I.TempData.Add(TempKey.None, now);
        saveText.Text = string.Format(SaveSuccessText, now);
        saveCount++;
    }

    void Delete()
    {
        // Read before the removal, because the message still needs it. The empty default is never
        // shown: if nothing was stored, Remove fails and the other text appears.
        string saved = Director.I.TempData.Get(TempKey.None, "");
        if (!Director.I.TempData.Remove(TempKey.None))
        {
            saveText.Text = DeleteFailureText;
            return;
        }
        saveText.Text = string.Format(DeleteSuccessText, saved);
        deleteCount++;
    }

    void ChangeLanguage(bool isOn, string language)
    {
        // Changing the choice may report two toggles, the one going off and the one coming on;
        // only the latter counts. Choosing the present language again does nothing.
        if (!isOn || Texts.Language == language)
            return;
        Texts.Language = language;
        ShowLocalized();
    }

    void ShowLocalized() => localizeText.Text = Localization.GetText(LocalizeSheet.Common, "Test6", -1);

    static void OpenDialog() => Director.I.Dialog.OpenDialog(
        DialogTitle, DialogBody, buttonTexts[0], () => TellButton(1), buttonTexts[1], () => TellButton(2), buttonTexts[2], () => TellButton(3));

    void ObserveDialog() => Director.I.Dialog.OpenDialogObservable(DialogTitle, DialogBody, buttonTexts[0], buttonTexts[1], buttonTexts[2]).Subscribe(pressed =>
    {
        // These two ids are no button numbers and must be sorted out before TellButton, which
        // would look them up in buttonTexts.
        if (pressed == DialogManager.FullScreenButtonId)
            Log.Info("全画面ボタンが押された。");
        else if (pressed == DialogManager.NoButtonId)
            Log.Info("バックキーで閉じた。");
        else
            TellButton(pressed);
    }).AddTo(this);

    /// <summary>
    /// Takes 1 to 3: 1 gives buttonTexts[0], "ボタン1". Any other number is out of range and throws.
    /// </summary>
    static void TellButton(int number) => Log.Info($"{buttonTexts[number - 1]}が押された。");
}
