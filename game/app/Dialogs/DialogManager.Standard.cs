/*
 * Builds the dialogs with a title, a text and up to three buttons, and those closed by a tap. They
 * start in CreateDialog, which enters the dialog in dialogList and ties its closing to its
 * destruction; then buttons are added, the dialog opens and the back key is set, in that order.
 * Callers learn the answer through callbacks, or through an observable whose routine Ask waits
 * until the dialog has gone and then sends one of the button ids.
 */
namespace Tessaron.Util;

using R3;
using Tessaron.Define;
using Tessaron.Engine;

public sealed partial class DialogManager
{
    /// <summary>What a dialog answers that somebody observes.</summary>
    public const int NoButtonId = -1, FullScreenButtonId = 0, FirstButtonId = 1, SecondButtonId = 2, ThirdButtonId = 3;

    /// <summary>The back key answers like the first button, which is the one that cancels when there are two.</summary>
    public StandardCommonDialog OpenDialog(
        string? title, string? body, string? buttonText, Action? buttonCallback,
        string? buttonText2 = null, Action? buttonCallback2 = null, string? buttonText3 = null, Action? buttonCallback3 = null, bool isClose = true)
    {
        var (first, second, third) = UsualColors(buttonText2, buttonText3);
        return OpenDialog(title, body, buttonText, first, buttonCallback, buttonText2, second, buttonCallback2, buttonText3, third, buttonCallback3, isClose);
    }

    public StandardCommonDialog OpenDialog(
        string? title, string? body, string? buttonText, Color buttonColor, Action? buttonCallback,
        string? buttonText2 = null, Color buttonColor2 = default, Action? buttonCallback2 = null,
        string? buttonText3 = null, Color buttonColor3 = default, Action? buttonCallback3 = null, bool isClose = true)
    {
        var dialog = CreateDialog(title, body);
        // Added even when buttonText is null, then with an empty label, because the back key below
        // needs a first button; Ask instead leaves out buttons without text.
        var first = AddFirstButton(dialog, buttonText, buttonColor, buttonCallback, isClose);
        if (buttonText2 != null)
            dialog.AddButton(buttonText2, buttonColor2, buttonCallback2, isClose);
        if (buttonText3 != null)
            dialog.AddButton(buttonText3, buttonColor3, buttonCallback3, isClose);
        dialog.SetActiveFullScreenButton(false);
        dialog.OpenDialog();
        // Must follow OpenDialog, which removes the dialog's back key callback. ClickCallback is
        // read only when the key is pressed, so a handler exchanged later, as by OnYes on a single
        // button, is the one that runs.
        dialog.SetAndroidBackKey(() => first.ClickCallback?.Invoke());
        return dialog;
    }

    /// <summary>Closed by a tap anywhere.</summary>
    public StandardCommonDialog OpenNoButtonDialog(string? title, string? body, Action? callback = null, bool isClose = true)
    {
        var dialog = CreateDialog(title, body);
        dialog.SetActiveFullScreenButton(true);
        dialog.SetFullScreenButton(Answer);
        dialog.OpenDialog();
        dialog.SetAndroidBackKey(Answer);
        return dialog;

        // Serves both the tap and the back key. With isClose false and no callback it closes all
        // the same, since otherwise neither would have any effect.
        void Answer()
        {
            callback?.Invoke();
            if (isClose || callback == null)
                dialog.CloseDialog();
        }
    }

    public Observable<int> OpenDialogObservable(
        string? title, string? body, string? buttonText = null, string? buttonText2 = null, string? buttonText3 = null, bool isError = false)
    {
        var (first, second, third) = UsualColors(buttonText2, buttonText3);
        return OpenDialogObservable(title, body, buttonText, first, buttonText2, second, buttonText3, third, isError);
    }

    /// <summary>Opens a dialog for the first one who subscribes. When it has gone, all hear which button was pressed.</summary>
    public Observable<int> OpenDialogObservable(
        string? title, string? body, string? buttonText, Color buttonColor,
        string? buttonText2 = null, Color buttonColor2 = default, string? buttonText3 = null, Color buttonColor3 = default, bool isError = false) =>
        Observable.Create<int>(observer =>
        {
            // Share lets later subscribers join the same question instead of opening a second
            // dialog. Once the last one unsubscribes, the routine stops; that ends the waiting but
            // doesn't close the dialog.
            var routine = StartRoutine(Ask(observer, title, body, [(buttonText, buttonColor), (buttonText2, buttonColor2), (buttonText3, buttonColor3)], isError));
            return Disposable.Create(routine.Stop);
        }).Share();

    /// <summary>One that isn't open yet and has no buttons.</summary>
    /// <param name="isError">Whether it lies above all others.</param>
    public StandardCommonDialog CreateDialog(string? title, string? body, bool isError = false)
    {
        var dialog = dialogTemplate.Copy(isError ? errorDialogRoot : dialogRoot);
        dialog.SetActiveTitle(!string.IsNullOrEmpty(title));
        dialog.SetTitle(title ?? "");
        dialog.SetContent(body ?? "");
        AddDialogList(dialog);
        dialog.SetCloseAction(() =>
        {
            RemoveDialogList(dialog);
            dialog.Object.Destroy();
        });
        return dialog;
    }

    /// <summary>
    /// A lone button gets the yes colour; with a second one, the first takes the no colour and the
    /// second the yes colour. A third text gives all three the default colour, even if the second
    /// is null.
    /// </summary>
    static (Color, Color, Color) UsualColors(string? buttonText2, string? buttonText3) =>
        buttonText3 != null ? (ColorDefine.DefaultButton, ColorDefine.DefaultButton, ColorDefine.DefaultButton)
        : buttonText2 != null ? (ColorDefine.NoButton, ColorDefine.YesButton, default)
        : (ColorDefine.YesButton, default, default);

    static CommonButton AddFirstButton(StandardCommonDialog dialog, string? text, Color color, Action? callback, bool isClose)
    {
        var button = dialog.AddButton(text, color, callback, isClose);
        if (color == (Color)ColorDefine.NoButton)
            button.SetSE(SeDefine.ButtonCancel);
        return button;
    }

    IEnumerator<Wait> Ask(Observer<int> observer, string? title, string? body, (string? Text, Color Color)[] buttons, bool isError)
    {
        var dialog = CreateDialog(title, body, isError);
        // Stays so when the dialog goes without a button, by the back key or RemoveAllDialog:
        // observers then get -1.
        int pressed = NoButtonId;
        for (int i = 0; i < buttons.Length; i++)
        {
            var (text, color) = buttons[i];
            // Follows the position, not the number of buttons shown: with the texts null, "Yes",
            // null the only button still answers 2. Declared inside the loop, so that each
            // callback keeps its own number.
            int id = FirstButtonId + i;
            if (text != null)
                _ = i == 0 ? AddFirstButton(dialog, text, color, () => pressed = id, true) : dialog.AddButton(text, color, () => pressed = id, true);
        }
        // Without any text there is no button, so a tap anywhere closes the dialog and answers 0.
        dialog.SetActiveFullScreenButton(dialog.GetButton(0) == null);
        dialog.SetFullScreenButton(() =>
        {
            pressed = FullScreenButtonId;
            dialog.CloseDialog();
        });
        dialog.OpenDialog();
        // Whoever still clicks through what failed doesn't go back to the title.
        if (isError)
            dialog.StartRoutine(InputPause.OutlastSurprise());
        dialog.SetAndroidBackKey(dialog.CloseDialog);
        while (dialog.IsAlive())
            yield return Wait.NextFrame;
        observer.OnNext(pressed);
        observer.OnCompleted();
    }
}
