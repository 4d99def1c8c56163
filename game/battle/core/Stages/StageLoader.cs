namespace Tessaron.Util;

using System.Globalization;
using System.Numerics;
using System.Text.Json;
using Tessaron.CreateStage;
using Tessaron.Define;
using Tessaron.Engine;
using static Tessaron.Define.Define.MapTipDefine;

/// <summary>Paints the map of a floor from its file.</summary>
public class StageLoader : Component
{
    /// <summary>An empty cell.</summary>
    public const int NoneId = -1;

    public const int WaterNumber = 100000;

    /// <summary>The largest number of a world, a floor or a set of pictures.</summary>
    public const int MaxNumber = 9999;

    public const string StageMapTipFileName = "BattleStage_{0:0000}_{1:00000}";
    public const string StageDataFileName = "StageMapData_{0:0000}_{1:0000}";
    public const string EventStageDataFileName = "EventStageMapData_{0:0000}_{1:0000}";
    public const string PvpStageDataFileName = "PvpStageMapData_{0:0000}_{1:0000}";

    const float ChipPixels = 64;

    public TileMap[] normalTiles = [], platformTiles = [], noHitTiles = [], waterTiles = [], notIgnoreTiles = [];

    /// <summary>Painted into all cells with water. Maps that bring chips for their water do without it.</summary>
    public Sprite? waterPicture;

    protected readonly ResourceManager resourceManager = new();

    /// <summary>By their chips; those in use stay from floor to floor.</summary>
    readonly Dictionary<(int PictureNumber, int Number), Tile> loadTiles = [], loadPlatformTiles = [];

    readonly HashSet<(int PictureNumber, string Name)> resourceNameList = [];

    Tile? waterTile;

    protected Tile WaterTile => waterTile ??= new("Water", waterPicture, TileShape.Full);

    public static string GetStageFileName(StageKind kind) => kind switch
    {
        StageKind.NormalStage => StageDataFileName,
        StageKind.EventStage => EventStageDataFileName,
        StageKind.PvpStage => PvpStageDataFileName,
        _ => "",
    };

    /// <param name="completed">Gets null, after a line in the log, when the file is missing or broken.</param>
    /// <param name="isResources">Whether it comes with the program.</param>
    public void LoadStageData(int worldNumber, int stageNumber, Action<StageData?> completed, StageKind stageType, bool isResources)
    {
        string name = string.Format(CultureInfo.InvariantCulture, GetStageFileName(stageType), worldNumber, stageNumber);
        resourceManager.LoadStageData(name, () => completed(Read(name, resourceManager.GetStageData(name, isResources))), isResources);
    }

    /// <summary>Loads the chips that the layers name, and paints.</summary>
    /// <param name="isTutorial">Whether the chips come with the program.</param>
    public void CreateStageMap(int pictureNumber, IReadOnlyList<TileMapData> dataList, Action completed, bool isTutorial) => LoadTiles(pictureNumber, dataList, () =>
    {
        foreach (var layer in dataList)
            foreach (var map in GetTileMap(layer.TileType))
                Paint(map, layer, pictureNumber);
        CompressTileMap();
        completed();
    }, isTutorial);

    public void ClearTileMap()
    {
        foreach (var map in AllTileMaps())
            map.Clear();
    }

    /// <summary>Shrinks the areas of all maps to what is painted.</summary>
    public void CompressTileMap()
    {
        foreach (var map in AllTileMaps())
            map.Compress();
    }

    public void ReleaseStageMapChip(int pictureNumber, int tileNumber, bool isTutorial) =>
        ReleaseStageMapChip(pictureNumber, NameOf(pictureNumber, tileNumber), isTutorial);

    public void ReleaseStageMapChip(int pictureNumber, string resourceName, bool isTutorial)
    {
        resourceManager.ReleaseDataStageMapChip(pictureNumber, resourceName, isTutorial);
        resourceNameList.Remove((pictureNumber, resourceName));
    }

    public void ReleaseAllStageMapChips(bool isTutorial)
    {
        foreach (var (pictureNumber, name) in resourceNameList)
            resourceManager.ReleaseDataStageMapChip(pictureNumber, name, isTutorial);
        resourceNameList.Clear();
    }

    /// <summary>Gets all chips ready that the layers name; others are forgotten.</summary>
    protected void LoadTiles(int pictureNumber, IReadOnlyList<TileMapData> dataList, Action completed, bool isTutorial)
    {
        var before = resourceNameList.ToHashSet();
        foreach (int number in dataList.SelectMany(layer => layer.Tiles).Distinct().Where(number => IsChip(number) && IsThere(pictureNumber, number)))
        {
            string name = NameOf(pictureNumber, number);
            resourceManager.RegisterListStageMapChip(pictureNumber, name, null, isTutorial);
            resourceNameList.Add((pictureNumber, name));
            before.Remove((pictureNumber, name));
        }
        resourceManager.SetCompletedAll(() =>
        {
            UpdateTiles(pictureNumber, dataList, isTutorial);
            foreach (var (oldPicture, name) in before)
                ReleaseStageMapChip(oldPicture, name, isTutorial);
            completed();
        }, this);
        resourceManager.StartLoadAll();
    }

