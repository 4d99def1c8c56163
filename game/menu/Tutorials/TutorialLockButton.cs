namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Dresses a button whose feature the player hasn't reached yet: grey, under a lock that says what is missing.</summary>
public sealed class TutorialLockButton : Component
{
    /// <summary>What it leads to. The main menu opens its buttons by this; other screens do that themselves.</summary>
    [Field] MainMenuTutorialManager.ShowDialog? feature;

    /// <summary>Whether the button takes no taps while it is locked.</summary>
    [Field] bool isDisabled;

    /// <summary>The lock with its caption. Some buttons only take no taps.</summary>
    [Field] SceneObject? obj;
    [Field] Label? text;

    [Field] CommonButton button;

    /// <summary>These turn grey with all that is on them.</summary>
    [Field] List<SceneObject> grays = [];

    /// <summary>Seen only while it is open.</summary>
    [Field] List<Label> hideTexts = [];

    [Field] CanvasGroup? canvasGroup;
    [Field] NoticeController? notice;

    readonly List<Widget> widgets = [];
    Action? buttonOriginAction;

    public MainMenuTutorialManager.ShowDialog? Feature => feature;

    /// <summary>Only changes the looks; whether the button reacts is another question.</summary>
    public void SetOpen(bool isOpen)
    {
        if (obj.IsAlive())
            obj.IsActiveSelf = !isOpen;
        foreach (var gray in grays)
            gray.CollectBelow(widgets);
        foreach (var widget in widgets)
            widget.Material = isOpen ? null : WidgetMaterial.Gray;
        widgets.Clear();
        foreach (var hidden in hideTexts)
            hidden.Object.IsActiveSelf = isOpen;
        notice.Alive()?.SetParentActive(isOpen);
    }

    public void SetButtonEnable(bool isEnable) => button.IsEnable = isEnable;

    public void SetText(string caption)
    {
        if (text.IsAlive())
            text.Text = caption;
    }

    /// <summary>One reason more, or one less, to look behind the button.</summary>
    public void SetNoticeView(bool isView) => notice.Alive()?.Count(isView);

    public void SetNoticeActive(bool isActive) => notice.Alive()?.SetActive(isActive);

    /// <summary>Replaces what the button does, until <see cref="ResetButtonAction"/>.</summary>
    public void SetButtonClick(Action action)
    {
        buttonOriginAction = button.ClickCallback;
        button.SetClick(action);
    }

    public void ResetButtonAction()
    {
        if (buttonOriginAction != null)
            button.SetClick(buttonOriginAction);
    }

    public void SetButtonActive(bool isActive) => button.Object.IsActiveSelf = isActive;

    /// <summary>Whether the button stops taps.</summary>
    public void SetButtonRaycasts(bool isBlock)
    {
        if (canvasGroup.IsAlive())
            canvasGroup.TakesTaps = isBlock;
    }

    /// <summary>Open, or locked with a word why; a tap on one that can't be pressed also tells what waits there.</summary>
    internal void Show(bool isOpen, string caption)
    {
        SetOpen(isOpen);
        SetText(caption);
        if (!isDisabled)
            return;
        SetButtonEnable(isOpen);
        button.Refused = () => Director.I.Dialog.OpenTipsDialog(
            string.Format(Texts.Find("Tutorial/Tutorial_Open_Locked") ?? "", caption, Texts.Find($"Tutorial/Tutorial_{feature}_Name")), Color.White);
    }
}
