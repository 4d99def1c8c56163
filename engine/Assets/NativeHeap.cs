namespace Tessaron.Engine;

using System.Runtime.InteropServices;

/// <summary>The memory of libraries and of graphics drivers that keep textures there.</summary>
static partial class NativeHeap
{
    static bool canGiveBack = OperatingSystem.IsLinux();

    /// <summary>Gives the system what was freed. The C library keeps it otherwise, and the next scene rarely fits into the gaps.</summary>
    public static void GiveBack()
    {
        if (!canGiveBack)
            return;
        try
        {
            _ = malloc_trim(0);
        }
        catch (EntryPointNotFoundException)
        {
            // Not every C library has it.
            canGiveBack = false;
        }
    }

    [LibraryImport("libc")]
    private static partial int malloc_trim(nuint kept);
}
