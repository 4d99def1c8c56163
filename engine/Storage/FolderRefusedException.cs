namespace Tessaron.Engine;

/// <summary>What keeps the game from using its files.</summary>
public enum FolderRefusal
{
    /// <summary>Another game has the folder open.</summary>
    InUse,

    /// <summary>Another program holds the file for a while.</summary>
    Held,

    /// <summary>It belongs to somebody else.</summary>
    Denied,

    /// <summary>The disk has no room.</summary>
    Full,

    /// <summary>Its path has more letters than can be used.</summary>
    TooLong,

    /// <summary>Whatever else the disk may have.</summary>
    Unwritable,
}

/// <summary>Nobody can work in a folder, because of one file or folder there.</summary>
public sealed class FolderRefusedException(string path, FolderRefusal reason, Exception cause) : IOException($"{path}: {cause.Message}", cause)
{
    // As Linux, macOS and Windows number them.
    const int WouldBlock = 11, MacWouldBlock = 35, SharingViolation = unchecked((int)0x80070020);

    public FolderRefusedException(string path, Exception cause) : this(path, ReasonOf(cause), cause) { }

    /// <summary>Of what is in the way.</summary>
    public string Path { get; } = path;

    public FolderRefusal Reason { get; } = reason;

    static FolderRefusal ReasonOf(Exception cause) => cause switch
    {
        UnauthorizedAccessException => FolderRefusal.Denied,
        PathTooLongException => FolderRefusal.TooLong,
        { HResult: WouldBlock or MacWouldBlock or SharingViolation } => FolderRefusal.Held,
        _ => DiskFullException.IsMeant(cause) ? FolderRefusal.Full : FolderRefusal.Unwritable,
    };
}
