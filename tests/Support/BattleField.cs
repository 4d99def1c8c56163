namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Engine;

/// <summary>
/// A battle on ground drawn as text, the lowest row last: # full, / and \ slopes, u and U the halves of a gentle slope up to the
/// right, = a platform, ~ water. The lower left cell starts at the origin.
/// </summary>
public sealed class BattleField : IDisposable
{
    public const float Cell = 0.64f;

    static readonly Dictionary<char, TileShape> shapes = new()
    {
        ['#'] = TileShape.Full,
        ['~'] = TileShape.Full,
        ['/'] = new([new(0, 0), new(1, 1), new(1, 0)]),
        ['\\'] = new([new(0, 0), new(0, 1), new(1, 0)]),
        ['u'] = new([new(0, 0), new(1, 0.5f), new(1, 0)]),
        ['U'] = new([new(0, 0), new(0, 0.5f), new(1, 1), new(1, 0)]),
        ['='] = TileShape.FromPixels([new(0, 63), new(0, 64), new(64, 64), new(64, 63)], 64),
    };

    readonly StartedBattle battle = new();

    public BattleField(params string[] rows)
    {
        var stage = battle.Hub.Stage;
        stage.normalCollider2D = Paint(Layer.Ground, rows, "#/\\uU");
        stage.platformCollider2D = Paint(Layer.Platform, rows, "=");
        stage.platformCollider2D.IsOneWay = true;
        stage.waterCollider2D = Paint(Layer.NoneCollision, rows, "~");
        stage.waterCollider2D.IsTrigger = true;
    }

    public BattleUtility Hub => battle.Hub;

    /// <summary>Each frame runs one step.</summary>
    public void Run(int frames = 1) => battle.Run(frames);

    public void Dispose() => battle.Dispose();

    static TileCollider Paint(string layer, string[] rows, string signs)
    {
        var ground = new SceneObject(layer) { Layer = Layer.GetLayerID(layer), Tag = "Ground" };
        var map = ground.Add<TileMap>();
        for (int y = 0; y < rows.Length; y++)
            for (int x = 0; x < rows[^(y + 1)].Length; x++)
                if (rows[^(y + 1)][x] is var sign && signs.Contains(sign))
                    map[x, y] = new("", null, shapes[sign]);
        return ground.Add<TileCollider>();
    }
}
