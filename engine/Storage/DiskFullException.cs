namespace Tessaron.Engine;

/// <summary>
/// The disk has no room for something that is written beside the player's files. When a call to a server inside the program ends
/// so, the player is asked to make room, and the call is sent again.
/// </summary>
public sealed class DiskFullException(Exception reason) : IOException(reason.Message, reason)
{
    // As Linux and Windows number it.
    const int NoRoom = 28, DiskFull = unchecked((int)0x80070070);

    /// <summary>Whether the system gives this as its reason.</summary>
    public static bool IsMeant(Exception reason) => reason is DiskFullException || reason.HResult is NoRoom or DiskFull;
}
