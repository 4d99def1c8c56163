/*
 * Reads the options, picks one kind of run and turns its outcome into an exit code. Where no other
 * run is named, Play opens a host, prepares the files, chooses the servers, loads the first scene
 * and runs frames until something ends the game. Requests go to one handler, which AddTools and
 * UseServers may wrap in further layers before Web gets it. The host must have started before the
 * files are prepared, since TellPlayer asks GameLoop for it.
 */
namespace Tessaron.Desktop;

using Tessaron.Autoplay;
using Tessaron.Battle.Enemy;
using Tessaron.CreatePvpDummyUser;
using Tessaron.Data;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gallery;
using Tessaron.Network;
using Tessaron.Server;
using Tessaron.Tools;
using Tessaron.Util;

static class Program
{
    /// <summary>
    /// Returns 0 after a run without logged errors, 1 if Log has counted some, and 2 if one of the
    /// exceptions named below ended it. The first branch that fits is taken; Options.Read has
    /// already refused two kinds of run together.
    /// </summary>
    static int Main(string[] words)
    {
        try
        {
            var options = Options.Read(words);
            if (options.Bench)
                Bench.Run(options.Once);
            else if (options.Climbs > 0)
                ClimbCount.Run(options);
            else if (options.Days > 0)
                DayCount.Run(options);
            else if (options.Duels > 0)
                DuelCount.Run(options);
            else if (options.Leagues > 0)
                LeagueCount.Run(options.Leagues);
            else if (options.Strikes is { } strikes)
                StrikeCount.Run(strikes);
            else if (options.Serve is { } port)
                Serve(options.Data, port, options.Linkage);
            else if (options.EmptyWindow)
                StartBench.ShowEmptyWindow();
            else if (options.FirstSights is { } player)
                FirstSightBench.Show(player);
            else if (options.Figure is { } figure)
                Write(FigureSheet.Draw(figure), figure, options.Pictures);
            else if (options.Sound is { } sound)
                Write(SoundSheet.Draw(sound), sound, options.Pictures);
            else
                Play(options);
        }
        catch (Exception mistake) when (mistake is FormatException or IOException or UnauthorizedAccessException or NoWindowException)
        {
            Console.Error.WriteLine(mistake.Message);
            return 2;
        }
        return Log.ErrorCount == 0 ? 0 : 1;
    }

