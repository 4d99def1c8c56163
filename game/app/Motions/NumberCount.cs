namespace Tessaron.Util;

using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Leads a shown number to its new value on real time.</summary>
static class NumberCount
{
    /// <param name="isSe">Whether each new number is heard.</param>
    public static IEnumerator<Wait> Run(long start, long target, float time, Action<long> show, Action end, bool isSe) =>
        Run(share => start + (long)(share * (target - start)), time, show, end, isSe);

    /// <summary>Shows one decimal place.</summary>
    public static IEnumerator<Wait> Run(float start, float target, float time, Action<float> show, Action end, bool isSe) =>
        Run(share => Rounding.HalfAwayFromZero(start + share * (target - start), 1), time, show, end, isSe);

    static IEnumerator<Wait> Run<T>(Func<float, T> valueAt, float time, Action<T> show, Action end, bool isSe) where T : IEquatable<T>
    {
        var last = valueAt(0);
        for (float elapsed = 0; elapsed < time; elapsed += Time.UnscaledDelta)
        {
            var shown = valueAt(elapsed / time);
            show(shown);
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
}
