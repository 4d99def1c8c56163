namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Fits the rectangle of its object into the part of the window that nothing covers.</summary>
public sealed class SafeAreaPadding : SafeAreaFollower
{
    protected override void Fit(Rect shares)
    {
        rect.SizeDelta = default;
        (rect.AnchorMin, rect.AnchorMax) = (shares.Min, shares.Max);
    }
}
