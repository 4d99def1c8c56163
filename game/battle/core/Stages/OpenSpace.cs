namespace Tessaron.Battle.Stage;

using System.Numerics;
using Tessaron.CreateStage;
using Tessaron.Engine;

/// <summary>
/// The cells that lie on the same side of all walls as a place: whoever comes out in another one never gets away. Stones are walls,
/// too, since nobody breaks them once the foes are gone.
/// </summary>
public sealed class OpenSpace
{
    /// <summary>A slope fills its cell up to the middle, from above or from below.</summary>
    const float BesideMiddle = 0.1f;

    /// <summary>Units around the stage in which somebody who jumps or falls is still there.</summary>
    const float Surroundings = 2;

    static readonly (int X, int Y)[] ways = [(-1, 0), (1, 0), (0, -1), (0, 1)];

    readonly HashSet<(int X, int Y)> cells = [];
    readonly List<Hit> walls = [];

    public OpenSpace(Vector2 place)
    {
        var box = BattleUtility.I.Stage.NormalCollider2D.Bounds.Grown(Surroundings);
        var ahead = new Stack<(int X, int Y)>([CellAt(place)]);
        cells.Add(CellAt(place));
        while (ahead.TryPop(out var cell))
            foreach (var (x, y) in ways)
            {
                var next = (X: cell.X + x, Y: cell.Y + y);
                var middle = new Vector2(next.X + 0.5f, next.Y + 0.5f) * StageMapCompiler.CellSize;
                if (!cells.Contains(next) && box.Contains(middle) && IsOpen(middle))
                {
                    cells.Add(next);
                    ahead.Push(next);
                }
            }
    }

    public bool Contains(Vector2 place) => cells.Contains(CellAt(place));

    static (int X, int Y) CellAt(Vector2 place) =>
        ((int)MathF.Floor(place.X / StageMapCompiler.CellSize), (int)MathF.Floor(place.Y / StageMapCompiler.CellSize));

    bool IsOpen(Vector2 middle) => !IsWall(middle + new Vector2(0, BesideMiddle)) || !IsWall(middle - new Vector2(0, BesideMiddle));

    bool IsWall(Vector2 point)
    {
        if (BattleUtility.I.Stage.IsTouchingGroundNonePlatform(point))
            return true;
        Physics.OverlapCircle(point, Physics.ContactOffset, Layer.GroundLayerMask, walls);
        return walls.Count > 0;
    }
}
