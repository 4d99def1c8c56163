namespace Tessaron.Engine;

/// <summary>Addresses that lead out of the game and into it.</summary>
public static class Links
{
    /// <summary>By which the player has opened the game; null for a plain start.</summary>
    public static Uri? LaunchAddress { get; private set; }

    /// <summary>The player has followed a link into the running game.</summary>
    public static event Action<Uri>? Followed;

    /// <summary>No browser has opened for this page.</summary>
    public static event Action<Uri>? Unopened;

    /// <summary>Shows an address in the player's browser. Whatever a page or a table says, it has to be an absolute one of the web.</summary>
    public static bool Open(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps))
        {
            _ = Show(uri);
            return true;
        }
        Log.Warning("An address that isn't one of the web was not opened.");
        return false;
    }

    /// <summary>Called by whoever starts the game or is told of the link.</summary>
    public static void Follow(Uri address)
    {
        if (Time.FrameNumber == 0)
            LaunchAddress = address;
        else
            Followed?.Invoke(address);
    }

    internal static void Reset()
    {
        LaunchAddress = null;
        Followed = null;
        Unopened = null;
    }

    static async Task Show(Uri page)
    {
        if (!await GameLoop.Host.Open(page))
            Unopened?.Invoke(page);
    }
}
