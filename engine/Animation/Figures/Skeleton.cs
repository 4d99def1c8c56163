namespace Tessaron.Engine;

/// <summary>The bones of a figure and the polygons that hang on them.</summary>
/// <param name="Bones">Parents before children.</param>
public sealed record Skeleton(Bone[] Bones, FigurePolygon[] Polygons)
{
    /// <summary>The index of a bone, or -1.</summary>
    public int Find(string name)
    {
        for (int i = 0; i < Bones.Length; i++)
            if (Bones[i].Name == name)
                return i;
        return -1;
    }

    public FigurePolygon? FindPolygon(string name)
    {
        foreach (var polygon in Polygons)
            if (polygon.Name == name)
                return polygon;
        return null;
    }
}
