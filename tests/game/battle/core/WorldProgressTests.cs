/*
 * Plays a world from its first floor to its end and checks the order of events in one string. The
 * constructor hooks the callbacks of the stage, which append words to heard, and waits for the
 * resources. Begin then initializes the stage and has to come before AwakeLoadStage; Await runs
 * the game until heard reads just as expected, counted from the very start.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Stage;
using Tessaron.Define;
using Tessaron.Engine;

/// <summary>
/// xUnit doesn't run the classes of one collection at the same time; they share static things such
/// as Log and Scene.
/// </summary>
[Collection("game")]
public sealed class WorldProgressTests : IDisposable
{
    const string Rows = """[{"a":1,"b":1,"d":1,"e":2,"f":1,"g":[11,12],"l":40,"m":"BattleBG_0001"},{"a":2,"b":1,"d":4,"e":3,"f":1,"g":[51],"l":30,"m":"BattleBG_0002","s":2}]""";

    readonly StartedBattle battle = new(("StageNormal0001.json", Rows), ("StageName.json", """[{"a":1,"c":2,"lb":"Steps","nb":"Ripe"},{"a":1,"c":1,"lb":"Steps","nb":"Green"}]"""));
    readonly BattleStageManager stage;
    string heard = "";
    bool isResumed;

    public WorldProgressTests()
    {
        stage = (BattleStageManager)battle.Hub.Stage;
        stage.StartLoadStageCallback += load =>
        {
            heard += "dark ";
            load();
        };
        stage.EndStageLoadCallback += () => heard += $"{stage.StageId} ";
        // An empty list leaves no word, which tells a floor without foes from one with them.
        stage.GenerateEnemy += enemies => heard += enemies.Count > 0 ? "foes " : "";
        battle.Hub.AwakeResourceLoadStart();
        battle.Game.RunUntil(() => battle.Hub.IsResourceLoadComplete);
    }

    public void Dispose() => battle.Dispose();

    /// <summary>
    /// isResumed is read through a function, so a test can still set it after this call.
    /// </summary>
    void Begin(int world = 1) => stage.Initialize(
        Enemies(), new SceneObject().Add<BareFloors>(), (world, 1, StageKind.NormalStage), true, () => heard += "end ", new(() => isResumed));

    static BattleEnemyManager Enemies()
    {
        var enemies = new SceneObject().Add<BattleEnemyManager>();
        enemies.enemyTemplate = Template.Find("battle/Enemy").Prototype.Get<BattleEnemyObject>()!;
        return enemies;
    }

    /// <summary>
    /// heard only grows, so an event too many or out of order can't be made good later.
    /// </summary>
    void Await(string expected) => battle.Game.RunUntil(() => heard == expected);

    [Fact]
    public void Leads_from_floor_to_floor_and_to_the_end()
    {
        Begin();
        Assert.Equal((3, "Steps"), (stage.EndStage, stage.WorldData!.WorldName));
        stage.AwakeLoadStage();
        Await("dark foes 1 ");
        Assert.True(Physics.IsAutomatic && stage.NormalCollider2D.HasShape && stage.backgroundScroll.background.Sprite != null);
        stage.LoadNextStage();
        Await("dark foes 1 dark foes 2 ");
        stage.LoadNextStage();
        Await("dark foes 1 dark foes 2 dark foes 3 ");
        // The first row covers two floors at 40 and the second one floor at 30: 40 + 40 + 30 =
        // 110.
        Assert.Equal((110, ColorDefine.EnemyShotColorList[2]), (stage.GetTotalExperiencePoint(), battle.Hub.BattleUnit.EnemyShotColor));
        // There is no fourth floor: the call ends the world at once, so nothing is awaited and the
        // floor data stay at 3.
        stage.LoadNextStage();
        Assert.True(stage.IsClear());
        Assert.EndsWith("3 end ", heard);
        Assert.Equal(3, stage.FloorData.StageId);
    }

    [Fact]
    public void A_battle_taken_up_again_goes_on_at_its_floor_without_foes()
    {
        Begin();
        isResumed = true;
        // The saved floors are in the order 12, 11, 51, so floor 11 at stage 2 shows that this
        // order counts and not that of the rows.
        stage.SetSuspendData(new() { StageId = 2, StageFloorDataList = [new(1, 1, 12), new(1, 2, 11), new(1, 3, 51)] });
        stage.AwakeLoadStage();
        Await("dark 2 ");
        Assert.Equal((11, true), (stage.FloorData.FloorId, stage.FloorData.IsBeforeBossStage));
    }

    [Fact]
    public void A_floor_that_is_not_there_leads_back_and_not_into_the_dark()
    {
        Log.Enabled = false;
        // No row has world 77, so loading gets as far as "dark" and then a dialog comes up.
        Begin(world: 77);
        stage.AwakeLoadStage();
        battle.Game.RunUntil(() => Scene.Find<Util.StandardCommonDialog>() != null);
        Assert.Equal("dark ", heard);
    }

    sealed class BareFloors : GimmickManager
    {
        public override GimmickObject? GimmickSetting(CreateStage.SetGimmickData gimmickData, FloorData floorData) => null;
    }
}
