namespace Tessaron.Engine;

/// <summary>The bones of a figure and the polygons that hang on them.</summary>
/// <param name="Bones">Parents before children.</param>
public sealed record Skeleton(Bone[] Bones, FigurePolygon[] Polygons)
{
    /// <summary>The index of a bone, or -1.</summary>
    public int Find(string name) => Array.FindIndex(Bones, bone => bone.Name == name);
}
