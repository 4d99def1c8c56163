/*
 * Checks that overlapping calls to JsonServer and ServerFile don't hold each other up: slow work,
 * bodies without an end, callers who leave, and callers who wait for their turn at the file. Each
 * test that needs the server first registers its calls in the shared CallTable and then sends
 * requests with Ask. Events fix the order of the steps where it matters, and time limits turn most
 * deadlocks into failures.
 */
namespace Tessaron.Tests;

using System.IO.Pipelines;
using Tessaron.Engine;
using Tessaron.Server;

public sealed class JsonServerTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly CallTable calls = new();
    readonly ServerFile file;
    readonly JsonServer server;

    /// <summary>
    /// The last argument hands a token back as it is, so whatever Ask puts into the Auth header
    /// serves as the player.
    /// </summary>
    public JsonServerTests()
    {
        file = new(Path.Combine(folder.Path, "server.db"), new TestClock());
        server = new("key", calls, file, new(), token => token);
    }

    /// <summary>
    /// The file has to be closed before the folder it lies in is removed.
    /// </summary>
    public void Dispose()
    {
        file.Dispose();
        folder.Dispose();
    }

    [Fact]
    public async Task Whoever_looks_at_a_ranking_doesnt_wait_for_a_crowd_of_backups()
    {
        using var isSeen = new ManualResetEventSlim();
        // The outer function is the slow work, and the function it returns makes the reply. The
        // work waits until the ranking has been answered, so if backups held up the ranking, the
        // wait would run out after 20 seconds and fail.
        calls.AfterWork("POST /backups", CallTable.Caller.Player, _ =>
        {
            Assert.True(isSeen.Wait(TimeSpan.FromSeconds(20)));
            return () => new JsonMap();
        });
        calls.ForPlayers("POST /ranking", _ => new JsonMap());
        List<Task> backups = [.. Enumerable.Range(0, 3).Select(i => Task.Run(() => Ask("backups", $"{i}")))];
        await Ask("ranking", "anna");
        isSeen.Set();
        // Awaiting the backups brings their failed assertions into the test.
        await Task.WhenAll(backups);
    }

    [Fact]
    public async Task A_backup_gets_in_however_many_others_never_end()
    {
        calls.AfterWork("POST /backups", CallTable.Caller.Player, _ => () => new JsonMap(), CallTable.UsualLength * 2);
        // Nobody writes to these pipes or completes them, so reading such a body never ends. The
        // tasks are dropped on purpose, and the 601st call has to get through.
        for (int i = 0; i < 600; i++)
            _ = Ask("backups", $"eve{i}", new StreamContent(new Pipe().Reader.AsStream()));
        await Ask("backups", "anna").WaitAsync(TimeSpan.FromSeconds(60));
    }

    /// <summary>Anybody can ask and leave a thousand times a second.</summary>
    [Fact]
    public async Task Nobody_works_for_those_who_have_left()
    {
        int answers = 0;
        calls.ForPlayers("POST /time", _ => new JsonMap { ["count"] = ++answers });
        using var leaving = new CancellationTokenSource();
        using ManualResetEventSlim begin = new(), end = new();
        // This change holds the turn at the file from begin until end, so that no call can be
        // answered before its caller has left.
        var first = Task.Run(() => file.ChangeInTurn(() =>
        {
            begin.Set();
            end.Wait();
            return 0;
        }));
        begin.Wait();
        // ToList sends all 400 calls now. Without it they would start only at WhenAll, after the
        // token was cancelled, and none would ever have waited.
        var asked = Enumerable.Range(0, 400).Select(_ => Ask("time", "eve", abort: leaving.Token)).ToList();
        await leaving.CancelAsync();
        // The turn is given up only after the cancelling. Each call that still ran its handler
        // would raise answers above 0.
        end.Set();
        await first;
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => Task.WhenAll(asked));
        Assert.Equal(0, answers);
    }

    /// <summary>A game begins one call after the other. If the first one in the row could only go on there, a tool that looks into the file would stop both for ever.</summary>
    [Fact]
    public async Task Whoever_has_the_turn_needs_nobody_to_go_on()
    {
        // This scheduler runs one task at a time, like a game that begins its calls one after the
        // other.
        var inOrder = new TaskFactory(new ConcurrentExclusiveSchedulerPair().ExclusiveScheduler);
        // It can only be closed when its turn comes.
        var file = new ServerFile(Path.Combine(folder.Path, "other.db"), new TestClock());
        using ManualResetEventSlim begin = new(), next = new(), end = new();
        var first = Task.Run(() => file.Change(() =>
        {
            begin.Set();
            return end.Wait(TimeSpan.FromSeconds(20));
        }));
        begin.Wait();
        // This call queues behind first, and then look blocks the scheduler's one place while it
        // waits for the file. If call had to come back to the scheduler to use its turn, look
        // would wait for call and call for look.
        var call = inOrder.StartNew(() => file.ChangeInTurn(() => true)).Unwrap();
        var look = inOrder.StartNew(() =>
        {
            next.Set();
            return file.Change(() => true);
        });
        // Only once look occupies the scheduler may first let go, or the deadlock could be missed.
        next.Wait();
        end.Set();
        Assert.DoesNotContain(false, await Task.WhenAll(first, call, look).WaitAsync(TimeSpan.FromSeconds(20)));
        file.Dispose();
    }

    /// <summary>
    /// A reply without success throws here, so awaiting the task is the check. The address has no
    /// server behind it, as the request is handed over directly.
    /// </summary>
    async Task Ask(string call, string player, HttpContent? body = null, CancellationToken abort = default)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, $"http://server/prod/{call}") { Headers = { { "Auth", player } }, Content = body };
        using var reply = await server.Answer(request, abort);
        Assert.True(reply.IsSuccessStatusCode);
    }
}
