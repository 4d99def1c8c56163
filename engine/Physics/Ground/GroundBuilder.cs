/*
 * Turns a list of tiles into one shape, measured in the units of the cell size. The constructor
 * sorts the tiles and places their pieces; Build then cuts the sides of each piece where those of
 * others nearby begin or end, and at last links the outer parts along the outline. Entry i of
 * corners belongs to entry i of sides, and starts tells where each piece begins in both. These
 * three lists are never cleared, so an instance serves for one Build.
 */
namespace Tessaron.Engine;

using System.Numerics;
using static Vectors;

/// <summary>Merges tiles into one <see cref="GroundShape"/>: sides that lie on a neighbour's are found and marked as inner ones.</summary>
sealed class GroundBuilder
{
    /// <summary>Sides this close lie on each other; shorter remainders are dropped.</summary>
    const float Slack = 1e-4f;

    readonly float cellSize;
    readonly int left, bottom, columns, rows;
    /// <summary>
    /// The pieces of a cell run from its own entry up to, but without, the next one. Cells count
    /// row by row from the lowest X and Y, and one more entry at the end holds the total.
    /// </summary>
    readonly int[] cellStarts;
    readonly ConvexPieces pieces = new();

    // What comes out: the same pieces with their sides cut where a neighbour begins or ends.
    readonly List<Vector2> corners = [];
    readonly List<GroundSide> sides = [];
    readonly List<int> starts = [0];
    readonly List<(float From, float To)> covered = [];

    GroundBuilder(float cellSize, List<GroundTile> tiles)
    {
        this.cellSize = cellSize;
        (left, bottom) = (tiles.Min(tile => tile.X), tiles.Min(tile => tile.Y));
        (columns, rows) = (tiles.Max(tile => tile.X) - left + 1, tiles.Max(tile => tile.Y) - bottom + 1);
        cellStarts = new int[columns * rows + 1];
        // Pieces are numbered in the order of the tiles, so this order must be that of the cells,
        // or cellStarts would point at the wrong ones.
        PlacePieces([.. tiles.Distinct().OrderBy(tile => tile.Y).ThenBy(tile => tile.X)]);
    }

    /// <summary>Nothing when there is no tile.</summary>
    public static GroundShape? Build(float cellSize, List<GroundTile> tiles) =>
        tiles.Count == 0 ? null : new GroundBuilder(cellSize, tiles).Build();

    GroundShape Build()
    {
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
                for (int piece = cellStarts[row * columns + column]; piece < cellStarts[row * columns + column + 1]; piece++)
                    CutSides(piece, column, row);
        LinkOutline();

        var merged = new ConvexPieces();
        merged.Divide(starts);
        for (int i = 0; i < corners.Count; i++)
            (merged.Corners[i], merged.Normals[i]) = (corners[i], sides[i].Normal);
        return new(cellSize, left, bottom, columns, rows, cellStarts, merged, [.. sides]);
    }

    void PlacePieces(GroundTile[] tiles)
    {
        var pieceStarts = new List<int> { 0 };
        foreach (var (x, y, shape) in tiles)
        {
            int cell = (y - bottom) * columns + x - left;
            cellStarts[cell + 1] += shape.Pieces.Count;
            for (int i = 0; i < shape.Pieces.Count; i++)
                pieceStarts.Add(pieceStarts[^1] + shape.Pieces[i].Corners.Length);
        }
        // Each count was put one place late, so that the running sum gives starts: counts of 2, 0
        // and 1 stand as 0, 2, 0, 1 and become 0, 2, 2, 3.
        for (int cell = 1; cell < cellStarts.Length; cell++)
            cellStarts[cell] += cellStarts[cell - 1];

        pieces.Divide(pieceStarts);
        int next = 0;
        foreach (var (x, y, shape) in tiles)
            foreach (var corner in shape.Pieces.Corners)
                pieces.Corners[next++] = new((x + corner.X) * cellSize, (y + corner.Y) * cellSize);
        pieces.RenewNormals();
    }

