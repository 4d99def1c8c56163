namespace Tessaron.Tests;

using System.Collections.Immutable;
using System.Net;
using System.Text;
using Tessaron.Engine;
using Tessaron.Server;

/// <summary>Answers the game's calls as a test wants it, and remembers them. Everything else goes to the usual servers.</summary>
sealed class TestServer : FaultyServers
{
    /// <summary>Calls come while the game goes on.</summary>
    ImmutableList<string> calls = [];

    public TestServer(HttpMessageHandler usual) : base(usual) => Web.Use(this, () => HasNetwork);

    /// <summary>As in "manifest", with what was sent to it.</summary>
    public ImmutableList<string> Calls => calls;

    /// <summary>The servers do what these ask for, but the game only hears of an error.</summary>
    public HashSet<string> LostAnswers { get; } = [];

    public void ForgetCalls() => calls = [];

    /// <summary>Null is a server that never answers.</summary>
    public void Answer(string call, Func<HttpResponseMessage>? answer) =>
        Spoil(call, _ => Task.FromResult<HttpResponseMessage?>(answer?.Invoke() ?? throw new OperationCanceledException("It takes too long.")));

    public void Answer(string call, string json, int status = 200) =>
        Answer(call, () => new((HttpStatusCode)status) { Content = new StringContent(json) });

    /// <param name="usual">So many calls are answered as usual before.</param>
    public void AnswerPacked(string call, string json, int usual = 0)
    {
        string reply = $$$"""{"data":{"json":"{{{Convert.ToBase64String(Packing.Deflate(Encoding.UTF8.GetBytes(json)))}}}"}}""";
        Spoil(call, _ => Task.FromResult(usual-- > 0 ? null : new HttpResponseMessage { Content = new StringContent(reply) }));
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken abort)
    {
        string call = $"{request.RequestUri!.Segments[^1]} {await request.Content!.ReadAsStringAsync(abort)}".TrimEnd();
        ImmutableInterlocked.Update(ref calls, earlier => earlier.Add(call));
        var reply = await base.SendAsync(request, abort);
        return LostAnswers.Contains(request.RequestUri!.Segments[^1]) ? new(HttpStatusCode.BadRequest) { Content = new StringContent("""{"errCode":"40001"}""") } : reply;
    }
}
