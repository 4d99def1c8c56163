namespace Tessaron.Server;

interface IServer
{
    /// <param name="abort">Nobody waits for the answer any more. What hasn't begun then need not.</param>
    Task<HttpResponseMessage> Answer(HttpRequestMessage request, CancellationToken abort = default);
}
