namespace Tessaron.Engine;

using System.Diagnostics.CodeAnalysis;
using System.Net.NetworkInformation;
using R3;

/// <summary>Talks HTTP with servers, be they far away or inside this program.</summary>
public static class Web
{
    const int RedirectLimit = 5;
    const long NetworkCheckInterval = 1000;

    static Func<bool> hasNetwork;
    static long lastLook = -NetworkCheckInterval;
    static bool wasFound;

    static Web() => UseNetwork();

    /// <summary>Whether any server can be reached at all; always true with one inside the program.</summary>
    public static bool HasNetwork => hasNetwork();

    internal static HttpClient Client { get; private set; }

    /// <summary>Calls go to the servers that their addresses name, as they do from the start.</summary>
    [MemberNotNull(nameof(Client), nameof(hasNetwork))]
    public static void UseNetwork() =>
        Use(new SocketsHttpHandler { MaxAutomaticRedirections = RedirectLimit, UseCookies = false }, LookForNetwork);

    /// <summary>Lets a handler inside the program answer all calls.</summary>
    [MemberNotNull(nameof(Client), nameof(hasNetwork))]
    public static void Use(HttpMessageHandler server, Func<bool>? hasNetwork = null)
    {
        // Each exchange has a time limit of its own.
        Client = new(server) { Timeout = Timeout.InfiniteTimeSpan };
        Web.hasNetwork = hasNetwork ?? (() => true);
    }

    /// <summary>
    /// The call goes out when somebody first listens, and once for all who do; later ones get the same end. It ends on the main
    /// thread in one reply, or in a <see cref="WebFailure"/> or <see cref="TimeoutException"/> as a failed result. When
    /// nobody listens any more it is broken off.
    /// </summary>
    public static Observable<WebReply> Send(WebCall call) =>
        Observable.Create<WebReply>(listener => new WebExchange(call, listener)).Replay(1).RefCount();

    /// <summary>Looking takes a while and may be asked for in each frame.</summary>
    static bool LookForNetwork()
    {
        long now = Environment.TickCount64;
        if (now - lastLook >= NetworkCheckInterval)
            (lastLook, wasFound) = (now, NetworkInterface.GetIsNetworkAvailable());
        return wasFound;
    }
}
