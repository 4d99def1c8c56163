namespace Tessaron.Engine;

using System.Numerics;

/// <summary>One corner of a triangle. Its looks travel with it, so that tinting never breaks a batch.</summary>
public struct Vertex
{
    public Vector2 Position;
    /// <summary>From 0, 0 (upper left) to 1, 1.</summary>
    public Vector2 TexturePlace;
    /// <summary>Four bytes R, G, B, A, premultiplied.</summary>
    public uint Color;
    public Effects Effects;
}
