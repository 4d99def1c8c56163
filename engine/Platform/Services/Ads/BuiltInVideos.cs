namespace Tessaron.Engine;

/// <summary>Shows a film of our own, since nobody advertises here.</summary>
sealed class BuiltInVideos : IRewardedVideos
{
    /// <summary>
    /// Handed to VideoScreen, which counts it in unscaled time.
    /// </summary>
    const double Seconds = 6;

    bool isReady, isBusy;

    public bool IsInitialized => true;

    /// <summary>
    /// Each successful Request readies one film and Show uses it up; isBusy bars both while either
    /// is under way.
    /// </summary>
    public async Task<bool> Request(string unit)
    {
        if (isBusy)
            return await Services.Later(false);
        isBusy = true;
        isReady = await Services.Later(true);
        isBusy = false;
        return true;
    }

    public async Task<bool> Show(Action earned)
    {
        if (isBusy || !isReady)
            return await Services.Later(false);
        (isBusy, isReady) = (true, false);
        try
        {
            await VideoScreen.Play(earned, Seconds);
            return true;
        }
        finally
        {
            // Cleared even when playing throws, or later calls would all be turned away.
            isBusy = false;
        }
    }
}