    void CutSides(int number, int column, int row)
    {
        var piece = pieces[number];
        for (int side = 0; side < piece.Corners.Length; side++)
        {
            Vector2 start = piece.Corners[side], normal = piece.Normals[side];
            float length = Length(piece.Corners[piece.Next(side)] - start);
            FindCovers(number, column, row, start, normal, length);
            float at = 0;
            // Up to "at" the side is done, so covers that overlap add nothing twice. On a length
            // of 1, covers 0.25 to 0.5 and 0.4 to 0.75 give an outer part to 0.25, inner ones to
            // 0.5 and 0.75, and an outer one to 1.
            foreach (var (from, to) in covered)
            {
                if (from > at + Slack)
                    AddSide(at, from, isOuter: true);
                at = MathF.Max(at, from);
                if (to > at + Slack)
                    AddSide(at, to, isOuter: false);
                at = MathF.Max(at, to);
            }
            if (at < length - Slack)
                AddSide(at, length, isOuter: true);

            void AddSide(float from, float to, bool isOuter)
            {
                var corner = start + Along(normal) * from;
                corners.Add(corner);
                sides.Add(new(corner, normal, to - from, isOuter, normal, normal));
            }
        }
        // One start for each piece, in the old order, keeps cellStarts valid for the merged
        // pieces.
        starts.Add(corners.Count);
    }

    /// <summary>Collects, in order, the parts of a side on which the side of another piece lies.</summary>
    void FindCovers(int number, int column, int row, Vector2 start, Vector2 normal, float length)
    {
        covered.Clear();
        for (int y = Math.Max(0, row - 1); y <= Math.Min(rows - 1, row + 1); y++)
        {
            // The end is the start of the cell after the right neighbour; in the last column that
            // is the next row's first cell, or the total after the last row.
            int first = cellStarts[y * columns + Math.Max(0, column - 1)], end = cellStarts[y * columns + Math.Min(columns, column + 2)];
            for (int other = first; other < end; other++)
                if (other != number)
                    FindCover(pieces[other], start, normal, length);
        }
        // Ordered by From, then To, as the walk in CutSides only goes forward.
        covered.Sort();
    }

    void FindCover(in ConvexPiece other, Vector2 start, Vector2 normal, float length)
    {
        for (int side = 0; side < other.Corners.Length; side++)
        {
            bool isOpposite = Dot(normal, other.Normals[side]) < -0.9999f;
            if (!isOpposite || MathF.Abs(Dot(normal, other.Corners[side] - start)) > 1e-3f)
                continue;
            // Opposite sides run in opposite directions, so the other's first corner is the far
            // end of the cover and its next corner the near one.
            float to = Dot(Along(normal), other.Corners[side] - start), from = Dot(Along(normal), other.Corners[other.Next(side)] - start);
            if (from < length - Slack && to > Slack)
                covered.Add((MathF.Max(from, 0), MathF.Min(to, length)));
        }
    }

    /// <summary>Tells each outer side the normals of those that it runs on from and into.</summary>
    void LinkOutline()
    {
        // Keyed by rounded points, since ends reckoned from different sides may differ in their
        // last bits. Where several sides share a point, the first one stays.
        var startingAt = new Dictionary<(int, int), Vector2>();
        var endingAt = new Dictionary<(int, int), Vector2>();
        foreach (var side in sides.Where(side => side.IsOuter))
        {
            startingAt.TryAdd(Rounded(side.Start), side.Normal);
            endingAt.TryAdd(Rounded(side.End), side.Normal);
        }
        for (int i = 0; i < sides.Count; i++)
            if (sides[i] is { IsOuter: true } side)
                sides[i] = side with
                {
                    NormalBefore = endingAt.GetValueOrDefault(Rounded(side.Start), side.Normal),
                    NormalAfter = startingAt.GetValueOrDefault(Rounded(side.End), side.Normal),
                };
    }

    // Fine enough for pictures of any size, and with their pixels in the middle between two steps.
    (int, int) Rounded(Vector2 point) =>
        ((int)MathF.Round(point.X / cellSize * 1024), (int)MathF.Round(point.Y / cellSize * 1024));
}
