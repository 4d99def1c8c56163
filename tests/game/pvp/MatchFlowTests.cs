/*
 * Starts whole matches by changing to the PvP scene and checks what happens when a replay, a
 * pause, a lost focus or a late return comes in between. The constructor gives the game fresh
 * tables, a rank and a saved character. What a match is to play is left in Director.I.TempData
 * before the scene changes, and Begin then waits until the new PvpManager has faded in. The tests
 * run the game step by step and read the manager's state through Match.
 */
namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.Pvp;
using Tessaron.Server;
using Tessaron.Util;

/// <summary>How a match begins and breaks off.</summary>
[Collection("game")]
public sealed class MatchFlowTests : IDisposable
{
    readonly StartedGame game = new();

    public MatchFlowTests()
    {
        FreshTables.Take();
        FirstSteps.GiveRank();
        DataStore.Character.SaveCharacter(new() { Id = Define.CharacterStartId, Level = 20 });
    }

    /// <summary>
    /// Looked up anew at each use, because the manager comes with the scene. It is null until the
    /// scene is there, which the stamina test waits for by itself.
    /// </summary>
    static PvpManager Match => Scene.Find<PvpManager>()!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_replay_goes_before_a_match_and_nothing_of_either_is_left()
    {
        var record = new PvpReplayLogData { ReplayVersion = PvpReplayCheck.ReplayVersion, Seed = 77, OwnData = Side(), MatchPlayerData = Side(), PvpStageNameData = DataStore.StageName.LoadPvpMaster()[1] };
        // Both keys are set at once, so the test shows which of them wins, and that the losing one
        // is taken away too and can't start a later match.
        Director.I.TempData.Add(TempKey.ToPvpBattle, new PvpDeliveryTempData());
        Director.I.TempData.Add(TempKey.ToPvpReplay, (record, WatchPlayerType.MatchPlayer));
        Begin();
        Assert.Same(record, Match.PvpBattleData);
        Assert.True(Match.IsReplay);
        Assert.False(Director.I.TempData.Exists(TempKey.ToPvpBattle) || Director.I.TempData.Exists(TempKey.ToPvpReplay));
    }

    [Fact]
    public void The_first_foes_wait_for_the_first_count_that_comes_to_its_end()
    {
        Begin();
        game.RunUntil(() => Match.startCountDown.IsCountDown, 2000);
        game.Run(20);
        // The pause falls 20 steps into the count. The 500 steps after it would let the count run
        // out if it went on, yet the wave stays 0 and the timer at 180.
        Match.ApplicationPause();
        game.Run(500);
        Assert.Equal((0, 180f), (Match.waveManager.NowWave, Match.PvpGameTimer.GameTimer));
        Match.uIManager.Pause.Restart();
        game.RunUntil(() => Match.waveManager.NowWave > 0, 2000);
        Assert.True(Match.IsPlayBattle);
        // Nobody has fallen, so it doesn't get dark.
        Assert.Equal(0, Scene.Find<PvpCameraMove>()!.veil!.Alpha);
        game.Run(5);
        Assert.True(Match.PvpGameTimer.IsBattleStart);
    }

    [Fact]
    public void A_match_waits_for_whoever_looks_away_while_it_loads_or_goes_on()
    {
        // Focus is lost before the scene even changes, so the pause has to be there once loading
        // is over. The second loss, after the back press, meets a match that is already loaded.
        InputFeed.Focus(false);
        Begin();
        game.Run(700);
        Assert.Equal((true, 180f), (Match.uIManager.IsPause, Match.PvpGameTimer.GameTimer));
        InputFeed.Focus(true);
        game.PressBack();
        InputFeed.Focus(false);
        game.Run(700);
        Assert.Equal((true, 180f), (Match.uIManager.IsPause, Match.PvpGameTimer.GameTimer));
    }

    /// <summary>
    /// The entry time is set back by 1400 or 1501 seconds: the first match goes on, the second
    /// ends, so the limit lies between the two.
    /// </summary>
    [Theory]
    [InlineData(1400, true)]
    [InlineData(1501, false)]
    public void A_match_that_somebody_left_standing_ends_without_a_result(int secondsAgo, bool goesOn)
    {
        new TestServer(new InsideServers(game.Files.Path)).Answer("time", """{"data":{"time":1800000000}}""");
        Director.I.UserCommon.InitStamina(null);
        // The current time is asked for only after this wait, since the entry time is reckoned
        // back from it.
        game.RunUntil(() => Director.I.UserCommon.IsStaminaInit);
        Director.I.TempData.Add(TempKey.EntryPvpTime, Director.I.UserCommon.GetNowTime() - secondsAgo);
        Director.I.TempData.Add(TempKey.ToPvpBattle, new PvpDeliveryTempData { PvpStageNameData = DataStore.StageName.LoadPvpMaster()[0], MatchPlayerData = Side(), SpecialSkillIdList = [1] });
        Director.I.Scene.ChangeScene(SceneName.PvP, saveFlag: false);
        // Begin can't be used here: the pool function must be added as soon as the manager exists,
        // while the match still loads.
        game.RunUntil(() => Match != null);
        // It loads for longer than a message needs to open.
        int waited = 0;
        // Holds loading up until its 61st call, when waited first exceeds 60.
        BattleUtility.I.AddGenerateObjectPoolFunc(new(() => ++waited > 60));
        game.RunUntil(() => Match.IsFadeIn, 2000);
        game.Run(40);
        // The entrance keeps fingers off, the message doesn't.
        Assert.Equal((goesOn, goesOn), (!BattleUtility.I.Time.IsStop, StartedGame.IsCovered));
        Assert.False(Match.uIManager.IsResult);
    }

    static PvpUserData Side() => new("2", new() { Id = Define.CharacterStartId, Level = 5 }, [], [], []);

    void Begin()
    {
        Director.I.Scene.ChangeScene(SceneName.PvP, saveFlag: false);
        // The pattern is also false while there is no manager, so the wait can start before the
        // scene has changed.
        game.RunUntil(() => Scene.Find<PvpManager>() is { IsFadeIn: true }, 2000);
    }
}