    static void Write(PixelImage picture, string name, string? folder)
    {
        // The name may contain folders: "a/b" becomes a/b.png below the given folder, or below the
        // current one if that is null. Hence the directory of the file is created, not just the
        // folder.
        string file = Path.GetFullPath(Path.Combine(folder ?? ".", name + ".png"));
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, picture.EncodePng());
        Console.WriteLine(file);
    }

    static void Play(Options options)
    {
        // Loaded before the host opens, so a script that can't be read ends the run without a
        // window.
        var script = options.Input is { } file ? InputScript.Load(file) : null;
        var autoplayer = options.Autoplay ? new Autoplayer() : null;
        GameLoop.Start(OpenHost(options));
        TellPlayer(options, () => PrepareFiles(options));
        if (options.BeginsAnew)
        {
            // BeginsAnew holds only without --data, so a folder named on the command line is never
            // emptied here. It has to follow the preparation, which settles where the files lie.
            DataStore.DeleteUserAllFiles();
            // Whoever was there before may have spoken another one.
            Texts.Language = Define.Localize(Define.SystemLocalize);
        }
        // Already complete, so that AwaitServers returns at once when no servers inside the
        // program are opened.
        var opening = Task.CompletedTask;
        if (options.Server is { } address)
            UseServers(AddTools(new SharedServers(address), options.Tools), options.Faults);
        else if (ServerConfig.IsInside)
        {
            var servers = CreateServers(options.Data, options.Linkage);
            // Runs on while the first scene is being loaded; its failure shows only in
            // AwaitServers.
            opening = servers.Prepare();
            UseServers(AddTools(servers, options.Tools), options.Faults);
        }
        if (GameLoop.Host is WindowHost window && !options.IsWatched && !options.Steady)
        {
            UseDesktopNotices(window);
            window.LoseFocusWhenLocked();
            _ = ShowIcon(window);
        }
        Log.Enabled = options.IsWatched;
        // Only runs with an input script are strict.
        Log.IsStrict = script != null;
        if (options.Link is { } link)
            Links.Follow(link);
        if (options.Pictures is { } folder)
            WindowPictures.Start(folder, options.Every);
        if (options.Outlines)
            PhysicsOverlay.Show();
        Begin(options.Scene);
        TellPlayer(options, () => AwaitServers(opening, options.Data));
        // Without --until the comparison with null is false, so no time ends the loop.
        while (!GameLoop.IsEnding && !GameLoop.Host.IsCloseRequested && !(Time.UnscaledNow >= options.Until))
        {
            script?.Advance();
            // True without a script or while it waits: the autoplayer fills its pauses and stays
            // still while it acts.
            if (script is not { IsWaiting: false })
                autoplayer?.Advance();
            GameLoop.RunFrame();
        }
        script?.Finish();
        // The loop stops before the files are closed, the same order that PassingGame keeps.
        GameLoop.Stop();
        Storage.Close();
    }

    static void PrepareFiles(Options options)
    {
        // Only the servers inside the program offer a way to find a backup.
        if (options.Server is { } address)
            GameStart.Prepare(FindFolder(options.Data, address));
        else
            GameStart.Prepare(options.Data, player => InsideServers.FindBackup(options.Data, player));
    }

    /// <summary>What belongs to an account is worth nothing on other servers, so each of them has a folder within the usual one.</summary>
    internal static string FindFolder(string usual, Uri server)
    {
        // Host and port both count, so servers at ports 8080 and 8090 of one machine keep their
        // accounts apart.
        string own = Path.Combine(usual, "servers", $"{server.IdnHost}-{server.Port}");
        // The first games kept it in the usual one itself. Where the servers inside the program have a file, it belongs to those.
        bool isOfFirstGames = !Directory.Exists(own) && Storage.IsUsed(usual) && !File.Exists(Path.Combine(usual, InsideServers.FileName));
        // Once the server's own folder exists, it is chosen whatever lies in the usual one.
        return isOfFirstGames ? usual : own;
    }

    static void AwaitServers(Task opening, string folder)
    {
        try
        {
            // GetResult throws the exception itself; Wait would wrap it in an AggregateException,
            // and the catch below would miss it.
            opening.GetAwaiter().GetResult();
        }
        catch (FolderRefusedException refusal)
        {
            throw GameStart.Explain(refusal, folder);
        }
    }

    /// <summary>Players who see no console read in a window why the game can't start.</summary>
    static void TellPlayer(Options options, Action start)
    {
        // Headless or watched runs don't match the filter, so their exception goes on to Main,
        // which prints it and returns 2.
        try
        {
            start();
        }
        catch (IOException refusal) when (GameLoop.Host is WindowHost && !options.IsWatched)
        {
            Console.Error.WriteLine(refusal.Message);
            // Whoever asks the program to end needn't close the message first.
            GameLoop.Host.Dispose();
            WindowHost.Tell("Tessaron", refusal.Message);
            // Play can't go on with a disposed host, so the process ends here, with the code that
            // Main gives for such failures.
            Environment.Exit(2);
        }
    }

    static void UseDesktopNotices(WindowHost window)
    {
        var notices = new RunningNotices(new DesktopNotices("Tessaron", Content.PathOf("portraits/fig.svg")));
        Services.Notices = notices;
        // Notices are handed over when the window reports its rest, through this callback.
        window.Rested = notices.Deliver;
    }

    /// <summary>
    /// Play doesn't await this: the drawing is loaded and rasterised in the background, and the
    /// game starts without waiting for its icon.
    /// </summary>
    static async Task ShowIcon(WindowHost window) =>
        window.ShowIcon(await Background.Run(() => Picture.Load(Content.PathOf("portraits/russet.svg")).Rasterise(128, 128, border: 0)));

    static void Serve(string folder, int port, string? linkage)
    {
        Directory.CreateDirectory(folder);
        ContentTables.ParameterNames = new EnemyParameterNames();
        // Takes the given port and the next two: 8080 also needs 8081 and 8082, which is why
        // Options keeps two below the highest.
        using var ports = new ServerPorts(folder, port, linkage);
        Console.WriteLine($"Play with --server http://127.0.0.1:{port}");
        ports.Run().Wait();
    }

    static InsideServers CreateServers(string folder, string? linkage)
    {
        var servers = new InsideServers(folder);
        if (linkage != null)
            servers.UseLinkedApps(linkage);
        return servers;
    }

    /// <param name="folder">What developers share; null for players.</param>
    static HttpMessageHandler AddTools(HttpMessageHandler servers, string? folder)
    {
        if (folder == null)
            return servers;
        SaveSlots.Shared = new(folder);
        ServerConfig.InvokeDebugUrl = DeveloperServer.Address;
        // Only the servers inside the program can list neighbours directly; with others this
        // setting stays as it is.
        if (servers is InsideServers inside)
            CreatePvpDummyUserManager.Neighbours = () => inside.ListNeighbours(LocalizeType.Japanese);
        return new DeveloperServer(servers, SaveSlots.Shared);
    }

    static void UseServers(HttpMessageHandler servers, string? faults)
    {
        // The faulty layer lies outermost, around the developer tools if there are any. It is
        // loaded before Web gets it, so that the first request already meets the faults.
        if (faults == null)
        {
            Web.Use(servers);
            return;
        }
        var faulty = new FaultyServers(servers);
        faulty.Load(faults);
        Web.Use(faulty, () => faulty.HasNetwork);
    }

    static IHost OpenHost(Options options)
    {
        // Without a date the difference is null and the shift becomes zero. A headless host counts
        // from its FirstDay, a window from its own clock, which can be asked only once it exists.
        if (options.Headless)
            return new HeadlessHost { Language = options.Language ?? "en", CalendarShift = (options.Date - HeadlessHost.FirstDay.DateTime) ?? default };
        var host = new WindowHost("Tessaron", options.Size.Width, options.Size.Height, options.Language, isExact: options.Pictures != null) { IsSteady = options.Steady };
        host.CalendarShift = (options.Date - host.Now.DateTime) ?? default;
        return host;
    }

    /// <param name="scene">Its name; for the gallery with a page, as in "Gallery/Buttons".</param>
    static void Begin(string scene)
    {
        // The first scene does it for players.
        if (scene != nameof(SceneName.First))
        {
            Director.I.Sound.RegisterBgm(BgmDefine.MainMenu);
            Director.I.Sound.LoadCommonSound();
        }
        // Only the menu sets up the board of the alliance.
        if (scene == nameof(SceneName.AllianceBoost) && DataStore.AllianceBoost.GetAllianceVersion() == 0)
            scene = "Boughs";
        // These need somebody who has logged in.
        scene = scene switch
        {
            nameof(SceneName.PvpTop) => "Lobby",
            nameof(SceneName.Option) => "Settings",
            nameof(SceneName.Friend) => "Friends",
            nameof(SceneName.Cooperation) => "Visits",
            _ => scene,
        };
        // Only the first slash divides: "Gallery/A/B" gives "Gallery" and the page "A/B".
        string[] parts = scene.Split('/', 2);
        if (ToolStart.Tools.Contains(parts[0]))
        {
            // A tool keeps the whole text as its page, since all tools open through the same
            // scene.
            GalleryMenu.FirstPage = scene;
            _ = Scene.Load(ToolStart.Scene);
            return;
        }
        if (parts is [_, var page])
            GalleryMenu.FirstPage = page;
        // Who begins in the middle of the game has downloaded nothing yet, and has no rank.
        if (scene != nameof(SceneName.First) && Enum.TryParse<SceneName>(scene, out _))
        {
            // Without the tables no scene is loaded. The rank comes after them, as in LeagueCount.
            if (!FreshTables.Take())
                return;
            FirstSteps.GiveRank();
        }
        _ = Scene.Load(parts[0]);
    }
}
