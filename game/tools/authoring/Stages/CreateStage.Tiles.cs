namespace Tessaron.CreateStage;

using System.Globalization;
using System.Text.RegularExpressions;
using Tessaron.Define;
using Tessaron.Engine;

// The painted layers, and the chips with which they are painted.
public sealed partial class CreateStage
{
    /// <summary>The shared chips, which look alike in each pattern; their hundreds count.</summary>
    public List<int> PatternExclusionList = [1000, 1100, 1200, 1300, 1400, 1500, 1600, 1700];

    /// <summary>Where the numbers of each pattern begin.</summary>
    public List<int> PatternChangeList = [100, 1800, 2700, 3600, 4500];

    /// <summary>Painted for chips that the pattern doesn't have.</summary>
    public Sprite? missingPicture;

    static readonly TileType[] layers = [TileType.Normal, TileType.Platform, TileType.NoHit, TileType.Water, TileType.NotIgnore, TileType.NoHit2];

    /// <summary>All chips that there are for the chosen pictures.</summary>
    public List<int> Chips { get; private set; } = [];

    /// <summary>Some patterns lack some.</summary>
    protected override bool IsThere(int pictureNumber, int number) =>
        Assets.Exists(string.Format(CultureInfo.InvariantCulture, Define.ResourceLoad.StageMapChipPath, pictureNumber, NameOf(pictureNumber, number)));

    /// <summary>Paints the floor with the next pattern, and with the first one after the last.</summary>
    public void ChangeMaptipPattern()
    {
        var maps = ReadTileMaps();
        foreach (var map in maps)
            map.Tiles = map.Tiles.ConvertAll(ChangePattern);
        SetState(isEnableTouch: false);
        Log.Info("<color=#00FFFF>マップチップパターン変更</color>");
        ReleaseAllStageMapChips(isTutorial: false);
        Repaint(maps);
        SetState(isEnableTouch: true);
        Log.Info("<color=#00FF00>マップチップパターン変更完了</color>");
    }

    /// <summary>Gets all chips ready for <see cref="PaintCell"/>.</summary>
    public void LoadChips(Action completed)
    {
        string beginning = NameOf(PictureNumber, 0)[..^5];
        Chips = [.. Assets.FindNames(beginning).Select(ReadNumber).Order()];
        var all = ReadTileMaps();
        all.Add(new() { TileType = TileType.Normal, Tiles = Chips });
        all.Add(new() { TileType = TileType.Platform, Tiles = Chips });
        LoadTiles(PictureNumber, all, completed, isTutorial: false);
    }

    public Tile? FindChip(TileType layer, int number) => number == NoneId ? null : FindTile(layer, PictureNumber, number);

    public void PaintCell(TileType layer, int x, int y, int number)
    {
        foreach (var map in GetTileMap(layer))
            map[x, y] = FindChip(layer, number);
    }

    /// <summary>It keeps its number, or it would be gone with the next save.</summary>
    protected override Tile FindMissing(string name, bool isPlatform) => new(name, missingPicture, TileShape.Full);

    /// <summary>The number of another pattern's chip in the same place.</summary>
    internal int ChangePattern(int number)
    {
        var starts = PatternChangeList;
        if (number < starts[0] || number == WaterNumber || PatternExclusionList.Exists(excluded => excluded / 100 == number / 100))
            return number;
        int pattern = starts.FindLastIndex(start => start <= number);
        return starts[(pattern + 1) % starts.Count] + number - starts[pattern];
    }

    List<TileMapData> ReadTileMaps() => [.. layers.SelectMany(type => GetTileMap(type).Take(1).Select(map => ReadTileMap(type, map)))];

    TileMapData ReadTileMap(TileType type, TileMap map)
    {
        var area = map.Area;
        var data = new TileMapData { TileType = type, MinX = area.MinX, MaxX = area.MaxX, MinY = area.MinY, MaxY = area.MaxY };
        for (int y = area.MinY; y < area.MaxY; y++)
            for (int x = area.MinX; x < area.MaxX; x++)
                data.Tiles.Add(map[x, y] is { } tile ? ReadNumber(tile.Name) : NoneId);
        return data;
    }

    int ReadNumber(string name) =>
        name == WaterTile.Name ? WaterNumber
        : ChipNumber().Match(name) is { Success: true } number ? int.Parse(number.ValueSpan, CultureInfo.InvariantCulture)
        : NoneId;

    [GeneratedRegex("[0-9]{5}")]
    private static partial Regex ChipNumber();
}
