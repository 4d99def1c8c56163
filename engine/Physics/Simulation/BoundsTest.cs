namespace Tessaron.Engine;

using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

/// <summary>Bounds laid out so that a single comparison tells whether two overlap, since a step asks it a hundred thousand times.</summary>
readonly struct BoundsTest(in Bounds bounds)
{
    readonly Vector128<float> far = Vector128.Create(bounds.Max.X, bounds.Max.Y, -bounds.Min.X, -bounds.Min.Y);

    /// <summary>The form in which bounds are asked about others.</summary>
    public static Vector128<float> NearOf(in Bounds bounds) => Vector128.Create(bounds.Min.X, bounds.Min.Y, -bounds.Max.X, -bounds.Max.Y);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public bool Overlaps(Vector128<float> near) => Vector128.LessThanOrEqualAll(near, far);
}
