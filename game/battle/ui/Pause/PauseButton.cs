namespace Tessaron.Battle.UI;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Stops the battle. While that is of no use, it slides out of the screen.</summary>
public sealed class PauseButton : Component
{
    /// <summary>How far beyond the edge of the screen it goes.</summary>
    const float FadeOutXPosition = -120;

    const float PositionMoveTime = 0.3f;

    [Field] BattleButton battleButton;

    Reference<bool> isFade = new();
    Action? onPauseStart;
    Vector2 fadeInPosition;
    float positionMoveTimer;

    public void Initialize(Action onPauseStart, Reference<bool> isFade)
    {
        (this.onPauseStart, this.isFade) = (onPauseStart, isFade);
        fadeInPosition = battleButton.RectTransform.Offset;
        battleButton.SetClick(PauseStart);
    }

    public void PauseStart()
    {
        if (!isFade)
            onPauseStart?.Invoke();
    }

    protected override void OnFrame()
    {
        positionMoveTimer = Math.Clamp(positionMoveTimer + (isFade ? 1 : -1) * Time.UnscaledDelta, 0, PositionMoveTime);
        // A notch may keep the rest of the screen further in.
        var fadeOutPosition = fadeInPosition with { X = FadeOutXPosition - GameLoop.Host.SafeArea.X / Canvas.PixelsPerUnit };
        battleButton.RectTransform.Offset = Vector2.Lerp(fadeInPosition, fadeOutPosition, positionMoveTimer / PositionMoveTime);
    }

    protected override void OnDestroyed() => onPauseStart = null;
}
