namespace Tessaron.Pvp.UI;

using Tessaron.Battle;
using Tessaron.Battle.UI;
using Tessaron.Engine;

/// <summary>The number of the wave, and how much of its time has passed.</summary>
public sealed class WaveGauge : Component
{
    /// <summary>The ring is full with its lower half.</summary>
    const float MaxFill = 0.5f;

    const float NumberScaleAnimationTime = 1, NumberScaleAmount = 0.5f;

    [Field] Number waveNumber;
    [Field] Image waveGauge;

    float waveTime = 1;

    /// <summary>Seconds of this wave that are over.</summary>
    public Reference<float> WaveStopWatch { get; private set; } = new();

    public void Initialize(Reference<float> waveStopWatch) => WaveStopWatch = waveStopWatch;

    /// <summary>A new number jumps.</summary>
    public void SetWaveTime(int nowWave, float waveTime)
    {
        this.waveTime = waveTime;
        int shown = Math.Max(nowWave, 1);
        if (shown == waveNumber.NowNumber)
            return;
        waveNumber.SetNumber(shown);
        StopRoutines();
        StartRoutine(Pop());
    }

    protected override void OnFrame() => waveGauge.FillAmount = WaveStopWatch / waveTime * MaxFill;

    IEnumerator<Wait> Pop()
    {
        for (float timer = NumberScaleAnimationTime; timer > 0; timer -= Time.Delta)
        {
            waveNumber.Object.LocalScale = new(1 + timer * NumberScaleAmount);
            yield return Wait.NextFrame;
        }
        waveNumber.Object.LocalScale = new(1);
    }
}
