namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>
/// Keeps fingers and the back key off while something moves. Several can do so at once: everybody is let in again when the last one
/// is done.
/// </summary>
struct InputPause
{
    /// <summary>Seconds within which the rest of a double stroke comes.</summary>
    const float DoubleStroke = 0.4f;

    /// <summary>Seconds after which somebody who still goes on striking must have seen what came up: nobody is locked out.</summary>
    const float LongestStreak = 5;

    /// <summary>When a dialog last began to go.</summary>
    static double closingStart;

    bool holdsCover, holdsBackKey;

    /// <summary>A routine for what has just come up: nothing there takes the rest of a double stroke, which was meant for what one saw before.</summary>
    public static IEnumerator<Wait> OutlastDoubleStroke()
    {
        var pause = new InputPause();
        pause.HoldCover();
        pause.HoldBackKey();
        try
        {
            yield return Wait.RealSeconds(DoubleStroke);
        }
        finally
        {
            pause.End();
        }
    }

    /// <summary>A routine for a question that can cost something: it takes no tap from somebody who goes on striking, until he rests or must have seen it.</summary>
    public static IEnumerator<Wait> OutlastStrokes() => Outlast(Time.UnscaledNow);

    /// <summary>The same for what comes up by itself, as in a fight. One strikes here and there then, and the back key would have done something else.</summary>
    public static IEnumerator<Wait> OutlastSurprise() => Outlast(Time.UnscaledNow, isExpected: false);

    /// <summary>The wait itself, for what lies above the cover and needs one of its own.</summary>
    public static Wait UntilSurpriseIsSeen() => UntilSeen(Time.UnscaledNow, isExpected: false);

    /// <summary>
    /// The same for what can cost something below a dialog that has gone. He knew it before, so he may mean it as soon as the dialog
    /// begins to go.
    /// </summary>
    public static IEnumerator<Wait> OutlastClosing() => Outlast(closingStart);

    public static void NoteClosing() => closingStart = Time.UnscaledNow;

    public void HoldCover()
    {
        if (!holdsCover)
            Director.I.Overlay.Holds++;
        holdsCover = true;
    }

    public void HoldBackKey()
    {
        if (!holdsBackKey)
            Director.I.BackKey.Holds++;
        holdsBackKey = true;
    }

    /// <summary>Lets go of what it holds, and of nothing else.</summary>
    public void End()
    {
        if (holdsCover)
            Director.I.Overlay.Holds--;
        holdsCover = false;
        EndBackKey();
    }

    public void EndBackKey()
    {
        if (holdsBackKey)
            Director.I.BackKey.Holds--;
        holdsBackKey = false;
    }

    static IEnumerator<Wait> Outlast(double start, bool isExpected = true)
    {
        var pause = new InputPause();
        pause.HoldCover();
        if (!isExpected)
            pause.HoldBackKey();
        try
        {
            yield return UntilSeen(start, isExpected);
        }
        finally
        {
            pause.End();
        }
    }

    static Wait UntilSeen(double start, bool isExpected) =>
        Wait.Until(() => Input.IsMeantFor(start, isExpected) || Time.UnscaledNow >= start + LongestStreak);
}
