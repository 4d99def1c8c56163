/*
 * Builds the drawn floors one after another in a single battle and turns what FloorClimb and some
 * checks of the geometry find into lines of text, which are asserted together. Build comes first
 * for a floor, as the climb and the checks read the stage that the battle holds at that moment. If
 * it gives null, FindMistake supplies the line instead. One more test takes a floor through its
 * compiled form and expects the same clean climb.
 */
namespace Tessaron.Tests;

using System.Globalization;
using System.Numerics;
using Tessaron.Battle.Stage;
using Tessaron.Data;
using Tessaron.Define.Battle;
using Tessaron.Engine;

/// <summary>Plays over every floor that designers have drawn.</summary>
[Collection("game")]
public class FloorTests
{
    /// <summary>
    /// Has to agree with the cell in FloorClimb, as its places are counted in rows of this height
    /// here.
    /// </summary>
    const float Cell = 0.64f;

    /// <summary>Meteors begin ten cells above their target and burst on whatever is in between.</summary>
    const int LidHeight = 14;

    /// <summary>Above the feet of the smaller ones.</summary>
    const float FoeMiddle = 0.5f;

    /// <summary>Floors are drawn for the first hero. Slower ones can't squeeze through everywhere that she does.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Everything_can_be_reached_and_nobody_is_trapped(bool isSlowest)
    {
        var heroes = DataStore.GetTutorialMaster<CharacterData>();
        var hero = isSlowest ? heroes.MinBy(row => row.BaseMove)! : heroes[0];
        using var battle = new StartedBattle();
        string[] floors = FindFloors();
        // With no files found, the rest would pass without having looked at anything.
        Assert.NotEmpty(floors);
        // One is drawn with letters or in the editor; of two nobody would know which is played.
        Assert.Distinct(floors);
        Assert.DoesNotContain(File.ReadLines(Content.PathOf("stages/assets.csv")), line => floors.Contains(line.Split(',')[0]));
        // The floors are climbed lazily, while the assertion reads the lines, so the battle must
        // live until it returns.
        Faults.AssertNone(floors.SelectMany(floor => Climb(battle, floor, hero)).Select(fault => $"{fault} That was {hero.CharacterName.English}, who runs {hero.BaseMove}."));
    }

    /// <summary>Some vanish, and come out wherever the player taps; others jump in mid-air as often as they like.</summary>
    [Fact]
    public void Nobody_is_trapped_after_a_warp()
    {
        var hero = DataStore.GetTutorialMaster<CharacterData>()[0];
        using var battle = new StartedBattle();
        Faults.AssertNone(FindFloors().SelectMany(FindTraps));

        IEnumerable<string> FindTraps(string floor)
        {
            // This is no iterator: a call builds and climbs the floor at once, before the next
            // floor replaces it in the battle.
            if (Build(battle, floor) is not { } stage)
                return [FindMistake(floor)];
            var climb = new FloorClimb(battle, stage, hero);
            climb.RunAndWarp();
            return Describe(climb.Traps, floor);
        }
    }

    [Fact]
    public void A_floor_from_the_editor_is_climbed_like_any_other()
    {
        const string floor = "StageMapData_0001_0011";
        // Must come before PathOf is asked, since a stage file is deleted below.
        using var content = new CopiedStages();
        string letters = Content.PathOf($"stages/{floor}.txt");
        // Keeps folder and name and changes only the ending. With the text deleted, Build has just
        // the compiled floor to load.
        File.WriteAllText(Path.ChangeExtension(letters, ".json"), CreateStage.StageMapCompiler.Compile(letters));
        File.Delete(letters);
        using var battle = new StartedBattle();
        Assert.Empty(Climb(battle, floor, DataStore.GetTutorialMaster<CharacterData>()[0]));
    }

    /// <summary>
    /// The leading star lets in names with something before StageMapData. Endings are dropped, so a
    /// text and a compiled file of one floor give the same name twice, which the distinctness check
    /// catches.
    /// </summary>
    static string[] FindFloors() => [.. Directory.EnumerateFiles(Content.PathOf("stages"), "*StageMapData_*").Select(file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal)];

    /// <summary>Null if there is a mistake in it.</summary>
    static CreateStage.StageData? Build(StartedBattle battle, string floor)
    {
        // StageMapData_0001_0011 gives 1 and 11, the world and the map; the part before the first
        // underscore is skipped.
        int[] numbers = [.. floor.Split('_').Skip(1).Select(number => int.Parse(number, CultureInfo.InvariantCulture))];
        CreateStage.StageData? stage = null;
        // Needed beside the stage, because null is also an answer: waiting for a stage would never
        // end on a floor with a mistake.
        bool isBuilt = false;
        var kind = CreateStage.StageMapCompiler.FindKind(floor);
        battle.Hub.Stage.CreateStageMap(numbers[0], numbers[1], CreateStage.StageMapCompiler.FindPictures(numbers[0], kind), kind, built => (stage, isBuilt) = (built, true));
        battle.Game.RunUntil(() => isBuilt);
        return stage;
    }

