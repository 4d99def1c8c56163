namespace Tessaron.Tests;

using Tessaron.Battle;
using Tessaron.Define.Pvp;
using Tessaron.Engine;
using Tessaron.Gallery;

/// <summary>A duel follows from its record alone, to the last bit, whatever happens round it.</summary>
[Collection("game")]
public sealed class DuelReplayTests
{
    [Fact]
    public async Task A_duel_is_the_same_whoever_sees_it_again_and_wherever()
    {
        using var folder = new TemporaryFolder();
        var repeated = PlayAndRepeat(folder.Path);
        var otherProcessors = await Task.WhenAll(
            OtherProcess.Run($"duel {folder.Path}", ("DOTNET_EnableAVX2", "0")),
            OtherProcess.Run($"duel {folder.Path}", ("DOTNET_TieredCompilation", "0")));

        Assert.Null(repeated);
        Assert.All(otherProcessors, told => Assert.EndsWith("the same\n", told));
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
        return duel.Repeat(host, WatchPlayerType.MainPlayer, seed: 8);
    }
}
