/*
 * Checks web calls from sending to the end of their stream. Web.Send gives a stream, Listen
 * subscribes to it and writes replies and failures into a list as text, and running the game
 * delivers them. Most tests put a Server in the place of the network, whose function answers the
 * request; the redirects use a real listener on this machine. Web is static, so Dispose gives it
 * back the network after the game has ended.
 */
namespace Tessaron.Tests;

using System.Net;
using System.Text;
using R3;
using Tessaron.Engine;

[Collection("game")]
public sealed class WebTests : IDisposable
{
    readonly RunningGame game = new();
    /// <summary>
    /// Replies and failures in the order of their arrival; a stream that ends well adds nothing
    /// beyond its reply.
    /// </summary>
    readonly List<string> ends = [];

    public void Dispose()
    {
        game.Dispose();
        Web.UseNetwork();
    }

    [Fact]
    public void A_call_goes_out_once_for_all_who_listen()
    {
        var server = new Server(async (request, _) => new(HttpStatusCode.OK)
        {
            Headers = { { "ETag", "\"abc\"" } },
            Content = new StringContent($"{request.Method} {request.RequestUri} {Header(request, "Auth")} {request.Content!.Headers.ContentType} {await request.Content.ReadAsStringAsync()}"),
        });
        Web.Use(server);
        var stream = Web.Send(new(HttpMethod.Post, "http://server/a?b=1")
        {
            Body = "剣"u8.ToArray(),
            Headers = { ["Content-Type"] = "application/json", ["Auth"] = "a b/c=" },
        });
        game.Run();
        // Sending alone doesn't start a call, not even after a frame; that takes a listener.
        Assert.Equal(0, server.Calls);

        Listen(stream);
        Listen(stream);
        // Replies are only delivered while the game runs, even from a server that answers at once.
        Assert.Empty(ends);
        game.Run();
        // Comes after the reply and still receives it, without a second call to the server.
        Listen(stream);
        Assert.Equal(1, server.Calls);
        Assert.Equal(Enumerable.Repeat("200 POST http://server/a?b=1 a b/c= application/json 剣 \"abc\"", 3), ends);

        static string Header(HttpRequestMessage request, string name) => request.Headers.GetValues(name).Single();
    }

    /// <summary>Else two equal runs would leave different servers behind.</summary>
    [Fact]
    public void A_server_inside_the_program_hears_calls_in_their_order()
    {
        var paths = new List<string>();
        Web.Use(new Server((request, _) =>
        {
            paths.Add(request.RequestUri!.AbsolutePath);
            return Task.FromResult(new HttpResponseMessage());
        }));
        // So many calls that a mixed order would hardly pass by chance.
        string[] sent = [.. Enumerable.Range(0, 200).Select(i => $"/{i}")];
        foreach (string path in sent)
            Listen(Web.Send(new(HttpMethod.Get, "http://server" + path)));
        game.Run();
        Assert.Equal(sent, paths);
        Assert.Equal(sent.Length, ends.Count);
    }

    [Fact]
    public void Failures_come_as_the_end_of_the_stream()
    {
        Web.Use(new Server(async (request, abort) => request.RequestUri!.AbsolutePath switch
        {
            "/slow" => await Task.Delay(10_000, abort).ContinueWith<HttpResponseMessage>(_ => throw new OperationCanceledException(abort)),
            "/broken" => throw new HttpRequestException("cut"),
            "/endless" => new(HttpStatusCode.OK) { Content = new StringContent("12345") },
            _ => new(HttpStatusCode.NotFound) { Content = new StringContent("{}") },
        }));
        Listen(Web.Send(new(HttpMethod.Get, "http://server/missing")));
        Listen(Web.Send(new(HttpMethod.Get, "http://server/broken")));
        // The body has five bytes, one more than allowed.
        Listen(Web.Send(new(HttpMethod.Get, "http://server/endless") { MostBytes = 4 }));
        Listen(Web.Send(new(HttpMethod.Get, "http://server/slow") { TimeLimit = TimeSpan.FromSeconds(0.05) }));
        Listen(Web.Send(new(HttpMethod.Get, "no address")));
        game.Run(2);
        // The order is that of the calls, although the slow one fails only after its limit. A 404
        // keeps its status and text, while a call without a usable reply has status 0 and no text.
        Assert.Equal(["WebFailure 404 {}", "WebFailure 0 ", "WebFailure 0 ", "TimeoutException", "InvalidOperationException"], ends);
    }

