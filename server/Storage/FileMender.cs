namespace Tessaron.Server;

using Tessaron.Engine;

/// <summary>
/// Makes a database usable again that can't be read or written as it lies there. What it replaces is kept beside it, and comes
/// back if nothing has helped.
/// </summary>
/// <param name="copy">An older one.</param>
sealed class FileMender(string path, string copy)
{
    /// <summary>The newest changes stand in the first one for a while. They belong to their file alone and would damage another one.</summary>
    static readonly string[] companions = ["-wal", "-shm"];

    /// <summary>Where the files are now that stood here at first; null for those that weren't there.</summary>
    readonly Dictionary<string, string?> originals = [];

    /// <summary>Whether that has helped is seen when the file is opened.</summary>
    /// <exception cref="DiskFullException">There is no room for it; nothing has changed.</exception>
    public void Try(FileRemedy remedy)
    {
        try
        {
            switch (remedy)
            {
                case FileRemedy.Unlock:
                    Unlock();
                    break;
                case FileRemedy.WriteAnew:
                    Replace(path);
                    break;
                case FileRemedy.TakeCopy:
                    Replace(copy);
                    break;
                case FileRemedy.BeginAnew:
                    SetAside(path);
                    SetAside(copy);
                    break;
            }
        }
        catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
        {
            if (DiskFullException.IsMeant(refusal))
                throw new DiskFullException(refusal);
            Log.Warning($"That didn't help: {refusal.Message}");
        }
    }

    /// <summary>Lets everything be as it was before the first remedy.</summary>
    public void GoBack()
    {
        foreach (var (part, original) in originals)
            try
            {
                File.Delete(part);
                if (original != null)
                    Directory.Move(original, part);
            }
            catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"{part} didn't come back: {refusal.Message}");
            }
    }

    void Unlock()
    {
        if (OperatingSystem.IsWindows())
            File.SetAttributes(path, FileAttributes.Normal);
        else
            foreach (string part in Parts(path).Where(File.Exists))
                File.SetUnixFileMode(part, File.GetUnixFileMode(part) | UnixFileMode.UserRead | UnixFileMode.UserWrite);
    }

    /// <summary>All of the new file is there before the old one goes.</summary>
    void Replace(string source)
    {
        if (IsEmpty(source))
            throw new IOException($"{source} is empty.");
        string next = path + ".new";
        File.WriteAllBytes(next, File.ReadAllBytes(source));
        string changes = source + companions[0], nextChanges = next + companions[0];
        File.Delete(nextChanges);
        if (File.Exists(changes) && !IsEmpty(changes))
            File.WriteAllBytes(nextChanges, File.ReadAllBytes(changes));
        SetAside(path);
        if (File.Exists(nextChanges))
            File.Move(nextChanges, path + companions[0]);
        File.Move(next, path);
    }

    /// <summary>As pipes and devices are, too, which may let us wait or read for ever.</summary>
    static bool IsEmpty(string file) => (File.ResolveLinkTarget(file, true) ?? new FileInfo(file)) is FileInfo { Length: 0 };

    static IEnumerable<string> Parts(string file) => companions.Prepend("").Select(companion => file + companion);

    /// <summary>What a remedy has put there needn't be kept.</summary>
    void SetAside(string file)
    {
        foreach (string part in Parts(file))
            if (originals.ContainsKey(part))
                File.Delete(part);
            else if (Path.Exists(part))
                Directory.Move(part, originals[part] = FindFreeName(part));
            else
                originals[part] = null;
    }

    static string FindFreeName(string part)
    {
        string name = part + ".damaged";
        for (int i = 2; Path.Exists(name); i++)
            name = $"{part}.damaged{i}";
        return name;
    }
}
