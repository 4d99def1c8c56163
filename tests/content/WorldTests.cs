namespace Tessaron.Tests;

using Tessaron.Autoplay;
using Tessaron.Battle;
using Tessaron.Battle.Enemy;
using Tessaron.Battle.Gimmick;
using Tessaron.Battle.Stage;
using Tessaron.Engine;
using Tessaron.Gallery;

/// <summary>What makes later worlds special, in whole battles without a window.</summary>
[Collection("game")]
public sealed class WorldTests : IDisposable
{
    readonly StartedGame game = new();
    readonly Autoplayer player = new();

    public void Dispose()
    {
        GalleryMenu.FirstPage = "";
        game.Dispose();
    }

    [Theory]
    [InlineData("2.1")]
    [InlineData("3.1")]
    [InlineData("4.1")]
    [InlineData("5.1")]
    [InlineData("6.1")]
    [InlineData("7.1")]
    [InlineData("8.1")]
    [InlineData("9.1")]
    [InlineData("10.1")]
    public void Simple_rules_lead_through_the_first_floor_of_each_world(string place)
    {
        Begin(place);
        var battle = Scene.Find<BattleManager>()!;
        game.RunUntil(
            () =>
            {
                player.Advance();
                if (battle.IsPlayBattle)
                    battle.PlayerObject.Recovery(1000);
                return Floor == 2;
            },
            20_000);
        LoggedErrors.AssertNone();
    }

    [Fact]
    public void Big_Sheet_unfolds_on_lines()
    {
        Begin("2.10");
        var battle = Scene.Find<BattleManager>()!;
        game.RunUntil(() => Floor == 10 && battle.IsPlayBattle, 2000);
        var sheet = battle.enemyManager.EnemyList.First(enemy => enemy.IsBoss);
        var lines = new HashSet<int>();
        float ground = battle.PlayerObject.Position.Y;
        game.RunUntil(
            () =>
            {
                // He chooses boons before the fight, and mustn't fall.
                player.Advance();
                battle.PlayerObject.Recovery(1000);
                if (sheet.IsGround && sheet.Position.Y > ground + 1)
                    lines.Add((int)MathF.Round(sheet.Position.Y));
                return lines.Count > 1;
            },
            10_000);
    }

    /// <summary>Until then only bombs and greatswords get in.</summary>
    [Fact]
    public void The_Unfinished_opens_his_own_windows()
    {
        Begin("4.12");
        var battle = Scene.Find<BattleManager>()!;
        game.RunUntil(() => Floor == 12 && battle.IsPlayBattle, 2000);
        int closed = CountBlocks();
        game.RunUntil(
            () =>
            {
                player.Advance();
                battle.PlayerObject.Recovery(1000);
                return CountBlocks() < closed;
            },
            3000);

        int CountBlocks() => battle.gimmickManager.GimmickObjectList.Count(thing => thing is Stone { IsWhole: true });
    }

    /// <summary>Whenever they wake and however often they are hit: the music gives the beat.</summary>
    [Fact]
    public void Everybody_in_Cricket_Hall_winds_up_when_a_round_begins()
    {
        const double round = 3.2, late = 0.15;
        // Who woke before the music began counts the first round without it.
        const int firstSteps = 200;
        int steps = 0;
        bool wasPlaying = false;
        Begin("8.1");
        var battle = Scene.Find<BattleManager>()!;
        var (winding, lateness) = (new HashSet<EnemyObject>(), new List<double>());
        game.RunUntil(
            () =>
            {
                player.Advance();
                // Whoever winds up as the game stops for a boon is only seen once it goes on.
                bool isGoingOn = !wasPlaying;
                wasPlaying = battle.IsPlayBattle;
                if (!wasPlaying)
                    return false;
                steps++;
                battle.PlayerObject.Recovery(1000);
                foreach (var enemy in battle.enemyManager.EnemyList)
                    if (!enemy.IsAttackStayAction || enemy.ActionPattern.Attack.IsNone)
                        winding.Remove(enemy);
                    else if (winding.Add(enemy) && !isGoingOn && steps > firstSteps)
                        lateness.Add(BattleUtility.I.Sound.BeatTime % round);
                return lateness.Count > 12;
            },
            20_000);
        Assert.All(lateness, seconds => Assert.InRange(seconds, 0, late));
    }

    /// <summary>Each quarter of his life that he loses costs him a beat.</summary>
    [Fact]
    public void The_Conductor_quickens_his_rounds()
    {
        const int conductorId = 810, lives = 2;
        Begin("8.16");
        // He takes some rounds for each quarter, however strong the weapons are that somebody has by then.
        BattleUtility.I.GetEnemyData(conductorId)!.Hp *= lives;
        var battle = Scene.Find<BattleManager>()!;
        game.RunUntil(() => Floor == 16 && battle.IsPlayBattle, 2000);
        var conductor = battle.enemyManager.EnemyList.First(enemy => enemy.IsBoss);
        var rounds = new List<(int Quarter, double Length)>();
        var (begun, quarter, isWinding) = ((Game: 0.0, Music: 0.0), 0, false);
        game.RunUntil(
            () =>
            {
                player.Advance();
                battle.PlayerObject.Recovery(1000);
                if (conductor.IsAttackStayAction && !isWinding)
                {
                    var now = (Game: Time.Now, Music: Time.UnscaledNow);
                    double length = now.Game - begun.Game;
                    // Neither the round in which he changes counts nor one in which the game stood still for a boon.
                    if (quarter == conductor.EnemyData.Id && now.Music - begun.Music - length < 0.1)
                        rounds.Add((quarter, length));
                    (begun, quarter) = (now, conductor.EnemyData.Id);
                }
                isWinding = conductor.IsAttackStayAction;
                return !conductor.IsAlive;
            },
            20_000);
        double[] usual = [.. rounds.GroupBy(round => round.Quarter, round => round.Length).OrderBy(quarter => quarter.Key).Select(lengths => lengths.Order().ElementAt(lengths.Count() / 2))];
        Assert.Equal(4, usual.Length);
        Assert.All(usual.Zip(usual.Skip(1)), pair => Assert.InRange(pair.First - pair.Second, 0.2, 0.5));
    }

    static int Floor => ((BattleStageManager)BattleUtility.I.Stage).StageId;

    void Begin(string place)
    {
        GalleryMenu.FirstPage = place;
        _ = Scene.Load("BattleStart");
        game.RunUntil(() => Scene.IsLoaded("Battle"), 2000);
    }
}
