/*
 * Sends calls twice, spoils their bodies, kills the process that serves them and offers folders
 * that can't be used, and checks that data and other players come through. SampleCalls supplies
 * good bodies, with Anna as the sender and Ben as the one who must not suffer; Spoil and SpoilText
 * turn such a body into a bad one. Dump gives the stored data as text, so two dumps show whether a
 * call has changed anything. The spoilt bodies come from random numbers with a fixed seed, so a
 * failing one comes again in the next run.
 */
namespace Tessaron.Tests;

using System.Diagnostics;
using System.Text;
using Tessaron.Engine;
using Tessaron.Network;
using Tessaron.Server;
using Xunit.Abstractions;

/// <summary>Lost answers, killed programs and strangers.</summary>
[Collection("game")]
public sealed class RobustnessTests(ITestOutputHelper output)
{
    /// <summary>
    /// Values of a wrong type, size or content for whatever field they land in. The tests share
    /// these objects: Spoil puts one in just before it writes the text, and so never changes it.
    /// </summary>
    static readonly object?[] nonsense =
    [
        null, true, -1, 0, 1e300, long.MaxValue, int.MinValue, "", "x", "'; DROP TABLE players; --", "../../../etc/passwd", "\u0000", "{}", "[7]", """{"deck":[null]}""",
        """{"dcd":{"omss":[1]}}""", new string('y', 5000), new JsonMap(), new[] { "a" }, new object?[] { null }, new[] { new JsonMap() },
    ];

    [Fact]
    public void Each_call_with_a_body_has_a_sample()
    {
        using var server = new ServerTalk();
        // Needed only for the names of its calls.
        using var asked = new InsideServers("", server.Clock);
        var samples = new SampleCalls(server).All.Select(sample => sample.Call).Concat(SampleCalls.Unrepeatable);
        // Both sides are sorted and compared one by one. A POST call without a sample fails here,
        // and so does a sample that comes twice or has no call. Whoever adds such a call must
        // therefore add a sample, and the tests below then cover it.
        Assert.Equal(asked.GameCalls.Names.Where(call => call.StartsWith("POST ", StringComparison.Ordinal)).Order(), samples.Order());
    }

    [Fact]
    public void Questions_change_nothing()
    {
        using var server = new ServerTalk();
        var samples = new SampleCalls(server);
        // After the whole row of changes Anna is gone, as the end of the next test shows. The last
        // one is left out here, so that her token still has an owner when the questions come.
        foreach (var (call, body, hasToken) in samples.Changes.SkipLast(1))
            server.Get(call, body, hasToken ? samples.Anna.Token : null);
        string before = samples.Dump();
        // The dump from before the first question serves for the whole row, and the message names
        // the first call that leaves another one.
        foreach (var (call, body, hasToken) in samples.Questions)
        {
            server.Get(call, body, hasToken ? samples.Anna.Token : null);
            Assert.True(before == samples.Dump(), $"{call} changed something.");
        }
    }

    [Fact]
    public void Each_change_counts_once_however_often_it_is_sent()
    {
        using var server = new ServerTalk();
        var samples = new SampleCalls(server);
        // The order counts, as a change starts from what those before it have left.
        foreach (var (call, body, hasToken) in samples.Changes)
        {
            string before = samples.Dump();
            string answer = Json.Write(server.Get(call, body, hasToken ? samples.Anna.Token : null));
            string once = samples.Dump();
            Assert.True(answer == Json.Write(server.Get(call, body, hasToken ? samples.Anna.Token : null)), $"{call} was answered in another way.");
            Assert.True(once == samples.Dump(), $"{call} counted twice.");
            // A sample that changes nothing would prove nothing when it is sent twice. Two calls
            // are let off this check.
            Assert.True(before != once || call is "POST /ow/reward/receive" or "POST /friends/requests/delete", $"{call} changed nothing.");
        }
        // Only the table of those who are gone may still name her.
        Assert.DoesNotContain(samples.Anna.Id, samples.Dump().Replace($"deleted{Environment.NewLine}{samples.Anna.Id}|", "", StringComparison.Ordinal));
    }

