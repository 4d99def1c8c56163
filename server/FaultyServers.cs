namespace Tessaron.Server;

using System.Globalization;
using System.Net;

/// <summary>Spoils chosen calls, to see what players see then. All others go to the usual servers.</summary>
public class FaultyServers(HttpMessageHandler usual) : DelegatingHandler(usual)
{
    readonly Dictionary<string, (Func<CancellationToken, Task<HttpResponseMessage?>> Answer, bool IsOnce, bool IsHeard)> faults = [];

    /// <summary>How often calls are still answered as usual before their fault comes.</summary>
    readonly Dictionary<string, int> spared = [];

    bool isGone;

    public bool HasNetwork
    {
        get => field && !isGone;
        set;
    } = true;

    /// <param name="call">The end of its address, as in "login" or "rivals/list".</param>
    /// <param name="answer">Nothing lets the usual servers answer after all.</param>
    /// <param name="isHeard">The usual servers still do what the call asks for.</param>
    public void Spoil(string call, Func<CancellationToken, Task<HttpResponseMessage?>> answer, bool isOnce = false, bool isHeard = false) =>
        faults[call] = (answer, isOnce, isHeard);

    public void AnswerAsUsual(string call) => faults.Remove(call);

    /// <summary>
    /// Takes faults from a file. Each line names a call, what happens to it, and whether always, or not before some have gone well:
    /// <code>
    /// login     gone                # the network is gone until the next call
    /// accept    lost                # the same, but the servers have heard the call and do what it asks for
    /// time      slow 5              # takes so many seconds longer
    /// rank      400 40001 always    # is refused with this status and this code
    /// list      gone after 2
    /// state     says {"status":"FAILED"}  # is answered with this, written without blanks
    /// </code>
    /// </summary>
    /// <exception cref="FormatException">Names the line that can't be read.</exception>
    public void Load(string path)
    {
        foreach (var (index, line) in File.ReadLines(path).Index())
        {
            string[] words = line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0)
                continue;
            bool isAlways = words is [_, .., "always"];
            if (words is [var call, .. var fault, "after", var text] && int.TryParse(text, CultureInfo.InvariantCulture, out int count))
            {
                spared[call] = count;
                words = [call, .. fault];
            }
            string[] kind = isAlways ? words[1..^1] : words[1..];
            Spoil(words[0], ReadFault(kind) ?? throw new FormatException($"{path}({index + 1}): \"{line}\" is no fault."), !isAlways, kind is ["lost"]);
        }
    }

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken abort)
    {
        isGone = false;
        string address = request.RequestUri!.AbsolutePath;
        if (faults.Keys.FirstOrDefault(end => address.EndsWith($"/{end}", StringComparison.Ordinal)) is not { } call)
            return await base.SendAsync(request, abort);
        if (spared.GetValueOrDefault(call) > 0)
        {
            spared[call]--;
            return await base.SendAsync(request, abort);
        }
        var fault = faults[call];
        if (fault.IsOnce)
            faults.Remove(call);
        if (fault.IsHeard)
            await base.SendAsync(request, abort);
        return await fault.Answer(abort) ?? await base.SendAsync(request, abort);
    }

    Func<CancellationToken, Task<HttpResponseMessage?>>? ReadFault(string[] words)
    {
        switch (words)
        {
            case ["gone"] or ["lost"]:
                return LoseNetwork;
            case ["slow", var text] when double.TryParse(text, CultureInfo.InvariantCulture, out double seconds):
                return async abort =>
                {
                    await Task.Delay(TimeSpan.FromSeconds(seconds), abort);
                    return null;
                };
            case [var status, var code] when int.TryParse(status, out int number) && int.TryParse(code, out _):
                return _ => Task.FromResult<HttpResponseMessage?>(new((HttpStatusCode)number) { Content = new StringContent($$"""{"errCode":{{code}}}""") });
            case ["says", var data]:
                return _ => Task.FromResult<HttpResponseMessage?>(new() { Content = new StringContent($$"""{"data":{{data}}}""") });
            default:
                return null;
        }
    }

    Task<HttpResponseMessage?> LoseNetwork(CancellationToken abort)
    {
        isGone = true;
        throw new HttpRequestException("The network is gone.");
    }
}
