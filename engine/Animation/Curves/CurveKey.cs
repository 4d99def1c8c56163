namespace Tessaron.Engine;

/// <summary>A point of a <see cref="Curve"/> with its slopes to both sides, in values a second.</summary>
public readonly record struct CurveKey(float Time, float Value, float SlopeIn = 0, float SlopeOut = 0);
