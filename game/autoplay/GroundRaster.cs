namespace Tessaron.Autoplay;

using System.Numerics;
using Tessaron.Battle.Stage;
using Tessaron.Engine;

/// <summary>The ground of a floor in small squares, quick to ask.</summary>
sealed class GroundRaster
{
    public const float Grain = 0.16f;

    const float HalfWidth = 0.14f, Height = 0.84f;

    /// <summary>How high a foot is lifted on slopes.</summary>
    const float StepHeight = 0.3f;

    /// <summary>In honey and water a hero has half his speed.</summary>
    const float SlowPace = 0.5f;

    enum Square : byte { Air, Platform, Solid }

    readonly Square[,] squares;
    readonly bool[,] water;
    readonly Vector2 corner;

    public GroundRaster(BaseStageManager stage)
    {
        var area = stage.NormalCollider2D.Bounds;
        corner = area.Min;
        squares = new Square[(int)MathF.Round((area.Max.X - corner.X) / Grain), (int)MathF.Round((area.Max.Y - corner.Y) / Grain)];
        for (int x = 0; x < squares.GetLength(0); x++)
            for (int y = 0; y < squares.GetLength(1); y++)
                squares[x, y] = stage.IsTouchingGroundNonePlatform(corner + new Vector2(x + 0.5f, y + 0.5f) * Grain) ? Square.Solid : Square.Air;
        water = new bool[squares.GetLength(0), squares.GetLength(1)];
        if (stage.WaterCollider2D is { HasShape: true } pools)
            for (int x = 0; x < squares.GetLength(0); x++)
                for (int y = 0; y < squares.GetLength(1); y++)
                    water[x, y] = pools.Contains(corner + new Vector2(x + 0.5f, y + 0.5f) * Grain);
        if (stage.PlatformCollider2D.Get<TileMap>() is { } platforms)
            AddPlatforms(platforms);
    }

    public Vector2 Corner => corner;

    public bool IsInside(Vector2 feet) => Inside(Column(feet.X), Row(feet.Y));

    /// <summary>What stands in the way like a wall.</summary>
    public void AddBlock(Bounds bounds)
    {
        for (int x = Column(bounds.Min.X + Grain / 2); x <= Column(bounds.Max.X - Grain / 2); x++)
            for (int y = Row(bounds.Min.Y + Grain / 2); y <= Row(bounds.Max.Y - Grain / 2); y++)
                if (Inside(x, y))
                    squares[x, y] = Square.Solid;
    }

    /// <summary>Which share of his speed and of his jumps a hero has there.</summary>
    public float PaceAt(Vector2 feet) => Column(feet.X) is var x && Row(feet.Y + Grain / 2) is var y && Inside(x, y) && water[x, y] ? SlowPace : 1;

    /// <summary>Whether a hero with his feet there would be in a wall.</summary>
    public bool IsBlocked(Vector2 feet)
    {
        for (float y = feet.Y + StepHeight; y <= feet.Y + Height; y += Grain)
            if (IsSolid(feet.X - HalfWidth, y) || IsSolid(feet.X + HalfWidth, y))
                return true;
        return IsSolid(feet.X, feet.Y + Height);
    }

    /// <summary>The height at which he stands, when his feet go down from one height to another; null in the air.</summary>
    /// <param name="isDrop">Platforms let him through.</param>
    public float? FindGround(float x, float from, float to, bool isDrop = false)
    {
        for (int row = Row(from - 0.01f); row >= Row(to); row--)
        {
            float top = corner.Y + (row + 1) * Grain;
            if (top < to)
                return null;
            if (Carries(x, row, isDrop) || Carries(x - HalfWidth, row, isDrop) || Carries(x + HalfWidth, row, isDrop))
                return top;
        }
        return null;
    }

    /// <summary>Where he stands after a small step to the side; null past an edge.</summary>
    public float? Follow(float x, float y) => FindGround(x, y + StepHeight, y - StepHeight);

    public bool IsInSight(Vector2 from, Vector2 to)
    {
        float length = Vector2.Distance(from, to);
        for (float at = 0; at < length; at += Grain)
        {
            var point = Vector2.Lerp(from, to, at / length);
            if (IsSolid(point.X, point.Y))
                return false;
        }
        return true;
    }

    void AddPlatforms(TileMap platforms)
    {
        int perCell = (int)MathF.Round(platforms.CellSize / Grain);
        var area = platforms.Area;
        for (int x = area.MinX; x < area.MaxX; x++)
            for (int y = area.MinY; y < area.MaxY; y++)
            {
                if (platforms[x, y]?.Shape == null)
                    continue;
                var top = platforms.Object.Position + new Vector2(x, y + 1) * platforms.CellSize;
                for (int i = 0; i < perCell; i++)
                    if (Inside(Column(top.X + (i + 0.5f) * Grain), Row(top.Y - Grain / 2)))
                        squares[Column(top.X + (i + 0.5f) * Grain), Row(top.Y - Grain / 2)] = Square.Platform;
            }
    }

    bool Carries(float x, int row, bool isDrop) =>
        Inside(Column(x), row) && squares[Column(x), row] is var square && (square == Square.Solid || square == Square.Platform && !isDrop)
        && !(Inside(Column(x), row + 1) && squares[Column(x), row + 1] == Square.Solid);

    bool IsSolid(float x, float y) => !Inside(Column(x), Row(y)) || squares[Column(x), Row(y)] == Square.Solid;
    bool Inside(int column, int row) => column >= 0 && row >= 0 && column < squares.GetLength(0) && row < squares.GetLength(1);
    int Column(float x) => (int)MathF.Floor((x - corner.X) / Grain);
    int Row(float y) => (int)MathF.Floor((y - corner.Y) / Grain);
}
