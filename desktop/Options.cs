namespace Tessaron.Desktop;

using System.Globalization;
using System.Net;
using Tessaron.Define;
using Tessaron.Engine;
using Tessaron.Gallery;

/// <summary>What the command line asks for.</summary>
sealed record Options
{
    const string FirstScene = "First";

    /// <summary>The servers need the next two as well.</summary>
    const int LastPort = IPEndPoint.MaxPort - 2;

    const int FirstYear = 2000, LastYear = 2099;

    const string Game = "the game";

    /// <summary>What means something to each kind of run; the game begins where no other one is named.</summary>
    static readonly Dictionary<string, string> runs = new()
    {
        [Game] = "--data --language --size --date --scene --link --server --faults --linkage --tools --input --pictures --every --until --steady --outlines --autoplay --headless",
        ["--climbs"] = "--world --jobs --reports --headless",
        ["--duels"] = "--class --proof --jobs --reports --headless",
        ["--leagues"] = "--headless",
        ["--strikes"] = "--headless",
        ["--days"] = "--data --language --date --headless",
        ["--serve"] = "--data --linkage --headless",
        ["--figure"] = "--pictures",
        ["--sound"] = "--pictures",
        ["--bench"] = "--once",
        ["--empty-window"] = "",
        ["--first-sights"] = "",
    };

    string? data;

