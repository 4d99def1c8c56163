namespace Tessaron.Engine;

/// <summary>How a value goes from one key to the next.</summary>
public enum Ease : byte
{
    /// <summary>Starts and ends gently.</summary>
    Smooth,
    Line,
    /// <summary>Starts gently.</summary>
    In,
    /// <summary>Ends gently.</summary>
    Out,
    /// <summary>Stays until the next key.</summary>
    Hold,
}

public static class EaseExtensions
{
    /// <param name="share">How much of the way's time has passed, from 0 to 1.</param>
    public static float Apply(this Ease ease, float share) => ease switch
    {
        Ease.Line => share,
        Ease.In => share * share,
        Ease.Out => share * (2 - share),
        Ease.Hold => 0,
        _ => share * share * (3 - 2 * share),
    };
}