    [Fact]
    public void Strangers_can_send_what_they_like()
    {
        const int Bodies = 10_000;
        using var server = new ServerTalk();
        var samples = new SampleCalls(server);
        // Ben's data, to be compared at the end: calls with Anna's token must not touch it.
        string bystander = samples.Dump(samples.Ben.Id);
        // Once her account was deleted, Anna's token would be worth nothing, and the bodies after
        // that would test only the refusal.
        var calls = samples.All.Where(sample => sample.Call != "POST /account/delete").ToList();
        var random = new Random(7);
        int refused = 0;
        for (int i = 0; i < Bodies; i++)
        {
            var (call, body, hasToken) = calls[random.Next(calls.Count)];
            // One in 20 of the calls that need a token gets one that belongs to nobody.
            string? token = !hasToken ? null : random.Next(20) == 0 ? "somebody" : samples.Anna.Token;
            object answer = server.Send(call, Spoil(body, random), token);
            // Either a map or a refusal that begins with 400, 401 or 404. Other codes, such as
            // 500, fail the test.
            Assert.True(answer is JsonMap || (string)answer is ['4', '0', '0' or '1' or '4', ..], $"{call}: {answer}");
            refused += answer is string ? 1 : 0;
        }
        Assert.Equal(bystander, samples.Dump(samples.Ben.Id));
        // From 3333 to 9500. Fewer refusals would mean that the bodies are hardly spoilt, more
        // that hardly one gets past the first checks.
        Assert.InRange(refused, Bodies / 3, Bodies * 19 / 20);
        output.WriteLine($"{refused} of {Bodies} were refused.");
    }

    /// <summary>Others see baskets and points that no game would send.</summary>
    [Fact]
    public void What_strangers_leave_behind_harms_nobody()
    {
        using var server = new ServerTalk();
        var samples = new SampleCalls(server);
        var (anna, ben) = (samples.Anna, samples.Ben);
        // Ben's lists of friends below then have Anna in them.
        server.Get("POST /friends/requests/accept", new JsonMap { ["fid"] = ben.Id }, anna.Token);
        Enter(ben.Token, 0);
        string[] texts = ["null", "{}", """{"deck":null,"a":null,"dcd":null,"dwl":null,"potent":null}""", """{"deck":[null],"a":[null],"dcd":{"omss":null},"potent":[null]}"""];
        foreach (string text in texts)
            foreach (int points in new[] { int.MinValue, int.MaxValue })
            {
                var basket = new JsonMap { ["deck"] = text, ["cid"] = -1, ["clv"] = points, ["potent"] = text };
                // Ask lets the server refuse this basket or take it. Whatever it has kept, Ben's
                // calls further down go through Get and must be answered.
                server.Ask("POST /users/deck/update", basket, anna.Token);
                server.Ask("POST /pvp/deck/update", new JsonMap { ["deck"] = basket }, anna.Token);
                Enter(anna.Token, points);
                server.Get("POST /pvp/entry", new JsonMap { ["rival"] = ben.Id, ["league"] = "Bronze", ["time"] = points, ["bc"] = points }, anna.Token);
                server.Get("POST /users/deck/get", new JsonMap { ["fid"] = anna.Id }, ben.Token);
                server.Get("GET /friends/list", null, ben.Token);
                // One body serves these five calls, so it has fields that not each of them needs.
                foreach (string call in new[] { "rivals", "rivals/friends", "rivals/list", "leagues/ranking", "results/list" })
                    server.Get($"POST /pvp/{call}", new JsonMap { ["rival"] = anna.Id, ["pc"] = "Bronze", ["list"] = Array.Empty<string>(), ["exc"] = Array.Empty<string>(), ["isPrev"] = false }, ben.Token);
            }

        void Enter(string token, int points) =>
            server.Get("POST /pvp/users/update", new JsonMap { ["pc"] = "Bronze", ["pp"] = points, ["rf"] = true, ["dm"] = false }, token);
    }

    [Fact]
    public void Strangers_can_send_the_linkage_what_they_like()
    {
        using var server = new ServerTalk(ServerConfig.InvokeUrlKind.Cooperation);
        // The same map creates the account and logs in with it.
        var account = new JsonMap { ["appId"] = 301, ["userId"] = "7", ["name"] = "Anna", ["passwd"] = "secret" };
        server.Get("POST /user/create", account);
        string token = (string)server.Get("POST /login", account)["token"]!;
        var target = new JsonMap { ["target"] = new JsonMap { ["appId"] = 201, ["userId"] = "8" } };
        var missions = new[] { new JsonMap { ["type"] = 11, ["id"] = 1, ["deadline"] = long.MaxValue } };
        (string Call, JsonMap Body)[] calls =
        [
            ("user/name/v2", target), ("user/name/update", new() { ["value"] = "Fuji" }), ("cooperation/apply", target), ("cooperation/accept", target),
            ("cooperation/application/reject", target), ("cooperation/release", target), ("cooperation/achievement/update", new() { ["missionList"] = missions }),
            ("cooperation/reward/receive", new() { ["receivedList"] = new[] { new JsonMap { ["appId"] = 201, ["missionList"] = missions } } }),
        ];
        var random = new Random(7);
        for (int i = 0; i < 2000; i++)
        {
            var (call, body) = calls[random.Next(calls.Length)];
            object answer = server.Send($"POST /{call}", Spoil(body, random), token);
            Assert.True(answer is JsonMap || (string)answer is ['4', '0', '0' or '1' or '4', ..], $"{call}: {answer}");
        }
    }

