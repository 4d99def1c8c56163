namespace Tessaron.Server;

interface IServer
{
    Task<HttpResponseMessage> Answer(HttpRequestMessage request);
}
