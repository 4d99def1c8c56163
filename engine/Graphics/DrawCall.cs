namespace Tessaron.Engine;

/// <summary>Triangles that follow each other and share texture and view.</summary>
/// <param name="View">Leads from the measure of the vertices to -1..1 on both axes.</param>
public readonly record struct DrawCall(Texture Texture, Affine View, int FirstIndex, int IndexCount);
