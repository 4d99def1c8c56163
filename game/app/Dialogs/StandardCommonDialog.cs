namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>A title, some words and up to three buttons. It answers the back key only as it is told to.</summary>
public sealed class StandardCommonDialog : CommonDialog
{
    [Field] CommonButton commonButtonTemplate;

    /// <summary>The row of buttons.</summary>
    [Field] SceneObject buttonRoot;

    /// <summary>Covers the whole dialog; for one without buttons.</summary>
    [Field] Button fullScreenButton;

    /// <summary>Says that a tap anywhere goes on.</summary>
    [Field] SceneObject hint;

    [Field] SceneObject title;

    readonly List<CommonButton> commonButtons = [];

    public override void OpenDialog()
    {
        var below = Control.Selected?.Object.GetAbove<CommonDialog>();
        AddCloseAction(() => below.Alive()?.GoOnWriting());
        base.OpenDialog();
        Director.I.BackKey.RemoveKeyCallback(obj);
    }

    public CommonButton AddButton(string? buttonText, Action? buttonCallback, bool isClose) =>
        AddButton(buttonText, ColorDefine.DefaultButton, buttonCallback, isClose);

    /// <param name="color">One of the colours that stand for what a button does.</param>
    /// <param name="isClose">Whether the dialog closes after the callback.</param>
    public CommonButton AddButton(string? buttonText, Color color, Action? buttonCallback, bool isClose)
    {
        var button = commonButtonTemplate.Copy(buttonRoot);
        button.SetText(buttonText ?? "");
        button.SetColor(color);
        button.SetClick(() =>
        {
            buttonCallback?.Invoke();
            if (isClose)
                CloseDialog();
        });
        buttonRoot.IsActiveSelf = true;
        commonButtons.Add(button);
        return button;
    }

    /// <summary>
    /// For questions before something is spent: keys begin at the first answer, which changes nothing, so that a hasty Enter does no harm.
    /// Nor do the clicks of somebody who goes on clicking.
    /// </summary>
    public StandardCommonDialog BeginWithNo()
    {
        StartRoutine(InputPause.OutlastStrokes());
        foreach (var button in commonButtons)
            button.Key = button == commonButtons[0] ? Key.Enter : Key.None;
        return this;
    }

    /// <summary>For questions before something is lost: the last answer, which loses it, isn't gold either, but red. Gold is what hasty people tap.</summary>
    public StandardCommonDialog WarnOfLoss()
    {
        commonButtons[^1].SetColor(ColorDefine.LossButton);
        return BeginWithNo();
    }

    /// <param name="action">Called once the dialog has gone, if the player has agreed: with the last button.</param>
    public StandardCommonDialog OnYes(Action action)
    {
        bool isYes = false;
        var yes = commonButtons[^1];
        var close = yes.ClickCallback;
        yes.SetClick(() =>
        {
            isYes = true;
            close?.Invoke();
        });
        AddCloseAction(() =>
        {
            if (isYes)
                action();
        });
        return this;
    }

    /// <summary>Null where there is none.</summary>
    public CommonButton? GetButton(int index) => commonButtons.ElementAtOrDefault(index);

    public Button GetFullScreenButton() => fullScreenButton;

    public void SetFullScreenButton(Action? buttonCallback) => fullScreenButton.Clicked = buttonCallback;

    public void SetActiveFullScreenButton(bool isActive) => fullScreenButton.Object.IsActiveSelf = hint.IsActiveSelf = isActive;

    public void SetActiveTitle(bool isActive) => title.IsActiveSelf = isActive;

    public void SetAndroidBackKey(Action? backKeyCallback) => SetBackKey(backKeyCallback);

    public void AddCloseAction(Action action) => closeCallback += action;

    public void ReduceCloseAction(Action action) => closeCallback -= action;
}
