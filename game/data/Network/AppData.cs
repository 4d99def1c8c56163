namespace Tessaron.Data.Network;

using com.qorv.Ads;
using Tessaron.Engine;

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
