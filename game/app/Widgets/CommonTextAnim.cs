/*
 * Shows a number at once through SetText, or lets it run to a target through ChangeValue. Both
 * come for long and for float, and each kind remembers its own last value, from which the next
 * count starts by default. The two ChangeValue methods only differ in how they compute a number
 * between start and target; the routine Count does the rest for both, frame by frame.
 */
namespace Tessaron.Util;

using Tessaron.Define;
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
        Text = string.Format(format, value);
    }

    public void SetText(float value, string format = "{0}")
    {
        currentValueFloat = value;
        Text = string.Format(format, value);
    }

    /// <param name="isSe">Whether each new number is heard.</param>
    public void ChangeValue(long targetValue, long startValue = NullStartValue, float time = AnimTrsTime, string format = "{0}", bool isSe = false)
    {
        // An older count has to end first, or two routines would write to the same text.
        StopAnimation();
        if (!IsRunning)
        {
            Text = string.Format(format, targetValue);
            return;
        }
        // A start of -1 can't be asked for, since it stands for the last value.
        long start = startValue == NullStartValue ? currentValueLong : startValue;
        // The target is remembered at once, so a count that is interrupted is followed by one that
        // starts from this target, not from the number then on screen. Counting from 100 to 200, a
        // quarter of the time shows 100 + 25 = 125.
        currentValueLong = targetValue;
        textRoutine = StartRoutine(Count(share => start + (long)(share * (targetValue - start)), targetValue, time, format, isSe));
    }

    public void ChangeValue(float targetValue, float startValue = NullStartValue, float time = AnimTrsTime, string format = "{0}", bool isSe = false)
    {
        StopAnimation();
        if (!IsRunning)
        {
            Text = string.Format(format, targetValue);
            return;
        }
        float start = startValue == NullStartValue ? currentValueFloat : startValue;
        currentValueFloat = targetValue;
        textRoutine = StartRoutine(Count(share => Rounding.HalfAwayFromZero(start + share * (targetValue - start), 1), targetValue, time, format, isSe));
    }

    /// <summary>Leaves the number where it is.</summary>
    public void StopAnimation() => textRoutine?.Stop();

    IEnumerator<Wait> Count<T>(Func<float, T> valueAt, T target, float time, string format, bool isSe) where T : IEquatable<T>
    {
        // Taken at the start value, so that the first frame, which shows that same number, makes
        // no sound.
        var last = valueAt(0);
        // A time of 0 or less skips the loop and with it the division by time; the target then
        // appears at once.
        for (float elapsed = 0; elapsed < time; elapsed += Time.UnscaledDelta)
        {
            var shown = valueAt(elapsed / time);
            Text = string.Format(format, shown);
            if (isSe && !shown.Equals(last))
            {
                // Stopped before it is played, so that quick changes restart the sound.
                Director.I.Sound.StopSe(SeDefine.CountUpper);
                Director.I.Sound.PlaySe(SeDefine.CountUpper);
            }
            last = shown;
            yield return Wait.NextFrame;
        }
        // The loop ends before the share reaches 1, so the exact target is written here, without a
        // sound.
        Text = string.Format(format, target);
    }
}
