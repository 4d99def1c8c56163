namespace Tessaron.Weapon.WeaponUp.WeaponPowerUp;

using Tessaron.Engine;

/// <summary>The way of a gauge within one level.</summary>
sealed class GaugeStretch
{
    /// <summary>A gauge moves by a step of the game each sixtieth of a second.</summary>
    const float Pace = 60 * 0.02f;

    readonly float from, target, full, time;
    float elapsed;

    /// <param name="full">The experience of the whole level.</param>
    /// <param name="fullTime">Seconds for the whole level.</param>
    public GaugeStretch(float from, float target, float full, float fullTime)
    {
        (this.from, this.target, this.full) = (from, target, full);
        time = fullTime * MathF.Abs(from - target) / full;
    }

    public bool IsEnded => elapsed >= time;

    /// <summary>How full the gauge is, also beyond its ends.</summary>
    public float Fill => (IsEnded ? target : from + (target - from) * elapsed / time) / full;

    public float EndFill => Math.Clamp(target / full, 0, 1);

    public void Advance() => elapsed += Time.UnscaledDelta * Pace;
}
