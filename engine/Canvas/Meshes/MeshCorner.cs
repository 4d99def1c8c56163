namespace Tessaron.Engine;

using System.Numerics;

/// <summary>One corner of a widget's triangles, as a <see cref="MeshEffect"/> sees it.</summary>
public struct MeshCorner
{
    /// <summary>In canvas units, seen from the object's position.</summary>
    public Vector2 Position;
    /// <summary>From 0, 0 (upper left) to 1, 1.</summary>
    public Vector2 TexturePlace;
    public ByteColor Color;
}
