namespace Tessaron.Engine;

/// <summary>On Windows nobody can read, replace or delete a file while somebody else has it open: our own flush, or a virus scanner. Both are soon done.</summary>
public static class HeldFile
{
    /// <summary>In milliseconds.</summary>
    const int Patience = 3000, Pause = 10;

    public static void Await(Action work) => Await(() =>
    {
        work();
        return true;
    });

    /// <summary>Does it once nobody hinders it any more. Each step needs a wait of its own: what is written anew is looked through anew.</summary>
    public static T Await<T>(Func<T> work)
    {
        for (long start = Environment.TickCount64; ; Thread.Sleep(Pause))
            try
            {
                return work();
            }
            catch (Exception refusal) when (IsSoonOver(refusal) && Environment.TickCount64 - start < Patience)
            {
            }
    }

    static bool IsSoonOver(Exception refusal) =>
        OperatingSystem.IsWindows()
        && refusal is UnauthorizedAccessException or IOException and not (FileNotFoundException or DirectoryNotFoundException)
        && !DiskFullException.IsMeant(refusal);
}
