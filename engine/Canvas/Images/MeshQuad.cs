namespace Tessaron.Engine;

/// <summary>A piece of an image.</summary>
/// <param name="Shape">In canvas units, y upwards.</param>
/// <param name="Part">Of the texture, in shares of its size from the upper left corner.</param>
readonly record struct MeshQuad(Rect Shape, Rect Part);
