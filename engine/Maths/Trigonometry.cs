namespace Tessaron.Engine;

/// <summary>Sine, cosine and arc tangent in radians with the same bits on every machine, since replays travel between players.</summary>
/// <remarks>
/// The system's own functions differ between processors and libraries. These use nothing but additions, multiplications
/// and divisions of doubles, which the IEEE standard fixes to the last bit, and are exact to single precision.
/// </remarks>
public static class Trigonometry
{
    // A quarter turn in two parts: the first has so few digits that its product with a turn count is exact.
    const double QuarterTurn = 1.57079631090164184570, QuarterTurnRest = 1.58932547735281966916e-8;
    const double Sixth = Math.PI / 6, TangentOfTwelfth = 0.26794919243112270, SquareRootOf3 = 1.7320508075688772;

    public static float Sin(float angle) => SineAfterQuarters(angle, 0);

    public static float Cos(float angle) => SineAfterQuarters(angle, 1);

    /// <summary>The angle of the point (x, y) seen from the origin, from -π to π; 0 for the origin itself.</summary>
    public static float Atan2(float y, float x)
    {
        if (float.IsNaN(x) || float.IsNaN(y))
            return float.NaN;
        double width = Math.Abs((double)x), height = Math.Abs((double)y);
        double angle = width == height
            ? width == 0 ? 0 : Math.PI / 4
            : width > height ? ArcTangent(height / width) : Math.PI / 2 - ArcTangent(width / height);
        if (float.IsNegative(x))
            angle = Math.PI - angle;
        return (float)(float.IsNegative(y) ? -angle : angle);
    }

    static float SineAfterQuarters(float angle, int quarters)
    {
        if (!float.IsFinite(angle))
            return float.NaN;
        double turns = Math.Floor(angle / (Math.PI / 2) + 0.5);
        double rest = angle - turns * QuarterTurn - turns * QuarterTurnRest;
        // Floats beyond some 10^9 lie further apart than a whole turn: any sine is as good as another there.
        if (Math.Abs(rest) > 1)
            return 0;
        return (float)(((long)turns + quarters & 3) switch
        {
            0 => Sine(rest),
            1 => Cosine(rest),
            2 => -Sine(rest),
            _ => -Cosine(rest),
        });
    }

    // Taylor series for up to an eighth of a turn; the first term left out is below 1e-11.
    static double Sine(double x)
    {
        double s = x * x;
        return x * (1 - s / 6 * (1 - s / 20 * (1 - s / 42 * (1 - s / 72 * (1 - s / 110)))));
    }

    static double Cosine(double x)
    {
        double s = x * x;
        return 1 - s / 2 * (1 - s / 12 * (1 - s / 30 * (1 - s / 56 * (1 - s / 90 * (1 - s / 132)))));
    }

    /// <summary>For 0 to 1; the upper part is turned back by 30 degrees, where the series ends sooner.</summary>
    static double ArcTangent(double x)
    {
        if (x > TangentOfTwelfth)
            return Sixth + ArcTangentSeries((x * SquareRootOf3 - 1) / (x + SquareRootOf3));
        return ArcTangentSeries(x);
    }

    static double ArcTangentSeries(double x)
    {
        double s = x * x;
        return x * (1 - s * (1.0 / 3 - s * (1.0 / 5 - s * (1.0 / 7 - s * (1.0 / 9 - s * (1.0 / 11 - s * (1.0 / 13 - s / 15)))))));
    }
}
