namespace Tessaron.Engine;

/// <summary>
/// Changes files so that a killed program or a power cut leaves the old or the new contents, never less, also where
/// several files change together.
/// </summary>
/// <remarks>
/// A new version is written beside the old one and renamed into its place, which survives a killed program. Until the disk
/// has it for certain, the last flushed version is kept: if a power cut damages one of the new ones, all changes since the
/// last flush are taken back, so that the files still fit together.
/// </remarks>
sealed class SafeFolder
{
    const string LastLine = "end";

    readonly string root, written, kept, commit;
    readonly Predicate<byte[]> isSound;
    readonly Lock gate = new();
    readonly HashSet<string> unflushed = [];
    long changes;
    bool isFlushAsked;

    public SafeFolder(string root, Predicate<byte[]> isSound)
    {
        this.root = root;
        this.isSound = isSound;
        string work = Path.Combine(root, ".changes");
        written = Path.Combine(work, "new");
        kept = Path.Combine(work, "kept");
        commit = Path.Combine(work, "commit");
        Directory.CreateDirectory(written);
        Directory.CreateDirectory(kept);
        Recover();
    }

    public byte[]? Read(string name) => File.Exists(PlaceOf(name)) ? File.ReadAllBytes(PlaceOf(name)) : null;

    public bool Exists(string name) => File.Exists(PlaceOf(name));

    /// <summary>The names of all files in a folder.</summary>
    public IEnumerable<string> List(string folder)
    {
        string path = Path.Combine(root, folder);
        return Directory.Exists(path) ? Directory.GetFiles(path).Select(file => $"{folder}/{Path.GetFileName(file)}").Order() : [];
    }

    /// <summary>Replaces each named file, or deletes it where the contents are null: all of them, or none.</summary>
    public void Change(IReadOnlyCollection<KeyValuePair<string, byte[]?>> files)
    {
        foreach (var (name, contents) in files)
            if (contents != null)
                File.WriteAllBytes(In(written, name), contents);
        if (files.Count > 1)
            WriteCommit(files.Select(file => (file.Key, file.Value == null)));
        lock (gate)
            foreach (var (name, contents) in files)
                PutInPlace(name, contents == null);
        if (files.Count > 1)
            File.Delete(commit);
        AskForFlush();
    }

    /// <summary>Waits until the disk has everything for certain. Called on the pool; saving goes on meanwhile.</summary>
    public void Flush()
    {
        isFlushAsked = false;
        long seen;
        string[] names;
        lock (gate)
        {
            seen = changes;
            names = [.. unflushed];
        }
        foreach (string name in names)
            FlushFile(PlaceOf(name));
        lock (gate)
        {
            if (changes != seen || !Directory.Exists(kept))
                return;
            foreach (string name in unflushed)
                File.Delete(In(kept, name));
            unflushed.Clear();
        }
    }

    static void FlushFile(string path)
    {
        try
        {
            using var file = File.OpenHandle(path, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete);
            RandomAccess.FlushToDisk(file);
        }
        catch (Exception exception) when (exception is FileNotFoundException or DirectoryNotFoundException)
        {
            // Deleted meanwhile.
        }
    }

    /// <summary>Once for all changes of a frame.</summary>
    void AskForFlush()
    {
        if (isFlushAsked)
            return;
        isFlushAsked = true;
        MainThread.Post(() => Task.Run(() => Guard.Run(this, static folder => folder.Flush())));
    }

    void PutInPlace(string name, bool isDeleted)
    {
        string source = In(written, name), place = PlaceOf(name), old = In(kept, name);
        if (!File.Exists(isDeleted ? place : source))
            return;
        changes++;
        bool isFirst = unflushed.Add(name);
        if (isDeleted && isFirst)
            File.Move(place, old);
        else if (isDeleted)
            File.Delete(place);
        else if (isFirst && File.Exists(place))
            File.Replace(source, place, old);
        else
        {
            // An empty kept version says that there was none.
            if (isFirst)
                File.WriteAllBytes(old, []);
            Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            File.Move(source, place, true);
        }
    }

    /// <summary>From here on the change happens, if need be at the next start.</summary>
    void WriteCommit(IEnumerable<(string Name, bool IsDeleted)> files)
    {
        string path = commit + ".new";
        File.WriteAllLines(path, files.Select(file => (file.IsDeleted ? "delete " : "replace ") + file.Name).Append(LastLine));
        File.Move(path, commit, true);
    }

    void Recover()
    {
        unflushed.UnionWith(Directory.GetFiles(kept).Select(file => Path.GetFileName(file).Replace('+', '/')));
        bool isWhole = !File.Exists(commit) || FinishCommit();
        if (!isWhole || unflushed.Any(name => Read(name) is { } contents && !isSound(contents)))
            TakeBackUnflushed();
        File.Delete(commit);
        foreach (string file in Directory.GetFiles(written))
            File.Delete(file);
        if (unflushed.Count > 0)
            AskForFlush();
    }

    /// <summary>False if a power cut took the list of the changed files.</summary>
    bool FinishCommit()
    {
        string[] lines = File.ReadAllLines(commit);
        bool isWhole = lines is [.., LastLine];
        if (isWhole)
            foreach (string line in lines[..^1])
                PutInPlace(line[(line.IndexOf(' ') + 1)..], line.StartsWith("delete "));
        return isWhole;
    }

    void TakeBackUnflushed()
    {
        var old = unflushed.ToDictionary(name => name, name => File.ReadAllBytes(In(kept, name)));
        // Where not even flushed files can be opened, no power cut is to blame.
        if (old.Values.Any(contents => contents.Length > 0 && !isSound(contents)))
            return;
        Log.Warning($"The last changes of {unflushed.Count} files never reached the disk; the files are as they were before.");
        Change([.. old.Select(file => KeyValuePair.Create(file.Key, file.Value.Length == 0 ? null : file.Value))]);
    }

    string PlaceOf(string name) => Path.Combine(root, name);

    static string In(string folder, string name) => Path.Combine(folder, name.Replace('/', '+'));
}
