namespace Tessaron.Engine;

using System.Numerics;

/// <summary>
/// Tiles painted into the cells of the world. They count from the world's origin, wherever the map's object stands;
/// a <see cref="TileCollider"/> makes them solid.
/// </summary>
public class TileMap : Renderer
{
    readonly TileGrid grid = new();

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
            Changed?.Invoke();
        }
    }

    public void Clear()
    {
        grid.Clear();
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
        var seen = Area.Intersect(CellArea.Covering(batch.Seen, CellSize));
        uint color = SpriteBatch.Premultiply(Color * Object.Place.Tint);
        for (int y = seen.MinY; y < seen.MaxY; y++)
            for (int x = seen.MinX; x < seen.MaxX; x++)
                if (grid[x, y]?.Picture is { } picture)
                    DrawCell(batch, picture, x, y, color);
    }

    /// <summary>Neighbours reckon their common edge alike, or the background would glimmer through.</summary>
    void DrawCell(SpriteBatch batch, in Sprite picture, int x, int y, uint color)
    {
        float left = x * CellSize, right = (x + 1) * CellSize, bottom = y * CellSize, top = (y + 1) * CellSize;
        var size = new Vector2(picture.Texture.Width, picture.Texture.Height);
        Vector2 upperLeft = picture.Part.Min / size, lowerRight = picture.Part.Max / size;
        var quad = batch.TakeQuad(picture.Texture);
        quad[0] = new() { Position = new(left, top), TexturePlace = upperLeft, Color = color, Effects = Effects };
        quad[1] = new() { Position = new(right, top), TexturePlace = new(lowerRight.X, upperLeft.Y), Color = color, Effects = Effects };
        quad[2] = new() { Position = new(right, bottom), TexturePlace = lowerRight, Color = color, Effects = Effects };
        quad[3] = new() { Position = new(left, bottom), TexturePlace = new(upperLeft.X, lowerRight.Y), Color = color, Effects = Effects };
    }
}
