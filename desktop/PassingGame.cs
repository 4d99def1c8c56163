namespace Tessaron.Desktop;

using Tessaron.Engine;
using Tessaron.Server;
using Tessaron.Util;

/// <summary>A game without a window, whose files go with it.</summary>
sealed class PassingGame : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tessaron-").FullName;

    public PassingGame()
    {
        GameLoop.Start(Host);
        GameStart.Prepare(folder);
        Web.Use(Servers = new(folder));
    }

    public HeadlessHost Host { get; } = new();
    public InsideServers Servers { get; }

    public void Dispose()
    {
        GameLoop.Stop();
        Storage.Files.Dispose();
        Directory.Delete(folder, true);
    }
}
