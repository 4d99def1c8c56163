/*
 * Opens the DebugTop scene and presses the buttons that delete the player or the cached assets.
 * Both go through Answer, which taps the button, waits for the question and presses one of its
 * answers, so that a test can tell refusal from consent.
 */
namespace Tessaron.Tests;

using Tessaron.Data;
using Tessaron.Engine;

/// <summary>Developers clear away what the tools have kept.</summary>
[Collection("game")]
public sealed class DebugTopTests : IDisposable
{
    readonly StartedGame game = new();

    public DebugTopTests()
    {
        _ = Scene.Load("DebugTop");
        game.RunUntil(() => Scene.IsLoaded("DebugTop"));
        game.Run(2);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_player_is_deleted_only_after_a_yes()
    {
        Assert.False(game.Tap("Saves/ToSlots"));
        DataStore.User.SetUserName("Maple");
        // Answer 0 refuses and must leave the name alone; answer 1 agrees.
        Answer("Deeds/DropPlayer", button: 0);
        Assert.Equal("Maple", DataStore.User.GetUserName());
        Answer("Deeds/DropPlayer", button: 1);
        Assert.Equal("", DataStore.User.GetUserName());
    }

    [Fact]
    public void Whether_or_not_the_cache_can_be_cleared_all_assets_are_looked_for_anew()
    {
        Services.AssetGroups = new StuckGroups();
        // The flag is set first, so that finding it false at the end proves that it was taken back
        // although clearing failed.
        DataStore.UserFlag.SetFileDownloadedStatus(true);
        Answer("Deeds/DropAssets", button: 1);
        game.RunUntil(() => NewestDialog.Find()?.Object.GetBelow<Label>()?.Text == "キャッシュクリア失敗");
        Assert.False(DataStore.UserFlag.GetFileDownloadedStatus());
    }

    void Answer(string question, int button)
    {
        game.WaitAndTap(question);
        // The dialog may come some steps after the tap, so pressing has to wait for it.
        game.RunUntil(() => NewestDialog.Find() != null);
        NewestDialog.Press(button);
        game.Run(40);
    }

    sealed class StuckGroups : IAssetGroups
    {
        public Task<long?> GetSize(string group) => Task.FromResult<long?>(0);
        public Task<bool> Fetch(string group, Action<float> progress) => Task.FromResult(false);
        public Task<bool> Update() => Task.FromResult(false);
        public void DropLoaded() { }
        /// <summary>
        /// The failure comes as a faulted task and not as false, so the page has to catch it to
        /// show its message.
        /// </summary>
        public Task<bool> ClearCache() => Task.FromException<bool>(new IOException());
    }
}
