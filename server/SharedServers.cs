namespace Tessaron.Server;

using System.Net;

/// <summary>Sends the calls of a game to <see cref="ServerPorts"/> instead of the servers inside it.</summary>
/// <param name="address">Of the first port, as in "http://127.0.0.1:8080".</param>
public sealed class SharedServers(Uri address) : DelegatingHandler(new SocketsHttpHandler { UseCookies = false })
{
    /// <summary>Milliseconds in which a lost call tells something about the next one.</summary>
    const long Memory = 2000;

    /// <summary>The same, in which the game looks why the call was lost. It may have begun others by then.</summary>
    const long LongestFrame = 500;

    long? lostAt;

    /// <summary>False right after a call that found no server or came too slowly, or one of too many: players can try again.</summary>
    public bool AreReached => !(Environment.TickCount64 - lostAt < Memory);

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken abort)
    {
        var wanted = request.RequestUri!;
        int server = InsideServers.Hosts.ToList().IndexOf(wanted.Host);
        if (server >= 0)
            request.RequestUri = new UriBuilder(wanted) { Scheme = address.Scheme, Host = address.Host, Port = address.Port + server }.Uri;
        if (Environment.TickCount64 - lostAt > LongestFrame)
            lostAt = null;
        try
        {
            var reply = await base.SendAsync(request, abort);
            if (reply.StatusCode is HttpStatusCode.ServiceUnavailable or HttpStatusCode.RequestTimeout)
                lostAt = Environment.TickCount64;
            return reply;
        }
        catch (HttpRequestException)
        {
            lostAt = Environment.TickCount64;
            throw;
        }
    }
}
