namespace Tessaron.Tests;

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

    readonly StartedBattle battle;

    public BattleField(params string[] rows) : this(rows, []) { }

    public BattleField(string[] rows, params ReadOnlySpan<(string File, string Rows)> tables)
    {
        battle = new(tables);
        for (int y = 0; y < rows.Length; y++)
            for (int x = 0; x < rows[^(y + 1)].Length; x++)
                if (shapes.TryGetValue(rows[^(y + 1)][x], out var shape))
                    MapFor(rows[^(y + 1)][x])[x, y] = new("", null, shape);
    }

    public BattleUtility Hub => battle.Hub;

    /// <summary>Each frame runs one step.</summary>
    public void Run(int frames = 1) => battle.Run(frames);

    public void Dispose() => battle.Dispose();

    TileMap MapFor(char sign) => (sign switch
    {
        '=' => Hub.Stage.PlatformCollider2D,
        '~' => Hub.Stage.WaterCollider2D,
        _ => Hub.Stage.NormalCollider2D,
    }).Get<TileMap>()!;
}
