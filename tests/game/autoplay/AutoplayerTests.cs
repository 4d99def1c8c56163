/*
 * Lets the Autoplayer play real battles and checks that it gets on, also when the game is
 * interrupted or a foe can't be reached directly. Play is the motor: on each frame it lets the
 * player act and then asks whether the goal is reached. Some tests start at First and walk through
 * the menus, others load BattleStart at once or use BeginOn to build one particular map. Places on
 * a map are given in cells from the corner of the ground.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Autoplay;
using Tessaron.Battle;
using Tessaron.Battle.Stage;
using Tessaron.CreateStage;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gallery;

[Collection("game")]
public sealed class AutoplayerTests : IDisposable
{
    /// <summary>
    /// The limit given to RunUntil, far above its default use, since a whole climb has to fit in.
    /// </summary>
    const int LongestClimb = 60_000;

    readonly StartedGame game = new();
    readonly Autoplayer player = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Simple_rules_climb_the_first_world_to_an_end_that_leads_back_to_the_title()
    {
        _ = Scene.Load("First");
        Play(() => Scene.IsLoaded("Battle"));
        int highest = 0;
        Play(() =>
        {
            // Noted on every frame of the battle, because the stage can't be asked any more once
            // the menu has come.
            if (Scene.IsLoaded("Battle"))
                highest = ((BattleStageManager)BattleUtility.I.Stage).StageId;
            return Scene.IsLoaded("MainMenu");
        });
        Assert.True(highest > 2, $"It got to floor {highest}.");
        // Either nothing is saved or its reward has been received: in both cases no climb is left
        // to go on with.
        Assert.True(DataStore.Battle.GetSuspendBattleData(BattleManager.Version, isIgnoreVersion: true) is null or { IsReceiveResultReward: true }, "It would go on.");
        Assert.Equal([], Log.Errors);
    }

    [Fact]
    public void A_climb_that_is_left_in_every_fight_goes_on_before_that_fight()
    {
        var floors = new List<int>();
        for (int visit = 0; visit < 3; visit++)
        {
            _ = Scene.Load("First");
            Play(() => Scene.IsLoaded("MainMenu"));
            Play(() => IsFighting);
            int begun = Floor;
            floors.Add(begun);
            Play(() =>
            {
                if (!IsFighting)
                    return false;
                // He mustn't fall meanwhile.
                Scene.Find<BattleManager>()!.PlayerObject.Recovery(1000);
                // Two floors further: a visit begun on 1 is left in the fight on 3, and the next
                // one begins on 2. Hence the 1, 2, 3 expected below.
                return Floor > begun + 1;
            });
            InputFeed.Focus(false);
            game.Run(2);
            InputFeed.Focus(true);
            game.Files.Restart();
        }
        Assert.Equal([1, 2, 3], floors);
        Assert.Equal([], Log.Errors);
    }

    [Fact]
    public void Who_keeps_looking_away_comes_home_all_the_same()
    {
        const int steps = 53;
        _ = Scene.Load("BattleStart");
        while (!IsFighting)
        {
            // Takes the focus away on every other frame, so each stage of loading gets
            // interrupted.
            InputFeed.Focus(false);
            game.Run();
            InputFeed.Focus(true);
            game.Run();
        }
        for (int time = 1; !Scene.IsLoaded("MainMenu"); time++)
        {
            // Ends the test if he never comes home, as the loop has no other limit.
            Assert.InRange(time, 1, 1000);
            InputFeed.Focus(false);
            // Away for 2 to 31 frames, and then back for 53 to 263. The uneven lengths let the
            // breaks fall on ever different moments: round 1 has 3 and 106, round 4 has 6 and 54.
            Wait(2 + time % 30);
            InputFeed.Focus(true);
            Wait(steps + time * steps % 211);
        }
        Assert.Equal([], Log.Errors);

        // Also stops as soon as the menu is there, so that the player doesn't begin another climb.
        void Wait(int frames) => Play(() => frames-- == 0 || Scene.IsLoaded("MainMenu"));
    }

    /// <summary>Several frames pass there before a jump begins.</summary>
    [Fact]
    public void He_climbs_a_steep_floor_on_a_fast_display()
    {
        GalleryMenu.FirstPage = "3.4";
        _ = Scene.Load("BattleStart");
        game.RunUntil(() => IsFighting, LongestClimb);
        // The setting is static and would reach the tests that follow. It may go once the fight
        // has begun.
        GalleryMenu.FirstPage = "";
        ((HeadlessHost)GameLoop.Host).FrameSeconds = 1 / 144d;
        Play(() => Floor > 4);
    }

    /// <summary>This floor lies in a dome, and nothing but its wall keeps anybody from the wide space around it.</summary>
    [Fact]
    public void A_jump_that_ends_just_short_of_a_ledge_is_no_way_through_the_wall_below_it()
    {
        const float cell = 0.64f;
        BeginOn(4, 92);
        var ways = new FloorWays(BattleUtility.I.Stage, Scene.Find<BattleManager>()!.PlayerObject, [], _ => false);
        var start = ways.Ground.Corner + new Vector2(13.5f, 19) * cell;
        // The counter-check: from the same start there is a way far to the right, so the null
        // below speaks of the wall and not of a bad start.
        Assert.NotNull(ways.Find(start, feet => feet.X > ways.Ground.Corner.X + 40 * cell));
        Assert.Null(ways.Find(start, feet => feet.X < ways.Ground.Corner.X + 6 * cell));
    }

    /// <summary>He once ran to and fro on the other side for minutes, and it there with him.</summary>
    [Theory]
    [InlineData(10, 42, 43.5f, 9, 1004, 44, 3.2f)] // an Ember Leaf below the floor
    [InlineData(2, 12, 12.5f, 12, 202, 3.5f, 12.3f)] // a Pegbird in a shaft that opens far below it
    public void A_foe_behind_floor_or_wall_is_met_where_they_end(int world, int map, float column, float row, int foe, float foeColumn, float foeRow)
    {
        const int longestWay = 2500;
        const float cell = 0.64f;
        BeginOn(world, map);
        var battle = Scene.Find<BattleManager>()!;
        var (hero, foes) = (battle.PlayerObject, battle.enemyManager);
        var ground = new GroundRaster(BattleUtility.I.Stage);
        hero.Position = ground.Corner + new Vector2(column, row) * cell;
        var place = ground.Corner + new Vector2(foeColumn, foeRow) * cell;
        foes.GenerateEnemy([new SetEnemyData { Id = foe, PosX = place.X, PosY = place.Y }]);
        // Copied by ToArray, since killing foes may change the list that is being walked.
        foreach (var other in foes.EnemyList.Where(other => other.EnemyData.Id != foe).ToArray())
            other.EnforceDeadlyMotion();
        // Some weapons reach through the floor.
        hero.PlayerWeaponManager.LayDown();
        int steps = 0;
        // Compares before it counts: when time runs out, steps ends at 2501, just outside the
        // range below.
        Play(() => steps++ == longestWay || foes.EnemyList.Any(other => other.EnemyData.Id == foe && ground.IsInSight(hero.Center, other.Center)));
        // A 1 would mean that the foe was in sight from the first look, and then nothing had been
        // tested.
        Assert.InRange(steps, 2, longestWay);
    }

    /// <summary>A battle whose floor is this map of the world.</summary>
    void BeginOn(int world, int map)
    {
        _ = Scene.Load("BattleStart");
        game.RunUntil(() => IsFighting, LongestClimb);
        bool isBuilt = false;
        // A battle has to be running first, because the map replaces the stage of that battle. The
        // callback tells when it is built.
        BattleUtility.I.Stage.CreateStageMap(world, map, world, StageKind.NormalStage, _ => isBuilt = true);
        game.RunUntil(() => isBuilt);
    }

    /// <summary>
    /// The scene is asked first: without a battle there is no manager to be found.
    /// </summary>
    static bool IsFighting => Scene.IsLoaded("Battle") && Scene.Find<BattleManager>()!.IsPlayBattle;
    static int Floor => ((BattleStageManager)BattleUtility.I.Stage).StageId;

    void Play(Func<bool> isOver) => game.RunUntil(
        () =>
        {
            // Acts before the goal is checked, so he moves even on the frame that ends the wait.
            player.Advance();
            return isOver();
        },
        LongestClimb);
}
