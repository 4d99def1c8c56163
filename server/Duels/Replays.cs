namespace Tessaron.Server;

using System.Text;
using Tessaron.Data;
using Tessaron.Engine;

/// <summary>Replays as they travel: JSON in an archive, as Base64.</summary>
static class Replays
{
    const string EntryName = "data";
    const int LongestPacked = 350_000, LongestUnpacked = 16 * 1024 * 1024;

    /// <summary>What games say of a replay that can't be seen.</summary>
    const int Unplayable = -1;

    static readonly Lazy<string> stub = new(() => Convert.ToBase64String(Packing.Zip(
        [new(EntryName, Encoding.UTF8.GetBytes(JsonRecord.Write(new PvpReplayLogData { ReplayVersion = Unplayable })))])));

    /// <summary>They come from strangers and go to others. What is no readable record becomes a stub.</summary>
    public static string Check(string packed) => packed.Length <= LongestPacked && IsReadable(packed) ? packed : stub.Value;

    static bool IsReadable(string packed)
    {
        try
        {
            byte[] contents = Packing.Unzip(Convert.FromBase64String(packed), LongestUnpacked)[EntryName];
            JsonRecord.Read<PvpReplayLogData>(Encoding.UTF8.GetString(contents));
            return true;
        }
        catch (Exception fault) when (fault is not OutOfMemoryException)
        {
            // Each of the readers on this way has faults of its own.
            return false;
        }
    }
}
