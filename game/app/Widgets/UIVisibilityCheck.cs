namespace Tessaron.Util;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Tells whether a rectangle is seen whole.</summary>
public sealed class UIVisibilityCheck
{
    /// <param name="objArea">Its corners in the world.</param>
    /// <param name="value">How much counts of what the camera sees, from its middle on: 1 is all.</param>
    public bool IsVisible(Camera camera, IReadOnlyList<Vector2> objArea, float value = 1)
    {
        var toView = camera.Matrix;
        return objArea.All(point => toView.Apply(point) is var seen && MathF.Abs(seen.X) <= value && MathF.Abs(seen.Y) <= value);
    }
}
