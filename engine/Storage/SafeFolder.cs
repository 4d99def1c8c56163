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
sealed class SafeFolder : IDisposable
{
    const string LastLine = "end";

    readonly string root, written, kept, commit;
    readonly Predicate<byte[]> isSound;
    readonly FileStream owner;
    readonly Lock gate = new();
    readonly HashSet<string> unflushed = [];
    long changes;
    bool isFlushAsked;

    /// <param name="root">The folder, made if it isn't there.</param>
    /// <param name="isSound">Tells contents that reached the disk whole from others.</param>
    /// <exception cref="IOException">Another program has the folder open.</exception>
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
        owner = new(Path.Combine(work, "owner"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        Recover();
    }

    public void Dispose() => owner.Dispose();

    public byte[]? Read(string name) => File.Exists(PlaceOf(name)) ? File.ReadAllBytes(PlaceOf(name)) : null;

    public bool Exists(string name) => File.Exists(PlaceOf(name));

    /// <summary>The names of all files in a folder of this one.</summary>
    public IEnumerable<string> List(string folder)
    {
        string path = PlaceOf(folder);
        return Directory.Exists(path) ? Directory.GetFiles(path).Select(file => $"{folder}/{Path.GetFileName(file)}").Order() : [];
    }

    /// <summary>Writes a new version beside the old one, for a change to come.</summary>
    public void Prepare(string name, ReadOnlySpan<byte> contents) => File.WriteAllBytes(In(written, name), contents);

    public byte[] ReadPrepared(string name) => File.ReadAllBytes(In(written, name));

    /// <summary>Puts the prepared versions in place and deletes what is to be deleted: all of it, or nothing.</summary>
    public void Change(params IReadOnlyCollection<FileChange> files)
    {
        if (files.Count > 1)
        {
            // A full disk may have stopped an earlier one half-way.
            if (File.Exists(commit))
                FinishCommit();
            WriteCommit(files);
        }
        lock (gate)
            foreach (var file in files)
                Apply(file);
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
            // Whoever changed something meanwhile has asked for another flush.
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

    void Apply(FileChange file)
    {
        string source = In(written, file.Name), place = PlaceOf(file.Name), old = In(kept, file.Name);
        if (!File.Exists(file.IsDeletion ? place : source))
            return;
        changes++;
        bool isFirst = unflushed.Add(file.Name);
        if (file.IsDeletion && isFirst)
            File.Move(place, old);
        else if (file.IsDeletion)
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
    void WriteCommit(IEnumerable<FileChange> files)
    {
        string path = commit + ".new";
        File.WriteAllLines(path, files.Select(file => (file.IsDeletion ? "delete " : "replace ") + file.Name).Append(LastLine));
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
        if (File.ReadAllLines(commit) is not [.. var lines, LastLine])
            return false;
        foreach (string line in lines)
            Apply(new(line[(line.IndexOf(' ') + 1)..], line.StartsWith("delete ")));
        return true;
    }

    void TakeBackUnflushed()
    {
        var old = unflushed.ToDictionary(name => name, name => File.ReadAllBytes(In(kept, name)));
        // Where not even flushed files can be opened, no power cut is to blame.
        if (old.Values.Any(contents => contents.Length > 0 && !isSound(contents)))
            return;
        Log.Warning($"The last changes of {unflushed.Count} files never reached the disk; the files are as they were before.");
        foreach (var (name, contents) in old)
            Prepare(name, contents);
        Change([.. old.Select(file => new FileChange(file.Key, file.Value.Length == 0))]);
    }

    string PlaceOf(string name) => Path.Combine(root, name);

    static string In(string folder, string name) => Path.Combine(folder, name.Replace('/', '+'));
}
