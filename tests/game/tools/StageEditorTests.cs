/*
 * Opens the stage editor on copies of the stage files and checks that what it writes is what it
 * reads. The constructor starts the game, chooses the first page, loads the scene and waits until
 * the editor is idle. UpdateTileMap and OutputFile go on working after they return, so a test must
 * call Wait before it reads the result or gives the next order. Tests that provoke errors reset
 * the log at their end.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.CreateStage;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Gallery;

[Collection("game")]
public sealed class StageEditorTests : IDisposable
{
    /// <summary>
    /// Copied before the game is started in the constructor, and disposed of after it, so that the
    /// running game has the copies throughout.
    /// </summary>
    readonly CopiedStages stages = new();
    readonly StartedGame game;
    readonly Tessaron.CreateStage.CreateStage editor;

    public StageEditorTests()
    {
        game = new();
        GalleryMenu.FirstPage = "0001_0011";
        var load = Scene.Load("CreateStage");
        game.RunUntil(() => load.IsCompleted);
        // The load is complete by now, so this doesn't block. It rethrows what the load may have
        // failed with, before the editor is looked for.
        load.GetAwaiter().GetResult();
        editor = Scene.Find<Tessaron.CreateStage.CreateStage>()!;
        Wait();
    }

    /// <summary>
    /// Lists the folder on each access, so two reads show whether a file was added in between. The
    /// order is ordinal and doesn't vary with the culture.
    /// </summary>
    string[] Floors => [.. Directory.GetFiles(Content.PathOf("stages"), "*StageMapData_*").Select(file => Path.GetFileName(file)).Order(StringComparer.Ordinal)];

    public void Dispose()
    {
        game.Dispose();
        stages.Dispose();
    }

    [Fact]
    public void Each_floor_comes_out_as_it_went_in()
    {
        foreach (string floor in Floors)
        {
            string path = Content.PathOf($"stages/{floor}");
            var before = JsonRecord.Read<StageData>(StageMapCompiler.Compile(path));
            string name = Path.GetFileNameWithoutExtension(floor);
            // The parts after the first underscore are the numbers: StageMapData_0001_0011 gives 1
            // and 11.
            int[] numbers = [.. name.Split('_').Skip(1).Select(int.Parse)];
            (editor.IdNumber, editor.StageNumber, editor.StageType) = (numbers[0], numbers[1], StageMapCompiler.FindKind(name));
            bool hasPictures = false;
            editor.TakePictureNumber(() => hasPictures = true);
            game.RunUntil(() => hasPictures);
            editor.UpdateTileMap();
            Wait();
            editor.OutputFile();
            Wait();
            string written = Path.ChangeExtension(path, ".json");
            // These three bytes are the UTF-8 byte order mark, which the editor has to write.
            Assert.Equal([0xEF, 0xBB, 0xBF], File.ReadAllBytes(written)[..3]);
            var after = JsonRecord.Read<StageData>(File.ReadAllText(written));
            // The floor stands on both sides only so that a failure tells which one it was.
            Assert.Equal((floor, before.PictureNumber), (floor, after.PictureNumber));
            Assert.Equal(before.TileMapDatas, after.TileMapDatas);
            Assert.Equal(before.EnemyDatas, after.EnemyDatas);
            Assert.Equal(before.GimmickDataList.Select(Turned), after.GimmickDatas);
            Assert.Equal(before.AutoPositionDatas, after.AutoPositionDatas);
        }
        LoggedErrors.AssertNone();

        static string Turned(SetGimmickData thing)
        {
            // The editor writes angles from 0 up, so the expected ones are turned likewise: -90
            // becomes 270, and 270 stays 270.
            thing.RotateZ = (thing.RotateZ + 360) % 360;
            return JsonRecord.Write(thing);
        }
    }

    /// <summary>What one sees in the editor is what the next one opens, too.</summary>
    [Fact]
    public void A_changed_floor_is_the_one_that_is_opened_next()
    {
        editor.PaintCell(TileType.NotIgnore, -3, 4, 202);
        var foe = editor.Enemies.InstantiateEnemy(101)!;
        foe.Position = new(1.25f, 2.5f);
        var area = editor.Gimmicks.InstantiateGimmick(GimmickType.TextRangeGimmick, 7, 0, 0, 0, 0)!;
        (area.Rotation, area.Get<BoxCollider>()!.Size) = (-90, new(3, 4));
        var points = Enumerable.Range(1, 3).Select(number => editor.AutoPositions.InstantiateAutoPosition($"P{number}", "")).ToArray();
        // The first point leads to the second and the third. The second is destroyed before
        // writing, so only P3 may be left as its target after reading.
        points[0].Get<SetAutoPositionComponent>()!.Link(points[1]);
        points[0].Get<SetAutoPositionComponent>()!.Link(points[2]);
        points[1].Destroy();
        editor.OutputFile();
        Wait();
        // Reads the floor back from what was just written. The checks on the scene below are
        // therefore about new objects, not about those placed above.
        editor.UpdateTileMap();
        Wait();
        var file = JsonRecord.Read<StageData>(File.ReadAllText(Content.PathOf("stages/StageMapData_0001_0011.json")));
        Assert.Equal((1.25f, 2.5f), file.EnemyDataList.Select(enemy => (enemy.PosX, enemy.PosY)).Last());
        var thing = editor.Gimmicks.Root.Living.Last();
        Assert.Equal((270, new Vector2(3, 4)), (thing.Rotation, thing.Get<BoxCollider>()!.Size));
        Assert.Equal(["P3"], editor.AutoPositions.Root.Living.First().Get<SetAutoPositionComponent>()!.GetPositionObjects.Select(point => point.Name));
        Assert.Equal("BattleStage_0001_00202", editor.notIgnoreTiles[0][-3, 4]!.Name);
    }

    [Fact]
    public void Chips_that_the_next_pattern_lacks_are_still_there_after_it()
    {
        var ground = editor.normalTiles[0];
        var cells = (from x in Enumerable.Range(-20, 40) from y in Enumerable.Range(0, 20) where ground[x, y] != null select (x, y, ground[x, y]!.Name)).ToList();
        // Five changes lead once around the patterns and back to the first, where each cell must
        // show the chip it began with.
        for (int pattern = 0; pattern < 5; pattern++)
        {
            editor.ChangeMaptipPattern();
            Wait();
        }
        // Needed because Assert.All passes on an empty list.
        Assert.NotEmpty(cells);
        Assert.All(cells, cell => Assert.Equal(cell.Name, ground[cell.x, cell.y]!.Name));
    }

    [Fact]
    public void A_fast_stroke_leaves_no_gap()
    {
        var ground = editor.normalTiles[0];
        // Takes the fullest of 20 rows. It must hold more than 5 chips, or a gap in the stroke
        // could go unnoticed.
        int row = Enumerable.Range(ground.Area.MinY, 20).MaxBy(Painted);
        Assert.True(Painted(row) > 5);
        var brush = Scene.Find<CreateStageBrush>()!;
        brush.Layer = TileType.Normal;
        // A single call from the left edge to the right, at half the height of the row. The brush
        // clears what it touches here, so each cell that it skipped would still count as painted.
        brush.Paint(editor, new Vector2(ground.Area.MinX, row + 0.5f) * ground.CellSize, new Vector2(ground.Area.MaxX, row + 0.5f) * ground.CellSize);
        Assert.Equal(0, Painted(row));

        int Painted(int y) => Enumerable.Range(ground.Area.MinX, ground.Area.MaxX - ground.Area.MinX).Count(x => ground[x, y] != null);
    }

    /// <summary>
    /// 150 and 999 go up by 1700, 3599 goes up by 900, and 4500 and 5399 come down by 4400 to 100
    /// and 999. The numbers 50, 1700, 6117 and 100000 stay as they are.
    /// </summary>
    [Fact]
    public void Each_chip_has_one_in_the_next_pattern() => Assert.Equal(
        [1850, 2699, 1700, 4499, 100, 999, 50, 6117, 100000], ((int[])[150, 999, 1700, 3599, 4500, 5399, 50, 6117, 100000]).Select(editor.ChangePattern));

    [Fact]
    public void Nothing_is_written_under_wrong_numbers_or_with_two_points_of_one_name()
    {
        string[] before = Floors;
        editor.StageNumber = 10000;
        editor.OutputFile();
        // 9999 is accepted as a number, so the second refusal is due to the two points named P
        // alone. Each refusal logs one error, which makes 2.
        editor.StageNumber = 9999;
        editor.AutoPositions.InstantiateAutoPosition("P", "");
        editor.AutoPositions.InstantiateAutoPosition("P", "");
        editor.OutputFile();
        game.Run(20);
        Assert.Equal((2, true), (Log.ErrorCount, editor.IsEnableTouch));
        Assert.Equal(before, Floors);
        Log.ResetErrors();
    }

    [Fact]
    public void Whoever_cannot_write_goes_on_working()
    {
        // A directory with the name of the temporary file makes the writing fail.
        Directory.CreateDirectory(Content.PathOf("stages/.StageMapData_0001_0011.json.new"));
        editor.OutputFile();
        // Touch is off while the editor writes. That Wait returns afterwards shows that it is
        // switched on again after a failure, too.
        Assert.False(editor.IsEnableTouch);
        Wait();
        Assert.Equal(1, Log.ErrorCount);
        Log.ResetErrors();
    }

    /// <summary>Until it is done with what it does.</summary>
    void Wait() => game.RunUntil(() => editor is { IsEnableTouch: true, IsRefreshCompleted: true });
}
