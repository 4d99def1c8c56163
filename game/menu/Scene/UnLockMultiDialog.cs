namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Tells of something new in as many lines as it takes. A tap anywhere closes it, unless it has to be scrolled.</summary>
public sealed class UnLockMultiDialog : CommonDialog
{
    /// <summary>A text higher than the first is scrolled through a window of the second height.</summary>
    static readonly float TextMaxHeight = 286, DialogMaxHeight = 315;

    [Field] CommonButton fullScreenButton;

    /// <summary>Gives the body its height.</summary>
    [Field] LayoutElement layout;

    bool isScrolled;

    public new void SetContent(string text)
    {
        base.SetContent(text);
        float height = contentText!.PreferredHeight;
        isScrolled = height > TextMaxHeight;
        layout.LeastHeight = isScrolled ? DialogMaxHeight : height;
        closeButton!.Object.IsActiveSelf = isScrolled;
    }

    public override void OpenDialog()
    {
        fullScreenButton.Object.IsActiveSelf = false;
        base.OpenDialog();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        fullScreenButton.SetClick(CloseDialog);
    }

    protected override IEnumerator<Wait> OnOpenRoutine()
    {
        yield return Wait.For(base.OnOpenRoutine());
        fullScreenButton.Object.IsActiveSelf = !isScrolled;
    }
}
