/*
 * Builds the small physics world that the other tests share. The constructor sets which layers
 * meet, turns rows of text into tiles and hands them to two ground colliders, one solid and one
 * that is open from below. Tests then add bodies with one collider each, call Run to step, and
 * read positions, events or contacts.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Engine;

/// <summary>
/// A world with ground drawn in text, the lowest row last: # full, / and \ slopes, u and U the halves of a gentle slope
/// up to the right, = a thin platform. The lower left cell starts at the origin.
/// </summary>
sealed class TestStage
{
    public const int Ground = 0, Platform = 1, Unit = 2, Shot = 3, Probe = 4;
    /// <summary>
    /// The shift binds tighter than the bar, so this is bits 0 and 1, or 3.
    /// </summary>
    public const int GroundMask = 1 << Ground | 1 << Platform;
    public const float Cell = 0.64f, Step = 0.02f;

    /// <summary>
    /// Corners are given in parts of a cell, from 0 to 1, and run clockwise in each shape. The
    /// first gentle half ends at 0.5, where the second begins, so the two join without a step. The
    /// platform fills the top pixel row of 64.
    /// </summary>
    static readonly Dictionary<char, TileShape> shapes = new()
    {
        ['#'] = TileShape.Full,
        ['/'] = new([new(0, 0), new(1, 1), new(1, 0)]),
        ['\\'] = new([new(0, 0), new(0, 1), new(1, 0)]),
        ['u'] = new([new(0, 0), new(1, 0.5f), new(1, 0)]),
        ['U'] = new([new(0, 0), new(0, 0.5f), new(1, 1), new(1, 0)]),
        ['='] = TileShape.FromPixels([new(0, 63), new(0, 64), new(64, 64), new(64, 63)], 64),
    };

    public TestStage(params string[] rows)
    {
        // The world takes the layers when it is made, so it can't be set by an initializer as the
        // other properties are.
        World = new(Layers);
        Layers.LetMeet(Unit, Unit);
        Layers.LetMeet(Unit, Shot);
        Layers.LetMeet(Unit, Ground);
        Layers.LetMeet(Shot, Ground);
        Layers.LetMeet(Shot, Platform);
        Layers.LetMeet(Probe, Ground);
        Layers.LetMeet(Probe, Platform);
        World.Add(Solid);
        World.Add(Platforms);
        // Rows are read from the last one up, so with four rows y = 0 is rows[3]. Characters
        // without a shape, such as dots and blanks, leave a gap, and rows may differ in length.
        List<GroundTile> solid = [], platforms = [];
        for (int y = 0; y < rows.Length; y++)
            for (int x = 0; x < rows[^(y + 1)].Length; x++)
                if (shapes.TryGetValue(rows[^(y + 1)][x], out var shape))
                    (rows[^(y + 1)][x] == '=' ? platforms : solid).Add(new(x, y, shape));
        Solid.SetTiles(Cell, solid);
        Platforms.SetTiles(Cell, platforms);
    }

    public PhysicsLayers Layers { get; } = new();
    public PhysicsWorld World { get; }
    public GroundCollider Solid { get; } = new() { Layer = Ground };
    public GroundCollider Platforms { get; } = new() { Layer = Platform, IsOneWay = true };

    public ShapeCollider AddCircle(Vector2 position, float radius, int layer = Unit, BodyKind kind = BodyKind.Dynamic)
    {
        var collider = Add(position, layer, kind);
        collider.SetCircle(Vector2.Zero, radius);
        return collider;
    }

    public ShapeCollider AddBox(Vector2 position, float width, float height, int layer = Unit, BodyKind kind = BodyKind.Dynamic)
    {
        var collider = Add(position, layer, kind);
        collider.SetBox(Vector2.Zero, new(width, height));
        return collider;
    }

    /// <summary>A body with a collider that has no shape yet.</summary>
    public ShapeCollider Add(Vector2 position, int layer = Unit, BodyKind kind = BodyKind.Kinematic)
    {
        // The collider enters the world before it has a shape; the callers give it one afterwards.
        // The default here is kinematic, unlike that of the circle and box helpers.
        var body = new PhysicsBody { Position = position, Kind = kind };
        var collider = new ShapeCollider { Layer = layer };
        body.Add(collider);
        World.Add(body);
        return collider;
    }

    public void Run(int steps = 1)
    {
        for (int i = 0; i < steps; i++)
            World.Step(Step);
    }

    public List<PhysicsContact> ContactsOf(PhysicsCollider collider)
    {
        // Each call fills a list of its own, so a result can be kept while the world steps on.
        var contacts = new List<PhysicsContact>();
        World.GetContacts(collider, contacts);
        return contacts;
    }
}
