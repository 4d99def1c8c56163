namespace Tessaron.Battle.UI;

using Tessaron.Engine;

/// <summary>The hero's own bars. The upper one glows red when there is little left, and flickers at death.</summary>
public sealed class PlayerGauge : Gauge
{
    const float FlashingTiming = 0.1f, FadeTimer = 1, HalfFadeTimer = 0.5f;
    /// <summary>The share of its hit points at which a hero is in danger.</summary>
    public const float DangerRate = 0.2f;

    const float StrongestRed = 0.7f;

    public JumpGauge jumpGauge;
    [Field] Image redGauge;

    float redGaugeTimer, playerHitPointRate = 1;

    public override void GaugeUpdate(float maxHitPoint, float nowHitPoint)
    {
        base.GaugeUpdate(maxHitPoint, nowHitPoint);
        playerHitPointRate = nowHitPoint / maxHitPoint;
    }

    protected override void OnAfterFrame()
    {
        base.OnAfterFrame();
        if (playerHitPointRate > DangerRate)
        {
            redGaugeTimer = 0;
            redGauge.Enabled = false;
            return;
        }
        redGaugeTimer += BattleUtility.I.Time.UnscaledDeltaTime;
        if (playerHitPointRate > 0)
            Pulse();
        else if (redGaugeTimer >= FlashingTiming)
        {
            redGaugeTimer = 0;
            redGauge.Color = redGauge.Color.WithAlpha(1);
            redGauge.Enabled = !redGauge.Enabled;
        }
    }

    void Pulse()
    {
        redGauge.Enabled = true;
        redGauge.Color = redGauge.Color.WithAlpha(MathF.Abs(redGaugeTimer - HalfFadeTimer) / HalfFadeTimer * StrongestRed);
        if (redGaugeTimer > FadeTimer)
            redGaugeTimer = 0;
    }
}
