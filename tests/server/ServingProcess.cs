namespace Tessaron.Tests;

using Tessaron.Engine;

/// <summary>A player who draws without end, in a process that can be killed at any moment.</summary>
static class ServingProcess
{
    static readonly string password = new('p', 32);

    /// <summary>Tells the number of each draw once the server has answered, and goes on after the last one that it knows.</summary>
    public static void Run(string folder)
    {
        using var server = new ServerTalk(folder: folder);
        const string Player = "123456789";
        string token = (string)server.Get("POST /login", new JsonMap { ["id"] = Player, ["passwd"] = password, ["rank"] = 0, ["cp"] = 0 })["token"]!;
        for (int count = Count() + 1; ; count++)
        {
            server.Get("POST /gacha", new JsonMap { ["gid"] = "1", ["data"] = new[] { $"{count}" } }, token);
            Console.WriteLine(count);
        }

        int Count() => ServerDump.Write(server.File, Player).Split("draws\n")[1].Split('\n').TakeWhile(row => row.Contains('|')).Select(row => int.Parse(row.Split('|')[^1])).LastOrDefault();
    }
}
