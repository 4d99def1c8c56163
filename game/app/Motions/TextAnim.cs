namespace Tessaron.MainMenu;

using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Counts a number in a text up or down to its new value. It runs on real time.</summary>
public sealed class TextAnim : Component
{
    public const float AnimTrsTime = NumberCount.StandardTime;

    /// <summary>Stands for the value that was set last.</summary>
    public const int NullStartValue = NumberCount.FromLastValue;

    [Field] Label text;

    public long CurrentValuelong => Count.WholeValue;
    public float CurrentValuefloat => Count.DecimalValue;

    NumberCount Count => field ??= new(this, text);

    /// <param name="target">Shown in place of the number.</param>
    public void SetText(long value, string format = "{0}", string? target = null) => Count.SetText(value, format, target);

    public void SetText(float value, string format = "{0}", string? target = null) => Count.SetText(value, format, target);

    /// <param name="isSe">Whether each new number is heard.</param>
    /// <param name="target">Shown at the end in place of the number.</param>
    public void ChangeValue(long targetValue, long startValue = NullStartValue, float time = AnimTrsTime, string format = "{0}", bool isSe = false, string? target = null) =>
        Count.ChangeValue(targetValue, startValue, time, format, isSe, target);

    /// <inheritdoc cref="NumberCount.ChangeValue(long, Func{long, string})"/>
    public void ChangeValue(long targetValue, Func<long, string> write) => Count.ChangeValue(targetValue, write);

    public void ChangeValue(float targetValue, float startValue = NullStartValue, float time = AnimTrsTime, string format = "{0}", bool isSe = false, string? target = null) =>
        Count.ChangeValue(targetValue, startValue, time, format, isSe, target);

    /// <summary>Leaves the number where it is.</summary>
    public void StopAnimation() => Count.Stop();
}