    [Fact]
    public void Nobody_listening_breaks_the_call_off()
    {
        var broken = new TaskCompletionSource();
        Web.Use(new Server(async (request, abort) =>
        {
            // Calls of earlier tests may still be on their way.
            if (request.RequestUri!.AbsolutePath != "/held")
                return new(HttpStatusCode.NotFound);
            // The answer waits for its own cancellation, so the task completes only if the call is
            // really broken off.
            abort.Register(broken.SetResult);
            await broken.Task;
            throw new OperationCanceledException(abort);
        }));
        var stream = Web.Send(new(HttpMethod.Get, "http://server/held"));
        var first = Listen(stream);
        var second = Listen(stream);
        first.Dispose();
        // One listener is left, so the call has to go on.
        Assert.False(broken.Task.IsCompleted);
        second.Dispose();
        game.Run(2);
        Assert.True(broken.Task.IsCompleted);
        // Those who have stopped listening aren't told of the end either.
        Assert.Empty(ends);
    }

    [Fact]
    public void Progress_is_told_once_a_frame_until_the_network_goes()
    {
        bool hasNetwork = true;
        var shares = new List<float>();
        Web.Use(new Server((_, _) => Task.FromResult(new HttpResponseMessage { Content = new ByteArrayContent(new byte[100_000]) })), () => hasNetwork);
        Listen(Web.Send(new(HttpMethod.Get, "http://server/") { Progress = shares.Add }));
        game.Run(3);
        // The whole body is there by the first report, so three frames bring a single 1.
        Assert.Equal([1], shares);

        var never = new TaskCompletionSource<HttpResponseMessage>();
        // The next answer never comes, so the frames have to go on without waiting for it.
        game.Host.WaitsForBackground = false;
        Web.Use(new Server((_, abort) => never.Task.WaitAsync(abort)), () => hasNetwork);
        Listen(Web.Send(new(HttpMethod.Get, "http://server/") { Progress = shares.Add }));
        game.Run(3);
        hasNetwork = false;
        game.Run(3);
        // Three frames without a byte add three zeros. Once the network is gone the call fails,
        // and the last three frames add none.
        Assert.Equal([1, 0, 0, 0], shares);
        Assert.Equal("WebFailure 0 ", ends[^1]);
    }

    /// <summary>Over a real connection, since there .NET follows the redirects.</summary>
    [Fact]
    public void Five_redirects_are_followed_and_no_sixth()
    {
        string address = "";
        using var server = FreePort.Open(port =>
        {
            address = $"http://127.0.0.1:{port}/";
            var listener = new HttpListener { Prefixes = { address } };
            listener.Start();
            return listener;
        });
        // Disposing the listener ends this loop, by its condition or by an exception from
        // GetContext that stays in the dropped task.
        _ = Task.Run(() =>
        {
            while (server.IsListening)
            {
                var context = server.GetContext();
                // The path is the number of redirects left: /5 leads through /4, /3, /2 and /1 to
                // /0, which answers with the content type it received. That shows that the header
                // has survived the way.
                int left = int.Parse(context.Request.Url!.AbsolutePath[1..]);
                if (left > 0)
                    context.Response.Redirect($"{address}{left - 1}");
                else
                    context.Response.OutputStream.Write(Encoding.UTF8.GetBytes(context.Request.ContentType!));
                context.Response.Close();
            }
        });
        Web.UseNetwork();
        foreach (int redirects in new[] { 5, 6 })
            Listen(Web.Send(new(HttpMethod.Get, $"{address}{redirects}") { Headers = { ["Content-Type"] = "application/json" } }));
        game.Run(2);
        // The space at the end of the first stands before the missing etag.
        Assert.Equal(["200 application/json ", "WebFailure 0 "], ends);
    }

    IDisposable Listen(Observable<WebReply> stream) => stream.Subscribe(
        reply => ends.Add($"{reply.Status} {reply.Text} {reply.Headers.GetValueOrDefault("etag")}"),
        result =>
        {
            // Breaking off one's own subscription doesn't come through here; only the stream's end
            // does.
            if (result.IsFailure)
                ends.Add(result.Exception is WebFailure failure ? $"WebFailure {failure.Status} {failure.Reply?.Text}" : result.Exception.GetType().Name);
        });

    sealed class Server(Func<HttpRequestMessage, CancellationToken, Task<HttpResponseMessage>> answer) : HttpMessageHandler
    {
        public int Calls { get; private set; }

        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken abort)
        {
            // Counted before the answer is asked for, so calls that fail count as well.
            Calls++;
            return answer(request, abort);
        }
    }
}
