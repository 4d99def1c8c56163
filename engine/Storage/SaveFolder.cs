namespace Tessaron.Engine;

using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

/// <summary>A folder of encrypted files that nothing can leave half written.</summary>
/// <remarks>Used on the main thread only, but for drafts. A file's name may begin with the name of one folder, as in "tables/weapons".</remarks>
public sealed partial class SaveFolder : IDisposable
{
    readonly SaveCipher cipher, draftCipher;
    readonly SafeFolder files;
    readonly Inventory inventory;
    readonly MemoryStream buffer = new();
    readonly Dictionary<string, StrongBox<int>> versions = [];
    OrderedDictionary<string, CommitEntry>? commit;
    bool isReporting;

    /// <exception cref="FolderRefusedException">The game is already running with this folder, or something there can't be read or written.</exception>
    public SaveFolder(string path, string password)
    {
        (cipher, draftCipher) = (new(password), new(password));
        files = new(path, (name, contents) => cipher.IsSound(name, contents));
        try
        {
            files.Admit([Inventory.Name]);
            if (ReadInventory() == null)
                files.PutBack(Inventory.Name);
            inventory = new(ReadInventory(), files.List);
            string[] names = [.. inventory.Runs.Keys, Inventory.Name];
            files.Admit(names);
            files.MendOld(names, Inventory.Name);
            files.Doubt(names);
        }
        catch
        {
            // Or the next attempt would find the folder in use.
            files.Dispose();
            throw;
        }
    }

    /// <summary>Gives the encrypted contents of a file; they stand until the next ones are made.</summary>
    delegate ReadOnlySpan<byte> Contents();

    /// <summary>
    /// Hears of each attempt to open a damaged or foreign file, before the attempt fails. What it opens itself in order to
    /// record the fault may be damaged, too: of that it isn't told.
    /// </summary>
    public Action<string, Exception>? OpeningFailed { get; set; }

    /// <summary>The number of this run among all that have saved something here.</summary>
    public int Run => inventory.Run;

    /// <summary>Whether nobody knows which files there should be, since the list of them was damaged.</summary>
    public bool IsInventoryLost => inventory.IsLost;

    /// <summary>All files that are there or should be.</summary>
    public IReadOnlyCollection<string> Names => [.. inventory.Runs.Keys.Union(files.List()).Where(name => name != Inventory.Name)];

    /// <summary>Hears of each change once it is on the disk. A test can look there at what a killed game would leave.</summary>
    internal Action? Changed { get; set; }

    public void Dispose() => files.Dispose();

    /// <summary>Waits until the disk has everything for certain.</summary>
    public void Flush() => files.Flush();

    /// <summary>Reads a whole file into memory. A missing one opens empty and appears on the disk when it is written.</summary>
    /// <param name="name">As in "weapons" or "tables/weapons".</param>
    /// <param name="isPacked">Whether it is written compressed.</param>
    /// <exception cref="InvalidDataException">The file is damaged or foreign.</exception>
    public KeyValueFile Open(string name, bool isPacked = false) => new(this, name, isPacked);

    public bool Exists(string name) =>
        Pending(name) is { } entry ? !entry.File.IsDeletion : waiting.TryGetValue(name, out byte[]? contents) ? contents != null : files.Exists(name);

    /// <summary>Whether the file can be opened; a missing one can.</summary>
    public bool IsSound(string name) => ReadBytes(name) is not { } bytes || cipher.IsSound(name, bytes);

    /// <summary>Whether the file was there, and something else than the game has taken it away.</summary>
    public bool IsMissing(string name) => inventory.Runs.ContainsKey(name) && !Exists(name);

    /// <summary>Replaces a file that was damaged or taken away by what it was. False if nothing of it is left.</summary>
    /// <exception cref="IOException">The disk refuses it.</exception>
    public bool PutBack(string name)
    {
        Check(name);
        if (!files.PutBack(name))
            return false;
        VersionOf(name).Value++;
        return true;
    }

    /// <summary>Whether a file has been saved in that run or later.</summary>
    public bool IsSavedSince(string name, int run) => inventory.Runs.TryGetValue(name, out object? last) && (int)last >= run;

    /// <summary>A file that is missing is forgotten.</summary>
    public void Delete(string name)
    {
        if (!Exists(name) && !IsMissing(name))
            return;
        Change(new(new(name, IsDeletion: true), null));
        VersionOf(name).Value++;
    }

    public void DeleteFolder(string folder)
    {
        Check(folder);
        Commit(() =>
        {
            foreach (string name in Names.Where(name => name.StartsWith(folder + '/', StringComparison.Ordinal)))
                Delete(name);
        });
    }

    /// <summary>Where something can be kept that isn't needed any more: there is nothing yet.</summary>
    public string FindFreePlace(string name) => files.FindFreeName(name);