    /// <summary>Each number was answered, so it must be there.</summary>
    [Fact]
    public void A_killed_server_still_has_all_that_it_answered()
    {
        using var folder = new TemporaryFolder();
        var random = new Random(1);
        int answered = 0;
        // Twelve runs on one folder, so a server begins with what the killed one before it has
        // left.
        for (int kill = 0; kill < 12; kill++)
        {
            // The assembly of the tests is itself the program that serves here. It needs a process
            // of its own, since a kill would otherwise end the tests as well.
            using var process = Process.Start(new ProcessStartInfo("dotnet", [typeof(RobustnessTests).Assembly.Location, "serve", folder.Path]) { RedirectStandardOutput = true })!;
            // Waits for the first number, so the kill, 0 to 199 ms later, can't come before the
            // server has answered once.
            string first = process.StandardOutput.ReadLine()!;
            Thread.Sleep(random.Next(200));
            process.Kill();
            process.WaitForExit();
            string[] rest = process.StandardOutput.ReadToEnd().Split('\n');
            // The numbers must go on above the last one read. A gap is allowed, as a change may
            // have been kept although the kill came before its number was printed.
            Assert.True(int.Parse(first) > answered, $"{first} came after {answered}.");
            // The kill can cut the last line short, so the last whole one counts: "5\n6\n7" splits
            // into 5, 6 and 7, and [^2] is 6, as the 7 may be the beginning of 71. Without a line
            // end only the first number is certain.
            answered = rest.Length > 1 ? int.Parse(rest[^2]) : int.Parse(first);
        }
        output.WriteLine($"{answered} changes survived.");
    }

    /// <summary>SQLite can't open a file with so long a path, whatever takes its place. Behind a link that shows only when nothing has helped.</summary>
    [Theory]
    [InlineData(false, FolderRefusal.TooLong)]
    [InlineData(true, FolderRefusal.Unwritable)]
    public void What_cant_be_used_stays_as_it_was_and_is_named(bool isLinked, FolderRefusal reason)
    {
        using var folder = new TemporaryFolder();
        // Five names of 100 letters make a path of more than 500 characters. The link leads to the
        // same folder by a short path, whose own length gives nothing away.
        string deep = Path.Combine([folder.Path, .. Enumerable.Repeat(new string('x', 100), 5)]), link = Path.Combine(folder.Path, "link");
        Directory.CreateDirectory(deep);
        Directory.CreateSymbolicLink(link, deep);
        // Each file holds its own name, so the comparison at the end shows whether one was
        // renamed, changed, added or lost.
        string[] names = ["server.db", "server.db-wal", "server.db.copy"];
        foreach (string name in names)
            File.WriteAllText(Path.Combine(deep, name), name);
        using var servers = new InsideServers(isLinked ? link : deep, new TestClock());
        Assert.Equal(reason, Assert.Throws<FolderRefusedException>(servers.Open).Reason);
        Assert.Equal(names, Directory.GetFiles(deep).Order().Select(File.ReadAllText));
    }

    static string Spoil(JsonMap body, Random random)
    {
        // A copy by way of JSON, so the samples stay whole for later rounds.
        var spoilt = Json.ReadMap(Json.Write(body));
        var at = spoilt;
        // Goes down into an inner map with a chance of one half, and on from there. Only the first
        // map among the values is followed, and maps in arrays aren't: {"target":{"appId":201}} is
        // spoilt at target in one half of the cases and at appId in the other.
        while (random.Next(2) == 0 && at.Values.OfType<JsonMap>().FirstOrDefault() is { } inner)
            at = inner;
        if (at.Count > 0)
        {
            // One time in five the chosen field goes missing. Otherwise it gets nonsense, or,
            // where it is a text of more than 8 characters, is itself garbled half of the time.
            string name = at.Keys.ElementAt(random.Next(at.Count));
            if (random.Next(5) == 0)
                at.Remove(name);
            else
                at[name] = at[name] is string { Length: > 8 } text && random.Next(2) == 0 ? SpoilText(text, random) : nonsense[random.Next(nonsense.Length)];
        }
        string json = Json.Write(spoilt);
        // A quarter of the bodies is garbled as a whole and may then be no JSON at all.
        return random.Next(4) == 0 ? SpoilText(json, random) : json;
    }

    static string SpoilText(string text, Random random)
    {
        var spoilt = new StringBuilder(text);
        // Replaces one to three characters, as i starts at 0, 1 or 2 and 0 still counts. An empty
        // text has no place to choose, hence the check of the length.
        for (int i = random.Next(3); i >= 0 && spoilt.Length > 0; i--)
            spoilt[random.Next(spoilt.Length)] = (char)random.Next(1, 128);
        // One time in three the text is cut at a random place. The + 1 lets the whole length come
        // up too, and 0 leaves nothing.
        return random.Next(3) == 0 ? spoilt.ToString(0, random.Next(spoilt.Length + 1)) : spoilt.ToString();
    }
}
