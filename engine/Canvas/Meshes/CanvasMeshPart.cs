namespace Tessaron.Engine;

/// <summary>A run of triangles with one texture; their corners count from its first vertex.</summary>
readonly record struct CanvasMeshPart(Texture Texture, int FirstVertex, int FirstIndex, int Vertices = 0, int Indices = 0);
