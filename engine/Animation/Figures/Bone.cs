namespace Tessaron.Engine;

using System.Numerics;

/// <summary>A part of a figure that turns about its pivot and takes its children with it.</summary>
/// <param name="Parent">Its index in the skeleton, always lower than the bone's own; -1 for a root.</param>
/// <param name="Pivot">In the picture's measure.</param>
/// <param name="Rest">The transform that the drawing gives it.</param>
/// <param name="Alpha">At rest.</param>
public readonly record struct Bone(string Name, int Parent, Vector2 Pivot, Affine Rest, float Alpha);
