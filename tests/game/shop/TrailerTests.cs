/*
 * Plays video clips in a started game and reads from each trailer which boss it shows, for a
 * player who has cleared some worlds.
 */
namespace Tessaron.Tests;

using Tessaron.Ads;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Util;

[Collection("game")]
public sealed class TrailerTests : IDisposable
{
    readonly StartedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Clips_show_the_worlds_ahead_in_turn()
    {
        // With worlds 1 to 7 cleared, two bosses take turns, so the third clip shows the first one
        // again.
        for (int world = 1; world <= 7; world++)
            DataStore.Stage.SaveStage(new() { Id = world, Difficulty = 1, StageKind = StageKind.NormalStage, ClearCount = 1 });
        string[] bosses = [WatchClip(), WatchClip(), WatchClip()];
        Assert.Equal(bosses[0], bosses[2]);
        Assert.Equal(["boss-dinner-tureen", "boss-good-one-blossom"], bosses[..2].Order());
    }

    /// <summary>Gives its boss.</summary>
    string WatchClip()
    {
        bool isWatched = false;
        Director.I.Ad.PlayVideo(() => isWatched = true, null);
        game.RunUntil(() => Scene.Find<Trailer>() != null);
        string boss = Scene.Find<Trailer>()!.Object.Find("Boss")!.GetBelow<Figure>()!.Picture;
        // The callback marks the end of the clip, and by then the trailer must have left the
        // scene.
        game.RunUntil(() => isWatched, 1000);
        Assert.Null(Scene.Find<Trailer>());
        return boss;
    }
}
