namespace Tessaron.MainMenu.BattleConfirmation;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A bubble over a jar of jam that says what it does.</summary>
public sealed class ItemDetailDialog : CommonDialog
{
    /// <summary>Stands above the jar.</summary>
    [Field] CanvasRect bubble;

    /// <param name="posX">Of the jar, in the world.</param>
    public void SetDataAndOpenDialog(string message, float posX)
    {
        if (Object.IsActiveSelf)
            dialogAnimator.Play(IsCloseAnimationName);
        SetTitle(message);
        bubble.Object.Position = bubble.Object.Position with { X = posX };
        IsCover = IsSound = false;
        OpenDialog();
        KeepBackKeyOn();
    }
}
