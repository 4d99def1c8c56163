namespace Tessaron.Engine;

using System.Numerics;

/// <summary>Where something stands in the room that it has.</summary>
public enum Alignment { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

static class AlignmentExtensions
{
    /// <summary>The share of the free room that lies left of it and below it.</summary>
    public static Vector2 Shares(this Alignment alignment) => new((int)alignment % 3 / 2f, 1 - (int)alignment / 3 / 2f);
}
