namespace Tessaron.Engine;

/// <summary>
/// What shops, networks and the device do for the game. All of them are built in, and a program that runs where there are real ones
/// puts those in their place after the start. Every call is answered once, on the main thread and in a later frame.
/// </summary>
public static class Services
{
    public static IRewardedVideos Videos { get; set; } = null!;
    public static IConsent Consent { get; set; } = null!;
    public static IOfferwall Offerwall { get; set; } = null!;
    public static IStore Store { get; set; } = null!;
    public static IAchievements Achievements { get; set; } = null!;
    public static INotices Notices { get; set; } = null!;
    public static ICloudMessages CloudMessages { get; set; } = null!;
    public static ITracking Analytics { get; set; } = null!;
    public static ITracking Attribution { get; set; } = null!;
    public static ISharing Sharing { get; set; } = null!;
    public static IAssetGroups AssetGroups { get; set; } = null!;
    public static IPages Pages { get; set; } = null!;

    internal static void Reset()
    {
        Videos = new BuiltInVideos();
        Consent = new ConsentNotRequired();
        Offerwall = new BuiltInOfferwall();
        Store = new SimulatedStore();
        Achievements = new BuiltInAchievements();
        Notices = new RunningNotices();
        CloudMessages = new NoCloudMessages();
        Analytics = Attribution = new NoTracking();
        Sharing = new PictureFolder();
        AssetGroups = new InstalledAssetGroups();
        Pages = new BuiltInPages();
    }

    /// <summary>The answer of a service that has nothing to wait for.</summary>
    internal static async Task<T> Later<T>(T answer)
    {
        await MainThread.NextFrame();
        return answer;
    }
}
