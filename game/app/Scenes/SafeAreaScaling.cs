namespace Tessaron.Util;

using System.Numerics;
using Tessaron.Engine;

/// <summary>Shrinks its object as much as the window's free part is smaller than the window.</summary>
public sealed class SafeAreaScaling : SafeAreaFollower
{
    protected override void Fit(Rect shares) => Object.LocalScale = new Vector2(MathF.Min(shares.Width, shares.Height));
}
