namespace Tessaron.Engine;

/// <summary>The bones of a figure and the polygons that hang on them.</summary>
/// <param name="Bones">Parents before children.</param>
public sealed record Skeleton(Bone[] Bones, FigurePolygon[] Polygons)
{
    readonly bool[] legs = FindLegs(Bones);

    /// <summary>Whether it stands on legs, which can follow the ground by themselves.</summary>
    public bool HasLegs => Array.IndexOf(legs, true) >= 0;

    /// <summary>Whether a bone is a leg or hangs on one.</summary>
    public bool IsLeg(int bone) => legs[bone];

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

    static bool[] FindLegs(Bone[] bones)
    {
        var found = new bool[bones.Length];
        for (int i = 0; i < bones.Length; i++)
            found[i] = bones[i].Name is "Feet" || bones[i].Name.StartsWith("Leg", StringComparison.Ordinal) || bones[i].Parent >= 0 && found[bones[i].Parent];
        return found;
    }
}
