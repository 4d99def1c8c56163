namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>
/// Stands above everything while the disk takes nothing more. Time stands still meanwhile: nobody should play on for what may get
/// lost.
/// </summary>
public sealed class FullDiskDialog : Component
{
    [Field] SceneObject panel;
    [Field] Animator animator;
    [Field] CommonButton leaveButton, tryButton;

    /// <summary>Keeps fingers off for whom the dialog has come too suddenly.</summary>
    [Field] Image cover;

    protected override void OnCreated()
    {
        leaveButton.SetClick(GameLoop.End);
        tryButton.SetClick(TryAgain);
    }

    protected override void OnFrame()
    {
        if (panel.IsActiveSelf == Storage.Files.IsWaiting)
            return;
        panel.IsActiveSelf = Time.IsHeld = Storage.Files.IsWaiting;
        animator.SetBool("isOpen", Time.IsHeld);
        if (Time.IsHeld)
            StartRoutine(OutlastSurprise());
    }

    /// <summary>Whoever still strikes as in the fight doesn't leave what couldn't be written yet.</summary>
    IEnumerator<Wait> OutlastSurprise()
    {
        cover.TakesTaps = true;
        yield return InputPause.UntilSurpriseIsSeen();
        cover.TakesTaps = false;
    }

    /// <summary>If there is still no room, the dialog comes anew.</summary>
    void TryAgain()
    {
        if (!Storage.Files.WriteWaiting())
            animator.Play("Open");
    }
}
