namespace Tessaron.Tests;

using System.Globalization;
using Tessaron.CreateStage;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>Plays over every floor that designers have drawn.</summary>
[Collection("game")]
public sealed class FloorTests : IDisposable
{
    readonly StartedBattle battle = new();

    public static TheoryData<string> Floors =>
        [.. Directory.EnumerateFiles(Content.PathOf("stages"), "StageMapData_*.txt").Select(file => Path.GetFileNameWithoutExtension(file)).Order(StringComparer.Ordinal)];

    public void Dispose() => battle.Dispose();

    [Theory]
    [MemberData(nameof(Floors))]
    public void Everything_can_be_reached_and_nobody_is_trapped(string floor)
    {
        int[] numbers = [.. floor.Split('_').Skip(1).Select(number => int.Parse(number, CultureInfo.InvariantCulture))];
        StageData? stage = null;
        battle.Hub.Stage.CreateStageMap(numbers[0], numbers[1], numbers[0], StageKind.NormalStage, built => stage = built);
        battle.Game.RunUntil(() => stage != null);
        var climb = new FloorClimb(battle, stage!);
        climb.Run();
        Assert.Empty(climb.Missing);
        Assert.Empty(climb.Traps);
    }
}