    /// <summary>Whoever begins in the middle of the game tries something out, and that mustn't happen to the player's own files.</summary>
    public string Data => data ?? Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        Scene == FirstScene ? "Tessaron" : BeginsAnew ? "TessaronPlaces" : "TessaronTools");

    /// <summary>Whether the scene names a place to fight at, as in "BattleStart/3.7". Each time somebody new comes there, with what players have by then.</summary>
    public bool BeginsAnew => data == null && Scene.Split('/') is ["BattleStart" or "DuelStart", [>= '0' and <= '9', ..]];

    /// <summary>Null if the command line names none.</summary>
    public string? OwnData => data;

    public string? Language { get; private set; }

    /// <summary>By the player's clock.</summary>
    public DateTime? Date { get; private set; }

    public (int Width, int Height) Size { get; private set; } = (1136, 640);
    public string Scene { get; private set; } = FirstScene;
    public Uri? Link { get; private set; }

    /// <summary>The first of three ports.</summary>
    public int? Serve { get; private set; }

    public Uri? Server { get; private set; }
    public string? Faults { get; private set; }
    public string? Linkage { get; private set; }
    public string? Tools { get; private set; }
    public string? Input { get; private set; }
    public string? Pictures { get; private set; }
    public double Every { get; private set; } = 1;
    public double? Until { get; private set; }
    public string? Figure { get; private set; }
    public string? Sound { get; private set; }
    public bool Steady { get; private set; }
    public bool Outlines { get; private set; }
    public bool Headless { get; private set; }
    public bool Autoplay { get; private set; }
    public int Climbs { get; private set; }
    public int Days { get; private set; }
    public int Duels { get; private set; }
    public int Leagues { get; private set; }

    /// <summary>Whose attacks are counted, as in "weapons 1011".</summary>
    public string? Strikes { get; private set; }

    /// <summary>That of both sides, or those of each with a colon between them.</summary>
    public string Classes { get; private set; } = "Gold1";

    public bool Proof { get; private set; }

    /// <summary>As the page BattleStart takes it; empty for the way that new players go.</summary>
    public string World { get; private set; } = "";

    public int Jobs { get; private set; } = 1;

    /// <summary>Another process counts, this one only tells it how each climb went.</summary>
    public bool Reports { get; private set; }

    public bool Bench { get; private set; }

    /// <summary>The bench does each piece of work once.</summary>
    public bool Once { get; private set; }

    /// <summary>Opens a window, shows it once and ends: what the bench compares our start with.</summary>
    public bool EmptyWindow { get; private set; }

    /// <summary>Opens screens for the first time with the files of this folder: the bench does so in a process of its own.</summary>
    public string? FirstSights { get; private set; }

    /// <summary>A developer looks on; players see no messages.</summary>
    public bool IsWatched => Until != null || Input != null || Scene != FirstScene;

    /// <exception cref="FormatException">Says what is wrong in a sentence for the player.</exception>
    public static Options Read(string[] words)
    {
        var options = new Options();
        var names = new List<string>();
        var left = new Queue<string>(words);
        while (left.TryDequeue(out string? name))
        {
            options.Take(name, left);
            names.Add(name);
        }
        string run = names.Find(runs.ContainsKey) ?? Game;
        if (names.Except([run, .. runs[run].Split(' ')]).FirstOrDefault() is { } other)
            throw new FormatException($"{other} doesn't go together with {run}.");
        if (options is { Linkage: not null, Server: not null })
            throw new FormatException("--linkage is for the servers: give it to the program that runs with --serve.");
        return options;
    }

    void Take(string name, Queue<string> left)
    {
        switch (name)
        {
            case "--data": data = Value(); break;
            case "--language": Language = ReadLanguage(Value()); break;
            case "--size": Size = ReadSize(Value()); break;
            case "--date": Date = ReadDate(Value()); break;
            case "--scene": Scene = ReadScene(Value()); break;
            case "--link": Link = ReadAddress(Value()); break;
            case "--serve": Serve = ReadPort(Value()); break;
            case "--faults": Faults = Value(); break;
            case "--linkage": Linkage = Value(); break;
            case "--tools": Tools = Value(); break;
            case "--server": Server = ReadServer(Value()); break;
            case "--input": Input = Value(); break;
            case "--pictures": Pictures = Value(); break;
            case "--every": Every = ReadSeconds(Value()); break;
            case "--until": Until = ReadSeconds(Value()); break;
            case "--figure": Figure = Value(); break;
            case "--sound": Sound = Value(); break;
            case "--steady": Steady = true; break;
            case "--outlines": Outlines = true; break;
            case "--autoplay": Autoplay = true; break;
            case "--climbs": Climbs = ReadCount(Value()); break;
            case "--days": Days = ReadCount(Value()); break;
            case "--duels": Duels = ReadCount(Value()); break;
            case "--leagues": Leagues = ReadCount(Value()); break;
            case "--strikes": Strikes = Value(); break;
            case "--class": Classes = ReadClasses(Value()); break;
            case "--proof": Proof = true; break;
            case "--world": World = ReadPlace(Value()); break;
            case "--jobs": Jobs = ReadCount(Value()); break;
            case "--reports": Reports = true; break;
            case "--headless": Headless = true; break;
            case "--bench": Bench = true; break;
            case "--once": Once = true; break;
            case "--empty-window": EmptyWindow = true; break;
            case "--first-sights": FirstSights = Value(); break;
            default: throw new FormatException($"There is no option \"{name}\". ./play --help lists them.");
        }

        string Value() => left.TryDequeue(out string? value) && value != "" ? value : throw new FormatException($"{name} needs a value.");

        Uri ReadAddress(string text) =>
            Uri.TryCreate(text, UriKind.Absolute, out var address) ? address : throw new FormatException($"{name} needs a whole address.");

        int ReadCount(string text) =>
            int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int count) && count > 0
                ? count
                : throw new FormatException($"{name} needs a whole number above 0, not \"{text}\".");

        double ReadSeconds(string text) =>
            double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double seconds) && seconds > 0 && double.IsFinite(seconds)
                ? seconds
                : throw new FormatException($"{name} needs a number of seconds above 0, not \"{text}\".");
    }

    static int ReadPort(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int port) && port is > 0 and <= LastPort
            ? port
            : throw new FormatException($"--serve needs a port from 1 to {LastPort}, not \"{text}\".");

    /// <summary>The servers listen at the number of this machine and not at its name.</summary>
    static Uri ReadServer(string text) =>
        Uri.TryCreate(text, UriKind.Absolute, out var address) && (address.Scheme == Uri.UriSchemeHttp || address.Scheme == Uri.UriSchemeHttps) && address.Port is > 0 and <= LastPort
            ? address.IsLoopback ? new UriBuilder(address) { Host = $"{IPAddress.Loopback}" }.Uri : address
            : throw new FormatException($"--server needs an address such as http://127.0.0.1:8080, not \"{text}\".");

    static string ReadScene(string text) =>
        text.Split('/')[0] is var name && name.All(char.IsAsciiLetterOrDigit) && File.Exists(Content.PathOf($"templates/scenes/{name}.xml"))
            ? text
            : throw new FormatException($"--scene needs the name of a scene such as MainMenu, not \"{text}\". All of them lie in content/templates/scenes.");

    static string ReadPlace(string text)
    {
        string place = text.StartsWith(BattlePage.Quest, StringComparison.Ordinal) ? text[BattlePage.Quest.Length..] : text;
        return place.Split('.') is { Length: <= 3 } parts && parts[0] != "0" && Array.TrueForAll(parts, part => int.TryParse(part, NumberStyles.None, CultureInfo.InvariantCulture, out _))
            ? text
            : throw new FormatException($"--world needs the number of a world, or also of a floor and a difficulty such as 3.7 or 3.7.2, or a quest such as \"Quest 6\", not \"{text}\".");
    }

    static string ReadClasses(string text) =>
        text.Split(':') is { Length: <= 2 } names && Array.TrueForAll(names, Enum.GetNames<PvpClass>().Contains)
            ? text
            : throw new FormatException($"--class needs the name of a class, or two with a colon such as Gold1:Silver, not \"{text}\".");

    static DateTime ReadDate(string text) =>
        DateTime.TryParseExact(text, ["yyyy-MM-ddTHH:mm", "yyyy-MM-dd"], CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) && date.Year is >= FirstYear and <= LastYear
            ? date
            : throw new FormatException($"--date needs a date from {FirstYear} to {LastYear} such as 2026-02-28 or 2026-02-28T23:58, not \"{text}\".");

    static string ReadLanguage(string text) =>
        text is "ja" or "en" or "ko" or "zh-Hant" or "zh-Hans"
            ? text
            : throw new FormatException($"--language needs ja, en, ko, zh-Hant or zh-Hans, not \"{text}\".");

    static (int, int) ReadSize(string text) =>
        text.Split('x') is [var width, var height]
        && int.TryParse(width, NumberStyles.None, CultureInfo.InvariantCulture, out int x) && x is >= 100 and <= 8192
        && int.TryParse(height, NumberStyles.None, CultureInfo.InvariantCulture, out int y) && y is >= 100 and <= 8192
            ? (x, y)
            : throw new FormatException($"--size needs a width and a height such as 1136x640, not \"{text}\".");
}
