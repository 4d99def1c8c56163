namespace Tessaron.Data;

using System.Text;
using System.Text.Json;
using Tessaron.Engine;

/// <summary>Replays as they travel: the Base64 of an archive with one entry.</summary>
public static class PvpReplayArchive
{
    const string EntryName = "data";
    const int MostText = 350_000, MostBytes = 16 * 1024 * 1024, NotPlayable = -1;

    /// <summary>A match too long to be sent travels as one that can't be seen again.</summary>
    public static string Pack(PvpReplayLogData replay)
    {
        string text = PackText(JsonRecord.Write(replay));
        return text.Length <= MostText ? text : PackText(JsonRecord.Write(CreateStub()));
    }

    /// <summary>Strangers make them: what is no sound replay becomes one that can't be seen.</summary>
    public static PvpReplayLogData Unpack(string text)
    {
        try
        {
            return JsonRecord.Read<PvpReplayLogData>(UnpackText(text));
        }
        catch (Exception exception) when (exception is FormatException or InvalidDataException or JsonException)
        {
            Log.Warning($"A replay can't be read: {exception.Message}");
            return CreateStub();
        }
    }

    public static string PackText(string text) => Convert.ToBase64String(Packing.Zip([new(EntryName, Encoding.UTF8.GetBytes(text))]));

    /// <summary>Empty where the archive holds something else.</summary>
    /// <exception cref="FormatException">It isn't Base64.</exception>
    /// <exception cref="InvalidDataException">It is no archive, or far too large.</exception>
    public static string UnpackText(string text) =>
        Packing.Unzip(Convert.FromBase64String(text), MostBytes).TryGetValue(EntryName, out byte[]? contents) ? Encoding.UTF8.GetString(contents) : "";

    static PvpReplayLogData CreateStub() => new() { ReplayVersion = NotPlayable };
}
