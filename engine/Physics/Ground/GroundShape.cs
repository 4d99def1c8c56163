/*
 * Answers where solid ground lies: whether it holds a point, where its outline is nearest and
 * where a ray enters it. Each query turns positions into columns and rows, lets PiecesIn walk the
 * pieces of the touched cells through cellStarts, and tests just those pieces or their outer
 * sides. Sides runs parallel to the corners of Pieces, so one range of indices serves both.
 */
namespace Tessaron.Engine;

using System.Numerics;
using static Vectors;

/// <summary>Merged tiles: convex pieces by cell, row by row from below, and which of their sides lie on the outline.</summary>
sealed class GroundShape
{
    /// <summary>
    /// Left and bottom are counted in cells, not units: with a CellSize of 2 and left = -3, the
    /// first column starts at x = -6.
    /// </summary>
    readonly int left, bottom, columns, rows;

    /// <summary>The first piece of each cell, and at last the number of all.</summary>
    readonly int[] cellStarts;

    public GroundShape(float cellSize, int left, int bottom, int columns, int rows, int[] cellStarts, ConvexPieces pieces, GroundSide[] sides)
    {
        CellSize = cellSize;
        (this.left, this.bottom, this.columns, this.rows) = (left, bottom, columns, rows);
        // Needs columns * rows + 1 entries that never fall. Cell (column, row) has the index row *
        // columns + column, and a walk also reads the entry after a row's last cell.
        this.cellStarts = cellStarts;
        Pieces = pieces;
        Sides = sides;
        // Taken once. ClosestPoint ends its search by these bounds, so the corners must not move
        // afterwards.
        Bounds = Bounds.Around(pieces.Corners);
    }

    public float CellSize { get; }
    public Bounds Bounds { get; }
    public ConvexPieces Pieces { get; }

    /// <summary>One for each corner of <see cref="Pieces"/>, from which it starts.</summary>
    public GroundSide[] Sides { get; }

    /// <summary>The pieces in all cells that an area touches.</summary>
    public PieceWalk PiecesIn(in Bounds area) => new(this, area);

    public ReadOnlySpan<GroundSide> SidesOf(int piece) =>
        Sides.AsSpan(Pieces.StartOf(piece), Pieces.StartOf(piece + 1) - Pieces.StartOf(piece));

    public bool Contains(Vector2 point, float margin = 0)
    {
        // The margin also widens the choice of cells: with cells of 1, left = 0 and a margin of
        // 0.1, a point at x = 2.05 is tested in columns 1 and 2.
        foreach (int piece in PiecesIn(new Bounds(point, point).Grown(margin)))
            if (Pieces[piece].Contains(point, margin))
                return true;
        return false;
    }

    /// <summary>The point of the outline that is nearest, also from inside.</summary>
    public Vector2 ClosestPoint(Vector2 point)
    {
        var closest = point;
        var inside = new Vector2(Math.Clamp(point.X, Bounds.Min.X, Bounds.Max.X), Math.Clamp(point.Y, Bounds.Min.Y, Bounds.Max.Y));
        // Zero within the bounds. From outside, no side can be nearer than this, so the search
        // starts one cell beyond it.
        float detour = Length(point - inside);
        for (float reach = CellSize; ; reach *= 2)
        {
            // A point 5 units outside, with cells of 1, looks 6 units far, then 7, then 9. If no
            // side is outer, the search ends once the area covers the bounds, and the point itself
            // comes back.
            var area = new Bounds(point, point).Grown(detour + reach);
            float shortest = float.MaxValue;
            foreach (int piece in PiecesIn(area))
                foreach (ref readonly var side in SidesOf(piece))
                {
                    if (!side.IsOuter)
                        continue;
                    var candidate = side.At(Math.Clamp(side.DistanceAlong(point), 0, side.Length));
                    float distance = Length(point - candidate);
                    if (distance < shortest)
                        (shortest, closest) = (distance, candidate);
                }
            // Something nearer could still hide in cells farther out.
            bool mayBeNearer = shortest > detour + reach && !(area.Contains(Bounds.Min) && area.Contains(Bounds.Max));
            if (!mayBeNearer)
                return closest;
        }
    }

    /// <summary>The first place where a ray comes in from outside.</summary>
    public bool FindEntry(in RayCast ray, out float nearest, out Vector2 normal)
    {
        (nearest, normal) = (float.MaxValue, default);
        float first = ray.Bounds.Min.Y, last = ray.Bounds.Max.Y;
        bool isDownward = ray.Direction.Y < 0;
        int lowest = Math.Max(0, RowOf(first)), highest = Math.Min(rows - 1, RowOf(last));
        for (int i = 0; i <= highest - lowest; i++)
        {
            // Rows are taken in the order in which the ray reaches them, which is what allows the
            // early end below.
            int row = isDownward ? highest - i : lowest + i;
            if (!ray.Crosses((row + bottom) * CellSize, (row + bottom + 1) * CellSize, out float from, out float to))
                continue;
            // Later rows start farther along the ray, so none of them can beat this entry.
            if (nearest < from)
                break;
            Vector2 start = ray.At(from), end = ray.At(to);
            float middle = (row + bottom + 0.5f) * CellSize;
            // Lying at the row's middle height, the box touches this row alone as long as the
            // margin is less than half a cell.
            var part = Bounds.Around([new(start.X, middle), new(end.X, middle)]).Grown(RayCast.StartMargin);
            foreach (int piece in PiecesIn(part))
                foreach (ref readonly var side in SidesOf(piece))
                    if (side.IsOuter && ray.Enters(side, out float distance) && distance < nearest)
                        (nearest, normal) = (distance, side.Normal);
        }
        return nearest <= ray.Length;
    }

    // One beyond the edge stands for everything farther out.
    int ColumnOf(float x) => (int)Math.Clamp(MathF.Floor(x / CellSize) - left, -1, columns);
    /// <summary>
    /// Clamped before the cast, since a ray may be infinitely long and an int can't hold its end.
    /// </summary>
    int RowOf(float y) => (int)Math.Clamp(MathF.Floor(y / CellSize) - bottom, -1, rows);

    /// <summary>Walks through the pieces without memory of its own.</summary>
    public ref struct PieceWalk
    {
        readonly GroundShape ground;
        readonly int firstColumn, lastColumn, lastRow;
        int row, piece, end;

        public PieceWalk(GroundShape ground, in Bounds area)
        {
            this.ground = ground;
            firstColumn = Math.Max(0, ground.ColumnOf(area.Min.X));
            lastColumn = Math.Min(ground.columns - 1, ground.ColumnOf(area.Max.X));
            row = Math.Max(0, ground.RowOf(area.Min.Y)) - 1;
            // An area beside the ground gives a first column after the last one; ending at the
            // starting row then leaves nothing to walk.
            lastRow = firstColumn <= lastColumn ? Math.Min(ground.rows - 1, ground.RowOf(area.Max.Y)) : row;
            piece = end = 0;
        }

        public readonly int Current => piece;

        /// <summary>
        /// Hands out a copy, so each foreach starts from the walk's present state and leaves it as
        /// it was.
        /// </summary>
        public readonly PieceWalk GetEnumerator() => this;

        public bool MoveNext()
        {
            if (++piece < end)
                return true;
            while (row < lastRow)
            {
                int cells = ++row * ground.columns;
                piece = ground.cellStarts[cells + firstColumn];
                // Cells of one row follow each other, so a single range covers all columns from
                // first to last. Empty cells add nothing to it.
                end = ground.cellStarts[cells + lastColumn + 1];
                if (piece < end)
                    return true;
            }
            return false;
        }
    }
}
