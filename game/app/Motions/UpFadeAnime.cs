namespace Tessaron.MainMenu;

using Tessaron.Engine;

/// <summary>Rises, fades and is gone.</summary>
public sealed class UpFadeAnime : Component
{
    public const float AnimationTime = 0.7f;

    /// <summary>As far above its anchors as it stands, it rises again.</summary>
    [Field] CanvasRect trs;

    [Field] CanvasGroup canvasGroup;

    protected override void OnStarted()
    {
        var start = trs.Offset;
        Tween.Start(this, 0, 1, AnimationTime, share =>
        {
            trs.Offset = start with { Y = start.Y + share * (start.Y + 1) };
            canvasGroup.Alpha = 1 - share;
        }, Object.Destroy);
    }

    protected override void OnDisabled() => Object.Destroy();
}
