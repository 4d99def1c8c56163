/*
 * Checks what Director.I.Ad does around a rewarded video: the music falls silent, a loading dialog
 * comes and goes, and one of two callbacks is called. Ask requests a video and notes the answer in
 * heard, so late, missing or double answers show there in their order. Film takes the place of the
 * video service and lets a test decide through End when a video stops and whether it was watched.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Engine;
using Tessaron.Util;
using com.qorv.Ads;

[Collection("game")]
public sealed class RewardVideoTests : IDisposable
{
    readonly StartedGame game = new();
    readonly List<string> heard = [];

    /// <summary>
    /// A volume other than 0 makes both the silence and the return to the old value visible.
    /// </summary>
    public RewardVideoTests() => Director.I.Sound.SetBgmVolume(0.5f);

    static float Volume => Director.I.Sound.BgmVolume;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_video_plays_alone_and_in_silence()
    {
        var film = new Film();
        Services.Videos = film;
        Ask("first");
        game.RunUntil(() => film.End != null);
        Assert.Equal((0, true, false), (Volume, Director.I.Ad.IsPlayingVideo, Director.I.Dialog.IsActiveLoadingDialog));
        // Refused while the first one plays, so its failure is heard before the first one's
        // completion.
        Ask("second");
        film.End!(true);
        game.RunUntil(() => !Director.I.Ad.IsPlayingVideo);
        Assert.Equal(["second failed", "first completed"], heard);
        Assert.Equal(0.5f, Volume);

        Ask("third");
        game.RunUntil(() => film.End != null);
        film.End!(false);
        game.RunUntil(() => NewestDialog.Find() != null);
        // A video that wasn't watched is told in a dialog first. Until that is closed the music
        // stays off and heard keeps its two entries.
        Assert.Equal((0, 2), (Volume, heard.Count));
        game.Run(30);
        NewestDialog.Press();
        game.RunUntil(() => heard.Count == 3);
        Assert.Equal(("third failed", 0.5f), (heard[^1], Volume));
    }

    [Fact]
    public void A_video_ends_with_the_game()
    {
        var film = new Film();
        Services.Videos = film;
        Ask("it");
        game.RunUntil(() => film.End != null);
        Director.I.Object.Destroy();
        // Counted after the destruction, so that just the errors caused by the late end are
        // compared.
        int errors = Log.ErrorCount;
        film.End!(false);
        game.Run(2);
        Assert.Equal((0, errors), (heard.Count, Log.ErrorCount));
    }

    [Fact]
    public void Nobody_waits_for_ever_for_a_video()
    {
        // The request never finishes, so the game has to give up by itself, here within 3000
        // frames.
        Services.Videos = new Film { IsLoading = true };
        Ask("it");
        game.Run(60);
        Assert.True(Director.I.Dialog.IsActiveLoadingDialog);
        game.RunUntil(() => NewestDialog.Find() != null, 3000);
        Assert.False(Director.I.Dialog.IsActiveLoadingDialog);
        game.Run(30);
        NewestDialog.Press();
        game.RunUntil(() => heard.Count > 0);
        Assert.Equal("it failed", heard[0]);
    }

    [Fact]
    public void Who_may_skip_videos_waits_for_nothing()
    {
        Director.I.Ad.SetAdPlatform(AdPlatform.OfferwallNetwork);
        Director.I.Ad.InitReward();
        Ask("before");
        DataStore.User.SetAdvertisementSkip(true);
        Ask("after");
        // No frame has run since the requests, so both answers must have come within the calls.
        Assert.Equal(["before failed", "after completed"], heard);
        game.Run();
        Assert.NotNull(NewestDialog.Find());
    }

    void Ask(string who) => Director.I.Ad.PlayVideo(() => heard.Add($"{who} completed"), () => heard.Add($"{who} failed"));

    /// <summary>Ends when the test says so.</summary>
    sealed class Film : IRewardedVideos
    {
        public bool IsLoading { get; init; }

        /// <summary>Hears whether it was watched; null while none is on the screen.</summary>
        public Action<bool>? End { get; private set; }

        public bool IsInitialized => true;

        public Task<bool> Request(string unit) => IsLoading ? new TaskCompletionSource<bool>().Task : Task.FromResult(true);

        public Task<bool> Show(Action earned)
        {
            var end = new TaskCompletionSource<bool>();
            // Clears End first, so a test can wait for the next video by End != null. The task
            // gives true even for an unwatched video; only the call of earned tells the two apart.
            End = isWatched =>
            {
                End = null;
                if (isWatched)
                    earned();
                end.SetResult(true);
            };
            return end.Task;
        }
    }
}
