namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Says in a line why something can't be done, and goes by itself. It keeps nobody off.</summary>
public sealed class TipsDialog : CommonDialog
{
    /// <summary>Seconds for which it stays, and more for each letter, unless the player goes on meanwhile.</summary>
    public const float LifeTime = 1, IncreaseLifeTime = 0.04f;

    public static readonly Color DefaultColor = new(1, 0, 0);

    [Field] TextSizeAdjuster textSizeAdjuster;

    Routine? lifeTimer;
    Color usualOutline;

    /// <param name="message">Null for the usual one.</param>
    /// <param name="color">Of the letters; the empty colour for the usual one.</param>
    public void SetDataAndOpenDialog(string? message, Color color)
    {
        if (obj.IsActive)
            dialogAnimator.Play(IsCloseAnimationName, 1, 0);
        SetTitle(message ?? Localization.GetText(LocalizeSheet.MainMenu, "CommonList", 1));
        ShowColor(color == default ? DefaultColor : color);
        textSizeAdjuster.Adjust();
        OpenDialog();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        IsBakckey = IsCover = false;
        usualOutline = titleText!.OutlineColor;
    }

    public override void OpenDialog()
    {
        base.OpenDialog();
        lifeTimer?.Stop();
        lifeTimer = StartRoutine(Live());
    }

    /// <summary>Dark letters get a light rim: they stand on a dark plate.</summary>
    void ShowColor(Color color)
    {
        titleText!.Color = color;
        titleText.OutlineColor = (color.R + 2 * color.G + color.B) / 4 < 0.5f ? Color.White : usualOutline;
    }

    IEnumerator<Wait> Live()
    {
        double opened = Time.UnscaledNow, end = opened + LifeTime + IncreaseLifeTime * titleText!.Text.Length;
        yield return Wait.RealSeconds(LifeTime);
        yield return Wait.Until(() => Input.LastPress > opened || Time.UnscaledNow >= end);
        CloseDialog();
    }
}
