/*
 * Tries the debug panel of a player duel and the tool that compares a replay with the match it
 * came from. The constructor prepares tables, weapons, a player and a deck by hand, since the duel
 * is entered without the usual menus. The first test works the panel in the DebugPvP scene; the
 * second plays a match, plays it again as a replay and feeds both to one PvpReplayDebuger, judging
 * it by the log lines it writes.
 */
namespace Tessaron.Tests;

using Tessaron.Battle.BattleDebug;
using Tessaron.Define;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.MainMenu;
using Tessaron.Pvp;
using Tessaron.Pvp.PvpDebug;
using Tessaron.Util;

[Collection("game")]
public sealed class DuelToolsTests : IDisposable
{
    readonly StartedGame game = new();

    public DuelToolsTests()
    {
        FreshTables.Take();
        Template.Find("weapons/Store").Create();
        GalleryPlayer.Create();
        NewPlayer.FillEmptyDeck();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_duel_stands_still_under_the_open_panel_and_its_foes_act_when_it_closes()
    {
        _ = Scene.Load("DebugPvP");
        game.RunUntil(() => Scene.Find<PvpManager>() is { IsFadeIn: true }, 2000);
        var (panel, duel) = (Scene.Find<DebugPvpManager>()!, Scene.Find<PvpManager>()!);
        // The open button stays hidden after the fade-in until the duel is being played, so its
        // appearance also tells that play has begun.
        Assert.False(panel.openButton.Object.IsActiveSelf);
        game.RunUntil(() => panel.openButton.Object.IsActiveSelf, 2000);
        Assert.True(duel.IsPlayBattle);
        Assert.False(panel.black.IsActiveSelf);

        panel.SwitchDebug();
        float time = duel.PvpGameTimer.GameTimer;
        // Twenty steps would move the timer if the duel still ran under the panel.
        game.Run(20);
        Assert.Equal((time, false), (duel.PvpGameTimer.GameTimer, duel.enemyManager.IsEnemyAction));

        var hero = duel.PlayerObject;
        var twig = panel.defaultWeaponRoot.Children[0].Get<DebugWeaponButton>()!;
        // The hero may already carry weapons from the deck, so the gain is counted from here.
        int carried = hero.PlayerWeaponManager.PlayerWeaponInformationList.Count;
        panel.WeaponAction(twig);
        panel.WeaponAction(twig);
        Assert.Equal(carried + 2, hero.PlayerWeaponManager.PlayerWeaponInformationList.Count);
        panel.SkillAllGet();
        Assert.All(duel.PlayerSpecialSkillManager.SpecialSkillDataList, boon => Assert.Equal(1, boon.GettingCount));
        panel.SkillAllDelete();
        Assert.All(duel.PlayerSpecialSkillManager.SpecialSkillDataList, boon => Assert.Equal(0, boon.GettingCount));

        panel.SwitchDebug();
        Assert.True(duel.enemyManager.IsEnemyAction);
        game.Run(20);
        Assert.NotEqual(time, duel.PvpGameTimer.GameTimer);
    }

    /// <summary>It outlives the match, as one that was placed by hand would.</summary>
    [Fact]
    public void A_match_that_is_seen_again_is_compared_moment_by_moment()
    {
        var place = new SceneObject("Comparison") { IsActiveSelf = false };
        // One comparison has to see both matches, and the scene changes between them; without this
        // it would lose the first record.
        place.KeepForEver();
        var comparison = place.Add<PvpReplayDebuger>();
        // With this set, moments that agree are not logged, which lets the test expect silence.
        // Once it is off, a matching moment is told as info and a differing one as a warning.
        comparison.isDelayOnly = true;
        var told = new List<string>();
        var writer = Log.Writer;
        // The writer is static, so the finally block must put the old one back. Lines that do not
        // start with "Time : " are dropped here.
        Log.Writer = (kind, message) =>
        {
            if (message.StartsWith("Time : ", StringComparison.Ordinal))
                told.Add($"{kind} {message}");
        };
        try
        {
            var duel = Begin();
            Follow(duel, 300);
            duel.uIManager.ResultStart();
            // The data must be in TempData before the next scene begins, for it makes that duel a
            // replay of this one.
            Director.I.TempData.Add(TempKey.ToPvpReplay, (duel.PvpBattleData, WatchPlayerType.MainPlayer));
            duel = Begin();
            // The replay is followed for 100 steps, fewer than the 300 recorded, so each moment
            // has a counterpart.
            Follow(duel, 100);
            Assert.Empty(told);

            comparison.isDelayOnly = false;
            Follow(duel, 1);
            Assert.StartsWith("info ", Assert.Single(told));
            // Half a unit off its path is enough for the position to be marked in red.
            duel.PlayerObject.Position += new System.Numerics.Vector2(0.5f, 0);
            comparison.LogUpdate(isPlayBattle: true, isMove: false);
            Assert.StartsWith("warning ", told[1]);
            Assert.Contains("<color=#FF0000>MainPosition", told[1]);
        }
        finally
        {
            Log.Writer = writer;
        }

        PvpManager Begin()
        {
            var before = Scene.Find<PvpManager>();
            Director.I.Scene.ChangeScene(SceneName.PvP, saveFlag: false);
            // The old manager can still be found and playing while the scene changes; without the
            // last condition the wait could end with the match that is being left.
            game.RunUntil(() => Scene.Find<PvpManager>() is { IsPlayBattle: true } found && found != before, 3000);
            return Scene.Find<PvpManager>()!;
        }

        void Follow(PvpManager duel, int steps)
        {
            for (int step = 0; step < steps; step++)
            {
                game.Run();
                // Exactly one record per step keeps the two matches in line with each other.
                comparison.LogUpdate(duel.IsPlayBattle, isMove: false);
            }
        }
    }
}
