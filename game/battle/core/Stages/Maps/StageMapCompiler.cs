namespace Tessaron.CreateStage;

using System.Globalization;
using System.Numerics;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Util;

/// <summary>Turns the map of a designer into the file that battles read.</summary>
public sealed class StageMapCompiler
{
    /// <summary>The side of a cell of each map.</summary>
    public const float CellSize = 0.64f;

    /// <summary>What leans at 45° stands on one end of its foot, or the other one would be in the ground.</summary>
    const float LeaningLift = 0.24f;

    const string WholeFloor = ".json";
    const string QuestStart = "Event", DuelStart = "Pvp";

    /// <summary>Of so many cells with moss one bears something by itself.</summary>
    const uint WildShare = 4;

    readonly StageMap map;
    readonly MapLegend legend;
    readonly GroundChips ground;
    readonly Dictionary<TileType, Dictionary<(int X, int Y), int>> layers = [];
    readonly StageData stage = new();
    readonly List<(int X, int Y)> wayPoints = [];

    StageMapCompiler(string file, string text, int number, StageKind kind)
    {
        map = new(file, text, isMirrored: kind == StageKind.PvpStage);
        legend = new(number, kind);
        ground = new(map, legend);
        stage.PictureNumber = legend.PictureNumber;
        for (int y = 0; y < map.Height; y++)
            for (int x = 0; x < map.Width; x++)
                Read(x, y);
        foreach (var type in (TileType[])[TileType.Normal, TileType.Platform, TileType.NoHit, TileType.Water, TileType.NotIgnore, TileType.NoHit2])
            stage.TileMapDatas.Add(JsonRecord.Write(MakeLayer(type)));
        if (kind != StageKind.PvpStage)
            return;
        AddWays();
        if (DuelRules.FindFault(stage.GimmickDataList) is { } fault)
            throw map.Fault(fault);
    }

    /// <summary>The world's middle lies over the origin.</summary>
    int Left => -map.Width / 2;

    /// <summary>Reads a map such as "StageMapData_0001_0012.txt"; the first number is that of its world, or of its quest in "EventStageMapData_0001_0011.txt".</summary>
    /// <remarks>
    /// Those of duels are called "PvpStageMapData_0001_0011.txt", by the world in which they are held. What the editor wrote ends with
    /// ".json" and is whole already.
    /// </remarks>
    /// <exception cref="TableException">The map, or a table that it needs, has a mistake.</exception>
    public static string Compile(string path)
    {
        if (Path.GetExtension(path) == WholeFloor)
            return File.ReadAllText(path);
        string[] parts = Path.GetFileNameWithoutExtension(path).Split('_');
        if (parts.Length != 3 || !int.TryParse(parts[1], NumberStyles.None, CultureInfo.InvariantCulture, out int number))
            throw new TableException(path, 1, "The name of a map ends with two numbers, as in StageMapData_0001_0012.");
        return JsonRecord.Write(new StageMapCompiler(Path.GetRelativePath(Content.Folder, path), File.ReadAllText(path), number, FindKind(parts[0])).stage);
    }

    /// <param name="name">Of a map, or how it begins.</param>
    public static StageKind FindKind(string name) =>
        name.StartsWith(QuestStart, StringComparison.Ordinal) ? StageKind.EventStage
        : name.StartsWith(DuelStart, StringComparison.Ordinal) ? StageKind.PvpStage
        : StageKind.NormalStage;

    /// <summary>The number of the chips that the maps of a world or a quest are painted with.</summary>
    public static int FindPictures(int number, StageKind kind) => new MapLegend(number, kind).PictureNumber;

    void Read(int x, int y)
    {
        char sign = map[x, y];
        string? chip = ground.Choose(x, y);
        if (chip != null)
        {
            Paint(TileType.Normal, x, y, chip);
            if (ground.ChooseCorners(x, y) is { } corners)
                Paint(TileType.NoHit2, x, y, corners);
        }
        if (sign == GroundChips.Platform)
            Paint(TileType.Platform, x, y, ground.ChoosePlatform(x, y));
        else if (sign == GroundChips.Water)
            Flood(x, y);
        else if (sign == GroundChips.Empty)
            LetGrow(x, y);
        else if (legend[sign] is { } known)
        {
            Place(map.IsMirrorImage(x) ? known.Mirrored : known, x, y);
            if (known.Pictures.Length == 0)
                Hide(x, y);
        }
        else if (chip == null)
            throw map.Fault(x, y, $"Nobody knows what \"{sign}\" is.");
    }

    /// <summary>Whoever wades keeps most of his colours: that of the water lies behind him, and just a tint and the surface before him.</summary>
    void Flood(int x, int y)
    {
        string ending = map[x, y + 1] == GroundChips.Water ? "" : "-top";
        Paint(TileType.Water, x, y, StageLoader.WaterNumber);
        Paint(TileType.NoHit, x, y, "water-behind" + ending);
        Paint(TileType.NoHit2, x, y, "water" + ending);
    }