    /// <summary>Copies all files and their twins to a new folder, however damaged they are.</summary>
    /// <exception cref="IOException">The disk refuses it.</exception>
    public void CopyTo(string folder) => files.CopyTo(folder, Names);

    /// <summary>The file as it lies on the disk, still encrypted; null if there is none.</summary>
    public byte[]? ReadBytes(string name)
    {
        if (Pending(name) is { } entry)
            return entry.Contents?.Invoke().ToArray();
        return waiting.TryGetValue(name, out byte[]? contents) ? contents : files.Read(name);
    }

    /// <summary>Replaces a file by bytes that <see cref="ReadBytes"/> gave, perhaps on another machine.</summary>
    /// <exception cref="InvalidDataException">The bytes couldn't be opened later; nothing has changed.</exception>
    public void WriteBytes(string name, byte[] contents)
    {
        Check(name);
        cipher.Decrypt(name, contents);
        Change(new(new(name, IsDeletion: false), () => contents));
        VersionOf(name).Value++;
    }

    /// <summary>
    /// Everything that is written and deleted inside the action changes at once when it ends, also across a crash. If it
    /// throws, nothing changes, and open files forget what was put into them. An inner commit belongs to the outer one.
    /// However often a file is written inside, it costs one time.
    /// </summary>
    public void Commit(Action changes)
    {
        if (commit != null)
        {
            changes();
            return;
        }
        commit = [];
        try
        {
            changes();
            var all = commit.Values;
            commit = null;
            Write(all);
        }
        catch
        {
            foreach (var version in versions.Values)
                version.Value++;
            throw;
        }
        finally
        {
            commit = null;
        }
    }

    /// <summary>Grows when an open file no longer shows what is on the disk and has to be read afresh.</summary>
    internal StrongBox<int> VersionOf(string name)
    {
        if (!versions.TryGetValue(name, out var version))
            versions.Add(name, version = new());
        return version;
    }

    internal Dictionary<string, object> Load(string name)
    {
        try
        {
            return ReadBytes(name) is { } bytes ? KeyValueFormat.Read(cipher.Decrypt(name, bytes)) : [];
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or UnauthorizedAccessException)
        {
            Report(name, exception);
            throw;
        }
    }

    internal void Save(string name, Dictionary<string, object> values, bool isPacked)
    {
        Check(name);
        Change(new(new(name, IsDeletion: false), () => Encrypt(name, values, isPacked)));
    }

    ReadOnlySpan<byte> Encrypt(string name, Dictionary<string, object> values, bool isPacked) => Encrypt(name, values, isPacked, buffer, cipher);

    static ReadOnlySpan<byte> Encrypt(string name, Dictionary<string, object> values, bool isPacked, MemoryStream buffer, SaveCipher cipher)
    {
        buffer.SetLength(SaveCipher.ContentsStart);
        buffer.Position = SaveCipher.ContentsStart;
        KeyValueFormat.Write(values, buffer, isPacked);
        var file = buffer.GetBuffer().AsSpan(0, (int)buffer.Length);
        cipher.Encrypt(name, file);
        return file;
    }

    /// <summary>Null if there is none that can be read.</summary>
    Dictionary<string, object>? ReadInventory() =>
        files.Read(Inventory.Name) is { } bytes && cipher.IsSound(Inventory.Name, bytes) ? KeyValueFormat.Read(cipher.Decrypt(Inventory.Name, bytes)) : null;

    void Report(string name, Exception exception)
    {
        if (isReporting)
            return;
        // What is noted about the fault must outlive the commit that ends by it.
        var interrupted = commit;
        (isReporting, commit) = (true, null);
        try
        {
            OpeningFailed?.Invoke(name, exception);
        }
        finally
        {
            (isReporting, commit) = (false, interrupted);
        }
    }

    void Change(CommitEntry entry)
    {
        if (commit != null)
            commit[entry.File.Name] = entry;
        else
            Write([entry]);
    }

    CommitEntry? Pending(string name)
    {
        Check(name);
        return commit != null && commit.TryGetValue(name, out var entry) ? entry : null;
    }

    /// <summary>Names may come from outside: none may lead out of the folder.</summary>
    static void Check(string name)
    {
        if (!SafeName.IsMatch(name))
            throw new ArgumentException($"\"{name}\" can't be the name of a saved file.");
    }

    [GeneratedRegex(@"^[A-Za-z0-9_-][A-Za-z0-9_.-]*(/[A-Za-z0-9_-][A-Za-z0-9_.-]*)?\z")]
    private static partial Regex SafeName { get; }

    /// <param name="Contents">Made when the commit ends or somebody reads them; null for a deletion, and for a draft.</param>
    readonly record struct CommitEntry(FileChange File, Contents? Contents);
}
