/*
 * Compiles maps drawn with characters into StageData and looks at the pictures, things and enemies
 * that come out. The constructor writes the tables of signs that the compiler reads and builds a
 * dictionary from chip number to picture name, so that results can be compared by name. Compile
 * stores a map as a file and reads back the compiled JSON, and NameAt and RowAt pick cells from
 * its layers. In a compiled map x = 0 lies in the middle and y = 0 is the bottom row.
 */
namespace Tessaron.Tests;

using Tessaron.CreateStage;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;

[Collection("game")]
public sealed class StageMapTests : IDisposable
{
    readonly Dictionary<int, string> chips = [];
    readonly TestContent content;

    public StageMapTests()
    {
        string[] table = File.ReadAllLines(Content.PathOf("tiles/assets.csv"));
        foreach (string[] row in table.Skip(1).Select(line => line.Split(',')))
            chips[int.Parse(row[0][^5..])] = Path.ChangeExtension(row[1], null);
        content = new();
        // The same pictures under another set number. The last five digits stay as they are, so
        // the dictionary holds for this set too.
        content.Add("tiles/0007/assets.csv", string.Join('\n', table).Replace("_0001_", "_0007_"));
        content.Add("stages/signs.csv", "Sign,Kind,Turn,Angle,Numbers,Pictures\nS,StartPosition,0,,,\n^,Needle,0,,12,\nv,Needle,180,,12,\nR,RollingRod,,45,200 5,\n");
        content.Add("stages/signs.0007.csv", "Sign,Kind,Turn,Numbers,Pictures\n,Chips,,7,0007\nb,Enemy,0,701 0.5,\nD,Wall,,,door\nH,Behind,,,ladder\n");
    }

    public void Dispose() => content.Dispose();

    StageData Compile(string map, string name = "StageMapData_0007_0012") =>
        JsonRecord.Read<StageData>(StageMapCompiler.Compile(content.Add($"stages/{name}.txt", "A test\n\n" + map)));

    string NameAt(StageData stage, TileType type, int x, int y)
    {
        var layer = stage.TileMapList.Single(layer => layer.TileType == type);
        // Tiles lie row by row from the lower left corner, and MaxX is exclusive. With MinX -4,
        // MaxX 4 and MinY 0, cell (0, 1) is at 1 * 8 + 4 = 12. An x outside the layer would read
        // from a neighbouring row; an unknown number gives an empty name.
        return chips.GetValueOrDefault(layer.Tiles.ElementAtOrDefault((y - layer.MinY) * (layer.MaxX - layer.MinX) + x - layer.MinX), "");
    }

    /// <summary>Of some pictures there are several to choose from.</summary>
    string[] RowAt(StageData stage, int y, int from, int count) =>
        [.. Enumerable.Range(from, count).Select(x => NameAt(stage, TileType.Normal, x, y)).Select(name => name.StartsWith("fill") ? "fill" : name == "top-2" ? "top" : name)];

    [Fact]
    public void The_ground_finds_its_pictures_by_its_neighbours()
    {
        // A raw string keeps both backslashes, so they are two cells that form one long ramp,
        // while the single slash is a steep slope. The cells below them get pictures of their own.
        var stage = Compile("""
            #     ==
            #
            #\\ /#
            ########
            """);
        Assert.Equal(["fill", "ramp-down-high-under", "ramp-down-low-under", "top", "slope-up-under", "fill", "top", "top"], RowAt(stage, 0, -4, 8));
        Assert.Equal(["fill", "ramp-down-high", "ramp-down-low", "", "slope-up", "top-right"], RowAt(stage, 1, -4, 6));
        Assert.Equal(("platform-left", "platform-middle"), (NameAt(stage, TileType.Platform, 2, 3), NameAt(stage, TileType.Platform, 3, 3)));
        Assert.Equal("corners/ne", NameAt(stage, TileType.NoHit2, 1, 0));
        Assert.Equal([TileType.Normal, TileType.Platform, TileType.NoHit, TileType.Water, TileType.NotIgnore, TileType.NoHit2], stage.TileMapList.Select(layer => layer.TileType));
    }

    [Fact]
    public void Things_stand_in_the_middle_of_their_cells_or_hang_by_their_foot()
    {
        var stage = Compile("""
            ######
            # H v#
            #SHR^#
            #D####
            """);
        var things = stage.GimmickDataList.ConvertAll(thing => (thing.GimmickType, MathF.Round(thing.PosX, 2), MathF.Round(thing.PosY, 2), thing.RotateZ, thing.CommonOne));
        // The map is six wide, so its first column is -3. S stands in cell -2: x = -1.5 * 0.64 =
        // -0.96, y = 0.64, the foot of its row. The turned needle hangs from the upper edge, 3 *
        // 0.64 = 1.92, and the rod sits in the middle, at 0.96. The list goes from the bottom row
        // up and from left to right.
        Assert.Equal(
            [(GimmickType.StartPosition, -0.96f, 0.64f, 0, 0), (GimmickType.RollingRod, 0.32f, 0.96f, 45, 200), (GimmickType.Needle, 0.96f, 0.64f, 0, 12), (GimmickType.Needle, 0.96f, 1.92f, 180, 12)],
            things);
        Assert.Equal(("decor/ladder", "decor/ladder-top", "decor/door"), (NameAt(stage, TileType.NoHit, -1, 1), NameAt(stage, TileType.NoHit, -1, 2), NameAt(stage, TileType.NoHit2, -2, 0)));
        var enemy = Assert.Single(Compile("#b#\n###").EnemyDataList);
        Assert.Equal((701, 0.5f), (enemy.Id, enemy.StartWaitTime));
    }

    [Fact]
    public void Whoever_stands_in_a_row_of_pictures_tears_no_hole_into_it() =>
        Assert.Equal("decor/ladder-top", NameAt(Compile("#HbH#\n#####"), TileType.NoHit, 0, 1));

    [Fact]
    public void Water_lies_behind_and_before_whoever_wades()
    {
        // Each water cell has a picture in two layers, NoHit and NoHit2, and the uppermost row has
        // its own pair for the surface.
        var stage = Compile("#~~#\n#~~#\n####");
        Assert.Equal(7, stage.PictureNumber);
        Assert.Equal(("water-behind-top", "water-top"), (NameAt(stage, TileType.NoHit, -1, 2), NameAt(stage, TileType.NoHit2, -1, 2)));
        Assert.Equal(("water-behind", "water"), (NameAt(stage, TileType.NoHit, -1, 1), NameAt(stage, TileType.NoHit2, -1, 1)));
    }

    [Theory]
    [InlineData("#  #\n# ?#\n####", "stages/StageMapData_0007_0012.txt(4): column 3: Nobody knows what \"?\" is.")]
    [InlineData("# S#\n#  #\n####", "stages/StageMapData_0007_0012.txt(3): column 3: Nothing holds \"S\".")]
    [InlineData("####\n#  #\n#/ #\n#  #\n####", "stages/StageMapData_0007_0012.txt(5): column 2: A slope needs ground below it, or above it for a ceiling.")]
    [InlineData("#   #\n# / #\n#=#=#\n#####", "stages/StageMapData_0007_0012.txt(5): column 3: Below a slope the ground must go on to both sides.")]
    public void Mistakes_are_named_with_file_and_line(string map, string message) =>
        Assert.Equal(message, Assert.Throws<TableException>(() => Compile(map)).Message);
}
