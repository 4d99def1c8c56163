namespace Tessaron.Util;

using Tessaron.Engine;

/// <summary>Hears of the links that open the game, and takes them apart.</summary>
public sealed class SchemeManager : Component
{
    /// <summary>What a link is for.</summary>
    public enum HostType { None, OAuth2 }

    public event Action<HostType, IReadOnlyDictionary<string, string>>? OnDeepLinkEvent;

    /// <summary>Of the last link.</summary>
    public HostType Host { get; private set; }

    /// <inheritdoc cref="Host"/>
    public IReadOnlyDictionary<string, string> Queries { get; private set; } = new Dictionary<string, string>();

    public static HostType GetHost(string host) => host == "oauth2" ? HostType.OAuth2 : HostType.None;

    /// <summary>Passes over what is no link. What it says stays out of the log: it may answer a login.</summary>
    public void OnDeepLinkActivated(string url)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var link))
        {
            Log.Warning("A broken link was passed over.");
            return;
        }
        Log.Info($"DeepLink: {link.Scheme}://{link.Host}");
        Host = GetHost(link.Host);
        string query = link.GetComponents(UriComponents.Query, UriFormat.SafeUnescaped);
        Queries = query.Split('&').Select(piece => piece.Split('=')).Where(pair => pair.Length == 2)
            .DistinctBy(pair => pair[0]).ToDictionary(pair => pair[0], pair => pair[1]);
        OnDeepLinkEvent?.Invoke(Host, Queries);
    }

    protected override void OnEnabled() => Links.Followed += Follow;

    protected override void OnDisabled() => Links.Followed -= Follow;

    protected override void OnStarted()
    {
        if (Links.LaunchAddress is { } address)
            Follow(address);
    }

    void Follow(Uri address) => OnDeepLinkActivated(address.OriginalString);
}
