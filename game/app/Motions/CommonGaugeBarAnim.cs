namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>A picture that fills up to its new value. It runs on real time.</summary>
public sealed class CommonGaugeBarAnim : Image
{
    /// <summary>Lengths of the gauge a second.</summary>
    public const float AnimSeedRate = 1;

    /// <summary>Stands for what is shown now.</summary>
    public const float NullStartValue = -1;

    Routine? barRoutine;

    public void ChangeValue(float targetValue, float maxValue, float startValue = NullStartValue, float speed = AnimSeedRate, Action? complete = null)
    {
        StopAnimation();
        float target = targetValue / maxValue;
        if (!IsRunning)
        {
            End(target, complete);
            return;
        }
        if (startValue != NullStartValue)
            FillAmount = startValue / maxValue;
        barRoutine = StartRoutine(Move(target, speed, complete));
    }

    /// <summary>Leaves the gauge where it is; nobody is told.</summary>
    public void StopAnimation() => barRoutine?.Stop();

    IEnumerator<Wait> Move(float target, float speed, Action? complete)
    {
        for (float left = MathF.Abs(target - FillAmount); left > 0;)
        {
            yield return Wait.NextFrame;
            left -= speed * Time.UnscaledDelta;
            FillAmount = target > FillAmount ? target - left : target + left;
        }
        End(target, complete);
    }

    void End(float target, Action? complete)
    {
        FillAmount = Math.Clamp(target, 0, 1);
        complete?.Invoke();
    }
}
