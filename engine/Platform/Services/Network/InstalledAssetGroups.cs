/*
 * Answers for a game with nothing left to download: the size is 0, no update is found, and
 * dropping files does nothing.
 */
namespace Tessaron.Engine;

/// <summary>All assets came with the game.</summary>
sealed class InstalledAssetGroups : IAssetGroups
{
    public Task<long?> GetSize(string group) => Services.Later<long?>(0);

    public async Task<bool> Fetch(string group, Action<float> progress)
    {
        bool isDone = await Services.Later(true);
        // The single progress call reports the whole share.
        progress(1);
        return isDone;
    }

    public Task<bool> Update() => Services.Later(false);

    public void DropLoaded() { }

    public Task<bool> ClearCache() => Services.Later(true);
}
