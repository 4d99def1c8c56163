namespace Tessaron.Tests;

using Tessaron.Engine;
using Tessaron.Server;

/// <summary>Somebody who came into the menu for the first time a moment ago, and whom the servers know. That login is made once and then copied.</summary>
static class KnownPlayer
{
    static Dictionary<string, byte[]>? files;

    public static void CopyTo(string folder)
    {
        foreach (var (name, contents) in files ??= Make())
        {
            string path = Path.Combine(folder, name);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(path, contents);
        }
    }

    static Dictionary<string, byte[]> Make()
    {
        using var game = new StartedGame();
        using (var servers = new InsideServers(game.Files.Path))
        {
            Web.Use(servers);
            game.EnterMenu();
        }
        Storage.Close();
        return Directory.GetFiles(game.Files.Path, "*", SearchOption.AllDirectories)
            .ToDictionary(path => Path.GetRelativePath(game.Files.Path, path), File.ReadAllBytes);
    }
}
