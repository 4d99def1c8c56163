namespace Tessaron.Battle;

using Tessaron.Engine;

/// <summary>Stars fly to what grows on the screen of the result, whose icon swells and glows.</summary>
public sealed class GoldAndExpDirection : Component
{
    [Field] CanvasFigure directionSkeletonEffect;
    [Field] Image effectIconImage;

    /// <summary>How far the icon swells and how clear its glow is, by the time of the stars.</summary>
    [Field] Curve scaleAnimationCurve;

    /// <param name="arriveCallback">Called when the stars set out.</param>
    /// <param name="delay">Seconds, also while the battle stands still.</param>
    public void SetItem(bool isGold, Action arriveCallback, float delay) => StartRoutine(Run(isGold ? "Gold" : "ExperiencePoint", arriveCallback, delay));

    IEnumerator<Wait> Run(string motion, Action arriveCallback, float delay)
    {
        if (delay > 0)
            yield return Wait.RealSeconds(delay);
        arriveCallback();
        bool isEnd = false;
        effectIconImage.Object.IsActiveSelf = directionSkeletonEffect.Object.IsActiveSelf = true;
        var player = directionSkeletonEffect.Figure.Player;
        player.Clear();
        var playing = player.Set(motion, isLoop: false);
        playing.Completed += _ => isEnd = true;
        while (!isEnd)
        {
            float amount = scaleAnimationCurve.At(playing.Time);
            effectIconImage.Object.LocalScale = new(1 + 2 * amount);
            effectIconImage.Color = effectIconImage.Color.WithAlpha(amount);
            yield return Wait.NextFrame;
        }
        effectIconImage.Object.IsActiveSelf = directionSkeletonEffect.Object.IsActiveSelf = false;
    }
}
