namespace Tessaron.Engine;

using System.Numerics;

/// <summary>The solid part of a tile. Points are shares of the cell: 0, 0 is its lower left corner, 1, 1 its upper right one.</summary>
public sealed class TileShape
{
    public static readonly TileShape Full = new([new(0, 0), new(1, 0), new(1, 1), new(0, 1)]);

    public TileShape(ReadOnlySpan<Vector2> outline)
    {
        Outline = outline.ToArray();
        Pieces = new();
        var split = new ConvexSplit();
        split.Split(outline);
        Pieces.Divide(split.Starts);
        for (int i = 0; i < split.Corners.Count; i++)
            Pieces.Corners[i] = outline[split.Corners[i]];
        Pieces.RenewNormals();
        if (Pieces.Area < 1e-5f)
            throw new ArgumentException("A tile's outline must enclose something.", nameof(outline));
    }

    public IReadOnlyList<Vector2> Outline { get; }

    internal ConvexPieces Pieces { get; }

    /// <summary>From points in pixels of the tile's picture, counted from its lower left corner.</summary>
    public static TileShape FromPixels(ReadOnlySpan<Vector2> outline, float pixelsPerCell)
    {
        var shares = new Vector2[outline.Length];
        for (int i = 0; i < outline.Length; i++)
            shares[i] = outline[i] / pixelsPerCell;
        return new(shares);
    }
}
