namespace Tessaron.Data;

using Tessaron.Engine;

/// <summary>All of the player's files as they were at a moment.</summary>
/// <param name="Contents">As <see cref="DataStore.GenerateCompressSaveData"/> gives them.</param>
/// <param name="Run">What was saved in this run of the game or later isn't in it.</param>
public sealed record SavedCopy(string Contents, int Run, DateTimeOffset Time)
{
    /// <summary>Far more than the files of any player.</summary>
    internal const int Limit = 64 * 1024 * 1024;

    /// <summary>As they lay on the disk, by their names.</summary>
    public IReadOnlyDictionary<string, byte[]> Files => files ??= Packing.Unzip(Convert.FromBase64String(Contents), Limit);

    IReadOnlyDictionary<string, byte[]>? files;
}
