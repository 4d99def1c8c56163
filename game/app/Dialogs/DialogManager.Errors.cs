namespace Tessaron.Util;

using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

public sealed partial class DialogManager
{
    StandardCommonDialog? saveDataBreakDialog;

    /// <summary>Says what a number of the server means, or at least the number.</summary>
    public StandardCommonDialog OpenErrorDialog(int errorCode)
    {
        EndLoading();
        string message = Localization.GetSheetText(nameof(LocalizeSheet.ErrorMessageList), $"{nameof(LocalizeSheet.ErrorMessageList)}_{errorCode}", -1);
        if (message == "")
            message = ErrorText(1);
        return OpenDialog(ErrorText(2), $"{message}\n({ErrorText(0)} : {errorCode})", "OK", null);
    }

    /// <summary>A file of the player can't be read: only the support can help, or a new game where nothing can be mended. The dialog stays.</summary>
    public StandardCommonDialog OpenSaveDataBreakDialog()
    {
        EndLoading();
        if (saveDataBreakDialog.IsAlive())
            return saveDataBreakDialog;
        string id = Director.I.TempData.Get(TempKey.UserId, "");
        string shownId = id == "" ? "" : UserCommonManager.GetFormattedId(id);
        saveDataBreakDialog = OpenDialog(
            BreakText(0), string.Format(BreakText(1), Define.AppVersion, shownId),
            BreakText(2), () => Links.Open(UrlDefine.SupportOnDataBreak),
            DataStore.Mending.IsBeyondRepair ? Texts.Find("MainMenu/Move_StartAnew") : null, OfferNewGame, isClose: false);
        // Whoever still clicks on the title doesn't begin a new game.
        saveDataBreakDialog.StartRoutine(InputPause.OutlastSurprise());
        return saveDataBreakDialog;
    }

    void OfferNewGame()
    {
        string folder = Storage.Files.FindFreePlace("save");
        OpenDialog(
            null, string.Format(Texts.Find("ErrorMessageList/Mending_Anew")!, folder),
            Texts.Find("Common/Cancel"), null, Texts.Find("MainMenu/Move_StartAnew"), () => BeginAnew(folder)).WarnOfLoss();
    }

    void BeginAnew(string folder)
    {
        try
        {
            DataStore.Mending.BeginAnew(folder);
        }
        catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
        {
            OpenDialog(null, GameStart.Explain(refusal, folder).Message, "OK", null);
            return;
        }
        Director.I.Fade.FadeOut(static () => Director.I.Scene.ChangeScene(SceneName.Splash, true), FadeManager.FadeTime, isMark: true);
    }

    /// <summary>For dialogs that must be seen, whoever keeps the loading mark up.</summary>
    public void EndLoading()
    {
        IsLoadingManual = false;
        HideLoadingDialog();
    }

    /// <summary>Where no browser opens, another device may have one.</summary>
    void TellAddress(Uri page)
    {
        string text = string.Format(Localization.GetText(LocalizeSheet.ErrorMessageList, "NoBrowser", -1), page.AbsoluteUri);
        OpenDialog(null, text, Localization.GetText(LocalizeSheet.Common, "CommonList", 13), null);
    }

    static string ErrorText(int index) => Localization.GetText(LocalizeSheet.ErrorMessageList, "CommonList", index);

    static string BreakText(int index) => Localization.GetText(LocalizeSheet.ErrorMessageList, "SaveDataBreakErrorList", index);
}
