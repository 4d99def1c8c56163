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
sealed partial class SafeFolder : IDisposable
{
    const string LastLine = "end";

    // As Linux and Windows number them.
    const int BadSpot = 5, BadSum = unchecked((int)0x80070017), NoDevice = 6;

    /// <summary>The player may have others there.</summary>
    static readonly EnumerationOptions openFolders = new() { IgnoreInaccessible = true, AttributesToSkip = FileAttributes.None };

    // The kept versions lie in one folder, so that all of them can go at one stroke.
    readonly string root, written, kept, nextKept, oldKept, twins, commit;
    readonly Func<string, byte[], bool> isSound;
    readonly FileStream owner;
    readonly Lock gate = new();
    readonly HashSet<string> unflushed = [];
    long changes;
    bool isFlushAsked;
    volatile bool isClosed;

    /// <summary>Whether a list of changes lies on the disk that couldn't be worked off. Until then nothing else may change.</summary>
    bool isCommitOpen;

    /// <param name="root">The folder, made if it isn't there.</param>
    /// <param name="isSound">Tells contents of a file that reached the disk whole from others. Any thread asks.</param>
    /// <exception cref="FolderRefusedException">Another program has the folder open, or something there can't be read or written.</exception>
    public SafeFolder(string root, Func<string, byte[], bool> isSound)
    {
        this.root = root = Path.GetFullPath(root);
        this.isSound = isSound;
        string work = Path.Combine(root, ".changes");
        written = Path.Combine(work, "new");
        (kept, nextKept, oldKept) = (Path.Combine(work, "kept"), Path.Combine(work, "kept.next"), Path.Combine(work, "kept.old"));
        (twins, commit) = (Path.Combine(work, "twins"), Path.Combine(work, "commit"));
        Directory.CreateDirectory(root);
        foreach (string folder in new[] { root, work, written, kept, twins })
            MakeFolder(folder);
        owner = Enter(Path.Combine(work, "owner"));
        try
        {
            Recover();
        }
        catch (Exception reason)
        {
            owner.Dispose();
            if (reason is UnauthorizedAccessException or IOException and not FolderRefusedException)
                throw new FolderRefusedException(root, reason);
            throw;
        }
    }

    public void Dispose()
    {
        isClosed = true;
        // A flush may still be at work, and another game may come next.
        lock (flushing)
        lock (gate)
            owner.Dispose();
    }

    /// <summary>Null if there is no such file. One that lies on a bad spot of the disk is empty: waiting won't bring it back.</summary>
    /// <exception cref="FolderRefusedException">It can't be read now.</exception>
    public byte[]? Read(string name) => ReadFile(PlaceOf(name));

    public bool Exists(string name) => File.Exists(PlaceOf(name));

    /// <summary>The names of all files here and in folders of this one, as far as they can be names of saved files.</summary>
    public IEnumerable<string> List() =>
        OwnNames(Directory.GetFiles(root)).Concat(OwnNames(Directory.GetDirectories(root))
            .SelectMany(folder => OwnNames(Directory.GetFiles(PlaceOf(folder), "*", openFolders)).Select(name => $"{folder}/{name}")));

    /// <summary>With their twins, and in folders like these.</summary>
    /// <exception cref="IOException">The disk refuses it.</exception>
    public void CopyTo(string folder, IEnumerable<string> names)
    {
        foreach (string source in names.SelectMany(name => new[] { PlaceOf(name), TwinOf(name) }))
            if (ReadFile(source) is { } contents)
            {
                string target = Path.Combine(folder, Path.GetRelativePath(root, source));
                Directory.CreateDirectory(Path.GetDirectoryName(target)!);
                File.WriteAllBytes(target, contents);
            }
    }

    /// <summary>Writes a new version beside the old one, for a change to come.</summary>
    /// <exception cref="IOException">The disk refuses it; see <see cref="Change"/>.</exception>
    public void Prepare(string name, ReadOnlySpan<byte> contents)
    {
        FinishOpenCommit();
        File.WriteAllBytes(In(written, name), contents);
    }

    /// <summary>As <see cref="Prepare"/>, on any thread, for a file that nobody else changes meanwhile.</summary>
    /// <exception cref="IOException">The disk refuses it, and nothing of it is left there.</exception>
    public void Draft(string name, ReadOnlySpan<byte> contents)
    {
        try
        {
            File.WriteAllBytes(In(written, name), contents);
        }
        catch
        {
            DropDraft(name);
            throw;
        }
    }

    public bool HasDraft(string name) => File.Exists(In(written, name));

    public void DropDraft(string name) => File.Delete(In(written, name));

    /// <summary>Puts the prepared versions in place and deletes what is to be deleted: all of it, or nothing.</summary>
    /// <exception cref="IOException">
    /// The disk refuses it. Once the list of several changes was written, they happen all the same: before the next change, or at
    /// the next start. Whoever keeps them in memory and tries again does no harm.
    /// </exception>
    public void Change(params IReadOnlyCollection<FileChange> files)
    {
        FinishOpenCommit();
        if (files.Count > 1)
            WriteCommit(files);
        lock (gate)
            foreach (var file in files)
                HeldFile.Await(() => Apply(file));
        if (files.Count > 1)
            EndCommit();
        AskForFlush();
    }

    /// <summary>Waits until the disk has everything for certain. Called on the pool; saving goes on meanwhile.</summary>
    public void Flush()
    {
        isFlushAsked = false;
        lock (flushing)
            FlushAll();
    }

