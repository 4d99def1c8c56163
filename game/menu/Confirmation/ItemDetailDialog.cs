namespace Tessaron.MainMenu.BattleConfirmation;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>A bubble over the jars of jam that says what one of them does.</summary>
public sealed class ItemDetailDialog : CommonDialog
{
    const float ReadingTime = 3;

    /// <summary>Points to the jar.</summary>
    [Field] SceneObject tail;

    /// <param name="posX">Of the jar, in the world.</param>
    public void SetDataAndOpenDialog(string message, float posX)
    {
        tail.IsActiveSelf = true;
        tail.Position = tail.Position with { X = posX };
        Open(message);
    }

    /// <summary>Tells about something that is no jar, and stays for a while.</summary>
    public void Explain(string message)
    {
        tail.IsActiveSelf = false;
        Open(message);
        LetRead();
    }

    /// <summary>A tap is too short for reading, so it stays for a while.</summary>
    public void LetRead() => CloseSoon(ReadingTime);

    /// <summary>The panel has closed, and opens without it.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        Object.IsActiveSelf = false;
    }

    void Open(string message)
    {
        if (Object.IsActiveSelf)
            dialogAnimator.Play(IsCloseAnimationName);
        SetTitle(message);
        IsCover = IsSound = IsBakckey = false;
        OpenDialog();
    }
}