    static IEnumerable<string> Climb(StartedBattle battle, string floor, CharacterData hero)
    {
        if (Build(battle, floor) is not { } stage)
            return [FindMistake(floor)];
        var climb = new FloorClimb(battle, stage, hero);
        climb.Run();
        // An empty table of foes switches the check of their numbers off, or every foe would be
        // reported.
        var foes = DataStore.GetTutorialMaster<EnemyData>().Select(row => row.Id).ToHashSet();
        // The list is filled right here, not when it is read. That matters because these checks
        // ask the battle's stage, which the next floor overwrites.
        return
        [
            .. climb.Missing.Select(goal => $"{floor}: nobody gets to the {goal.Type} at {goal.Position}."),
            .. FindLidFault(battle.Hub.Stage, climb) is { } fault ? [$"{floor}: {fault}"] : Array.Empty<string>(),
            .. Describe(climb.Traps, floor),
            .. stage.GimmickDataList.Where(thing => thing.GimmickType == GimmickType.StageGate && !HasRoom(battle.Hub.Stage, new(thing.PosX, thing.PosY)))
                .Select(gate => $"{floor}: the gate at {gate.PosX}, {gate.PosY} stands in a wall or over an edge."),
            .. stage.EnemyDataList.Where(enemy => battle.Hub.Stage.IsTouchingGroundNonePlatform(new(enemy.PosX, enemy.PosY + FoeMiddle)))
                .Select(enemy => $"{floor}: foe {enemy.Id} begins in a wall at {enemy.PosX}, {enemy.PosY}."),
            .. stage.EnemyDataList.Where(enemy => foes.Count > 0 && !foes.Contains(enemy.Id)).Select(enemy => $"{floor}: there is no foe {enemy.Id}."),
        ];
    }

    static IEnumerable<string> Describe(List<Vector2> traps, string floor) =>
        traps.Select(place => $"{floor}: no way leads from {place} to the gate, or back to the start.");

    /// <summary>A gate is three cells wide, less at its top, which tells the number of the floor.</summary>
    static bool HasRoom(BaseStageManager stage, Vector2 gate) => new[] { -1, 1 }.All(side =>
        !stage.IsTouchingGroundNonePlatform(gate + new Vector2(side * 0.8f, 0.1f)) && !stage.IsTouchingGroundNonePlatform(gate + new Vector2(side * 0.5f, 1.6f))
        && Physics.Raycast(gate + new Vector2(side * 0.8f, 0.1f), -Vector2.UnitY, 0.2f, Battle.Layer.GroundPlatformLayerMask, out _));

    static string FindMistake(string floor)
    {
        try
        {
            // Compiles the text a second time only for the message of its exception. If that
            // succeeds, the cause lies elsewhere and the general line has to do; exceptions of
            // other kinds pass through.
            CreateStage.StageMapCompiler.Compile(Content.PathOf($"stages/{floor}.txt"));
            return $"{floor} can't be built.";
        }
        catch (TableException fault)
        {
            return fault.Message;
        }
    }

    /// <summary>Whoever can jump often enough would leave an open floor at the top and begin again.</summary>
    static string? FindLidFault(BaseStageManager stage, FloorClimb climb)
    {
        var ground = stage.NormalCollider2D.Bounds;
        // Rows are counted from the bottom of the ground, and feet on a surface belong to the row
        // just above it.
        int highest = climb.Places.Max(place => (int)MathF.Round((place.Y - ground.Min.Y) / Cell));
        // Goes up row by row, testing at mid-height, and stops at the first closed one. If the
        // highest place is in row 10, a lid in row 24 is 14 cells up and passes; one in row 20 is
        // reported.
        for (int row = highest; ground.Min.Y + (row + 0.5f) * Cell < ground.Max.Y; row++)
            if (IsClosed(ground.Min.Y + (row + 0.5f) * Cell))
                return row - highest < LidHeight ? $"the lid hangs {row - highest} cells above the highest place; {LidHeight} are needed." : null;
        return "the lid is missing, something solid across the whole width.";

        bool IsClosed(float y)
        {
            // A single open cell makes the whole row open. Platforms don't close it, as one can
            // jump up through them.
            for (float x = ground.Min.X + Cell / 2; x < ground.Max.X; x += Cell)
                if (!stage.IsTouchingGroundNonePlatform(new(x, y)))
                    return false;
            return true;
        }
    }
}
