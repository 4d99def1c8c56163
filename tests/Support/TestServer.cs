namespace Tessaron.Tests;

using System.Net;
using System.Text;
using Tessaron.Engine;

/// <summary>Answers the game's calls as a test wants it, and remembers them. Everything else goes to the usual servers.</summary>
sealed class TestServer : DelegatingHandler
{
    /// <summary>By the ends of addresses. Null is a server that never answers.</summary>
    readonly Dictionary<string, Func<HttpResponseMessage>?> answers = [];

    public TestServer(HttpMessageHandler usual) : base(usual) => Web.Use(this, () => HasNetwork);

    public bool HasNetwork { get; set; } = true;

    /// <summary>As in "manifest", with what was sent to it.</summary>
    public List<string> Calls { get; } = [];

    public void Answer(string call, Func<HttpResponseMessage>? answer) => answers[call] = answer;

    public void Answer(string call, string json, int status = 200) =>
        Answer(call, () => new((HttpStatusCode)status) { Content = new StringContent(json) });

    public void AnswerPacked(string call, string json) =>
        Answer(call, $$$"""{"data":{"json":"{{{Convert.ToBase64String(Packing.Deflate(Encoding.UTF8.GetBytes(json)))}}}"}}""");

    public void AnswerAsUsual(string call) => answers.Remove(call);

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken abort)
    {
        string call = request.RequestUri!.Segments[^1];
        Calls.Add($"{call} {await request.Content!.ReadAsStringAsync(abort)}".TrimEnd());
        if (!answers.TryGetValue(call, out var answer))
            return await base.SendAsync(request, abort);
        return answer?.Invoke() ?? throw new OperationCanceledException("It takes too long.");
    }
}
