/*
 * Checks which cells a TileMap holds, how TileCollider joins maps into one shape, and which tiles
 * reach the drawing device. Maps are indexed in whole cells, while physics and drawing use world
 * units, so expected points are multiples of Cell. xUnit makes a new instance for each test, which
 * gives each its own game and its own list of hits.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Engine;

[Collection("game")]
public sealed class TileMapTests : IDisposable
{
    const float Cell = 0.64f;

    static readonly Tile block = new("Block", Shape: TileShape.Full);
    static readonly Tile slope = new("Slope", Shape: TileShape.FromPixels([new(0, 0), new(64, 64), new(64, 0)], 64));
    /// <summary>
    /// Only a strip one pixel high along the diagonal, where slope fills everything below it.
    /// </summary>
    static readonly Tile thinSlope = slope with { Shape = TileShape.FromPixels([new(1, 0), new(0, 0), new(64, 64), new(64, 63)], 64) };
    static readonly Tile flower = new("Flower");

    readonly RunningGame game = new();
    readonly List<Hit> hits = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void Areas_hold_what_was_painted_and_shrink_on_request()
    {
        var map = new SceneObject().Add<TileMap>();
        Assert.True(map.Area.IsEmpty);
        // Division rounds toward zero, so y runs from -20 to 29. The far corner of an area is
        // exclusive, hence 60 and 30 below.
        for (int x = -40; x < 60; x++)
            map[x, x / 2] = block;
        Assert.Equal(new(-40, -20, 60, 30), map.Area);
        Assert.Same(block, map[59, 29]);
        Assert.Null(map[1000, 0]);
        for (int x = -40; x < 60; x++)
            map[x, x / 2] = x is 3 or 5 ? flower : null;
        // Clearing a cell far outside must not stretch the area.
        map[500, 500] = null;
        Assert.Equal(new(-40, -20, 60, 30), map.Area);
        map.Compress();
        // The flowers left are at (3, 1) and (5, 2), and the far corner lies one beyond.
        Assert.Equal(new(3, 1, 6, 3), map.Area);
        Assert.Equal("Flower", map[5, 2]?.Name);
    }

    [Fact]
    public void Several_maps_become_one_collider_that_follows_what_is_painted()
    {
        var ground = new SceneObject("Ground").Add<TileCollider>();
        Assert.Equal(default, ground.Bounds);
        TileMap first = new SceneObject().Add<TileMap>(), second = new SceneObject().Add<TileMap>();
        ground.Maps = [first, second];
        first[0, 0] = second[0, 0] = second[1, 0] = block;
        // A flower has no shape, so it doesn't widen the bounds.
        second[5, 5] = flower;
        ground.TakeUpChanges();
        Assert.Equal(new(default, new(2 * Cell, Cell)), ground.Bounds);
        // The point lies on the seam of two blocks. Were the seam still an edge, the point itself
        // would come back; joined, the nearest edge is the top, 0.14 higher.
        Assert.Equal(new(Cell, Cell), ground.ClosestPoint(new(Cell, 0.5f)));

        // Without a call, the next query sees it.
        first.Clear();
        second[0, 0] = null;
        // Only the block at (1, 0) is left. Its left side is at 0.64, so a ray from -1 travels
        // 1.64.
        Physics.Raycast(new(-1, 0.1f), Vector2.UnitX, 10, -1, hits);
        Assert.Equal([new(ground, new(Cell, 0.1f), -Vector2.UnitX, Cell + 1)], hits);
    }

    [Fact]
    public void The_same_tile_is_a_solid_slope_here_and_a_thin_platform_there()
    {
        foreach (var (tile, isSolid) in new[] { (slope, true), (thinSlope, false) })
        {
            var map = new SceneObject().Add<TileMap>();
            var collider = map.Object.Add<TileCollider>();
            map[2, 0] = tile;
            Assert.Equal(isSolid, collider.Contains(new(2.8f * Cell, 0.3f * Cell)));
            // Halfway along, the strip spans about 0.484 to 0.5 of a cell, so 0.495 lies in both
            // shapes.
            Assert.True(collider.Contains(new(2.5f * Cell, 0.495f * Cell)));
            Assert.False(collider.Contains(new(2.3f * Cell, 0.7f * Cell)));
        }
    }

    [Fact]
    public void Only_cells_that_can_be_seen_are_drawn()
    {
        var map = new SceneObject().Add<TileMap>();
        var picture = block with { Picture = new Sprite(new Texture(0, 64, 64), new(0.5f)) };
        for (int y = -50; y < 50; y++)
            for (int x = -50; x < 50; x++)
                map[x, y] = picture;
        var device = new RecordingDevice();
        // The view reaches 5 cells to each side and 3 up and down, so 60 of the 10,000 tiles are
        // seen.
        var batch = new SpriteBatch(device) { View = Affine.From(default, 0, new(1 / (5 * Cell), 1 / (3 * Cell))) };
        map.Draw(batch);
        batch.Flush();
        Assert.Equal(10 * 6, device.Quads);
    }

    [Fact]
    public void A_tree_is_still_drawn_when_only_its_top_is_seen()
    {
        var map = new SceneObject().Add<TileMap>();
        var tree = flower with { Picture = new Sprite(new Texture(0, 64, 192), new(0.5f)), Frame = new(-1, 0, 3, 4) };
        // The frame reaches 4 rows up and one column left. From row -6 the tree ends at -2, inside
        // the view; from -7 it only touches the lower edge at -3, and from column 6 the right edge
        // at 5.
        foreach (var (x, y) in new[] { (0, -6), (0, -7), (6, 0), (7, 0) })
            map[x, y] = tree;
        var device = new RecordingDevice();
        var batch = new SpriteBatch(device) { View = Affine.From(default, 0, new(1 / (5 * Cell), 1 / (3 * Cell))) };
        map.Draw(batch);
        batch.Flush();
        Assert.Equal(1, device.Quads);
    }
}
