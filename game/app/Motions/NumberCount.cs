namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Leads the number in a text to its new value on real time. Whole numbers and those with a decimal place go on from their own last value.</summary>
sealed class NumberCount(Component owner, Label text)
{
    public const float StandardTime = 0.5f;

    /// <summary>Stands for the value that was set last.</summary>
    public const int FromLastValue = -1;

    Routine? routine;

    public long WholeValue { get; private set; }
    public float DecimalValue { get; private set; }

    /// <param name="target">Shown in place of the number.</param>
    public void SetText(long value, string format, string? target = null)
    {
        Stop();
        WholeValue = value;
        Show(value, format, target);
    }

    public void SetText(float value, string format, string? target = null)
    {
        Stop();
        DecimalValue = value;
        Show(value, format, target);
    }

    /// <param name="isSe">Whether each new number is heard.</param>
    /// <param name="target">Shown at the end in place of the number.</param>
    public void ChangeValue(long targetValue, long startValue, float time, string format, bool isSe, string? target = null)
    {
        long start = startValue == FromLastValue ? WholeValue : startValue;
        WholeValue = targetValue;
        Run(share => start + (long)(share * (targetValue - start)), time, value => string.Format(format, value), () => Show(targetValue, format, target), isSe);
    }

    /// <param name="write">For what is more than a number and its unit, such as hours and minutes.</param>
    public void ChangeValue(long targetValue, Func<long, string> write)
    {
        long start = WholeValue;
        WholeValue = targetValue;
        Run(share => start + (long)(share * (targetValue - start)), StandardTime, write, () => text.Text = write(targetValue), isSe: false);
    }

    public void ChangeValue(float targetValue, float startValue, float time, string format, bool isSe, string? target = null)
    {
        float start = startValue == FromLastValue ? DecimalValue : startValue;
        DecimalValue = targetValue;
        Run(share => Rounding.HalfAwayFromZero(start + share * (targetValue - start), 1), time, value => string.Format(format, value), () => Show(targetValue, format, target), isSe);
    }

    /// <summary>Leaves the number where it is.</summary>
    public void Stop() => routine?.Stop();

    /// <summary>What isn't seen needs no count.</summary>
    void Run<T>(Func<float, T> valueAt, float time, Func<T, string> write, Action end, bool isSe) where T : IEquatable<T>
    {
        Stop();
        if (owner.IsRunning)
            routine = owner.StartRoutine(Count(valueAt, time, write, end, isSe));
        else
            end();
    }

    IEnumerator<Wait> Count<T>(Func<float, T> valueAt, float time, Func<T, string> write, Action end, bool isSe) where T : IEquatable<T>
    {
        var last = valueAt(0);
        for (float elapsed = 0; elapsed < time; elapsed += Time.UnscaledDelta)
        {
            var shown = valueAt(elapsed / time);
            text.Text = write(shown);
            if (isSe && !shown.Equals(last))
            {
                Director.I.Sound.StopSe(SeDefine.CountUpper);
                Director.I.Sound.PlaySe(SeDefine.CountUpper);
            }
            last = shown;
            yield return Wait.NextFrame;
        }
        end();
    }

    void Show<T>(T value, string format, string? target) => text.Text = target ?? string.Format(format, value);
}
