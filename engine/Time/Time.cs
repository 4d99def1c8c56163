namespace Tessaron.Engine;

/// <summary>The game's clocks. Inside a physics step they show the step's time, so that its results don't hang on the display.</summary>
public static class Time
{
    /// <summary>Seconds of one step at the usual pace.</summary>
    public const float FullStep = 0.02f;

    /// <summary>A frame that took longer (the window was dragged) counts as this long.</summary>
    const double LongestFrame = 0.1;

    static float frameDelta, unscaledFrameDelta;
    static double frameNow, stepNow, unsteppedTime;
    static float scale = 1;
    static int stepsInFrame, stepsAtOnce = 1;

    /// <summary>Scaled seconds since the last frame; inside a step its length.</summary>
    public static float Delta => IsInStep ? StepLength : frameDelta;

    public static float UnscaledDelta => IsInStep ? StepLength : unscaledFrameDelta;

    /// <summary>The frame in sixtieths of a second: the factor for amounts that are meant "per frame".</summary>
    public static float Sixtieths => UnscaledDelta * 60;

    /// <summary>Scaled seconds since the start.</summary>
    public static double Now => IsInStep ? stepNow : frameNow;

    public static double UnscaledNow { get; private set; }

    /// <summary>Seconds since the start by the host's clock, long frames in full.</summary>
    public static double RealNow { get; private set; }

    /// <summary>0 stands still, below 1 shortens the steps, above 1 runs more of them.</summary>
    public static float Scale
    {
        get => scale;
        set => scale = value > 0 ? value : 0;
    }

    /// <summary>Stands still whatever the scale is, for what concerns the whole program.</summary>
    public static bool IsHeld { get; set; }

    public static float StepLength => scale is > 0 and < 1 ? FullStep * scale : FullStep;

    public static bool IsInStep { get; private set; }

    public static long FrameNumber { get; private set; }

    /// <summary>What was asked for before the steps of a frame, as a press asks where things are, doesn't hold after them.</summary>
    internal static long DrawnMoment { get; private set; }

    public static long StepNumber { get; private set; }

    /// <summary>How far the drawn moment lies between the last two steps, from 0 to 1.</summary>
    public static float StepShare => (float)Math.Clamp(unsteppedTime / FullStep, 0, 1);

    /// <summary>How far the drawn moment lies on the way of what moves only once a frame, such as the battle's camera, from 0 to 1: that way is as long as all steps of the frame.</summary>
    internal static float FrameStepShare => (stepsAtOnce - 1 + StepShare) / stepsAtOnce;

    /// <summary>Whether the running step is the first one of its frame.</summary>
    internal static bool IsFirstStep => stepsInFrame == 1;

    /// <summary>The calendar; the host without a window starts at a given date.</summary>
    public static DateTimeOffset Date => GameLoop.Host.Now;

    /// <summary>As if the device had slept so long: clock and calendar went on, and nothing else did.</summary>
    internal static void Sleep(TimeSpan time)
    {
        GameLoop.Host.CalendarShift += time;
        RealNow += time.TotalSeconds;
    }

    internal static void BeginFrame(double elapsed)
    {
        float scale = IsHeld ? 0 : Time.scale;
        FrameNumber++;
        DrawnMoment++;
        stepsInFrame = 0;
        RealNow += elapsed;
        double seconds = Math.Min(elapsed, LongestFrame);
        unscaledFrameDelta = (float)seconds;
        frameDelta = (float)(seconds * scale);
        UnscaledNow += seconds;
        // What was due when the game stopped isn't made up for when it goes on.
        unsteppedTime = scale > 0 ? unsteppedTime + seconds * Math.Max(1, scale) : Math.Min(unsteppedTime, FullStep * 0.99);
        // Changes of the pace would drive the two clocks apart otherwise.
        frameNow = Math.Max(frameNow, stepNow + unsteppedTime * Math.Min(1, scale));
    }

    /// <summary>Whether another step is due; a little slack keeps one step a frame when both last equally long.</summary>
    internal static bool TakeStep()
    {
        if (IsHeld || scale == 0 || unsteppedTime < FullStep - 1e-7)
            return false;
        unsteppedTime = Math.Max(0, unsteppedTime - FullStep);
        return true;
    }

    internal static void BeginStep()
    {
        IsInStep = true;
        StepNumber++;
        stepsAtOnce = ++stepsInFrame;
        stepNow += StepLength;
    }

    internal static void EndStep() => IsInStep = false;

    /// <summary>All steps of the frame are done.</summary>
    internal static void EndSteps() => DrawnMoment++;

    internal static void Reset()
    {
        (frameDelta, unscaledFrameDelta, frameNow, stepNow, unsteppedTime, scale) = (0, 0, 0, 0, 0, 1);
        (stepsInFrame, stepsAtOnce) = (0, 1);
        (UnscaledNow, RealNow, FrameNumber, StepNumber, IsInStep, IsHeld) = (0, 0, 0, 0, false, false);
    }
}
