namespace Tessaron.Battle.UI;

using Tessaron.Util;

/// <summary>A small window that comes and goes beside the player's fingers: silent, without a cover and without the back key.</summary>
public class CommonDialogNoneBackKey : CommonDialog
{
    const string AnimationNameOpen = "Open";

    /// <summary>One that is open already opens anew.</summary>
    public virtual void ReOpenDialog()
    {
        OpenDialog();
        dialogAnimator.Play(AnimationNameOpen);
    }

    public override void CloseDialog()
    {
        if (obj.IsActive)
            base.CloseDialog();
    }

    protected override void OnCreated()
    {
        obj ??= Object;
        IsBakckey = IsSound = IsCover = false;
    }
}
