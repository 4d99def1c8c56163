/*
 * Asks the stage of a started battle what lies within its ground, where lines leave it and how
 * gray it is. PaintGround sets tiles in the stage's own map, and the answers must follow the box
 * around them; without tiles there is no box. Each test has its own battle and its own list of
 * crossings, which the stage fills.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle.Stage;
using Tessaron.Engine;

[Collection("game")]
public sealed class StageQuestionsTests : IDisposable
{
    const float Cell = 0.64f;

    readonly StartedBattle battle = new();
    readonly BaseStageManager stage;
    readonly List<Vector2> crossings = [];

    public StageQuestionsTests() => stage = battle.Hub.Stage;

    public void Dispose() => battle.Dispose();

    /// <summary>A floor and, far above it, a single block: the box around them is 10 by 10 cells.</summary>
    void PaintGround()
    {
        var map = stage.normalCollider2D.Get<TileMap>()!;
        var block = new Tile("Block", Shape: TileShape.Full);
        for (int x = 0; x < 10; x++)
            map[x, 0] = block;
        map[9, 9] = block;
    }

    [Fact]
    public void Without_ground_everything_is_inside()
    {
        using var visitor = new Visitor(new(500, 0));
        Assert.True(stage.IsContainsWorldCollider(visitor.Collider));
        stage.LineIntersectsWorldCollider(Vector2.One, new(0, 1), crossings);
        Assert.Empty(crossings);
    }

    [Fact]
    public void The_box_round_the_ground_holds_also_what_is_empty_in_it()
    {
        PaintGround();
        // The upper edge itself still belongs to the box; 0.01 above it is outside.
        Assert.True(stage.IsContainsWorldCollider(new Vector2(2, 10 * Cell)));
        Assert.False(stage.IsContainsWorldCollider(new Vector2(2, 10 * Cell + 0.01f)));
        // Touches no tile, for between the floor and the block all is empty. Only the box makes it
        // count as inside.
        using var inside = new Visitor(new(2, 5));
        using var outside = new Visitor(new(2, -2));
        Assert.True(stage.IsContainsWorldCollider(inside.Collider));
        Assert.False(stage.IsContainsWorldCollider(outside.Collider));
    }

    /// <summary>
    /// The beam starts in the middle of the box, 6.4 wide, and goes one way only. Direction (2, 1)
    /// reaches x = 6.4 after 1.6 lengths, at y = 3.2 + 1.6 = 4.8. Through a corner it meets two
    /// sides and gives the point twice; without direction it gives none.
    /// </summary>
    [Theory]
    [InlineData(1, 1, "6.4 6.4, 6.4 6.4")]
    [InlineData(2, 1, "6.4 4.8")]
    [InlineData(-1, 0, "0 3.2")]
    [InlineData(0, 0, "")]
    public void Beams_end_at_the_box(float x, float y, string expected)
    {
        PaintGround();
        stage.LineIntersectsWorldCollider(new(3.2f, 3.2f), new(x, y), crossings);
        Assert.Equal(expected, string.Join(", ", crossings.Select(point => $"{point.X:0.##} {point.Y:0.##}")));
    }

    [Fact]
    public void Whoever_slows_time_most_colours_the_stage()
    {
        stage.AddGrayScale("slow", new(false, new(() => 0.5f), 0.3f));
        stage.AddGrayScale("slower", new(false, new(() => 0.2f), 0.1f));
        // The slowest time decides, not the strongest gray: 0.2 is slower than 0.5, so its 0.1
        // wins over 0.3. When it is removed, the next slowest must take over.
        Assert.Equal(0.1f, stage.tilemapRendererList[0].GrayAmount);
        stage.RemoveGrayScale("slower");
        Assert.Equal(0.3f, stage.tilemapRendererList[0].GrayAmount);
        stage.RemoveGrayScale("slow");
        Assert.Equal(0, stage.tilemapRendererList[0].GrayAmount);
    }

    sealed class Visitor : IDisposable
    {
        public Visitor(Vector2 position) => Collider = new SceneObject("Visitor") { Position = position }.Add<CircleCollider>();

        public CircleCollider Collider { get; }

        public void Dispose() => Collider.Object.Destroy();
    }
}
