namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>A number that counts to its new value. It runs on real time.</summary>
public sealed class CommonTextAnim : Label
{
    public const float AnimTrsTime = NumberCount.StandardTime;

    /// <summary>Stands for the value that was set last.</summary>
    public const int NullStartValue = NumberCount.FromLastValue;

    NumberCount Count => field ??= new(this, this);

    public void SetText(long value, string format = "{0}") => Count.SetText(value, format);

    public void SetText(float value, string format = "{0}") => Count.SetText(value, format);

    /// <param name="isSe">Whether each new number is heard.</param>
    public void ChangeValue(long targetValue, long startValue = NullStartValue, float time = AnimTrsTime, string format = "{0}", bool isSe = false) =>
        Count.ChangeValue(targetValue, startValue, time, format, isSe);

    public void ChangeValue(float targetValue, float startValue = NullStartValue, float time = AnimTrsTime, string format = "{0}", bool isSe = false) =>
        Count.ChangeValue(targetValue, startValue, time, format, isSe);

    /// <summary>Leaves the number where it is.</summary>
    public void StopAnimation() => Count.Stop();
}
