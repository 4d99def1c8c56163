namespace Tessaron.Util;

using System.Diagnostics.CodeAnalysis;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>
/// The base of all dialogs. Its animator opens and closes it by the bool "isOpen"; while that moves, fingers and the back key
/// are kept off.
/// </summary>
public class CommonDialog : Component
{
    /// <summary>Seconds for which a dialog stays that goes by itself.</summary>
    const float GlanceTime = 1.5f;

    protected const string IsOpenAnimationName = "isOpen", IsCloseAnimationName = "None";
    protected const string NoneAnimationState = "Base Layer.None", StayAnimationState = "Base Layer.Stay";

    [Field] protected SeDefine dialogOpenSe = SeDefine.OpenDialog;
    [Field] protected Animator dialogAnimator;
    [Field] protected Label? titleText, contentText;
    [Field] protected CommonButton? closeButton;

    /// <summary>Lies round the window; a tap on it can close the dialog.</summary>
    [Field] protected Button? coverCloseButton;
    [Field] protected bool onCoverClose;

    /// <summary>Lies over all of it, for a dialog that only tells something: a tap hurries it while it opens, and then closes it.</summary>
    [Field] protected Button? tapAnywhereButton;

    /// <summary>All that is seen; the dialog's own object unless the template names another one.</summary>
    [Field, AllowNull] protected SceneObject obj;

    protected Action? openCallback, closeCallback;

    Routine? closing, leaving;
    InputPause pause;
    bool isOpening;

    public bool IsSound { get; set; } = true;
    public bool IsCover { get; set; } = true;
    public bool IsBakckey { get; set; } = true;

    /// <summary>Whatever else lies there, it comes to the front: many a dialog is kept and shown again.</summary>
    public virtual void OpenDialog()
    {
        isOpening = true;
        closing?.Stop();
        leaving?.Stop();
        Object.SiblingIndex = int.MaxValue;
        obj.IsActiveSelf = true;
        if (coverCloseButton.IsAlive())
            coverCloseButton.Enabled = onCoverClose;
        dialogAnimator.SetBool(IsOpenAnimationName, true);
        if (IsBakckey)
        {
            Director.I.BackKey.AddKeyCallback(obj, CloseDialog, true);
            pause.HoldBackKey();
        }
        StartRoutine(OnOpenRoutine());
        BeginWriting();
        // On a page that isn't seen it never stands open.
        if (!Object.IsActive)
            pause.End();
    }

    /// <summary>One that isn't seen is done at once.</summary>
    public virtual void CloseDialog()
    {
        if (closing is { IsRunning: true })
            return;
        InputPause.NoteClosing();
        if (!Object.IsActive)
        {
            closeCallback?.Invoke();
            return;
        }
        dialogAnimator.SetBool(IsOpenAnimationName, false);
        if (IsBakckey)
            pause.HoldBackKey();
        closing = StartRoutine(OnCloseRoutine());
    }

    /// <summary>Lets the dialog that opens now go by itself, unless the player is faster: it tells nothing that needs time, and asks nothing.</summary>
    public void CloseSoon(float seconds = GlanceTime)
    {
        leaving?.Stop();
        leaving = StartRoutine(Leave(seconds));
    }

    /// <summary>Called when the dialog stands open.</summary>
    public virtual void SetOpenAction(Action? action) => openCallback = action;

    /// <summary>Called when the dialog has gone.</summary>
    public virtual void SetCloseAction(Action? action) => closeCallback = action;

    public void SetTitle(string text)
    {
        if (titleText.IsAlive())
            titleText.Text = text;
    }

    public void SetContent(string text)
    {
        if (contentText.IsAlive())
            contentText.Text = text;
    }

    public void SetOpenDialogSe(SeDefine se) => dialogOpenSe = se;

    /// <summary>Whether a tap beside the window closes the dialog.</summary>
    public void SetCoverClose(bool change)
    {
        onCoverClose = change;
        coverCloseButton!.Enabled = change;
    }

    /// <summary>After a message, which may have refused what was written.</summary>
    public void GoOnWriting()
    {
        BeginWriting();
        if (FindLine() is { } line)
            KeyFocus.GoTo(line.Object);
    }

    /// <summary>For a dialog that comes in passing.</summary>
    protected void KeepBackKeyOn() => pause.EndBackKey();

    /// <summary>What the back key does from now on, until the dialog has closed.</summary>
    protected void SetBackKey(Action? action)
    {
        Director.I.BackKey.RemoveKeyCallback(obj);
        Director.I.BackKey.AddKeyCallback(obj, action, true);
    }

    protected virtual IEnumerator<Wait> OnOpenRoutine()
    {
        BeginMove(dialogOpenSe);
        while (!dialogAnimator.Current.Is(StayAnimationState))
            yield return Wait.NextFrame;
        pause.End();
        // It wants an answer, also where a fault has ended what had switched them off.
        if (IsCover)
            Director.I.Overlay.SetEnableCover(false);
        if (IsBakckey)
            Director.I.BackKey.SetEnabled(true);
        isOpening = false;
        openCallback?.Invoke();
    }

    protected virtual IEnumerator<Wait> OnCloseRoutine()
    {
        BeginMove(SeDefine.CloseDialog);
        while (!dialogAnimator.Current.Is(NoneAnimationState))
            yield return Wait.NextFrame;
        pause.End();
        obj.IsActiveSelf = false;
        if (IsBakckey)
            Director.I.BackKey.RemoveKeyCallback(obj);
        closeCallback?.Invoke();
    }

    protected override void OnCreated()
    {
        obj ??= Object;
        closeButton?.SetClick(CloseDialog);
        if (coverCloseButton.IsAlive())
            coverCloseButton.Clicked = CloseDialog;
        if (tapAnywhereButton == null)
            return;
        IsCover = false;
        tapAnywhereButton.Clicked = HurryOrClose;
    }

    /// <summary>It went while it moved, as at a change of scenes.</summary>
    protected override void OnDisabled() => pause.End();

    /// <summary>Whoever has come here with the mouse types at once, as do keys where a line is empty. A touch would call a keyboard that hides it.</summary>
    void BeginWriting()
    {
        if (FindLine() is { } line && (Input.Device == InputDevice.Mouse || Input.Device == InputDevice.Keys && line.Text == ""))
            Control.Select(line);
    }

    TextField? FindLine()
    {
        var lines = new List<TextField>();
        Object.CollectBelow(lines);
        lines.RemoveAll(static line => !line.Object.IsActive);
        return lines.Find(static line => line.Text == "") ?? lines.FirstOrDefault();
    }

    void HurryOrClose()
    {
        if (isOpening)
        {
            dialogAnimator.Play(StayAnimationState);
            StartRoutine(InputPause.OutlastDoubleStroke());
        }
        else
            CloseDialog();
    }

    IEnumerator<Wait> Leave(float seconds)
    {
        while (isOpening)
            yield return Wait.NextFrame;
        yield return Wait.RealSeconds(seconds);
        CloseDialog();
    }

    void BeginMove(SeDefine sound)
    {
        if (IsSound)
            Director.I.Sound.PlaySe(sound);
        if (IsCover)
            pause.HoldCover();
    }
}
