namespace Tessaron.Engine;

using System.Text.RegularExpressions;

/// <summary>A folder of encrypted files that nothing can leave half written.</summary>
/// <remarks>Used on the main thread only. A file's name may begin with the name of one folder, as in "tables/weapons".</remarks>
public sealed partial class SaveFolder
{
    readonly SaveCipher cipher;
    readonly SafeFolder files;
    readonly MemoryStream buffer = new();
    OrderedDictionary<string, byte[]?>? commit;
    bool isReporting;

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

    /// <summary>Grows with each change that open files don't know of; they read themselves afresh.</summary>
    internal int Generation { get; private set; }

    /// <summary>Reads a whole file into memory. A missing one opens empty and appears on the disk when it is written.</summary>
    /// <param name="isPacked">Whether it is written compressed.</param>
    /// <exception cref="InvalidDataException">The file is damaged or foreign.</exception>
    public KeyValueFile Open(string name, bool isPacked = false) => new(this, name, isPacked);

    public bool Exists(string name) =>
        commit != null && commit.TryGetValue(Checked(name), out var contents) ? contents != null : files.Exists(Checked(name));

    /// <summary>Whether the file can be opened; a missing one can.</summary>
    public bool IsSound(string name) => ReadBytes(name) is not { } bytes || cipher.IsSound(bytes);

    public void Delete(string name)
    {
        if (Exists(name))
            ChangeBehindOpenFiles(name, null);
    }

    public void DeleteFolder(string folder) => Commit(() =>
    {
        foreach (string name in files.List(Checked(folder)))
            Delete(name);
    });

    /// <summary>The file as it lies on the disk, still encrypted; null if there is none.</summary>
    public byte[]? ReadBytes(string name) =>
        commit != null && commit.TryGetValue(Checked(name), out var contents) ? contents : files.Read(Checked(name));

    /// <summary>Replaces a file by bytes that <see cref="ReadBytes"/> gave, perhaps on another machine.</summary>
    /// <exception cref="InvalidDataException">The bytes couldn't be opened later; nothing has changed.</exception>
    public void WriteBytes(string name, byte[] contents)
    {
        cipher.Decrypt(contents);
        ChangeBehindOpenFiles(name, contents);
    }

    /// <summary>
    /// Everything that is written and deleted inside the action changes at once when it ends, also across a crash. If it
    /// throws, nothing changes, and open files forget what was put into them. An inner commit belongs to the outer one.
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
            files.Change(commit);
        }
        catch
        {
            Generation++;
            throw;
        }
        finally
        {
            commit = null;
        }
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
        buffer.SetLength(0);
        KeyValueFormat.Write(values, buffer, isPacked);
        Change(name, cipher.Encrypt(buffer.GetBuffer().AsSpan(0, (int)buffer.Length)));
    }

    void Report(string name, Exception exception)
    {
        if (isReporting)
            return;
        isReporting = true;
        try
        {
            OpeningFailed?.Invoke(name, exception);
        }
        finally
        {
            isReporting = false;
        }
    }

    void ChangeBehindOpenFiles(string name, byte[]? contents)
    {
        Change(name, contents);
        Generation++;
    }

    void Change(string name, byte[]? contents)
    {
        if (commit != null)
            commit[Checked(name)] = contents;
        else
            files.Change([KeyValuePair.Create(Checked(name), contents)]);
    }

    /// <summary>Names may come from outside: none may lead out of the folder.</summary>
    static string Checked(string name) =>
        SafeName.IsMatch(name) ? name : throw new ArgumentException($"\"{name}\" can't be the name of a saved file.");

    [GeneratedRegex(@"^[A-Za-z0-9_-][A-Za-z0-9_.-]*(/[A-Za-z0-9_-][A-Za-z0-9_.-]*)?\z")]
    private static partial Regex SafeName { get; }
}