    void FlushAll()
    {
        long seen;
        string[] names;
        lock (gate)
        {
            seen = changes;
            names = [.. unflushed];
        }
        try
        {
            foreach (string name in names)
                FlushFile(PlaceOf(name));
            foreach (string name in names.Union(doubted).TakeWhile(_ => !isClosed))
                RenewTwin(name, isChanged: names.Contains(name));
            doubted = [];
            ForgetKept(seen);
        }
        catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
        {
            // The kept versions stay, and the next change asks again.
            Log.Warning($"Nobody knows whether the disk has everything: {refusal.Message}");
        }
    }

    static IEnumerable<string> OwnNames(string[] paths) =>
        paths.Select(path => Path.GetFileName(path)).Where(name => name.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '-' or '_'));

    static byte[]? ReadFile(string path)
    {
        try
        {
            if (!File.Exists(path))
                return null;
            // Pipes and devices have no length, but may let us wait or read for ever.
            return (File.ResolveLinkTarget(path, true) ?? new FileInfo(path)) is FileInfo { Length: 0 } ? [] : HeldFile.Await(() => ReadShared(path));
        }
        catch (IOException fault) when (fault.HResult is BadSpot or BadSum)
        {
            return [];
        }
        catch (Exception reason) when (reason is IOException or UnauthorizedAccessException)
        {
            throw new FolderRefusedException(path, reason);
        }
    }

    /// <summary>Also while our own flush has the file open.</summary>
    static byte[] ReadShared(string path)
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete, bufferSize: 0);
        byte[] contents = new byte[file.Length];
        file.ReadExactly(contents);
        return contents;
    }

    static void FlushFile(string path)
    {
        try
        {
            using var file = HeldFile.Await(() => File.OpenHandle(path, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite | FileShare.Delete));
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

    FileStream Enter(string ownerPath)
    {
        try
        {
            ClearPlace(ownerPath);
            if (File.Exists(ownerPath))
                Allow(ownerPath, isFolder: false);
            return new(ownerPath, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (Exception reason) when (reason is IOException or UnauthorizedAccessException)
        {
            var refused = new FolderRefusedException(ownerPath, reason);
            throw refused.Reason == FolderRefusal.Held ? new FolderRefusedException(root, FolderRefusal.InUse, reason) : refused;
        }
    }

    /// <summary>All at one stroke: one that stayed behind would pass for the last flushed version later.</summary>
    void ForgetKept(long seen)
    {
        lock (gate)
        {
            // Whoever changed something meanwhile has asked for another flush.
            if (isClosed || changes != seen || unflushed.Count == 0 || !Directory.Exists(kept))
                return;
            // The last one is still there if somebody had a part of it open.
            if (Directory.Exists(oldKept))
                Directory.Delete(oldKept, true);
            Directory.CreateDirectory(nextKept);
            Directory.Move(kept, oldKept);
            Directory.Move(nextKept, kept);
            unflushed.Clear();
            Directory.Delete(oldKept, true);
        }
    }

    void Apply(FileChange file)
    {
        string source = In(written, file.Name), place = PlaceOf(file.Name), old = In(kept, file.Name);
        if (!File.Exists(file.IsDeletion ? place : source))
            return;
        ClearPlace(place);
        changes++;
        bool isFirst = !unflushed.Contains(file.Name);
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
        unflushed.Add(file.Name);
    }

    /// <summary>From here on the change happens, if need be at the next start.</summary>
    void WriteCommit(IEnumerable<FileChange> files)
    {
        string path = commit + ".new";
        File.WriteAllLines(path, files.Select(file => (file.IsDeletion ? "delete " : "replace ") + file.Name).Append(LastLine));
        HeldFile.Await(() => File.Move(path, commit, true));
        isCommitOpen = true;
    }

    void FinishOpenCommit()
    {
        if (!isCommitOpen)
            return;
        FinishCommit();
        EndCommit();
    }

    void EndCommit()
    {
        HeldFile.Await(() => File.Delete(commit));
        isCommitOpen = false;
    }

    void Recover()
    {
        if (Directory.Exists(oldKept))
            Directory.Delete(oldKept, true);
        ClearPlace(commit);
        unflushed.UnionWith(Directory.GetFiles(kept).Select(NameOf));
        bool isWhole = !File.Exists(commit) || FinishCommit();
        if (!isWhole || unflushed.Any(name => Read(name) is { } contents && !isSound(name, contents)))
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
        lock (gate)
            foreach (string line in lines)
                HeldFile.Await(() => Apply(new(line[(line.IndexOf(' ') + 1)..], line.StartsWith("delete "))));
        return true;
    }

    void TakeBackUnflushed()
    {
        var old = unflushed.ToDictionary(name => name, name => ReadFile(In(kept, name)) ?? []);
        // Where not even flushed files can be opened, no power cut is to blame.
        if (old.Any(file => file.Value.Length > 0 && !isSound(file.Key, file.Value)))
            return;
        Log.Warning($"The last changes of {unflushed.Count} files never reached the disk; the files are as they were before.");
        foreach (var (name, contents) in old)
            Prepare(name, contents);
        Change([.. old.Select(file => new FileChange(file.Key, file.Value.Length == 0))]);
    }

    string PlaceOf(string name) => Path.Combine(root, name);

    static string In(string folder, string name) => Path.Combine(folder, name.Replace('/', '+'));

    static string NameOf(string path) => Path.GetFileName(path).Replace('+', '/');
}
