namespace Tessaron.Engine;

/// <summary>One to three values at a moment, and the way on to the next key.</summary>
public readonly record struct MotionKey(float Time, float X, float Y = 0, float Z = 0, Ease Ease = Ease.Smooth);
