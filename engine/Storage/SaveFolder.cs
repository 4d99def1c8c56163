namespace Tessaron.Engine;

using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

/// <summary>A folder of encrypted files that nothing can leave half written.</summary>
/// <remarks>Used on the main thread only. A file's name may begin with the name of one folder, as in "tables/weapons".</remarks>
public sealed partial class SaveFolder : IDisposable
{
    readonly SaveCipher cipher;
    readonly SafeFolder files;
    readonly MemoryStream buffer = new();
    readonly Dictionary<string, StrongBox<int>> versions = [];
    OrderedDictionary<string, CommitEntry>? commit;
    bool isReporting;

    /// <exception cref="IOException">The game is already running with this folder, or it can't be written.</exception>
    public SaveFolder(string path, string password)
    {
        cipher = new(password);
        files = new(path, contents => cipher.IsSound(contents));
    }

    /// <summary>
    /// Hears of each attempt to open a damaged or foreign file, before the attempt fails. What it opens itself in order to
    /// record the fault may be damaged, too: of that it isn't told.
    /// </summary>
    public Action<string, Exception>? OpeningFailed { get; set; }

    /// <summary>Hears of each change once it is on the disk. A test can look there at what a killed game would leave.</summary>
    internal Action? Changed { get; set; }

    public void Dispose() => files.Dispose();

    /// <summary>Reads a whole file into memory. A missing one opens empty and appears on the disk when it is written.</summary>
    /// <param name="name">As in "weapons" or "tables/weapons".</param>
    /// <param name="isPacked">Whether it is written compressed.</param>
    /// <exception cref="InvalidDataException">The file is damaged or foreign.</exception>
    public KeyValueFile Open(string name, bool isPacked = false) => new(this, name, isPacked);

    public bool Exists(string name) => Pending(name) is { } entry ? !entry.File.IsDeletion : files.Exists(name);

    /// <summary>Whether the file can be opened; a missing one can.</summary>
    public bool IsSound(string name) => ReadBytes(name) is not { } bytes || cipher.IsSound(bytes);

    public void Delete(string name)
    {
        if (!Exists(name))
            return;
        Change(new(name, IsDeletion: true));
        VersionOf(name).Value++;
    }

    public void DeleteFolder(string folder)
    {
        Check(folder);
        Commit(() =>
        {
            foreach (string name in files.List(folder))
                Delete(name);
        });
    }

    /// <summary>The file as it lies on the disk, still encrypted; null if there is none.</summary>
    public byte[]? ReadBytes(string name)
    {
        if (Pending(name) is not { } entry)
            return files.Read(name);
        if (entry.File.IsDeletion)
            return null;
        entry.Prepare?.Invoke();
        return files.ReadPrepared(name);
    }

    /// <summary>Replaces a file by bytes that <see cref="ReadBytes"/> gave, perhaps on another machine.</summary>
    /// <exception cref="InvalidDataException">The bytes couldn't be opened later; nothing has changed.</exception>
    public void WriteBytes(string name, byte[] contents)
    {
        Check(name);
        cipher.Decrypt(contents);
        files.Prepare(name, contents);
        Change(new(name, IsDeletion: false));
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
            foreach (var entry in commit.Values)
                entry.Prepare?.Invoke();
            files.Change([.. commit.Values.Select(entry => entry.File)]);
            Changed?.Invoke();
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
            return ReadBytes(name) is { } bytes ? KeyValueFormat.Read(cipher.Decrypt(bytes)) : [];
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
        if (commit != null)
        {
            Change(new(name, IsDeletion: false), () => Prepare(name, values, isPacked));
            return;
        }
        Prepare(name, values, isPacked);
        Change(new(name, IsDeletion: false));
    }

    void Prepare(string name, Dictionary<string, object> values, bool isPacked)
    {
        buffer.SetLength(SaveCipher.ContentsStart);
        buffer.Position = SaveCipher.ContentsStart;
        KeyValueFormat.Write(values, buffer, isPacked);
        var file = buffer.GetBuffer().AsSpan(0, (int)buffer.Length);
        cipher.Encrypt(file);
        files.Prepare(name, file);
    }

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

    void Change(FileChange file, Action? prepare = null)
    {
        if (commit != null)
            commit[file.Name] = new(file, prepare);
        else
        {
            files.Change(file);
            Changed?.Invoke();
        }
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

    /// <param name="Prepare">Encrypts the new version, which waits until the commit ends or somebody reads it.</param>
    readonly record struct CommitEntry(FileChange File, Action? Prepare);
}
