namespace Tessaron.AllianceBoost;

using Tessaron.Engine;

/// <summary>The sap that runs in the bough from one block to the next.</summary>
public sealed class AllianceGaugeBar : Component
{
    const float SpwanTime = 0.1f;

    /// <summary>The sap, and its empty way.</summary>
    [Field] Image gauge, backGround;

    [Field] CanvasRect trs;

    Routine? gaugeCoro, spwanCoro;

    public CanvasRect Trs => trs;
    public SceneObject Obj => Object;

    /// <summary>Null where the group ends.</summary>
    public AllianceBoostBlock? FrontBlock { get; private set; }
    public AllianceBoostBlock? BackBlock { get; private set; }

    public void SetBlock(AllianceBoostBlock? frontBlock, AllianceBoostBlock? backBlock) => (FrontBlock, BackBlock) = (frontBlock, backBlock);

    public void SetGauge(bool isFull)
    {
        StopCoro();
        gauge.FillAmount = isFull ? 1 : 0;
        SetAlpha(isView: true);
    }

    public void SetAlpha(bool isView) => gauge.Color = Color.White.WithAlpha(isView ? 1 : 0);

    /// <summary>The sap runs on to the end.</summary>
    public void SetGaugeProgress(float time)
    {
        StopCoro();
        SetAlpha(isView: true);
        gaugeCoro = Tween.Start(this, gauge.FillAmount, 1, time, share => gauge.FillAmount = share);
    }

    /// <summary>The sap dries up.</summary>
    public void SetGaugeFadeOut(float time)
    {
        StopCoro();
        gaugeCoro = Tween.Start(this, 1, 0, time, alpha => gauge.Color = Color.White.WithAlpha(alpha), () => gauge.FillAmount = 0);
    }

    /// <summary>Its way appears.</summary>
    public void SetSpwan()
    {
        Object.IsActiveSelf = true;
        spwanCoro?.Stop();
        spwanCoro = Tween.Start(this, 0, 1, SpwanTime, share => backGround.FillAmount = share);
    }

    public void StopCoro() => gaugeCoro?.Stop();

    /// <summary>Whether any of it isn't seen.</summary>
    public bool IsGaugeHide() => gauge.FillAmount < 1 || gauge.Color.A < 1;

    /// <summary>Whether any of it is seen.</summary>
    public bool IsGaugeView() => gauge.FillAmount > 0 && gauge.Color.A > 0;
}
