namespace Tessaron.Engine;

using System.Numerics;
using static Vectors;

/// <summary>Convex pieces side by side in shared arrays, which only ever grow.</summary>
sealed class ConvexPieces
{
    int[] starts = [0];
    Vector2[] corners = [], normals = [];

    public int Count { get; private set; }

    /// <summary>More than 0 makes circles of single corners.</summary>
    public float Radius { get; set; }

    /// <summary>Of all pieces, each anti-clockwise.</summary>
    public Span<Vector2> Corners => corners.AsSpan(0, starts[Count]);

    /// <summary>Of the side from each corner to the next, outwards.</summary>
    public Span<Vector2> Normals => normals.AsSpan(0, starts[Count]);

    public ConvexPiece this[int piece]
    {
        get
        {
            int start = starts[piece], count = starts[piece + 1] - start;
            return new(corners.AsSpan(start, count), normals.AsSpan(start, count), Radius);
        }
    }

    /// <summary>Of all pieces together, but none for circles.</summary>
    public float Area
    {
        get
        {
            float area = 0;
            for (int piece = 0; piece < Count; piece++)
                for (int corner = starts[piece] + 1; corner + 1 < starts[piece + 1]; corner++)
                    area += Cross(corners[corner] - corners[starts[piece]], corners[corner + 1] - corners[starts[piece]]) * 0.5f;
            return area;
        }
    }

    public int StartOf(int piece) => starts[piece];

    /// <summary>Makes room for pieces that start at these corners; the last number tells where all end.</summary>
    public void Divide(IReadOnlyList<int> newStarts)
    {
        Count = newStarts.Count - 1;
        if (starts.Length < newStarts.Count)
            starts = new int[newStarts.Count];
        for (int i = 0; i < newStarts.Count; i++)
            starts[i] = newStarts[i];
        if (corners.Length >= starts[Count])
            return;
        corners = new Vector2[starts[Count]];
        normals = new Vector2[starts[Count]];
    }

    /// <summary>To be called after the corners were changed.</summary>
    public void RenewNormals()
    {
        for (int piece = 0; piece < Count; piece++)
            RenewNormals(starts[piece], starts[piece + 1]);
    }

    void RenewNormals(int start, int end)
    {
        // Corners may lie on each other; the side between them takes the normal of the one before, which the second round knows.
        var normal = Vector2.UnitY;
        for (int round = 0; round < 2; round++)
            for (int corner = start; corner < end; corner++)
            {
                var side = corners[corner + 1 == end ? start : corner + 1] - corners[corner];
                float length = Length(side);
                if (length > 1e-9f)
                    normal = new(side.Y / length, -side.X / length);
                normals[corner] = normal;
            }
    }
}
