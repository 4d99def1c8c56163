namespace Tessaron.Server;

using System.Net;
using System.Security.Cryptography;
using Tessaron.Data;
using Tessaron.Data.Network;
using Tessaron.Define;
using Tessaron.Engine;
using static Tessaron.Network.ServerConfig;

/// <summary>
/// All servers of the game inside the program. They answer as they would over the network: one call after the other, whoever asks
/// them at the same time.
/// </summary>
public sealed class InsideServers : HttpMessageHandler
{
    /// <summary>In their folder.</summary>
    public const string FileName = "server.db";

    readonly Dictionary<string, IServer> servers;
    readonly ServerFile file;
    readonly TableVersions versions;
    readonly TableLibrary library;
    readonly ServerTables tables = new();
    readonly NeighbourVillage village;
    BackupCalls backups = null!;
    Func<int, int, int> drawId = RandomNumberGenerator.GetInt32;

    /// <param name="folder">Where they keep what they must remember.</param>
    /// <param name="clock">With the player's time zone; by default that of the running game.</param>
    public InsideServers(string folder, TimeProvider? clock = null)
    {
        clock ??= new HostClock();
        file = new(Path.Combine(folder, FileName), clock);
        versions = new(file, clock);
        library = new(versions);
        village = new(tables);
        servers = new()
        {
            [Hosts[0]] = CreateGameServer(clock),
            [Hosts[1]] = CreateLinkageServer(clock),
            [Hosts[2]] = new ContentHost(library, clock),
        };
    }

    /// <summary>The names by which the game calls them: the game server, the one for linked games, and the host of contents.</summary>
    public static IReadOnlyList<string> Hosts => [HostOf(GetInvokeUrl(InvokeUrlKind.Main)), HostOf(GetInvokeUrl(InvokeUrlKind.Cooperation)), HostOf(CloudFrontUrl)];

    /// <summary>What the game server can be asked.</summary>
    internal CallTable GameCalls { get; } = new();

    /// <summary>The last backup of a player, before any server has started; null if there is none.</summary>
    /// <param name="folder">Where the servers keep what they must remember.</param>
    public static SavedCopy? FindBackup(string folder, string player)
    {
        string path = Path.Combine(folder, FileName);
        if (!File.Exists(path))
            return null;
        using var file = new ServerFile(path, new HostClock());
        return file.Change(() => file.List(
            $"SELECT contents, time FROM backups WHERE player = {player} ORDER BY id DESC LIMIT 1",
            row => new SavedCopy(row.GetString(0), 0, DateTimeOffset.FromUnixTimeSeconds(row.GetInt64(1))))).FirstOrDefault();
    }

    /// <summary>Lets players link other games than the table of the game names.</summary>
    public void UseLinkedApps(string file) => tables.Use<LinkedApp>(file);

    /// <summary>
    /// For scripted lives, which go the same way each time: gachas draw from the player's id. Other players get ids that nobody can guess.
    /// </summary>
    public void RepeatIds(int seed) => drawId = new RandomGenerator(seed).Range;

    /// <summary>Reads the tables ahead, while the player still looks at the logo: the first time takes a while.</summary>
    /// <returns>Ends as soon as it is known whether they can keep anything, and fails with a <see cref="FolderRefusedException"/> if they can't.</returns>
    public Task Prepare()
    {
        var opening = Task.Run(Open);
        opening.ContinueWith(_ => Try(library.Refresh), TaskContinuationOptions.OnlyOnRanToCompletion);
        return opening;
    }

    /// <exception cref="FolderRefusedException">They can't keep anything in their folder.</exception>
    public void Open() => Try(() => { });

    /// <summary>For developers: all whom the game plays in this language.</summary>
    public List<PvpDummyUserData> ListNeighbours(LocalizeType language) => file.Change(() =>
    {
        tables.BeginCall();
        return village.ListProfiles(language).ToList();
    });

    /// <summary>For developers: the backups of any player, the newest first.</summary>
    internal List<DebugBackUpData> ListBackups(string player) => file.Change(() => backups.List(player));

    /// <summary>The main thread may wait for the answer, so nothing here may wait for the main thread.</summary>
    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken abort) =>
        SynchronizationContext.Current == null ? Answer(request, abort) : Task.Run(() => Answer(request, abort), abort);

    async Task<HttpResponseMessage> Answer(HttpRequestMessage request, CancellationToken abort)
    {
        try
        {
            return servers.TryGetValue(request.RequestUri!.Host, out var server) ? await server.Answer(request, abort) : new(HttpStatusCode.NotFound);
        }
        catch (FolderRefusedException refusal)
        {
            // The folder could be used at the start, so it may come back.
            throw new DiskFullException(refusal);
        }
        catch (Exception fault) when (fault is not (DiskFullException or OperationCanceledException or ObjectDisposedException))
        {
            Log.Error(fault);
            return new(HttpStatusCode.InternalServerError);
        }
    }

    protected override void Dispose(bool disposing)
    {
        file.Dispose();
        base.Dispose(disposing);
    }

    void Try(Action work)
    {
        try
        {
            file.Change(() =>
            {
                work();
                return true;
            });
        }
        catch (DiskFullException)
        {
            // The first call will tell the player.
        }
    }

    JsonServer CreateGameServer(TimeProvider clock)
    {
        var calls = GameCalls;
        var logins = new Logins(file, clock);
        var maintenance = new MaintenancePlan(tables, clock);
        new AppCalls(maintenance, clock).AddTo(calls);
        new DownloadCalls(library).AddTo(calls);
        new AccountCalls(file, logins, clock, (min, max) => drawId(min, max)).AddTo(calls);
        backups = new(file, logins, clock);
        backups.AddTo(calls);
        new TransferCalls(file, logins, clock).AddTo(calls);
        new DeletionCalls(file, logins).AddTo(calls);
        new LetterCalls(new LetterBox(file, tables, clock)).AddTo(calls);
        new ShopCalls(tables, clock).AddTo(calls);
        new GachaCalls(file, tables, clock).AddTo(calls);
        new EventCalls(tables, clock).AddTo(calls);
        new OfferwallCalls(file).AddTo(calls);
        var friendships = new Friendships(file, clock);
        var cleaner = new BasketCleaner(tables);
        var people = new People(file, friendships, village, cleaner, clock);
        var standings = new Standings(file, clock);
        var duelists = new Duelists(file, standings, friendships, village, cleaner, tables);
        new DeckCalls(file, people).AddTo(calls);
        new FriendCalls(file, people, friendships, new NeighbourVisits(file, friendships, village, clock)).AddTo(calls);
        new DuelCalls(file, duelists, standings, new DuelLog(file, duelists, standings, clock), friendships, tables, new(library, versions), maintenance, clock).AddTo(calls);
        return new(GetApiKey(InvokeUrlKind.Main), calls, file, tables, logins.HearPlayer);
    }

    JsonServer CreateLinkageServer(TimeProvider clock)
    {
        var calls = new CallTable();
        var accounts = new LinkageAccounts(file, clock);
        new LinkageCalls(file, accounts, new(file, clock), tables, new MaintenancePlan(tables, clock), clock).AddTo(calls);
        new SharedMissionCalls(file, clock).AddTo(calls);
        return new(GetApiKey(InvokeUrlKind.Cooperation), calls, file, tables, accounts.FindAccount);
    }

    static string HostOf(string address) => new Uri(address).Host;
}
