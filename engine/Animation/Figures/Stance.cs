namespace Tessaron.Engine;

using System.Numerics;

/// <summary>
/// How a figure is drawn on its ground, in the world's measure. Nothing but the picture knows of it: bones, polygons and the object
/// are where they were.
/// </summary>
/// <param name="Turn">Degrees about the point between its feet, anti-clockwise.</param>
/// <param name="Slope">How steeply the ground still rises to the right below its legs, which bend to it.</param>
public readonly record struct Stance(float Turn, float Slope)
{
    /// <param name="feet">Where its object is drawn.</param>
    internal Affine PlaceBody(Vector2 feet) => Affine.From(feet, Turn, Vector2.One) * Affine.Shift(-feet);

    internal Affine PlaceLegs(Vector2 feet) => Affine.From(feet, Turn, Vector2.One) * new Affine(1, Slope, 0, 1, 0, 0) * Affine.Shift(-feet);
}
