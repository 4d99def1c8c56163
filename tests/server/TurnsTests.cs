/*
 * Tests who comes next when many calls wait: Turns decides between callers, CommonTurn between
 * kinds of calls, and Outcome and SharedAnswers wake or serve those who wait for a result. Most
 * tests work alike. One call holds the only turn while the others line up, then it is let go, and
 * the order in which the others ran is compared. The calls note their names in a plain list, which
 * works because they run one at a time.
 */
namespace Tessaron.Tests;

using System.Diagnostics;
using Tessaron.Server;

public sealed class TurnsTests
{
    [Fact]
    public async Task Whoever_asks_once_waits_for_one_call_of_somebody_who_asks_all_the_time()
    {
        var turns = new Turns(1);
        // Holds the first call until everybody has lined up. Without it the early calls would be
        // done before there was anything to choose.
        var first = new TaskCompletionSource();
        var order = new List<string>();
        List<Task> calls = [turns.Take("eve", async () =>
        {
            await first.Task;
            return 0;
        })];
        foreach (string caller in new[] { "eve", "eve", "eve", "anna", "ben" })
            calls.Add(turns.Take(caller, () =>
            {
                order.Add(caller);
                // Ben's call fails after noting its name. The failure must reach only whoever
                // awaits it, and the turn must still pass on.
                return caller == "ben" ? throw new InvalidOperationException() : 0;
            }));
        first.SetResult();
        // WhenAll waits for the rest even when one has failed, so the order is complete
        // afterwards.
        await Assert.ThrowsAsync<InvalidOperationException>(() => Task.WhenAll(calls));
        Assert.Equal(["eve", "anna", "ben", "eve", "eve"], order);
        // A failed call must not use up the turn or shut its caller out.
        Assert.Equal(1, await turns.Take("ben", () => 1));
    }

    [Fact]
    public async Task Whoever_asks_now_and_then_comes_before_a_crowd_that_asks_all_the_time()
    {
        var turns = new Turns(1);
        var first = new TaskCompletionSource<int>();
        var order = new List<string>();
        // Makes Anna known before the crowd comes, and accounts for the first "anna" in the
        // expected order.
        await Ask("anna");
        // Anna lines up last, behind twenty callers who ask for the first time, and must still be
        // next.
        List<Task> calls = [turns.Take("eve", () => first.Task), .. Enumerable.Range(0, 20).Select(i => Ask($"eve{i}")), Ask("anna")];
        first.SetResult(0);
        await Task.WhenAll(calls);
        Assert.Equal(["anna", "anna", "eve0", "eve1"], order[..4]);

        Task Ask(string caller) => turns.Take(caller, () =>
        {
            order.Add(caller);
            return 0;
        });
    }

    /// <summary>Players back up what they have drawn, and a minute later what they have drawn then. New accounts can be had by the thousand.</summary>
    [Theory]
    [InlineData("eve ivy eve ivy eve ivy anna", false, "anna eve ivy anna")]
    [InlineData("anna anna anna", true, "anna eve ivy anna")]
    public async Task Whoever_has_just_asked_comes_before_a_crowd_that_has_asked_more_or_is_new(string earlier, bool isNew, string expected)
    {
        // Two hours ago, in the ticks of the stopwatch: 7200 seconds times the ticks in a second.
        long past = Stopwatch.GetTimestamp() - 7200 * Stopwatch.Frequency;
        var turns = new Turns(1, counted: 3);
        var first = new TaskCompletionSource<int>();
        var order = new List<string>();
        foreach (string caller in earlier.Split(' '))
            await Ask(caller);
        // The earlier calls only build up what is known of the callers, and their order doesn't
        // matter.
        order.Clear();
        // The caller without a name only holds the turn and notes nothing. Anna asks last and
        // twice: her first call must come before the crowd, her second only after it.
        List<Task> calls = [turns.Take("", () => first.Task), Ask("eve"), Ask("ivy"), Ask("anna"), Ask("anna")];
        first.SetResult(0);
        await Task.WhenAll(calls);
        Assert.Equal(expected, string.Join(' ', order));

        Task Ask(string caller) => turns.Take(
            caller,
            () =>
            {
                order.Add(caller);
                return Task.FromResult(0);
            },
            since: isNew && caller != "anna" ? Stopwatch.GetTimestamp() : past);
    }

    /// <summary>Or those who have had their accounts for an hour would all come ten times first.</summary>
    [Fact]
    public async Task New_players_dont_wait_until_everybody_has_had_all_turns()
    {
        long now = Stopwatch.GetTimestamp(), past = now - 7200 * Stopwatch.Frequency;
        var turns = new Turns(1, counted: 10);
        var first = new TaskCompletionSource<int>();
        var order = new List<string>();
        string[] crowd = ["eve", "ivy"];
        // Anna stands third in line, with twenty more calls of the two older accounts behind her.
        List<Task> calls = [turns.Take("", () => first.Task), .. crowd.Select(caller => Ask(caller, past)), Ask("anna", now), .. Enumerable.Range(0, 10).SelectMany(_ => crowd).Select(caller => Ask(caller, past))];
        first.SetResult(0);
        await Task.WhenAll(calls);
        // At most six of the 22 other calls may come before hers.
        Assert.InRange(order.IndexOf("anna"), 0, 6);

        Task Ask(string caller, long since) => turns.Take(
            caller,
            () =>
            {
                order.Add(caller);
                return Task.FromResult(0);
            },
            since);
    }

