namespace Tessaron.Server;

interface IServer
{
    HttpResponseMessage Answer(HttpRequestMessage request);
}
