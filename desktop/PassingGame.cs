namespace Tessaron.Desktop;

using Tessaron.Engine;
using Tessaron.Server;
using Tessaron.Util;

/// <summary>A game without a window, whose files go with it unless they have a folder of their own.</summary>
sealed class PassingGame : IDisposable
{
    readonly string folder;
    readonly bool isKept;

    /// <param name="folder">Where the files stay; null to forget them.</param>
    /// <param name="isUnseen">Without the work that only a picture needs.</param>
    public PassingGame(string? folder = null, bool isUnseen = false)
    {
        Host = new(isUnseen);
        // Art is painted as finely as the window shows it.
        if (isUnseen)
            Host.WindowSize /= 4;
        isKept = folder != null;
        this.folder = folder ??= Directory.CreateTempSubdirectory("tessaron-").FullName;
        GameLoop.Start(Host);
        GameStart.Prepare(folder);
        Web.Use(Servers = new(folder));
    }

    public HeadlessHost Host { get; }
    public InsideServers Servers { get; }

    public void Dispose()
    {
        GameLoop.Stop();
        Storage.Files.Dispose();
        Servers.Dispose();
        if (!isKept)
            Directory.Delete(folder, true);
    }
}
