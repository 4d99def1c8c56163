/*
 * Plays the end of the last fight in a running game, from the blows against the boss to the cast
 * and the result. BeginLastFight must come first, since battle is null until then. Wait drives the
 * frames and keeps the hero alive and choosing while the battle lasts. Dispose takes back the
 * pressed key and the gallery's page, which are static and would reach into the next test.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Autoplay;
using Tessaron.Battle;
using Tessaron.Battle.Stage;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Battle;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.Option;
using Tessaron.Util;

/// <summary>Nobody slays the Good One. It comes to everybody who has beaten it, and hurts nobody any more.</summary>
[Collection("game")]
public sealed class FarewellTests : IDisposable
{
    const string LastFloor = "10.20";
    const int LastStage = 20, Today = 1013;

    readonly StartedGame game = new();
    readonly Autoplayer player = new();
    BattleManager battle = null!;

    public void Dispose()
    {
        InputFeed.Press(Key.Right, false);
        GalleryMenu.FirstPage = "";
        game.Dispose();
    }

    /// <summary>
    /// Stays and StopsTime have no case in the later switch: one does nothing, the other has acted
    /// before the first blow.
    /// </summary>
    public enum Hero { Stays, RunsAway, StandsAtTheEdge, HasFallenOff, StopsTime }

    /// <param name="share">Of its life that a single blow takes.</param>
    [Theory]
    [InlineData(Hero.Stays, 0.3f)]
    [InlineData(Hero.Stays, 100)]
    [InlineData(Hero.RunsAway, 0.95f)]
    [InlineData(Hero.StandsAtTheEdge, 1)]
    [InlineData(Hero.HasFallenOff, 1)]
    [InlineData(Hero.StopsTime, 1)]
    public void The_Good_One_comes_to_everybody_and_lets_go_by_itself(Hero hero, float share)
    {
        BeginLastFight();
        var boss = battle.enemyManager.EnemyList.Single();
        if (hero == Hero.StopsTime)
            battle.PlayerObject.MakeAtOnce(BattleUtility.I.TechnicalAttackDataList.First(row => row.TechnicalAttackType == TechnicalAttackType.TimeStop));
        // EnemyData is read anew in each round, because the same boss object can take on the id
        // Today during the fight.
        while (boss.HitPoint > 0 && boss.EnemyData.Id != Today)
        {
            boss.ReceiveAttack(new(new Striker(), AttackerType.Enemy, share * boss.MaxHitPoint, Attribute.None, null, 0));
            // Noted after the blow is handed over, since the loss shows only in later frames.
            // Waiting for it keeps blows from piling up.
            int life = boss.HitPoint;
            Wait(() => boss.HitPoint < life, 1000);
        }
        // The edge is searched only now, from where the hero stands after the blows.
        switch (hero)
        {
            case Hero.RunsAway: InputFeed.Press(Key.Right, true); break;
            case Hero.StandsAtTheEdge: battle.PlayerObject.Position = FindEdge() - new Vector2(0.1f, 0); break;
            case Hero.HasFallenOff: battle.PlayerObject.Position = FindEdge() + new Vector2(0.5f, -1); break;
        }
        Wait(() => !battle.IsPlayBattle, 3000);
        // Wait heals only while the battle is on, so the comparison at the end shows whether the
        // farewell has cost or given any life.
        int hearts = battle.PlayerObject.NowHitPoint;
        // From now on there is nothing to pause.
        game.Tap("PauseButton/Stop");
        // Whoever closes the game now finds an open gate.
        Assert.Equal(LastStage, DataStore.Battle.GetSuspendBattleData(BattleManager.Version, isIgnoreVersion: false)!.StageId);
        Wait(() => boss.SkeletonAnimation.FirstItem is { Name: "LetGo", Time: > 0 }, 3000);
        // The same distance is expected wherever the hero was, even if he had fallen off.
        Assert.InRange(Vector2.Distance(boss.Position, battle.PlayerObject.Position), 0.8f, 0.95f);
        // The cast comes before the result, for as long as somebody wants to see it.
        Wait(() => Scene.Find<StaffRoll>() != null && !Director.I.Fade.Object.Find("Overlay/Fade")!.IsActive, 1000);
        // The result has to wait until the cast is closed with the back button.
        Assert.False(battle.uIManager.IsResult);
        game.PressBack();
        Wait(() => battle.uIManager.IsResult, 1000);
        Assert.Null(Scene.Find<StaffRoll>());
        Assert.Equal((hearts, true), (battle.PlayerObject.NowHitPoint, ((BattleStageManager)BattleUtility.I.Stage).IsClear()));
    }

    /// <summary>Meanwhile the hero lives and chooses his boons.</summary>
    void Wait(Func<bool> condition, int mostFrames) => game.RunUntil(
        () =>
        {
            if (battle.IsPlayBattle)
                battle.PlayerObject.Recovery(1000);
            // While time stands still in a battle, the autoplayer is moved on, or the frames would
            // run out before the condition is met.
            if (battle.IsPlayBattle && BattleUtility.I.Time.IsStop)
                player.Advance();
            return condition();
        },
        mostFrames);

    /// <summary>Of the ground to the right of the hero.</summary>
    Vector2 FindEdge()
    {
        var place = battle.PlayerObject.Position;
        // Feels for ground 0.1 ahead and goes on while there is some. If the ground ends at 3.05
        // and the hero stands at 2.8, the rays at 2.9 and 3.0 hit, the one at 3.1 misses, and the
        // result is 3.0.
        while (Physics.Raycast(place + new Vector2(0.1f, 0.2f), -Vector2.UnitY, 1, Layer.GroundLayerMask, out _))
            place.X += 0.1f;
        return place;
    }

    void BeginLastFight()
    {
        GalleryMenu.FirstPage = LastFloor;
        _ = Scene.Load("BattleStart");
        game.RunUntil(() => Scene.IsLoaded("Battle"), 2000);
        battle = Scene.Find<BattleManager>()!;
        game.RunUntil(
            () =>
            {
                // He chooses his boons first.
                player.Advance();
                // The boss must be there and time must run, so that no choice is open when the
                // first blow falls.
                return battle.IsPlayBattle && battle.enemyManager.EnemyList.Any(enemy => enemy.IsBoss) && !BattleUtility.I.Time.IsStop;
            },
            5000);
        player.Rest();
    }
}
