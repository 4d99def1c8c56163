namespace Tessaron.Engine;

/// <summary>Nobody can work in a folder: another program does already, or nothing can be written there.</summary>
public sealed class FolderRefusedException(Exception reason) : IOException(reason.Message, reason)
{
    // Of a locked file, as Linux and Windows number it.
    const int WouldBlock = 11, SharingViolation = unchecked((int)0x80070020);

    public bool IsInUse { get; } = reason.HResult is WouldBlock or SharingViolation;
}