    void Place(MapSign sign, int x, int y)
    {
        if (sign.Turn is { } turn && !IsHeld(turn, x, y))
            throw map.Fault(x, y, $"Nothing holds \"{sign.Sign}\".");
        if (sign.Pictures.Length > 0)
        {
            Decorate(sign, x, y);
            return;
        }
        var place = FindPlace(sign, x, y);
        if (sign.Kind == MapSign.WayPoint)
            wayPoints.Add((x, y));
        else if (sign.Kind == MapSign.Enemy)
            stage.EnemyDatas.Add(JsonRecord.Write(new SetEnemyData
            {
                PosX = place.X, PosY = place.Y, Id = (int)sign.Numbers[0], StartWaitTime = sign.Numbers.ElementAtOrDefault(1),
            }));
        else
            stage.GimmickDatas.Add(JsonRecord.Write(new SetGimmickData
            {
                PosX = place.X, PosY = place.Y, RotateZ = (sign.Turn ?? 0) + sign.Angle, Type = (int)Enum.Parse<GimmickType>(sign.Kind),
                CommonOne = sign.Numbers.ElementAtOrDefault(0), CommonTwo = sign.Numbers.ElementAtOrDefault(1),
                CommonThree = sign.Numbers.ElementAtOrDefault(2), CommonFour = sign.Numbers.ElementAtOrDefault(3), CommonFive = sign.Numbers.ElementAtOrDefault(4),
            }));
    }

    /// <summary>Each point names those before it to which it is linked.</summary>
    void AddWays()
    {
        var links = new WayLinks(map, ground).Find(wayPoints);
        for (int i = 0; i < wayPoints.Count; i++)
            stage.AutoPositionDatas.Add(JsonRecord.Write(new SetAutoPositionData
            {
                PosX = (wayPoints[i].X + Left + 0.5f) * CellSize, PosY = (wayPoints[i].Y + 0.5f) * CellSize,
                ObjectName = NameOf(i), RelationObject = string.Join(',', links[i].Select(NameOf)),
            }));

        static string NameOf(int point) => (point + 1).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>What stands in a curtain doesn't tear a hole into it.</summary>
    void Hide(int x, int y)
    {
        char beside = map[x - 1, y];
        if (beside == map[x + 1, y] && legend[beside] is { Pictures.Length: > 0 } curtain)
            Decorate(curtain, x, y);
    }

    /// <summary>What floats does so about the middle of its cell; foes fly with their feet at its bottom.</summary>
    Vector2 FindPlace(MapSign sign, int x, int y)
    {
        var foot = sign.Turn is { } turn ? DownFor(turn) : sign.Kind == MapSign.Enemy ? DownFor(0) : default;
        float lift = sign.Turn % 90 is null or 0 ? 0 : LeaningLift;
        return (new Vector2(x + Left + 0.5f, y + 0.5f) + foot / 2) * CellSize + new Vector2(0, lift);
    }

    /// <summary>To the side that holds a thing turned by so many degrees.</summary>
    static Vector2 DownFor(int turn) => (turn / 90 % 4) switch { 0 => -Vector2.UnitY, 1 => Vector2.UnitX, 2 => Vector2.UnitY, _ => -Vector2.UnitX };

    bool IsHeld(int turn, int x, int y)
    {
        var down = DownFor(turn);
        (x, y) = (x + (int)down.X, y + (int)down.Y);
        return map[x, y] == GroundChips.Platform || ground.Choose(x, y) != null;
    }

    /// <summary>The last of a column may look different: "ladder-top".</summary>
    void Decorate(MapSign sign, int x, int y)
    {
        string picture = GroundChips.Vary(sign.Pictures, x, y);
        bool isLast = map[x, y + 1] != sign.Sign && legend.FindChip(picture + "-top") != null;
        Paint(sign.Kind switch { "Behind" => TileType.NoHit, "Platform" => TileType.Platform, _ => TileType.NoHit2 }, x, y, isLast ? picture + "-top" : picture);
    }

    void LetGrow(int x, int y)
    {
        if (legend.Wild.Count > 0 && y > 0 && ground.Choose(x, y - 1) is "top" or "top-2" && GroundChips.Scatter(x, y) % WildShare == 0)
            Decorate(GroundChips.Vary(legend.Wild, y, x), x, y);
    }

    void Paint(TileType type, int x, int y, string picture) =>
        Paint(type, x, y, legend.FindChip(picture) ?? throw map.Fault(x, y, $"The world has no chip \"{picture}\"."));

    void Paint(TileType type, int x, int y, int chip)
    {
        if (!layers.TryGetValue(type, out var cells))
            layers[type] = cells = [];
        cells[(x + Left, y)] = chip;
    }

    /// <summary>Just as large as what is painted.</summary>
    TileMapData MakeLayer(TileType type)
    {
        var layer = new TileMapData { TileType = type };
        if (!layers.TryGetValue(type, out var cells))
            return layer;
        (layer.MinX, layer.MaxX) = (cells.Keys.Min(cell => cell.X), cells.Keys.Max(cell => cell.X) + 1);
        (layer.MinY, layer.MaxY) = (cells.Keys.Min(cell => cell.Y), cells.Keys.Max(cell => cell.Y) + 1);
        for (int y = layer.MinY; y < layer.MaxY; y++)
            for (int x = layer.MinX; x < layer.MaxX; x++)
                layer.Tiles.Add(cells.GetValueOrDefault((x, y), StageLoader.NoneId));
        return layer;
    }
}
