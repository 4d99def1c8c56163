namespace Tessaron.Engine;

/// <summary>Named groups of assets that can be downloaded after the game was installed.</summary>
public interface IAssetGroups
{
    /// <summary>Bytes that are still to be fetched; null when that can't be found out.</summary>
    Task<long?> GetSize(string group);

    /// <param name="progress">Called once a frame with a share from 0 to 1.</param>
    Task<bool> Fetch(string group, Action<float> progress);

    /// <summary>Whether the list of all assets was renewed.</summary>
    Task<bool> Update();

    /// <summary>Lets go of the files; what was made from them stays.</summary>
    void DropLoaded();

    Task<bool> ClearCache();
}
