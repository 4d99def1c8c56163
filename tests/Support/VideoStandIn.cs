/*
 * Both tasks come back finished and true; only the call of earned, made before Show returns, tells
 * a watched video from an abandoned one.
 */
namespace Tessaron.Tests;

using Tessaron.Engine;

/// <summary>A video that is over at once.</summary>
sealed class VideoStandIn(bool isWatched) : IRewardedVideos
{
    public bool IsInitialized => true;

    public Task<bool> Request(string unit) => Task.FromResult(true);

    public Task<bool> Show(Action earned)
    {
        if (isWatched)
            earned();
        return Task.FromResult(true);
    }
}
