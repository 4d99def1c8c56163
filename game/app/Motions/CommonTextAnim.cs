namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>A number that counts to its new value. It runs on real time.</summary>
public sealed class CommonTextAnim : Label
{
    public const float AnimTrsTime = 0.5f;

    /// <summary>Stands for the value that was set last.</summary>
    public const int NullStartValue = -1;

    Routine? textRoutine;
    long currentValueLong;
    float currentValueFloat;

    public void SetText(long value, string format = "{0}")
    {
        currentValueLong = value;
        Show(value, format);
    }

    public void SetText(float value, string format = "{0}")
    {
        currentValueFloat = value;
        Show(value, format);
    }

    /// <param name="isSe">Whether each new number is heard.</param>
    public void ChangeValue(long targetValue, long startValue = NullStartValue, float time = AnimTrsTime, string format = "{0}", bool isSe = false)
    {
        StopAnimation();
        long start = startValue == NullStartValue ? currentValueLong : startValue;
        currentValueLong = targetValue;
        if (!IsRunning)
        {
            Show(targetValue, format);
            return;
        }
        textRoutine = StartRoutine(NumberCount.Run(start, targetValue, time, value => Show(value, format), () => Show(targetValue, format), isSe));
    }

    public void ChangeValue(float targetValue, float startValue = NullStartValue, float time = AnimTrsTime, string format = "{0}", bool isSe = false)
    {
        StopAnimation();
        float start = startValue == NullStartValue ? currentValueFloat : startValue;
        currentValueFloat = targetValue;
        if (!IsRunning)
        {
            Show(targetValue, format);
            return;
        }
        textRoutine = StartRoutine(NumberCount.Run(start, targetValue, time, value => Show(value, format), () => Show(targetValue, format), isSe));
    }

    /// <summary>Leaves the number where it is.</summary>
    public void StopAnimation() => textRoutine?.Stop();

    void Show<T>(T value, string format) => Text = string.Format(format, value);
}
