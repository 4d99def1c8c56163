namespace Tessaron.Define;

using Tessaron.Engine;

/// <summary>Passwords, keys and tokens of this game. They stand in content/settings.json, not in the code.</summary>
public sealed class GameSettings
{
    static readonly Lazy<GameSettings> current =
        new(() => JsonRecord.Read<GameSettings>(File.ReadAllText(Content.PathOf("settings.json"))));

    public static GameSettings Current => current.Value;

    /// <summary>Encrypts the players' files. Once there are players it must never change.</summary>
    public string SavePassword;

    /// <summary>Names this game to the attribution service.</summary>
    public string AttributionAppToken;

    public Dictionary<AttributionTrackingDefine, string> AttributionTokens;

    // By which advertisers know the place where this game shows their videos.
    public string NetworkAAdUnit;
    public string NetworkBAdUnit;

    /// <summary>By which the platform knows the achievement for a world; its number is put in.</summary>
    public string WorldAchievement;

    /// <summary>The address of the game server. While it is empty, the program itself answers all calls.</summary>
    public string GameServer;

    public string GameServerKey;

    /// <summary>The server that this game shares with our other ones.</summary>
    public string CooperationServer;

    public string CooperationServerKey;

    /// <summary>Serves tables, banners, help, news and the pages of events.</summary>
    public string ContentHost;

    /// <summary>Serves terms and privacy.</summary>
    public string LegalHost;

    /// <summary>The advertisers' offers on the web.</summary>
    public string Offerwall;

    /// <summary>Where players get help from people.</summary>
    public string SupportSite;

    // Pages outside the game.
    public string StorePage;
    public string OfficialSite;
    public string Twitter;
    public string Tokutei;

    // What players send to each other.
    public string ShareCommon;
    public string ShareFriend;
}
