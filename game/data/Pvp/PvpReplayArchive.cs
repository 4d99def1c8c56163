namespace Tessaron.Data;

using System.Text;
using Tessaron.Engine;

/// <summary>Replays as they travel: the Base64 of an archive with one entry.</summary>
public static class PvpReplayArchive
{
    const string EntryName = "data";
    const int MostText = 350_000, NotPlayable = -1;

    /// <summary>So many corrections never fit, and nobody needs to try.</summary>
    const int MostCorrections = 50_000;

    /// <summary>What so many corrections take, and everything else in a record. Each has nine values of 120 letters in all.</summary>
    const int MostBytes = 6_500_000, MostValues = 500_000;

    /// <summary>
    /// What is too large goes without its corrections, which only prove what a replay works out by itself. One that is too large
    /// even so travels as one that can't be seen again.
    /// </summary>
    public static string Pack(PvpReplayLogData replay) =>
        (replay.UnitDataList.Count <= MostCorrections ? TryPack(replay) : null) ?? TryPack(replay.WithoutCorrections()) ?? PackText(JsonRecord.Write(CreateStub()));

    /// <summary>Strangers make them: what is no sound replay becomes one that can't be seen.</summary>
    public static PvpReplayLogData Unpack(string text)
    {
        try
        {
            byte[] record = UnpackBytes(text);
            return record.AsSpan().Count((byte)',') <= MostValues
                ? JsonRecord.Read<PvpReplayLogData>(record)
                : throw new InvalidDataException("It holds more than any duel.");
        }
        catch (Exception exception) when (exception is not OutOfMemoryException)
        {
            // Each of the readers on this way has faults of its own.
            Log.Warning($"A replay can't be read: {exception.Message}");
            return CreateStub();
        }
    }

    public static string PackText(string text) => Convert.ToBase64String(Packing.Zip([new(EntryName, Encoding.UTF8.GetBytes(text))]));

    /// <summary>Empty where the archive holds something else.</summary>
    /// <exception cref="FormatException">It isn't Base64.</exception>
    /// <exception cref="InvalidDataException">It is no archive, or far too large.</exception>
    public static string UnpackText(string text) => Encoding.UTF8.GetString(UnpackBytes(text));

    static byte[] UnpackBytes(string text) => Packing.Unzip(Convert.FromBase64String(text), MostBytes).GetValueOrDefault(EntryName, []);

    static string? TryPack(PvpReplayLogData replay) => PackText(JsonRecord.Write(replay)) is { Length: <= MostText } text ? text : null;

    static PvpReplayLogData CreateStub() => new() { ReplayVersion = NotPlayable };
}
