namespace Tessaron.Engine;

using System.ComponentModel;
using System.Diagnostics;

/// <summary>Hands pages of the web to the program that the player's desktop has chosen for them.</summary>
static class Browser
{
    /// <summary>May take long: a browser that wasn't running can hold its opener until the player closes it.</summary>
    /// <param name="opener">For Linux; other systems know theirs.</param>
    /// <param name="patience">Whoever runs after so many seconds has found a browser.</param>
    /// <returns>Whether the page is shown.</returns>
    public static bool Open(Uri page, string opener = "xdg-open", double patience = 5)
    {
        try
        {
            // One argument that no shell reads: whatever the address holds, it stays an address.
            ProcessStartInfo start = OperatingSystem.IsLinux() ? new(opener, [page.AbsoluteUri]) : new(page.AbsoluteUri) { UseShellExecute = true };
            using var process = Process.Start(start);
            // On Windows a browser that runs already takes the page without a new process.
            return process == null || !process.WaitForExit(TimeSpan.FromSeconds(patience)) || process.ExitCode == 0;
        }
        catch (Win32Exception fault)
        {
            Log.Warning($"No page can be opened: {fault.Message}");
            return false;
        }
    }
}
