namespace Tessaron.Engine;

/// <summary>Triangles that follow each other and are drawn in the same way.</summary>
/// <param name="HasEffects">Whether any vertex changes the picture's colours.</param>
/// <param name="View">Leads from the measure of the vertices to -1..1 on both axes.</param>
public readonly record struct DrawCall(Texture Texture, Affine View, Clip Clip, bool HasEffects, int FirstIndex, int IndexCount);
