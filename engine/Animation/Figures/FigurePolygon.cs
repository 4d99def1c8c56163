namespace Tessaron.Engine;

using System.Numerics;

/// <summary>An unseen shape in a figure that moves with a bone: where it can be hit, or how far its blow reaches.</summary>
/// <param name="Bone">The index of the bone in which it stands.</param>
/// <param name="Points">In the picture's measure.</param>
public sealed record FigurePolygon(string Name, int Bone, Vector2[] Points);
