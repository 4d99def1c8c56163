namespace Tessaron.Engine;

using System.Numerics;

/// <summary>
/// Tiles painted into the cells of the world. They count from the world's origin, wherever the map's object stands;
/// a <see cref="TileCollider"/> makes them solid.
/// </summary>
public class TileMap : Renderer
{
    readonly TileGrid grid = new();

    /// <summary>Covers the frames of all tiles that were painted.</summary>
    Rect reach = Tile.Cell;

    /// <summary>In world units.</summary>
    public float CellSize = 0.64f;

    public Color Color { get; set; } = Color.White;

    /// <summary>Holds all painted cells, and perhaps some that were emptied again.</summary>
    public CellArea Area => grid.Area;

    /// <summary>Something was painted or taken away.</summary>
    internal event Action? Changed;

    public Tile? this[int x, int y]
    {
        get => grid[x, y];
        set
        {
            if (grid[x, y] == value)
                return;
            grid[x, y] = value;
            if (value != null)
                reach = Rect.FromCorners(Vector2.Min(reach.Min, value.Frame.Min), Vector2.Max(reach.Max, value.Frame.Max));
            Changed?.Invoke();
        }
    }

    public void Clear()
    {
        grid.Clear();
        reach = Tile.Cell;
        Changed?.Invoke();
    }

    /// <summary>Shrinks <see cref="Area"/> to the painted cells.</summary>
    public void Compress() => grid.Compress();

    internal void CollectShapes(List<GroundTile> tiles)
    {
        for (int y = Area.MinY; y < Area.MaxY; y++)
            for (int x = Area.MinX; x < Area.MaxX; x++)
                if (grid[x, y]?.Shape is { } shape)
                    tiles.Add(new(x, y, shape));
    }

    protected internal override void Draw(SpriteBatch batch)
    {
        var room = Rect.FromCorners(batch.Seen.Min - (reach.Max - Vector2.One) * CellSize, batch.Seen.Max - reach.Min * CellSize);
        var seen = Area.Intersect(CellArea.Covering(room, CellSize));
        uint color = SpriteBatch.Premultiply(Color * Object.Place.Tint);
        for (int y = seen.MinY; y < seen.MaxY; y++)
            for (int x = seen.MinX; x < seen.MaxX; x++)
                if (grid[x, y] is { Picture: { } picture } tile)
                    DrawCell(batch, picture, tile.Frame, x, y, color);
    }

    /// <summary>Neighbours reckon their common edge alike, or the background would glimmer through.</summary>
    void DrawCell(SpriteBatch batch, in Sprite picture, in Rect frame, int x, int y, uint color)
    {
        float left = (x + frame.X) * CellSize, right = (x + frame.Right) * CellSize;
        float bottom = (y + frame.Y) * CellSize, top = (y + frame.Top) * CellSize;
        var size = new Vector2(picture.Texture.Width, picture.Texture.Height);
        Vector2 upperLeft = picture.Part.Min / size, lowerRight = picture.Part.Max / size;
        var quad = batch.TakeQuad(picture.Texture);
        quad[0] = new() { Position = new(left, top), TexturePlace = upperLeft, Color = color, Effects = Effects };
        quad[1] = new() { Position = new(right, top), TexturePlace = new(lowerRight.X, upperLeft.Y), Color = color, Effects = Effects };
        quad[2] = new() { Position = new(right, bottom), TexturePlace = lowerRight, Color = color, Effects = Effects };
        quad[3] = new() { Position = new(left, bottom), TexturePlace = new(upperLeft.X, lowerRight.Y), Color = color, Effects = Effects };
    }
}
