namespace Tessaron.Network;

using System.Globalization;
using R3;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

public static partial class RestClient
{
    /// <summary>Who asks just now. There is one question at a time; whoever else fails meanwhile ends without a word.</summary>
    static DialogManager? asking;

    /// <summary>Asks the player whether to send the call again.</summary>
    public static Observable<ResultData> RetryObservable(Observable<ResultData> retryObservable, int retryCount)
    {
        if (retryCount >= RetryLimit)
            return ReturnTop();
        var dialogs = Director.I.Dialog;
        if (asking == dialogs)
            return Observable.Empty<ResultData>();
        asking = dialogs;
        // Somebody's own mark: below it the back key is dead.
        bool wasLoading = dialogs.IsActiveLoadingDialog;
        dialogs.HideLoadingDialogManual();
        return dialogs.OpenDialogObservable(ErrorText(2), ErrorText(4), ErrorText(5), ErrorText(6), isError: true)
            .Do(onDispose: () => asking = null)
            .Then(answer =>
            {
                // It went with a screen that leads to the title already, as after another failure.
                if (Director.I.Scene.IsSceneChange)
                    return Observable.Empty<ResultData>();
                if (answer != DialogManager.SecondButtonId)
                    return Observable.Throw<ResultData>(new RetryCancelException());
                if (wasLoading)
                    dialogs.ShowLoadingDialogManual();
                return retryObservable;
            });
    }

    /// <summary>Says that something went wrong; then the game begins at the title again.</summary>
    public static Observable<ResultData> ReturnTop() => ReturnTop(ErrorText(3));

    /// <param name="bodyText">Shown as it is; without it the dialog explains the number.</param>
    public static Observable<ResultData> ErrorReturnTop(string? bodyText, string? errorCode) => ReturnTop(bodyText ?? Explain(errorCode));

    /// <summary>For downloads: says that the network is gone or too slow, and leads to the title. False for any other failure.</summary>
    public static bool TellNetworkFailure(Exception failure)
    {
        Log.Warning($"{failure.GetType().Name} : {failure.Message}");
        if (failure is not (NotReachableException or TimeoutException))
            return false;
        ErrorReturnTop(ErrorText(failure is TimeoutException ? 9 : 10), null);
        return true;
    }

    static Observable<ResultData> ReturnToLogin() => ErrorReturnTop(ErrorText(7), null);

    static Observable<ResultData> ReturnTop(string text)
    {
        Director.I.Dialog.EndLoading();
        Director.I.Dialog.OpenDialogObservable(ErrorText(2), text, ErrorText(8), isError: true).Subscribe(_ =>
        {
            // It lay below another one that leads there, and went with it.
            if (Director.I.Scene.IsSceneChange)
                return;
            Director.I.Fade.FadeIn(null, FadeManager.FadeTime);
            Director.I.Scene.ChangeScene(SceneName.Splash, true);
        });
        return Observable.Empty<ResultData>();
    }

    static string Explain(string? errorCode)
    {
        _ = int.TryParse(errorCode, CultureInfo.InvariantCulture, out int code);
        string meaning = Localization.GetText(LocalizeSheet.ErrorMessageList, code);
        string text = $"{(meaning == "" ? ErrorText(1) : meaning)}\n{ErrorText(3)}";
        return errorCode == null ? text : $"{text}\n({ErrorText(0)} : {code})";
    }

    static string ErrorText(int index) => Localization.GetText(LocalizeSheet.ErrorMessageList, "CommonList", index);
}
