/*
 * Carries one call from the first listener to its single end, a reply or a failure. Run has
 * Exchange do the sending and reading in the background, then passes the outcome to Succeed or
 * Fail. For calls with Progress, Watch meanwhile posts itself again and again to report the share
 * read and to notice a lost network. Whichever of Succeed, Fail and Dispose comes first sets
 * isOver, which silences the others.
 */
namespace Tessaron.Engine;

using R3;

/// <summary>One call under way. Disposing it breaks it off.</summary>
sealed class WebExchange : IDisposable
{
    /// <summary>Begins one exchange after the other, so that a server inside the program hears equal runs in equal order.</summary>
    static readonly TaskFactory inOrder = new(new ConcurrentExclusiveSchedulerPair().ExclusiveScheduler);

    readonly WebCall call;
    readonly Observer<WebReply> listener;
    readonly CancellationTokenSource end = new();
    /// <summary>
    /// Written by ReadBody in the background and read by Watch, hence volatile.
    /// </summary>
    volatile float share;
    bool isOver;

    public WebExchange(WebCall call, Observer<WebReply> listener)
    {
        (this.call, this.listener) = (call, listener);
        // Servers hear of nothing that may still get lost.
        Storage.WhenSettled(() => _ = Run());
        if (call.Progress != null)
            MainThread.Post(Watch);
    }

    public void Dispose()
    {
        if (isOver)
            return;
        isOver = true;
        end.Cancel();
    }

    async Task Run()
    {
        if (isOver)
            return;
        try
        {
            // The time limit starts here, so waiting for storage doesn't count towards it.
            end.CancelAfter(call.TimeLimit);
            Succeed(await Background.Track(inOrder.StartNew(Exchange).Unwrap()));
        }
        catch (DiskFullException)
        {
            // Stops the clock while waiting for room. The source isn't disposed, because the next
            // Run sends the call anew with it and a full time limit.
            end.CancelAfter(Timeout.InfiniteTimeSpan);
            Storage.Files.WaitForRoom(() => _ = Run());
            return;
        }
        catch (OperationCanceledException)
        {
            // A cancellation by Dispose lands here too, but isOver is set by then and Fail does
            // nothing.
            Fail(new TimeoutException($"There was no answer within {call.TimeLimit.TotalSeconds} seconds."));
        }
        catch (Exception exception) when (exception is HttpRequestException or IOException)
        {
            Fail(new WebFailure(exception.Message, null, exception));
        }
        catch (Exception exception)
        {
            Fail(exception);
        }
        end.Dispose();
    }

    void Watch()
    {
        if (isOver)
            return;
        if (Web.HasNetwork)
        {
            call.Progress!(share);
            MainThread.Post(Watch);
            return;
        }
        end.Cancel();
        Fail(new WebFailure("The network is gone."));
    }

    void Succeed(WebReply reply)
    {
        if (isOver)
            return;
        // Set before the listener is called, so that a Dispose from within its handlers doesn't
        // cancel a finished exchange.
        isOver = true;
        LogEnd($"{reply.Status}, {reply.Body.Length} bytes");
        // Watch may have missed the last bytes, and share stays 0 for a reply of unknown length,
        // so the full 1 is reported here.
        if (call.Progress != null)
            Guard.Run(1f, call.Progress);
        listener.OnNext(reply);
        listener.OnCompleted();
    }

    void Fail(Exception exception)
    {
        if (isOver)
            return;
        isOver = true;
        LogEnd(exception.Message);
        listener.OnCompleted(Result.Failure(exception));
    }

    /// <summary>Without query, headers and bodies: they carry passwords.</summary>
    void LogEnd(string result) => Log.Info($"{call.Method} {call.Address.Split('?')[0]}: {result}");

    /// <summary>
    /// Continuations after each await return to the exclusive scheduler: exchanges overlap while
    /// they wait, but their code runs one piece at a time.
    /// </summary>
    async Task<WebReply> Exchange()
    {
        // .NET takes "Content-Type" only together with contents, be they empty.
        using var request = new HttpRequestMessage(call.Method, call.Address) { Content = new ByteArrayContent(call.Body) };
        // Request headers refuse names that belong to contents, such as "Content-Type"; those go
        // to the contents instead.
        foreach (var (name, value) in call.Headers)
            if (!request.Headers.TryAddWithoutValidation(name, value))
                request.Content.Headers.TryAddWithoutValidation(name, value);
        // Returns once the headers are there, so that ReadBody can count the bytes as they come.
        using var response = await Web.Client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, end.Token);
        // A redirect still seen here is one the handler didn't follow, as when its limit is
        // reached. A 304 without a location passes as a reply.
        if (response.Headers.Location != null && (int)response.StatusCode is >= 300 and < 400)
            throw new WebFailure("The server sends the call on and on.");

        var reply = new WebReply((int)response.StatusCode, ReadHeaders(response), await ReadBody(response.Content));
        return reply.Status < 400 ? reply : throw new WebFailure($"{reply.Status} {response.ReasonPhrase}", reply);
    }

    async Task<byte[]> ReadBody(HttpContent content)
    {
        long? length = content.Headers.ContentLength;
        await using var source = await content.ReadAsStreamAsync(end.Token);
        var body = new MemoryStream();
        var buffer = new byte[32 * 1024];
        for (int count; (count = await source.ReadAsync(buffer, end.Token)) > 0;)
        {
            // Checked before writing, and by the bytes that really came, not by the announced
            // length.
            if (body.Length + count > call.MostBytes)
                throw new WebFailure("The reply is longer than anybody would send.");
            body.Write(buffer, 0, count);
            share = length > 0 ? Math.Min(1, (float)body.Length / length.Value) : 0;
        }
        return body.ToArray();
    }

    static Dictionary<string, string> ReadHeaders(HttpResponseMessage response)
    {
        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        // Several values of one header are joined into one text.
        foreach (var (name, values) in response.Headers.NonValidated.Concat(response.Content.Headers.NonValidated))
            headers[name] = values.ToString();
        return headers;
    }
}
