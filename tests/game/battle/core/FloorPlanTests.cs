/*
 * Gives FloorPlan stage tables as text and checks the floors that it draws or restores. Draw picks
 * one map for each floor, and Restore turns saved floors back into the same list or replaces what
 * no longer fits the table.
 */
namespace Tessaron.Tests;

using Tessaron.Battle.Stage;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;

[Collection("game")]
public sealed class FloorPlanTests : IDisposable
{
    const string Rows = """
        [{"b":1,"d":4,"e":10,"g":[20]}, {"b":1,"d":1,"e":1,"g":[3]}, {"b":2,"d":2,"e":99,"g":[1]},
         {"b":1,"d":2,"e":8,"g":[5,6,7,8,9,10,11,12,13]}, {"b":1,"d":2,"e":9}]
        """;

    readonly StartedBattle battle = new(("StageNormal0007.json", Rows), ("StageNormal0008.json", """[{"b":1,"e":3,"g":[1]}]"""));

    public void Dispose() => battle.Dispose();

    [Fact]
    public void Floors_are_drawn_once_each_and_rows_without_maps_go_on_with_what_is_left()
    {
        var plan = new FloorPlan(7, 1, StageKind.NormalStage);
        RandomGenerator.Global.Seed(1);
        var floors = plan.Draw();
        Assert.Equal(Enumerable.Range(1, 10), floors.Select(floor => floor.StageId));
        Assert.Equal((3, 20), (floors[0].FloorId, floors[9].FloorId));
        // The eight floors from 2 to 9 share the nine maps from 5 to 13, and none comes twice.
        Assert.Equal(8, floors.Skip(1).SkipLast(1).Select(floor => floor.FloorId).Distinct().Count());
        Assert.Equal([9], floors.Where(floor => floor.IsBeforeBossStage).Select(floor => floor.StageId));
        Assert.Equal([10], floors.Where(floor => floor.IsBattleStartDirection).Select(floor => floor.StageId));
    }

    [Fact]
    public void A_saved_battle_has_the_same_floors_again()
    {
        var plan = new FloorPlan(7, 1, StageKind.NormalStage);
        var floors = plan.Draw();
        Assert.Equal(floors, plan.Restore(floors.Select(floor => new StageFloorData(floor.WorldId, floor.StageId, floor.FloorId))));
        // The table has no floor 11.
        Assert.Empty(plan.Restore([new(7, 11, 4)]));
        // 4 and 99 aren't among the maps for floors 1 and 9, so the first ones listed, 3 and 5,
        // take their place.
        Assert.Equal([3, 5], plan.Restore([new(7, 1, 4), new(7, 9, 99)]).Select(floor => floor.FloorId));
    }

    [Fact]
    public void Too_few_maps_end_the_list_early()
    {
        Log.ResetErrors();
        // World 8 lists a single map, so its plan ends after one floor; world 9 has no table here
        // and gives none. Each logs one error.
        Assert.Single(new FloorPlan(8, 1, StageKind.NormalStage).Draw());
        Assert.Empty(new FloorPlan(9, 1, StageKind.NormalStage).Draw());
        Assert.Equal(2, Log.ErrorCount);
    }
}
