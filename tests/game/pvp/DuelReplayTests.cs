/*
 * Plays duels, then plays them again from their records and looks for the first difference. One
 * test saves a recorded duel in a folder, repeats it in this process and has two other processes
 * repeat it under other runtime settings. The other test drives a duel with simulated touches,
 * writes its steps to a tape through MatchTrace, and compares a replay of PvpBattleData with that
 * tape. Both runs of the second test start through Begin, which must treat them alike.
 */
namespace Tessaron.Tests;

using System.Numerics;
using Tessaron.Battle;
using Tessaron.Battle.TechnicalAttack;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.Pvp;
using Tessaron.Pvp.Proof;
using Tessaron.Util;

/// <summary>A duel follows from its record alone, to the last bit, whatever happens round it.</summary>
[Collection("game")]
public sealed class DuelReplayTests
{
    static readonly string[] knacks = ["First", "Second", "Third"];

    [Fact]
    public async Task A_duel_is_the_same_whoever_sees_it_again_and_wherever()
    {
        using var folder = new TemporaryFolder();
        // This has to be done before the other processes start, because it saves the duel in the
        // folder that they are given.
        var repeated = PlayAndRepeat(folder.Path);
        // One process does without AVX2 instructions, the other compiles methods without tiers.
        // Arithmetic that depends on the processor or on how code was compiled would show up as a
        // difference.
        var otherProcessors = await Task.WhenAll(
            OtherProcess.Run($"duel {folder.Path}", ("DOTNET_EnableAVX2", "0")),
            OtherProcess.Run($"duel {folder.Path}", ("DOTNET_TieredCompilation", "0")));

        Assert.Null(repeated);
        Assert.All(otherProcessors, told => Assert.EndsWith("the same\n", told));
    }

    [Fact]
    public void What_fingers_hold_and_tap_is_seen_again()
    {
        using var game = new StartedGame();
        FreshTables.Take();
        DataStore.Character.SaveCharacter(new() { Id = Define.CharacterStartId, Level = 60, OpenTechnicalAttacks = [true, true, true] });
        using var tape = new MemoryStream();
        using var played = MatchTrace.Write(tape);
        var duel = Begin(game, played);
        // Touches begin only when the battle runs. They come from a generator with a fixed seed,
        // so the test makes the same choices each time.
        game.RunUntil(() => duel.IsPlayBattle, 1_000);
        UseFingers(game, new(3));
        duel.uIManager.ResultStart();
        // A record with hardly any moves or knacks would make the comparison prove little, so at
        // least five of each are needed.
        Assert.All([duel.PvpBattleData.PlayerInputLogList.Count, duel.PvpBattleData.TechnicalAttackReplayDataList.Count], static noted => Assert.InRange(noted, 5, 500));

        // The record must lie in TempData before Begin changes the scene. The comparison reads a
        // copy of the tape from its start, while the tape itself stands at its end.
        Director.I.TempData.Add(TempKey.ToPvpReplay, (duel.PvpBattleData, WatchPlayerType.MainPlayer));
        using var seen = MatchTrace.Compare(new MemoryStream(tape.ToArray()));
        Begin(game, seen);
        // Stops at the first difference or once as many steps have been seen as were played.
        game.RunUntil(() => seen.StepCount == played.StepCount || seen.Difference != null, 5_000);
        Assert.Null(seen.Difference);
    }

    static PvpManager Begin(StartedGame game, MatchTrace trace)
    {
        // In the second run the manager of the first duel may still be found, so the wait goes on
        // until another one has faded in.
        var before = Scene.Find<PvpManager>();
        Director.I.Scene.ChangeScene(SceneName.PvP, saveFlag: false);
        game.RunUntil(() => Scene.Find<PvpManager>() is { IsFadeIn: true } found && found != before, 2_000);
        var duel = Scene.Find<PvpManager>()!;
        trace.Follow(duel);
        // These points come from no finger, so both runs have to give them at the same steps: when
        // StepCount is 1, 51, 101 and so on.
        duel.replayManager.StepEndCallback += () =>
        {
            if (trace.StepCount % 50 == 1)
                duel.PlayerObject.TechnicalAttackManager.AddPoint(TechnicalAttackManager.MaxPoint);
        };
        return duel;
    }

    /// <summary>One holds the stick, the other one taps knacks.</summary>
    static void UseFingers(StartedGame game, RandomGenerator random)
    {
        var thumb = new Vector2(200, 450);
        for (int i = 0; i < 100; i++)
        {
            InputFeed.Touch(0, thumb);
            game.Run(random.Range(1, 4));
            // The upper end of Range is left out, so each axis gets -1, 0 or 1, and the thumb is
            // drawn by 80 or not at all on it.
            InputFeed.MoveTouch(0, thumb + new Vector2(random.Range(-1, 2), random.Range(-1, 2)) * 80);
            game.Run(random.Range(1, 20));
            // If the chosen knack cannot be found, this round has no tap. Otherwise the second
            // finger stays down for one step, while the first still holds the stick.
            if (ScriptTarget.Find($"Knacks/{knacks[random.Range(0, knacks.Length)]}") is { } knack)
            {
                InputFeed.Touch(1, knack);
                game.Run();
                InputFeed.EndTouch(1, knack);
            }
            InputFeed.EndTouch(0, thumb);
            game.Run();
        }
    }

    /// <summary>After a climb and another duel, which leave something behind if anything does.</summary>
    static string? PlayAndRepeat(string folder)
    {
        using var game = new StartedGame();
        FreshTables.Take();
        var host = (HeadlessHost)GameLoop.Host;
        var duel = RecordedDuel.Play(host, stage: 0, seed: 5);
        duel.Save(folder);
        RecordedDuel.Play(host, stage: 1, seed: 2);
        _ = Scene.Load("BattleStart");
        game.RunUntil(() => Scene.Find<BattleManager>() is { IsPlayBattle: true }, 5000);
        game.Run(500);
        // Seed 8 differs from the 5 the duel was played with, so a repeat that drew on it instead
        // of the record would go another way.
        return duel.Repeat(host, WatchPlayerType.MainPlayer, seed: 8);
    }
}
