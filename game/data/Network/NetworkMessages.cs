namespace Tessaron.Data.Network;

using Tessaron.Engine;
using com.qorv.Ads;

/// <summary>Whether the servers are open, and for which versions of the game.</summary>
public sealed class AppData
{
    [JsonKey("bundleVer")] public int BundleVersion;
    [JsonKey("ver")] public TerminalText Versions = new();
    [JsonKey("maintenance")] public TerminalBool Maintenance = new();
    [JsonKey("maintDesc")] public TerminalLocalizeText MaintenanceDescriptions = new();

    /// <summary>Who shows the rewarded videos.</summary>
    [JsonKey("adreward"), Fallback<AdPlatform>(AdPlatform.None)] public AdPlatform RewardType;

    [JsonKey("time")] public long ServerTime;

    /// <summary>The newest one, as in "2.2.1".</summary>
    public string Version => Versions.Android;

    public bool IsMaintenance => Maintenance.Android;
    public LocalizeText MaintenanceDescription => MaintenanceDescriptions.Android;
}

/// <summary>A switch for each kind of device.</summary>
public sealed class TerminalBool
{
    [JsonKey("android")] public bool Android;
    [JsonKey("ios")] public bool Ios;
}

/// <summary>A text for each kind of device.</summary>
public sealed class TerminalText
{
    [JsonKey("android")] public string Android = "";
    [JsonKey("ios")] public string Ios = "";
}

/// <summary>A text for each kind of device, in all languages.</summary>
public sealed class TerminalLocalizeText
{
    [JsonKey("android")] public LocalizeText Android = new();
    [JsonKey("ios")] public LocalizeText Ios = new();
}

/// <summary>A text of the server in all languages.</summary>
public sealed class LocalizeText
{
    [JsonKey("jp", "en", "kr", "tw", "cn")] public LocalText NowText = new();
}

/// <summary>Who logs in.</summary>
public sealed class LoginInfo
{
    [JsonKey("id")] public string Id = "";
    [JsonKey("passwd")] public string PassWord = "";
    [JsonKey("rank")] public int Rank;
    [JsonKey("cp")] public int CombatPoint;

    public LoginInfo() { }

    public LoginInfo(string userId, string userPassword, int userRank, int combatPoint) =>
        (Id, PassWord, Rank, CombatPoint) = (userId, userPassword, userRank, combatPoint);
}
