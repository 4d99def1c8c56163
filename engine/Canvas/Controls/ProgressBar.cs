namespace Tessaron.Engine;

/// <summary>A bar that fills from the left. While it is seen, it glides to each new value.</summary>
public sealed class ProgressBar : Component
{
    /// <summary>Seconds to a new value.</summary>
    const float GlideTime = 0.5f;

    /// <summary>The shortest filling that isn't empty, in heights: its round ends need the room.</summary>
    const float LeastLength = 1.2f;

    float value, gainValue, shownValue, shownGain, fromValue, fromGain, time = GlideTime;

    /// <summary>Both lie in the bar's whole room.</summary>
    public CanvasRect? Filling, Gain;

    /// <summary>From 0 to 1.</summary>
    public float Value { get => value; set => Set(ref this.value, value); }

    /// <summary>What the value is about to become; stands behind it.</summary>
    public float GainValue { get => gainValue; set => Set(ref gainValue, value); }

    /// <summary>Shows the values at once.</summary>
    public void Jump()
    {
        time = GlideTime;
        Show(value, gainValue);
    }

    protected internal override void OnEnabled() => Jump();

    protected internal override void OnAnimate()
    {
        if (time >= GlideTime)
            return;
        time += Time.UnscaledDelta;
        float share = 1 - MathF.Pow(1 - MathF.Min(1, time / GlideTime), 3);
        Show(fromValue + (value - fromValue) * share, fromGain + (gainValue - fromGain) * share);
    }

    void Set(ref float field, float next)
    {
        next = float.IsNaN(next) ? 0 : Math.Clamp(next, 0, 1);
        if (field == next)
            return;
        field = next;
        (fromValue, fromGain, time) = (shownValue, shownGain, 0);
    }

    void Show(float newValue, float newGain)
    {
        (shownValue, shownGain) = (newValue, newGain);
        Stretch(Filling, newValue);
        Stretch(Gain, newGain);
    }

    static void Stretch(CanvasRect? part, float share)
    {
        if (!part.IsAlive())
            return;
        part.Object.IsActiveSelf = share > 0;
        if (part.Parent is { Size.X: > 0 } way)
            share = MathF.Max(share, MathF.Min(1, LeastLength * way.Size.Y / way.Size.X));
        part.AnchorMax = part.AnchorMax with { X = share };
    }
}
