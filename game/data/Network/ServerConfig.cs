namespace Tessaron.Network;

using Tessaron.Define;

/// <summary>Where the servers are, and the keys that they know this game by.</summary>
public static class ServerConfig
{
    /// <summary>The game's own server, and the one that it shares with our other games.</summary>
    public enum InvokeUrlKind { Main, Cooperation }

    /// <summary>Whether the program itself answers all calls, as it does until the settings name a game server.</summary>
    public static bool IsInside => Settings.GameServer == "";

    /// <summary>The developers' own server; empty where there is none, as always for players.</summary>
    public static string InvokeDebugUrl { get; set; } = "";

    public static string CloudFrontUrl => Settings.ContentHost;

    static GameSettings Settings => GameSettings.Current;

    public static string GetInvokeUrl(InvokeUrlKind kind) =>
        IsInside ? $"http://{kind}.inside/prod" : kind == InvokeUrlKind.Main ? Settings.GameServer : Settings.CooperationServer;

    public static string GetApiKey(InvokeUrlKind kind) =>
        kind == InvokeUrlKind.Main ? Settings.GameServerKey : Settings.CooperationServerKey;
}
