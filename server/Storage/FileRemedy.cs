namespace Tessaron.Server;

/// <summary>What is tried with a file that can't be used, one after the other. The first ones lose nothing.</summary>
enum FileRemedy
{
    None,

    /// <summary>Somebody has taken the right to read or write it.</summary>
    Unlock,

    /// <summary>It belongs to somebody else, or what lies beside it is in the way.</summary>
    WriteAnew,

    TakeCopy,
    BeginAnew,
}
