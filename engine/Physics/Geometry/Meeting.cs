namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Where a solid shape meets a surface of another one.</summary>
/// <param name="Normal">Away from the other shape.</param>
/// <param name="Depth">How deep it sank in; below 0 while a gap is left.</param>
/// <param name="First">One end of the common part, on the other shape's surface.</param>
/// <param name="Last">Its other end, anti-clockwise around the other shape; the same point where a corner or a circle touches.</param>
readonly record struct Meeting(Vector2 Normal, float Depth, Vector2 First, Vector2 Last)
{
    /// <summary>Otherwise it was only so near that a push could have led there.</summary>
    public bool IsTouch => Depth >= -PhysicsWorld.ContactOffset;

    public Meeting Reversed => new(-Normal, Depth, Last - Normal * Depth, First - Normal * Depth);
}
