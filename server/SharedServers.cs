namespace Tessaron.Server;

/// <summary>Sends the calls of a game to <see cref="ServerPorts"/> instead of the servers inside it.</summary>
/// <param name="address">Of the first port, as in "http://127.0.0.1:8080".</param>
public sealed class SharedServers(Uri address) : DelegatingHandler(new SocketsHttpHandler { UseCookies = false })
{
    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken abort)
    {
        int server = InsideServers.Hosts.ToList().IndexOf(request.RequestUri!.Host);
        if (server >= 0)
            request.RequestUri = new UriBuilder(request.RequestUri) { Scheme = address.Scheme, Host = address.Host, Port = address.Port + server }.Uri;
        try
        {
            return await base.SendAsync(request, abort);
        }
        catch (HttpRequestException fault)
        {
            string message = $"No server answers at {address} (./play --serve {address.Port} starts one)";
            Console.Error.WriteLine(message);
            // Somebody may just be starting the server anew, so the player is asked whether to try again, as after a call that took too long.
            throw new TimeoutException(message, fault);
        }
    }
}
