namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Counts a number in a text up or down to its new value. It runs on real time.</summary>
public sealed class TextAnim : Component
{
    public const float AnimTrsTime = 0.5f;

    /// <summary>Stands for the value that was set last.</summary>
    public const int NullStartValue = -1;

    [Field] Label text;

    Routine? textCoro;

    public long CurrentValuelong { get; private set; }
    public float CurrentValuefloat { get; private set; }

    /// <param name="target">Shown in place of the number.</param>
    public void SetText(long value, string format = "{0}", string? target = null)
    {
        CurrentValuelong = value;
        text.Text = target ?? string.Format(format, value);
    }

    /// <param name="target">Shown in place of the number.</param>
    public void SetText(float value, string format = "{0}", string? target = null)
    {
        CurrentValuefloat = value;
        text.Text = target ?? string.Format(format, value);
    }

    /// <param name="isSe">Whether each new number is heard.</param>
    /// <param name="target">Shown at the end in place of the number.</param>
    public void ChangeValue(long targetValue, long startValue = NullStartValue, float time = AnimTrsTime, string format = "{0}", bool isSe = false, string? target = null)
    {
        long start = startValue == NullStartValue ? CurrentValuelong : startValue;
        CurrentValuelong = targetValue;
        Run(NumberCount.Run(start, targetValue, time, value => text.Text = string.Format(format, value), End, isSe), End);

        void End() => SetText(targetValue, format, target);
    }

    /// <param name="isSe">Whether each new number is heard.</param>
    /// <param name="target">Shown at the end in place of the number.</param>
    public void ChangeValue(float targetValue, float startValue = NullStartValue, float time = AnimTrsTime, string format = "{0}", bool isSe = false, string? target = null)
    {
        float start = startValue == NullStartValue ? CurrentValuefloat : startValue;
        CurrentValuefloat = targetValue;
        Run(NumberCount.Run(start, targetValue, time, value => text.Text = string.Format(format, value), End, isSe), End);

        void End() => SetText(targetValue, format, target);
    }

    /// <summary>Leaves the number where it is.</summary>
    public void StopAnimation() => textCoro?.Stop();

    /// <summary>What isn't seen needs no count.</summary>
    void Run(IEnumerator<Wait> count, Action end)
    {
        StopAnimation();
        if (IsRunning)
            textCoro = StartRoutine(count);
        else
            end();
    }
}
