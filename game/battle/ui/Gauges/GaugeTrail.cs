namespace Tessaron.Battle.UI;

using Tessaron.Engine;

/// <summary>A second bar behind a gauge. It waits and then follows, so that one sees how much was just lost; also when the battle stands still because all was lost.</summary>
public sealed class GaugeTrail : Component
{
    const float RestTime = 0.35f;

    /// <summary>Shares of the lost part that go in a second; the last bit goes at the least speed.</summary>
    const float FollowRate = 5, LeastSpeed = 0.15f;

    [Field] Image gauge, trail;

    float known = 1, restTimer;

    /// <summary>Nothing was lost: the gauge just begins anew.</summary>
    public void Jump() => trail.FillAmount = known = gauge.FillAmount;

    protected override void OnAfterFrame()
    {
        float now = gauge.FillAmount, delta = Time.UnscaledDelta;
        if (now < known)
            restTimer = RestTime;
        known = now;
        restTimer -= delta;
        float lost = trail.FillAmount - now;
        if (lost <= 0)
            trail.FillAmount = now;
        else if (restTimer <= 0)
            trail.FillAmount = Math.Max(now, trail.FillAmount - Math.Max(lost * FollowRate, LeastSpeed) * delta);
    }
}