    /// <summary>One that is ready, in the shape that it has in such a layer.</summary>
    protected Tile? FindTile(TileType type, int pictureNumber, int number)
    {
        if (number == WaterNumber)
            return WaterTile;
        bool isPlatform = IsPlatform(type, number);
        return (isPlatform ? loadPlatformTiles : loadTiles).TryGetValue((pictureNumber, number), out var tile)
            ? tile
            : FindMissing(NameOf(pictureNumber, number), isPlatform);
    }

    /// <summary>Floors that are played name only chips that exist.</summary>
    protected virtual bool IsThere(int pictureNumber, int number) => true;

    /// <summary>What is painted for a chip that can't be had; null leaves the cell empty.</summary>
    protected virtual Tile? FindMissing(string name, bool isPlatform)
    {
        Log.Error($"{(isPlatform ? "プラットフォームタイル" : "タイル")}が正しく生成されていません。: {name}");
        return null;
    }

    protected override void OnDestroyed() => resourceManager.ReleaseLoadAll();

    static bool IsChip(int number) => number is not (NoneId or WaterNumber);

    protected static string NameOf(int pictureNumber, int number) =>
        string.Format(CultureInfo.InvariantCulture, StageMapTipFileName, pictureNumber, number);

    /// <summary>As the tables of outlines have it.</summary>
    static string KeyOf(int number) => number.ToString("00000", CultureInfo.InvariantCulture);

    static StageData? Read(string name, string? text)
    {
        try
        {
            if (text != null)
            {
                var stage = JsonRecord.Read<StageData>(text);
                // A broken record shows here and not in the middle of the floor.
                _ = (stage.EnemyDataList, stage.GimmickDataList, stage.AutoPositionDataList);
                if (stage.TileMapList.TrueForAll(layer => layer.IsWhole))
                    return stage;
            }
            Log.Error($"{name} is missing or incomplete.");
        }
        catch (JsonException fault)
        {
            Log.Error($"{name}: {fault.Message}");
        }
        return null;
    }

    IEnumerable<TileMap> AllTileMaps() => [.. normalTiles, .. platformTiles, .. noHitTiles, .. waterTiles, .. notIgnoreTiles];

    protected TileMap[] GetTileMap(TileType type) => type switch
    {
        TileType.Normal => normalTiles,
        TileType.Platform => platformTiles,
        TileType.NoHit => [.. noHitTiles.Take(1)],
        TileType.NoHit2 => [.. noHitTiles.Skip(1)],
        TileType.Water => waterTiles,
        TileType.NotIgnore => notIgnoreTiles,
        _ => [],
    };

    /// <summary>Makes the tiles of this floor, as far as the floor before had no use for them, and forgets the others.</summary>
    void UpdateTiles(int pictureNumber, IReadOnlyList<TileMapData> layers, bool isTutorial)
    {
        Update(loadTiles, layers.SelectMany(layer => layer.Tiles.Where(number => !IsPlatform(layer.TileType, number))), ChangeNormalPoints);
        Update(loadPlatformTiles, layers.SelectMany(layer => layer.Tiles.Where(number => IsPlatform(layer.TileType, number))), ChangePlatformPoints);

        void Update(Dictionary<(int, int), Tile> tiles, IEnumerable<int> used, IReadOnlyDictionary<string, Vector2[]> outlines)
        {
            var needed = used.Where(IsChip).Select(number => (pictureNumber, number)).ToHashSet();
            foreach (var old in tiles.Keys.Except(needed).ToArray())
                tiles.Remove(old);
            foreach (var key in needed.Where(key => !tiles.ContainsKey(key)))
                if (NameOf(pictureNumber, key.number) is var name && resourceManager.GetStageMapChip(pictureNumber, name, isTutorial) is { } chip)
                    tiles[key] = chip with
                    {
                        Name = name, Shape = outlines.TryGetValue(KeyOf(key.number), out var outline) ? TileShape.FromPixels(outline, ChipPixels) : chip.Shape,
                    };
        }
    }

    /// <summary>Whether the chip is reduced to its surface there.</summary>
    static bool IsPlatform(TileType type, int number) => type == TileType.Platform && ChangePlatformPoints.ContainsKey(KeyOf(number));

    void Paint(TileMap map, TileMapData layer, int pictureNumber)
    {
        int index = 0;
        for (int y = layer.MinY; y < layer.MaxY; y++)
            for (int x = layer.MinX; x < layer.MaxX; x++)
                if (layer.Tiles[index++] is not NoneId and var number)
                    map[x, y] = FindTile(layer.TileType, pictureNumber, number);
    }
}
