namespace Tessaron.Tests;

using Tessaron.Autoplay;
using Tessaron.Battle;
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
        Assert.Equal(0, Log.ErrorCount);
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

    static int Floor => ((BattleStageManager)BattleUtility.I.Stage).StageId;

    void Begin(string place)
    {
        GalleryMenu.FirstPage = place;
        _ = Scene.Load("BattleStart");
        game.RunUntil(() => Scene.IsLoaded("Battle"), 2000);
    }
}