    [Fact]
    public async Task Calls_that_came_while_nobody_waited_are_not_held_against_their_kind()
    {
        var turn = new CommonTurn();
        CommonTurn.Kind slow = new(), quick = new();
        var order = new List<string>();
        List<Task> calls = [];
        // Nobody else waits during these 100 milliseconds, so they must not count against the slow
        // kind later.
        await turn.Take(slow, () =>
        {
            Thread.Sleep(100);
            return 0;
        });
        // A third kind holds the turn while the others line up within its call, so neither of the
        // compared kinds gains or loses by it.
        await turn.Take(new CommonTurn.Kind(), () =>
        {
            calls = [.. Enumerable.Range(0, 20).Select(_ => Ask(quick, "quick")), Ask(slow, "slow")];
            return 0;
        });
        await Task.WhenAll(calls);
        // The slow call lined up behind twenty quick ones and is second. Had its earlier time
        // counted, more quick ones would have gone first.
        Assert.Equal(["quick", "slow", "quick"], order[..3]);

        Task Ask(CommonTurn.Kind kind, string name) => turn.Take(kind, () =>
        {
            order.Add(name);
            return 0;
        });
    }

    /// <summary>Rankings, friends and defence logs: with a hundred who ask for them, and strangers, everybody would wait for many seconds.</summary>
    [Fact]
    public async Task Long_lists_for_players_get_more_time_than_what_strangers_ask()
    {
        var turn = new CommonTurn();
        var calls = new CallTable();
        calls.Slow("GET /list", CallTable.Caller.Player, _ => 0);
        var order = new List<string>();
        List<Task> asked = [];
        await turn.Take(new CommonTurn.Kind(), () =>
        {
            // The two kinds line up in turns with strangers first, so plain order would give ten
            // of each among the first twenty.
            asked = [.. Enumerable.Range(0, 20).SelectMany(_ => new[] { Ask(turn.OfStrangers, "stranger"), Ask(calls.Find("GET /list")!.Kind!, "player") })];
            return 0;
        });
        await Task.WhenAll(asked);
        // At least 12 of the first 20 must be for players, so half isn't enough.
        Assert.InRange(order.Take(20).Count(name => name == "player"), 12, 20);

        Task Ask(CommonTurn.Kind kind, string name) => turn.Take(kind, () =>
        {
            order.Add(name);
            // Gives both kinds calls of the same length, so that the time each kind gets can be
            // read from the number of its calls.
            Thread.Sleep(5);
            return 0;
        });
    }

    /// <summary>Each thread has a row of its own, to which the others come only when there is nothing else to do.</summary>
    [Fact]
    public async Task Whoever_has_waited_goes_on_though_a_crowd_keeps_all_threads_busy()
    {
        var outcome = new Outcome<int>();
        using var isHeard = new ManualResetEventSlim();
        bool isOver = false;
        // Runs up to its await at once, so somebody is already waiting when the outcome is found.
        _ = Hear();
        // Far more items than threads, and each one adds its successor, so the pool doesn't run
        // out of work until isOver is set.
        for (int i = 0; i < 50 * Environment.ProcessorCount; i++)
            Add();
        bool isInTime = await Task.Run(() =>
        {
            _ = outcome.Find(() => Task.FromResult(0));
            // Blocks the very thread that found the outcome. If the waiting one had been put into
            // this thread's own row, the thread couldn't get to it, and the busy others wouldn't
            // either.
            return isHeard.Wait(TimeSpan.FromSeconds(5));
        });
        // Set before the check, so that the crowd ends even if the test fails.
        Volatile.Write(ref isOver, true);
        Assert.True(isInTime);

        async Task Hear()
        {
            // Goes on in the thread pool and not in a context of the test, as the pool's order is
            // what is tested.
            await outcome.Await().ConfigureAwait(false);
            isHeard.Set();
        }

        void Add() => ThreadPool.UnsafeQueueUserWorkItem(_ =>
        {
            Thread.Sleep(1);
            if (!Volatile.Read(ref isOver))
                Add();
        }, null);
    }

    [Fact]
    public async Task A_crowd_that_waits_for_the_same_page_waits_for_it_once()
    {
        var answers = new SharedAnswers<int>();
        using var end = new ManualResetEventSlim();
        int count = 0;
        // Keeps the answers busy until the end is set, so that the twenty questions for the page
        // come together before it is made.
        List<Task<int>> asked = [answers.Ask("first", () =>
        {
            end.Wait();
            return 0;
        })];
        for (int i = 0; i < 20; i++)
            asked.Add(answers.Ask("page", () => ++count));
        end.Set();
        await Task.WhenAll(asked);
        Assert.Equal(1, await asked[^1]);
        // Asked after the shared answer was given, the page is made anew: only those who wait
        // together share it, and it isn't kept.
        Assert.Equal(2, await answers.Ask("page", () => ++count));
    }
}
